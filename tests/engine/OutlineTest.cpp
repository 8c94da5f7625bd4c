/*
 * Puts polygons on nodes and asks which of them lie at a point of the world (Outline::At) or
 * overlap another one (Outline::Touching). Both fill a list that the caller passes in, and a bit
 * mask of layers narrows the search. The names of the nodes found are what gets compared.
 */
#include <algorithm>

#include "engine/draw/Outline.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Olvo {

static constexpr uint32_t EVERY_LAYER = ~0u;

static Outline* Add(const char* name, Vec2 place, std::vector<Vec2> points) {
    Node* node = Node::Create(name);
    node->SetPosition(place);
    auto* outline = node->Add<Outline>();
    outline->SetPoints(std::move(points));
    return outline;
}

static std::vector<std::string> NamesAt(Vec2 world, uint32_t layers = EVERY_LAYER) {
    std::vector<Outline*> found;
    Outline::At(world, layers, found);
    std::vector<std::string> names;
    for (const Outline* outline : found) names.push_back(outline->GetNode().Name());
    // Sorted, so that the checks do not depend on the order in which At finds things.
    std::sort(names.begin(), names.end());
    return names;
}

using testing::ElementsAre;

TEST(Outline, FollowsItsNodeAndWhatIsSetOnIt) {
    // A flag to the right of its pole.
    Outline* flag = Add("flag", {100, 0}, {{0, 0}, {40, 20}, {0, 40}});
    // Covers x 40 to 160 and y -5 to 50 in the world, so the flag and its mirror image both lie
    // within it.
    Add("field", {100, 0}, {{-60, -5}, {60, -5}, {60, 50}, {-60, 50}});
    EXPECT_THAT(NamesAt({110, 20}), ElementsAre("field", "flag"));
    // This is (35, 2) from the pole. The flag's lower edge has already risen to 17.5 there.
    EXPECT_THAT(NamesAt({135, 2}), ElementsAre("field"));  // within the bounds, not the triangle

    // Mirroring turns x about the node's own place: 90 is 10 to the left of the pole and now hits
    // what was 10 to the right.
    flag->SetMirrored(true);
    EXPECT_THAT(NamesAt({110, 20}), ElementsAre("field"));
    EXPECT_THAT(NamesAt({90, 20}), ElementsAre("field", "flag"));

    flag->GetNode().SetPosition({500, 0});
    flag->GetNode().SetLayer(3);
    EXPECT_THAT(NamesAt({490, 20}), ElementsAre("flag"));
    // The mask has every bit but that of layer 3.
    EXPECT_THAT(NamesAt({490, 20}, ~(1u << 3)), ElementsAre());
    flag->SetEnabled(false);
    EXPECT_THAT(NamesAt({490, 20}), ElementsAre());
}

TEST(Outline, TouchesWhatItOverlaps) {
    const std::vector<Vec2> square{{-10, -10}, {10, -10}, {10, 10}, {-10, 10}};
    Outline* house = Add("house", {0, 0}, square);
    Add("crossing", {15, 5}, square);
    // Lies wholly within the house, so no edges cross and it must still count as touching.
    Add("inside", {0, 0}, {{-2, -2}, {2, -2}, {0, 2}});
    // Starts at x 20, while the house ends at 10.
    Add("beside", {30, 0}, square);
    std::vector<Outline*> found;
    // The house overlaps itself, yet it is not expected among the found.
    Outline::Touching(*house, EVERY_LAYER, found);
    std::vector<std::string> names;
    for (const Outline* outline : found) names.push_back(outline->GetNode().Name());
    EXPECT_THAT(names, testing::UnorderedElementsAre("crossing", "inside"));
}

}  // namespace Olvo
