#include "UiTest.h"

#include <algorithm>

#include "client/ui/SnapScrollView.h"
#include "client/ui/UiScrollList.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/ScrollView.h"

namespace Olvo {

struct NumberContent : ScrollContent {
    explicit NumberContent(int number) : number(number) {}
    int number;
};

class NumberRow : public ScrollContentObj {
public:
    int number = -1;
    void ChangeContent(ScrollContent& content) override { number = static_cast<NumberContent&>(content).number; }
};
COMPONENT(NumberRow, ScrollContentObj);

class ScrollTest : public UiTest {
protected:
    UiScrollList* MakeList(const std::string& fields) {
        Template::Define("NumberRow1", R"(<NumberRow size="200 100"/>)");
        Template::Define("NumberLine", R"(<Node size="200 30"/>)");
        const Template* source =
            Template::Define("TestList", R"(<ScrollList size="600 500" contentSpace="0 10" )" + fields + "/>");
        EXPECT_TRUE(source->Check().empty()) << source->Check()[0];
        auto* list = CopyAs<UiScrollList>(source, canvas);
        list->Init(Template::Find("NumberRow1"));
        return list;
    }

    static std::vector<std::shared_ptr<NumberContent>> Numbers(int from, int to) {
        std::vector<std::shared_ptr<NumberContent>> all;
        for (int i = from; i < to; i++) all.push_back(std::make_shared<NumberContent>(i));
        return all;
    }

    // Number and upper edge of each row that shows something, in the list's order; the edge seen from the content's.
    static std::string Rows(UiScrollList& list) {
        std::string text;
        for (const NumberRow* row : list.GetScrollContentObjList<NumberRow>()) {
            const Node& node = row->GetNode();
            if (node.IsActive())
                text +=
                    std::to_string(row->number) + "@" + std::to_string(int(-node.Offset().y - node.Size().y / 2)) + " ";
        }
        return text;
    }

    void ScrollTo(UiScrollList& list, float distance) {
        list.GetScrollView()->SetContentPosition({0, distance});
        Frames(2);
    }
};

TEST_F(ScrollTest, RowsComeBackAtTheOtherEnd) {
    UiScrollList* list = MakeList("");
    list->AddContent(Numbers(0, 12));
    EXPECT_EQ(Rows(*list), "0@0 1@110 2@220 3@330 4@440 5@550 6@660 7@770 8@880 ");
    EXPECT_FLOAT_EQ(list->GetScrollView()->Content()->Size().y, 12 * 110 - 10);
    ScrollTo(*list, 219);
    EXPECT_EQ(list->GetLastViewIndex(), 9);
    ScrollTo(*list, 221);
    EXPECT_EQ(Rows(*list), "1@110 2@220 3@330 4@440 5@550 6@660 7@770 8@880 9@990 ");
    ScrollTo(*list, 0);
    EXPECT_EQ(Rows(*list).substr(0, 4), "0@0 ");
}

TEST_F(ScrollTest, GroupsStartOnLinesOfTheirOwn) {
    UiScrollList* list = MakeList("gridCount=\"2\" separatorBase=\"NumberLine\"");
    list->AddContent(Numbers(0, 3));
    list->AddSeparator();
    list->AddContent(Numbers(3, 4));
    list->AddSeparator();
    list->AddContent(Numbers(4, 7));
    const int lines[] = {0, 0, 1, 2, 3, 3, 4}, places[] = {0, 1, 0, 0, 0, 1, 0};
    int i = 0;
    for (const NumberContent* content : list->GetScrollContents<NumberContent>()) {
        EXPECT_EQ(content->y, lines[i]) << i;
        EXPECT_EQ(content->x, places[i++]);
    }
    EXPECT_EQ(Rows(*list), "0@0 1@0 2@110 3@260 4@410 5@410 6@520 ") << "each separator makes room for itself";

    // The second line of the first group goes, and all behind it moves up.
    list->RemoveContent(2);
    EXPECT_EQ(Rows(*list), "0@0 1@0 3@150 4@300 5@300 6@410 ");
    EXPECT_EQ(list->GetScrollCount(), 4);
    list->RemoveAll();
    EXPECT_EQ(list->GetScrollCount(), 0);
    list->AddContent(Numbers(0, 2));
    EXPECT_EQ(Rows(*list), "0@0 1@0 ");
}

TEST_F(ScrollTest, ShowsTheRightRowsAfterRemovalsAnywhere) {
    for (int gridCount : {1, 3}) {
        UiScrollList* list = MakeList("gridCount=\"" + std::to_string(gridCount) + "\"");
        list->AddContent(Numbers(0, 100));
        std::vector<int> expected(100);
        for (int i = 0; i < 100; i++) expected[size_t(i)] = i;
        unsigned seed = 5;
        auto random = [&](int below) { return int((seed = seed * 1103515245 + 12345) >> 16) % below; };
        while (expected.size() > 3) {
            const int index = random(int(expected.size()));
            list->RemoveContent(index);
            expected.erase(expected.begin() + index);
            const float length = list->GetScrollView()->Content()->Size().y;
            const float scrolled = float(random(int(std::max(1.0f, length - 500))));
            ScrollTo(*list, scrolled);
            // Whatever the viewport shows must be there, in its place.
            const auto rows = list->GetScrollContentObjList<NumberRow>();
            for (size_t i = 0; i < expected.size(); i++) {
                const float top = float(int(i) / gridCount) * 110;
                if (top + 100 <= scrolled || top >= scrolled + 500) continue;
                const auto row = std::find_if(rows.begin(), rows.end(), [&](NumberRow* r) {
                    return r->GetNode().IsActive() && r->number == expected[i];
                });
                ASSERT_NE(row, rows.end()) << expected[i] << " of " << expected.size() << " at " << scrolled;
                ASSERT_FLOAT_EQ(-(*row)->GetNode().Offset().y - 50, top);
            }
        }
    }
}

class SnapTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        const Template* source = Template::Define("Pages", R"(<PageView><Node repeat="3" size="560 400"/></PageView>)");
        ASSERT_TRUE(source->Check().empty()) << source->Check()[0];
        view = CopyAs<SnapScroll::SnapScrollView>(source, canvas);
        view->SetMaxPage(2);
        Frames(2);
        changed = view->OnPageChanged.Subscribe([this] { changes++; });
    }

    // Ends slowly, or with a last step of so many units.
    int Drag(float distance, float lastStep = 0) {
        Pointers::Press(0, {640, 360});
        Frames(1);
        const float start = 640 + (distance == 0 ? 0 : std::copysign(20.0f, distance));  // so the drag begins
        for (float moved : {0.0f, distance / 2, distance, distance, distance + lastStep}) {
            Pointers::Move(0, {start + moved, 360});
            Frames(1);
        }
        Pointers::Release(0, {start + distance + lastStep, 360});
        Frames(40);
        EXPECT_FLOAT_EQ(view->Content()->Offset().x, -560.0f * float(view->GetPage()));
        return view->GetPage();
    }

    SnapScroll::SnapScrollView* view = nullptr;
    Subscription changed;
    int changes = 0;
};

TEST_F(SnapTest, RestsOnWholePages) {
    EXPECT_EQ(Drag(-200), 0);
    EXPECT_EQ(changes, 1) << "told although the page stayed";
    EXPECT_EQ(Drag(-300), 1);
    EXPECT_EQ(Drag(-60, -10), 2) << "a flick";
    EXPECT_EQ(Drag(-400), 2) << "the last one";
    EXPECT_EQ(Drag(60, 10), 1);
    view->SetPage(7);
    EXPECT_EQ(view->GetPage(), 2);
    view->SetPage(-1);
    EXPECT_EQ(view->GetPage(), 0);
}

TEST_F(SnapTest, ATouchTurnsNoPage) {
    view->SetPage(1);
    Frames(40);
    EXPECT_EQ(Drag(0), 1);
}

TEST_F(SnapTest, TheWheelTurnsWholePages) {
    for (const auto& [notches, page] : {std::pair{-3.0f, 1}, {-0.6f, 1}, {-0.6f, 2}, {-1.0f, 2}, {1.0f, 1}}) {
        Pointers::Wheel({640, 360}, notches);
        Frames(40);
        EXPECT_EQ(view->GetPage(), page);
        EXPECT_FLOAT_EQ(view->Content()->Offset().x, -560.0f * float(page));
    }
}

TEST_F(ScrollTest, TheBarFollowsRowsThatComeLate) {
    UiScrollList* list = MakeList("");
    const Node& thumb = *list->GetNode().FindBelow("verticalThumb");
    Frames(5);
    EXPECT_FALSE(thumb.IsActive());
    list->AddContent(Numbers(0, 30));
    Frames(2);
    EXPECT_TRUE(thumb.IsActive());
    const float length = thumb.Size().y;
    list->AddContent(Numbers(30, 60));
    Frames(2);
    EXPECT_NEAR(thumb.Size().y, length / 2, 2);
}

}  // namespace Olvo
