// Order and masks are seen through what lies under a pointer: it comes topmost first, the order of drawing reversed.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "engine/draw/Camera.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Hits.h"
#include "engine/draw/Image.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/Surface.h"
#include "engine/draw/VisibilityWatch.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Scene.h"

namespace Olvo {

class DrawOrder : public testing::Test {
protected:
    void SetUp() override {
        Surface::Open("", 1280, 720, false);
        Node::Create("camera")->Add<Camera>();
        root = Node::Create("root");
    }

    static Image* Add(const char* name, Node* parent, SortingLayer layer = SortingLayer::Default, int order = 0) {
        Node* node = Node::Create(name, parent);
        node->SetSize({100, 100});
        Image* image = node->Add<Image>();
        image->SetSorting(layer, order);
        return image;
    }

    static std::vector<std::string> DrawnAt(Vec2 surfacePoint = {640, 360}) {
        std::vector<Drawable*> hits;
        Hits::At(surfacePoint, hits);
        std::vector<std::string> names;
        for (size_t i = hits.size(); i-- > 0;) names.push_back(hits[i]->GetNode().Name());
        return names;
    }

    Node* root;
};

using testing::ElementsAre;

TEST_F(DrawOrder, LayerThenOrderThenNodesAndGroupsStayWhole) {
    Add("tree", root, SortingLayer::DecoLayer);
    Node* house = Node::Create("house", root);
    auto* group = house->Add<SortingGroup>();
    group->SetSorting(SortingLayer::DecoLayer, -1);
    Image* wall = Add("wall", house, SortingLayer::Default, 5);
    Add("roof", house, SortingLayer::MoveLayer, 9);
    Node* window = Node::Create("window", house);
    window->Add<SortingGroup>()->SetSorting(SortingLayer::Default, 6);
    Add("pane", window, SortingLayer::MoveLayer, 99);
    Add("curtain", window);
    Add("grass", root, SortingLayer::GroundLayer, 50);
    EXPECT_THAT(DrawnAt(), ElementsAre("grass", "wall", "curtain", "pane", "roof", "tree"));

    group->SetSortingOrder(1);
    EXPECT_THAT(DrawnAt(), ElementsAre("grass", "tree", "wall", "curtain", "pane", "roof"));

    wall->SetSortingOrder(7);
    EXPECT_THAT(DrawnAt(), ElementsAre("grass", "tree", "curtain", "pane", "wall", "roof"));

    group->SetEnabled(false);
    EXPECT_THAT(DrawnAt(), ElementsAre("curtain", "pane", "wall", "grass", "tree", "roof"));

    window->SetParent(root);
    window->Get<SortingGroup>()->SetSorting(SortingLayer::MoveLayer, 9);
    EXPECT_THAT(DrawnAt(), ElementsAre("wall", "grass", "tree", "roof", "curtain", "pane"));
    window->MoveToFirst();
    EXPECT_THAT(DrawnAt(), ElementsAre("wall", "grass", "tree", "curtain", "pane", "roof"));
}

// What is drawn of a branch when everything is sorted anew.
static void SortAnew(const Node& top, std::vector<std::string>& names) {
    struct Item {
        SortingLayer layer;
        int order;
        const Node* node;
        bool isGroup;
    };
    std::vector<Item> items;
    auto collect = [&](auto& self, const Node& node) -> void {
        if (!node.IsActive()) return;
        const auto* group = node.Get<SortingGroup>();
        if (group && group->IsEnabled() && &node != &top) {
            items.push_back({group->GetSortingLayer(), group->GetSortingOrder(), &node, true});
            return;
        }
        if (const auto* image = node.Get<Image>())
            items.push_back({image->GetSortingLayer(), image->GetSortingOrder(), &node, false});
        for (const Node* child : node.Children()) self(self, *child);
    };
    collect(collect, top);
    std::stable_sort(items.begin(), items.end(), [](const Item& a, const Item& b) {
        return std::pair(a.layer, a.order) < std::pair(b.layer, b.order);
    });
    for (const Item& item : items) {
        if (item.isGroup) SortAnew(*item.node, names);
        else names.push_back(item.node->Name());
    }
}

// Whatever comes, goes and changes its place, the repaired lists are what sorting everything would give.
TEST_F(DrawOrder, RepairGivesTheSameAsSortingAnew) {
    std::mt19937 random(7);
    auto any = [&random](size_t count) { return size_t(random() % count); };
    std::vector<Node*> nodes;
    auto one = [&]() -> Node& { return nodes.empty() ? *root : *nodes[any(nodes.size())]; };
    for (int step = 0; step < 600; step++) {
        const size_t changes = step % 30 == 0 ? 60 : any(4);
        for (size_t i = 0; i < changes; i++) {
            Node& node = one();
            if (&node == root || any(3) == 0) {
                Node* parent = any(3) == 0 ? root : &node;
                if (parent->IsDestroyed()) continue;
                Image* image =
                    Add(std::to_string(step * 100 + int(i)).c_str(), parent, SortingLayer(any(4)), int(any(4)));
                if (any(3) == 0) image->GetNode().Add<SortingGroup>()->SetSorting(SortingLayer(any(4)), int(any(4)));
                nodes.push_back(&image->GetNode());
                continue;
            }
            switch (any(7)) {
                case 0: node.Destroy(); break;
                case 1: node.SetActive(!node.IsActiveSelf()); break;
                case 2: node.MoveTo(any(5)); break;
                case 3:
                    if (Node* to = any(4) == 0 ? root : &one(); !to->IsDestroyed()) node.SetParent(to);
                    break;
                case 4: node.Get<Image>()->SetSorting(SortingLayer(any(4)), int(any(4))); break;
                case 5:
                    if (auto* group = node.Get<SortingGroup>()) group->SetEnabled(!group->IsEnabled());
                    break;
                case 6:
                    if (auto* group = node.Get<SortingGroup>()) group->SetSorting(SortingLayer(any(4)), int(any(4)));
                    break;
            }
        }
        std::erase_if(nodes, [](const Node* node) { return node->IsDestroyed(); });
        Loop::DestroyMarked();
        std::vector<std::string> sorted;
        SortAnew(*root, sorted);
        ASSERT_EQ(DrawnAt(), sorted) << "in step " << step;
    }
}

TEST_F(DrawOrder, MasksCutAndFadesMayLetTouchesThrough) {
    Node* list = Node::Create("list", root);
    list->SetSize({100, 60});
    auto* mask = list->Add<RectMask>();
    Image* row = Add("row", list);
    const Vec2 inside{640, 380}, outside{640, 400};
    EXPECT_THAT(DrawnAt(inside), ElementsAre("row"));
    EXPECT_THAT(DrawnAt(outside), ElementsAre());

    list->SetPosition({0, 30});
    row->GetNode().SetPosition({0, -30});
    EXPECT_THAT(DrawnAt(outside), ElementsAre("row"));
    mask->SetEnabled(false);
    EXPECT_THAT(DrawnAt({640, 315}), ElementsAre("row"));

    root->Add<GroupAlpha>()->touchable = false;
    EXPECT_THAT(DrawnAt(inside), ElementsAre());
}

TEST_F(DrawOrder, TellsWhatComesIntoViewAndLeavesIt) {
    Camera* camera = Scene::Find<Camera>();
    Node* boat = Node::Create("boat", root);
    boat->SetSize({100, 100});
    boat->SetPosition({1000, 0});
    auto* watch = boat->Add<VisibilityWatch>();
    std::string told;
    const Subscription subscription =
        watch->OnChanged.Subscribe([&told](bool visible) { told += visible ? "in " : "out "; });
    DrawList::Update();
    EXPECT_EQ(told, "");
    boat->SetPosition({680, 0});  // its edge reaches over the screen's
    DrawList::Update();
    DrawList::Update();
    EXPECT_EQ(told, "in ");
    camera->layerMask = 1u << 5;
    DrawList::Update();
    EXPECT_EQ(told, "in out ");
    boat->SetLayer(5);
    camera->GetNode().SetPosition({0, 900});
    DrawList::Update();
    EXPECT_EQ(told, "in out ");
    camera->GetNode().SetPosition({0, 300});
    DrawList::Update();
    EXPECT_EQ(told, "in out in ");
}

}  // namespace Olvo
