#include "engine/ui/LayoutGroup.h"

#include <gtest/gtest.h>

#include "engine/scene/Template.h"
#include "engine/ui/LayoutElement.h"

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

}  // namespace Olvo
