// Order and masks are seen through what lies under a pointer: it comes topmost first, the order of drawing reversed.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <random>

#include "engine/draw/Camera.h"
#include "engine/draw/Hits.h"
#include "engine/draw/Image.h"
#include "engine/draw/SortingGroup.h"
#include "engine/draw/Surface.h"
#include "engine/scene/Loop.h"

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

// Whatever comes, goes and changes its place: the repaired list is the one that sorting everything would give.
TEST_F(DrawOrder, RepairGivesTheSameAsSortingAnew) {
    std::mt19937 random(7);
    auto any = [&random](size_t count) { return size_t(random() % count); };
    std::vector<Image*> live;
    for (int step = 0; step < 400; step++) {
        const int changes = step % 20 == 0 ? 40 : int(any(4));
        for (int i = 0; i < changes; i++) {
            const size_t what = live.size() < 10 ? 0 : any(6);
            if (what <= 1) {
                live.push_back(Add(std::to_string(step * 100 + i).c_str(), root, SortingLayer(any(4)), int(any(5))));
            } else if (what == 2) {
                const size_t at = any(live.size());
                live[at]->GetNode().Destroy();
                live.erase(live.begin() + long(at));
            } else if (what == 3) {
                live[any(live.size())]->GetNode().MoveTo(any(live.size()));
            } else {
                live[any(live.size())]->SetSorting(SortingLayer(any(4)), int(any(5)));
            }
        }
        Loop::DestroyMarked();
        std::vector<Image*> sorted = live;
        std::sort(sorted.begin(), sorted.end(), [](Image* a, Image* b) {
            return std::tuple(a->GetSortingLayer(), a->GetSortingOrder(), a->GetNode().SiblingIndex()) <
                   std::tuple(b->GetSortingLayer(), b->GetSortingOrder(), b->GetNode().SiblingIndex());
        });
        std::vector<std::string> names;
        for (Image* image : sorted) names.push_back(image->GetNode().Name());
        ASSERT_EQ(DrawnAt(), names) << "in step " << step;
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

}  // namespace Olvo
