#include "engine/ui/LayoutGroup.h"

#include <gtest/gtest.h>

#include "engine/scene/Template.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RectTransformExtensions.h"

namespace Olvo {

static Vec2 CornerOf(const Node* node) {
    Vec2 corners[4];
    node->WorldCorners(corners);
    return corners[0];
}

TEST(Layout, InnerGroupsSettleBeforeOuterOnesAndWhenRead) {
    const Template* list = Template::Define("List", R"(
        <VerticalGroup size="400 300" padding="10 10 10 10" spacing="5" align="TopLeft">
          <HorizontalGroup name="row" spacing="4" fitWidth="true" fitHeight="true">
            <Node name="a" size="50 20"/><Node name="b" size="30 40"/><Node name="hidden" size="99" active="false"/>
          </HorizontalGroup>
          <Grid name="grid" columns="2" spacing="2" fitWidth="true" fitHeight="true"><Node size="10" repeat="3"/></Grid>
        </VerticalGroup>)");
    ASSERT_TRUE(list->Check().empty());
    Node* copy = Copy(list);
    Node* row = copy->FindChild("row");
    const Node* grid = copy->FindChild("grid");
    EXPECT_EQ(row->Size(), (Vec2{84, 40}));
    EXPECT_EQ(CornerOf(row), (Vec2{-190, 100}));  // 10 inside the upper left corner
    EXPECT_EQ(CornerOf(row->FindChild("b")), (Vec2{-136, 100}));
    EXPECT_EQ(grid->Size(), (Vec2{22, 22}));
    EXPECT_EQ(CornerOf(grid), (Vec2{-190, 73}));
    EXPECT_EQ(CornerOf(grid->Child(2)), (Vec2{-190, 73}));

    row->FindChild("hidden")->SetActive(true);  // 99 high: all below moves down at once
    EXPECT_EQ(row->Size(), (Vec2{187, 99}));
    EXPECT_EQ(CornerOf(grid), (Vec2{-190, 14}));
    copy->SetSize({500, 400});
    EXPECT_EQ(CornerOf(row), (Vec2{-240, 91}));

    row->FindChild("a")->Add<LayoutElement>()->SetPreferredSize({0, LayoutElement::NONE});
    EXPECT_EQ(row->Size().x, 137);
    row->FindChild("hidden")->Destroy();
    EXPECT_EQ(row->Size(), (Vec2{34, 40}));

    row->Get<HorizontalGroup>()->SetEnabled(false);  // leaves them where they are
    row->FindChild("b")->SetOffset({1000, 0});
    EXPECT_EQ(row->FindChild("b")->Offset(), (Vec2{1000, 0}));
}

TEST(Layout, RectanglesAreMeasuredFromTheTopLeftAndFitTheirContents) {
    using namespace RectTransformExtensions;
    Node* board = Copy(Template::Define("Board", R"(
        <Node size="400 300">
          <Node name="card" size="100 80">
            <Node name="note" size="20 10" scale="2"/>
            <HorizontalGroup name="row" at="60 -50"><Node size="30 12" repeat="2"/></HorizontalGroup>
          </Node>
        </Node>)"));
    Node* card = board->FindChild("card");
    Node* note = card->FindChild("note");
    SetAnchor(*card, Align::BottomRight, {5, 6});
    EXPECT_EQ(card->AnchorMin(), (Vec2{1, 0}));
    EXPECT_EQ(card->Pivot(), (Vec2{1, 0}));
    EXPECT_EQ(CalcTopLeftAnchoredPos(*card), (Vec2{305, -214}));
    EXPECT_EQ(CalcTopAndBottom(*card), std::pair(-214.0f, -294.0f));
    SetAnchor(*note, Align::TopLeft, {10, -8});
    EXPECT_EQ(CalcTopLeftAnchoredPosRelativeTo(*note, *board), (Vec2{315, -222}));
    SetAnchoredPosRelativeTo({315, -222}, *note, *board);
    EXPECT_EQ(note->Offset(), (Vec2{10, -8}));

    const Vec2 noteCorner = CornerOf(note), rowPlace = card->FindChild("row")->WorldPosition();
    ResizeToContents(*card, {1, 2, 3, 4});
    EXPECT_EQ(card->Size(), (Vec2{164, 100}));  // from the note's corner to that of the row's two
    EXPECT_EQ(CalcTopLeftAnchoredPos(*note), (Vec2{1, -4}));
    EXPECT_EQ(CornerOf(note), noteCorner);
    EXPECT_EQ(card->FindChild("row")->WorldPosition(), rowPlace);
}

}  // namespace Olvo
