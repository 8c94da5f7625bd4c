/*
 * Defines templates in XML, checks them and copies them into nodes with components. The first test
 * follows values from attributes, parameters, styles and slots into the fields of a copy. The
 * second expects one exact message for each kind of mistake. FIELDS names what XML may set, and
 * Check tells the faults without a copy being made.
 */
#include "engine/scene/Template.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene/Component.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Styles.h"

namespace Olvo {

enum class Mood { CALM, MERRY };
// Makes the names usable as attribute values, as in mood="MERRY".
ENUM_NAMES(Mood, CALM, MERRY)

class Label : public Component {
public:
    std::string words;
    float font = 20;
    Color color;
    FIELDS(Label, words, font, color)
};

struct Door {
    int32_t id = 0;
    Ref<Label> sign;
    FIELDS(Door, id, sign)
};

// Has one field of each kind that a template can fill. A Ref must find its node and a template
// pointer needs its attribute, even an empty one, while an OptRef may stay null.
class House : public Component {
public:
    Ref<Label> title;
    std::vector<Ref<Node>> rooms;
    OptRef<Label> garden;
    std::vector<Door> doors;
    std::vector<int32_t> steps;
    Mood mood = Mood::CALM;
    const Template* roomTemplate = nullptr;
    // Left out of FIELDS: it is written by Awake and cannot be set from XML.
    std::string seenAtAwake;

    // Reads through a reference, so fields and references have to be filled before Awake runs.
    void Awake() override { seenAtAwake = title->words; }
    FIELDS(House, title, rooms, garden, doors, steps, mood, roomTemplate)
};

class Villa : public House {
public:
    Vec2 pool;
    // Names only its own field. Those of House can still be set on a Villa, since COMPONENT gives
    // House as its base.
    FIELDS(Villa, pool)
};

COMPONENT(Label, Component);
COMPONENT(House, Component);
COMPONENT(Villa, House);

TEST(Template, FillsFieldsAndNestsWithSlots) {
    // Read first, because the templates below name the style and the style names the colour.
    Styles::Read(R"(<Styles><Color name="ink" value="#102030"/><Style name="big" font="40" color="ink"/></Styles>)",
                 "styles");
    // caption and kind are parameters with defaults. A user's attributes replace them where
    // $caption and $kind stand, and the user's children go where the Slot is.
    Template::Define("Frame", R"(
        <House roomTemplate="" size="100 50">
          <Params caption="" kind="big"/>
          <Label name="title" words="$caption" style="$kind"/>
          <Node name="inside"><Slot/></Node>
        </House>)");
    // Its label is also called title, which must not be mistaken for the title of the House around
    // it.
    Template::Define("Room", R"(<Node size="5"><Label name="title" words="room"/></Node>)");
    // class turns the Frame's House into a Villa, which is why pool is understood. The three rooms
    // all go into the list rooms, with $n giving the third an x of 3. Each doors element adds a
    // record whose sign is found by node name, and $$ stands for a plain dollar sign.
    const Template* villa = Template::Define("Villa1", R"(
        <Frame class="Villa" caption="Home" pool="3 4" steps="1, 2" mood="MERRY" at="7 8">
          <Use template="Room" name="rooms" repeat="3" at="$n 0"/>
          <doors id="7" sign="plate"/>
          <doors id="8" sign="title"/>
          <Label name="plate" words="$$5" font="9"/>
          <Add class="Label" words="extra"/>
        </Frame>)");
    EXPECT_THAT(villa->Check(), testing::IsEmpty());

    Node* parent = Node::Create("parent");
    Node::Create("first", parent);
    Villa* copy = CopyAs<Villa>(villa, parent);
    ASSERT_NE(copy, nullptr);
    EXPECT_EQ(copy->GetNode().Name(), "Villa1");
    // Comes after "first": a copy is added behind the children that are already there.
    EXPECT_EQ(copy->GetNode().SiblingIndex(), 1u);
    EXPECT_EQ(copy->GetNode().Size(), (Vec2{100, 50}));
    EXPECT_EQ(copy->GetNode().Offset(), (Vec2{7, 8}));
    EXPECT_EQ(copy->seenAtAwake, "Home");
    // kind was not given, so the default "big" brought the font 40 and the colour ink.
    EXPECT_EQ(copy->title->font, 40);
    // #102030 is 16, 32 and 48 out of 255, and without an alpha part it is opaque.
    EXPECT_EQ(copy->title->color, (Color{16 / 255.f, 32 / 255.f, 48 / 255.f, 1}));
    EXPECT_EQ(copy->pool, (Vec2{3, 4}));
    EXPECT_EQ(copy->mood, Mood::MERRY);
    EXPECT_THAT(copy->steps, testing::ElementsAre(1, 2));
    ASSERT_EQ(copy->rooms.size(), 3u);
    EXPECT_EQ(copy->rooms[2]->Offset().x, 3);
    EXPECT_EQ(copy->rooms[2]->Parent()->Name(), "inside");
    EXPECT_EQ(copy->garden.Get(), nullptr);
    ASSERT_EQ(copy->doors.size(), 2u);
    EXPECT_EQ(copy->doors[0].sign->words, "$5");
    EXPECT_EQ(copy->doors[1].sign.Get(), copy->title.Get());
    EXPECT_EQ(copy->Get<Label>()->words, "extra");

    const Villa* second = CopyAs<Villa>(villa, parent);
    // References are found anew within each copy, so two copies never share a sign.
    EXPECT_NE(second->doors[0].sign.Get(), copy->doors[0].sign.Get());
}

TEST(Template, RefusesWhatIsWrongWithFileLineAndName) {
    struct Case {
        const char* text;
        const char* fault;
    };
    const Case cases[] = {
        {"<Huose/>", "T:1: Huose is neither a template nor a component"},
        {"<Node>\n<Label colour='red'/></Node>", "T:2: Label has no attribute colour"},
        {"<Label\n font='big'/>", "T:1: Label.font: not understood: big"},
        {"<Node size='a b'/>", "T:1: size: not understood: a b"},
        {"<House roomTemplate=''><Label name='titel'/><Node name='rooms'/></House>",
         "T:1: House.title: there is no node title"},
        {"<House roomTemplate=''><Node name='title'/><Node name='rooms'/></House>",
         "T:1: House.title: node title has no component of the field's class"},
        {"<House><Label name='title'/><Node name='rooms'/></House>", "T:1: House.roomTemplate needs an attribute"},
        {"<Node><Use template='T'/></Node>", "T:1: T contains itself"},
        {"<Node><Use template='Nowhere'/></Node>", "T:1: there is no template Nowhere"},
        {"<Label style='loud'/>", "T:1: there is no style loud"},
        {"<Label words='$who'/>", "T:1: $who stands for nothing here"},
        {"<Node>\n<Label></Node>", "T:2: Start-end tags mismatch"},
        {"<Node><windows id='1'/></Node>", "T:1: no component of this node has a list of records windows"},
    };
    // Each pass defines T anew, and ElementsAre demands that the expected fault is the only one.
    for (const Case& c : cases)
        EXPECT_THAT(Template::Define("T", c.text)->Check(), testing::ElementsAre(c.fault)) << c.text;
}

}  // namespace Olvo
