#include "UiTest.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>

#include "base/Clock.h"
#include "base/HashUtil.h"
#include "base/Preferences.h"
#include "base/ScreenUtil.h"
#include "client/assets/SpriteManager.h"
#include "client/farm/overlays/UiFarmProgress.h"
#include "client/popups/kit/MoveIcon.h"
#include "client/popups/kit/UiProgressArea.h"
#include "client/shop/IAPManager.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/ButtonLongTap.h"
#include "client/ui/ButtonOpenUrl.h"
#include "client/ui/GaugeProgressBlocker.h"
#include "client/ui/StatusNumText.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiCharaList.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiInputUserIdField.h"
#include "client/ui/UiItemCount.h"
#include "client/ui/UiItemIcon.h"
#include "client/ui/UiItemInfo.h"
#include "client/ui/UiTextOutline.h"
#include "client/ui/UiTextTime.h"
#include "client/ui/UiTimeGauge.h"
#include "client/ui/UiTimeShortenText.h"
#include "client/ui/UiToggle.h"
#include "client/ui/UiUserIdText.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/Image.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Keys.h"
#include "rules/login/LocalSaveDataService.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/ItemListService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "tests/base/TestFolder.h"

namespace Olvo {

class WidgetTest : public UiTest {
protected:
    template <class T>
    T* Make(const std::string& xml) {
        const Template* source = Template::Define("Sample" + std::to_string(made++), xml);
        EXPECT_TRUE(source->Check().empty()) << source->Check()[0];
        return CopyAs<T>(source, canvas);
    }

    // The bytes of a picture of the screen.
    std::string Look() {
        Frames(1);
        const std::string path = testing::TempDir() + "look" + std::to_string(getpid()) + ".png";
        EXPECT_TRUE(Surface::Capture(path));
        std::ifstream file(path, std::ios::binary);
        std::remove(path.c_str());
        return std::string(std::istreambuf_iterator<char>(file), {});
    }
    int made = 0;
};

TEST_F(WidgetTest, Durations) {
    auto* text = Make<UiTextTime>("<UiTextTime/>");
    const std::pair<float, const char*> cases[] = {{90061, "1 d 1 h"},  {86400, "1 d"},    {3600, "1 h"},
                                                   {3660, "1 h 1 min"}, {61, "1 min 1 s"}, {59.2f, "1 min"},
                                                   {0.4f, "1 s"},       {-5, "0 s"},       {1e30f, "24855 d 3 h"}};
    for (const auto& [seconds, words] : cases) {
        text->SetTimeAmount(seconds);
        EXPECT_EQ(text->GetText(), words) << seconds;
    }
}

TEST_F(WidgetTest, GaugesAndTheirTimes) {
    auto* gauge = Make<UiTimeGauge>(R"(<TimeGauge size="406 68"/>)");
    const Node& filled = *gauge->GetNode().FindBelow("filled");
    const std::string& words = gauge->GetNode().FindBelow("textTime")->Get<Text>()->GetText();
    const int64_t now = Clock::DeviceNow();
    int finished = 0;
    gauge->Init(now - 2500, now + 7500, [&] { finished++; });
    EXPECT_FLOAT_EQ(filled.Size().x, 100) << "a quarter of 400, 3 inside its track";
    EXPECT_EQ(words, "8 s");
    gauge->Init(now, now, [&] { finished++; });
    EXPECT_FLOAT_EQ(filled.Size().x, 400) << "a span of nothing is over";
    Frames(2);
    EXPECT_EQ(finished, 3) << "in every frame";
    gauge->UpdateDisable();
    Frames(2);
    EXPECT_EQ(finished, 3);
    gauge->Init(0, NEVER);
    EXPECT_LT(filled.Size().x, 1);
}

TEST_F(WidgetTest, ANewTimerHasANewPrice) {
    auto* text = Make<UiTimeShortenText>(R"(<ItemCount itemType="jewel"><Add class="UiTimeShortenText"/></ItemCount>)");
    const UiItemCount* price = text->Get<UiItemCount>();
    text->SetEndTime(Clock::DeviceNow() - 1);
    EXPECT_TRUE(text->IsEnded());
    EXPECT_EQ(price->GetCount(), 0);
    text->SetEndTime(Clock::DeviceNow() + 3600000);
    EXPECT_FALSE(text->IsEnded());
    EXPECT_EQ(price->GetCount(), MasterDataManager::Setting.GetTimeShortenJewel(3600000));
}

TEST_F(WidgetTest, CountsFollowWhatIsHeld) {
    const auto document = Rec<UserData::UserData1>::New();
    document->itemList = Rec<UserData::ItemList>::New();
    UserGameDataService::SetUserData1(document);
    auto* count = Make<UiItemCount>(R"(<ItemNeed itemType="400000"/>)");
    const std::string& words = count->GetNode().FindBelow("number")->Get<Text>()->GetText();
    count->SetCount(2);
    EXPECT_EQ(words, "<color=#F25F4EFF>0</color>/2");
    ItemListService::AddItemWithoutCheck(400000, 3);
    EXPECT_EQ(words, "3/2");
    count->SetFree();
    EXPECT_EQ(words, "Free");
    ItemListService::AddItemWithoutCheck(400000, 1);
    EXPECT_EQ(words, "Free") << "no longer listens";
}

TEST_F(WidgetTest, AMissingPictureLeavesAGap) {
    auto* icon = Make<UiItemIcon>(R"(<ItemIcon size="200"/>)");
    icon->SetSprite(400000, true);
    const std::string shown = Look();
    icon->SetSprite(1, true);
    const std::string missing = Look();
    icon->GetNode().SetActive(false);
    EXPECT_TRUE(missing == Look());
    EXPECT_FALSE(missing == shown);
}

TEST_F(WidgetTest, LettersAndTheirEdgeCanHaveAnyTwoColours) {
    Fonts::Load(PACKED_DIR "/fonts");
    auto* edged = Make<UiTextOutline>(R"(<UiTextOutline text="Hay" color="navy" fontSize="60" size="300 90"/>)");
    const std::string white = Look();
    edged->SetBodyColor({1, 0.8f, 0, 1});
    const std::string yellow = Look();
    EXPECT_FALSE(yellow == white);
    edged->GetNode().SetActive(false);
    Make<UiTextOutline2>(
        R"(<UiTextOutline2 text="Hay" color="#FFCC00" outlineColor="navy" fontSize="60" size="300 90"/>)");
    EXPECT_TRUE(Look() == yellow);
}

TEST_F(WidgetTest, TheBalloonGoesWithTheFingerOrTheIcon) {
    auto* info = Make<UiItemInfo>("<ItemInfo/>");
    Node& balloon = info->GetNode();
    auto* trigger = Make<UiItemInfoTrigger>(R"(<Image class="UiItemInfoTrigger" size="100"/>)");
    trigger->Init(info);
    trigger->SetItemId(400000);
    balloon.SetActive(false);
    Frames(1);
    const Vec2 at = ScreenPoint::ToSurface(trigger->GetNode(), {});
    for (const bool iconGoes : {false, true}) {
        Pointers::Press(0, at);
        Frames(1);
        EXPECT_TRUE(balloon.IsActive());
        if (iconGoes) trigger->GetNode().SetActive(false);
        else Pointers::Release(0, at);
        Frames(1);
        EXPECT_FALSE(balloon.IsActive());
    }
}

TEST_F(WidgetTest, GainsCountUp) {
    auto* text = Make<StatusNumText>("<StatusNumText/>");
    text->Init([] { return 50; }, nullptr);
    text->SetDiff(100);
    Frames(15);
    EXPECT_GT(std::stoi(text->GetText()), 80);
    EXPECT_LT(std::stoi(text->GetText()), 120);
    Frames(20);
    EXPECT_EQ(text->GetText(), "150");
    text->SetDiff(-200);
    EXPECT_EQ(text->GetText(), "0");
}

TEST_F(WidgetTest, UserIds) {
    const std::pair<int, const char*> ids[] = {{12, "12"}, {123, "123"}, {1234, "123-4"}, {123456789, "123-456-789"}};
    for (const auto& [id, words] : ids) EXPECT_EQ(UiUserIdText::WithDividers(std::to_string(id)), words);

    auto* field = Make<UiInputUserIdField>(R"(<InputField class="UiInputUserIdField"/>)");
    field->Focus();
    field->SetText("1234567890");
    EXPECT_EQ(field->GetText(), "123456789");
    field->EndEdit();
    EXPECT_EQ(field->GetText(), "123-456-789");
    EXPECT_EQ(field->GetInputId(), 123456789);
    field->Focus();
    field->SetText("12x");
    EXPECT_EQ(field->GetInputId(), 123456789) << "until it is finished";
    field->EndEdit();
    EXPECT_EQ(field->GetInputId(), 0);
}

TEST_F(WidgetTest, ButtonsSoundOnceAndGreyTheirWords) {
    std::string sounds;
    PlaySe = [&](SeType type) { sounds += std::to_string(int(type)) + " "; };
    auto* button = Make<UiButton>("<TextButton text=\"OK\"/>");
    auto* label = button->GetNode().GetBelow<UiTextOutline>();
    const Color edge = label->GetColor();
    Frames(1);
    Tap(button->GetNode());
    EXPECT_EQ(std::exchange(sounds, ""), "1 ");
    button->SetInteractable(false);
    EXPECT_NE(label->ShownColor(), edge);
    Tap(button->GetNode());
    EXPECT_EQ(sounds, "");
    button->SetInteractable(true);
    EXPECT_EQ(label->GetColor(), edge);

    const Node* tabs =
        Make<Component>(R"(<ToggleGroup><Tab name="a"/><Tab name="b"/></ToggleGroup>)")->GetNode().Parent()->Child(1);
    tabs->Child(0)->Get<UiToggle>()->SetOn(true);
    sounds.clear();
    tabs->Child(1)->Get<UiToggle>()->SetOn(true);
    EXPECT_EQ(sounds, "1 ") << "not for the one that goes off";
}

TEST_F(WidgetTest, ASettingTheLanguageAndAPressDecideWhatIsSeen) {
    const Node& row = Make<Image>(R"(
        <Image size="600 100">
          <Node name="album" class="ActiveBySetting" settingKey="album_enabled"/>
          <Node name="adverts" class="ActiveBySetting" settingKey="tapjoy_interstitial_enabled"/>
          <Node name="english"/><Node class="ActiveLangObject" targetObject="english" activeLang="EN"/>
          <Node name="japanese"/><Node class="ActiveLangObject" targetObject="japanese" activeLang="JA"/>
          <Image name="logo" class="LangImage" resourceName="logo"/>
          <Image name="button" class="UiButton, UiButtonPressedDown" size="80"><Node name="word" at="0 4"/></Image>
        </Image>)")
                          ->GetNode();
    for (const auto& [name, isSeen] :
         {std::pair("album", true), {"adverts", false}, {"english", true}, {"japanese", false}})
        EXPECT_EQ(row.FindChild(name)->IsActive(), isSeen) << name;
    EXPECT_EQ(row.FindChild("logo")->Get<Image>()->GetSprite(), SpriteManager::GetUiLangSprite("logo"));

    const Node& button = *row.FindChild("button");
    Pointers::Press(0, ScreenPoint::ToSurface(button, {}));
    Frames(1);
    EXPECT_EQ(button.Child(0)->Offset(), (Vec2{0, -2}));
    Pointers::Release(0, ScreenPoint::ToSurface(button, {}));
    Frames(1);
    EXPECT_EQ(button.Child(0)->Offset(), (Vec2{0, 4}));
}

TEST_F(WidgetTest, ALongTapIsToldOnce) {
    auto* tap = Make<ButtonLongTap>(R"(<Image class="ButtonLongTap" size="100"/>)");
    int count = 0;
    const Subscription told = tap->onLongTap.Subscribe([&] { count++; });
    const Vec2 at{640, 360};
    Frames(1);
    for (const auto& [frames, expected] : {std::pair(54, 0), std::pair(180, 1)}) {
        Pointers::Press(0, at);
        Frames(frames);
        Pointers::Release(0, at);
        Frames(1);
        EXPECT_EQ(count, expected);
    }
}

static Routine HoldTheScreen(bool* isOver) {
    const LoadingBlock block;
    while (!*isOver) co_await NextFrame();
}

TEST_F(WidgetTest, CoversAreGivenBackHoweverARoutineEnds) {
    bool isOver = false;
    Node* owner = Node::Create("owner", canvas);
    Component* component = owner->Add<UiTextOutline>();
    component->StartRoutine(HoldTheScreen(&isOver));
    RoutineOwner other;
    other.Start(HoldTheScreen(&isOver));
    EXPECT_TRUE(BlockLayer::IsBlocking());
    owner->Destroy();
    Frames(1);
    EXPECT_TRUE(BlockLayer::IsBlocking()) << "the other one still holds it";
    isOver = true;
    Frames(1);
    EXPECT_FALSE(BlockLayer::IsBlocking());
    BlockLayer::HideBlocker();
    BlockLayer::ActiveBlocker();
    EXPECT_TRUE(BlockLayer::IsBlocking()) << "the count never falls below nothing";
    IAPManager::OnPurchaseFailed.Raise({}, StorePurchaseFailure::USER_CANCELLED);
    EXPECT_FALSE(BlockLayer::IsBlocking());
}

TEST_F(WidgetTest, AProgressCoverStaysSimple) {
    BlockLayer::ActiveSimpleBlocker();
    const GaugeProgressBlocker* cover = BlockLayer::ActiveProgressBlocker("download_processing_message");
    EXPECT_FALSE(cover->GetNode().FindBelow("gauge")->IsActive());
    EXPECT_TRUE(BlockLayer::OnBackKeyDown());
    BlockLayer::HideAllBlocker();
    EXPECT_FALSE(BlockLayer::OnBackKeyDown());
}

TEST_F(WidgetTest, AProgressGaugeOnlyGrows) {
    GaugeProgressBlocker* cover = BlockLayer::ActiveProgressBlocker("loading_message");
    for (const int percent : {63, 0, 40}) cover->SetProgressPercent(percent);
    EXPECT_EQ(cover->GetNode().FindBelow("percentText")->Get<Text>()->GetText(), "63%");
}

TEST_F(WidgetTest, IconsFlyToTheirCounters) {
    Node* counter = Node::Create("counter", canvas);
    counter->SetPosition({300, 250});
    int landed = 0;
    auto fly = [&] {
        auto* icon = CopyAs<MoveIcon>(Template::Find("MoveIcon"), canvas);
        icon->Init({true, nullptr, 3, Vec2{-100, -50}, counter, 1, [&] { landed++; }});
        return Ref<MoveIcon>(icon);
    };
    Ref<MoveIcon> icon = fly();
    BlockLayer::ActiveBlocker();
    Frames(60);
    EXPECT_EQ(icon->GetNode().WorldPosition(), (Vec2{-100, -50})) << "waits below a cover";
    BlockLayer::HideBlocker();
    Frames(45);
    EXPECT_LT(icon->GetNode().WorldPosition().y, -50) << "an upper counter is reached from below";
    Frames(45);
    EXPECT_EQ(landed, 1);
    EXPECT_TRUE(icon);
    Frames(30);
    EXPECT_FALSE(icon);
    EXPECT_EQ(counter->Scale(), (Vec2{1, 1}));

    icon = fly();
    CoreDataService::OnCoreAndItemsRefreshed.Raise();
    Frames(1);
    EXPECT_FALSE(icon) << "the counter already shows the new total";
}

TEST_F(WidgetTest, ProgressAreasStayOnTheScreen) {
    ScreenUtil::Init(1280, 720, 0, 0, 1280, 720);
    auto* area = CopyAs<UiFarmProgress>(Template::Find("FarmProgress"), canvas)->GetNode().GetBelow<UiProgressArea>();
    const Vec2 size = area->GetNode().Size();
    const Vec2 half = size / 2, edge{640, 360};
    struct Case {
        Vec2 base, expected;
    };
    const Case cases[] = {
        {{0, 0}, {0, half.y + 80}},                          // above it
        {{100, 300}, {100 - half.x - 60, edge.y - half.y}},  // no room above: beside it
        {{-100, 300}, {-100 + half.x + 60, edge.y - half.y}},
        {{0, -700}, {0, half.y - edge.y}},
        {{620, 0}, {edge.x - half.x, half.y + 80}},
    };
    for (const Case& one : cases) {
        area->SetPosition(one.base, 80, 60, true);
        EXPECT_EQ(area->GetNode().Offset(), one.expected) << one.base.x << " " << one.base.y;
    }
}

TEST_F(WidgetTest, TabsShowTheirPages) {
    const Node& tabs = Make<ToggleGroup>(R"(<ToggleGroup>
        <Tab name="first" class="UiTab" tabContents="pageA, pageB" isOn="true"/>
        <Tab name="second" class="UiTab" tabContents="pageC"/>
        <Node name="pageA"/><Node name="pageB"/><Node name="pageC"/>
      </ToggleGroup>)")
                           ->GetNode();
    auto shown = [&tabs] {
        std::string names;
        for (const char* name : {"pageA", "pageB", "pageC"})
            if (tabs.FindChild(name)->IsActive()) names += name;
        return names;
    };
    EXPECT_EQ(shown(), "pageApageB");
    tabs.FindChild("second")->Get<UiToggle>()->SetOn(true);
    EXPECT_EQ(shown(), "pageC");
}

TEST_F(WidgetTest, FacesAreReusedFirst) {
    auto* faces = Make<UiCharaList>(R"(<HorizontalGroup class="UiCharaList"><Image repeat="4"/></HorizontalGroup>)");
    Node& row = faces->GetNode();
    const Node* first = row.Child(0);
    for (const std::vector<int>& ids : {std::vector{1, 2}, std::vector{3, 4, 5, 6, 7}}) {
        row.Get<UiCharaList>()->SetCharaList(ids);
        Frames(1);
        EXPECT_EQ(row.ChildCount(), ids.size());
        EXPECT_EQ(row.Child(0), first);
    }
}

TEST_F(WidgetTest, TheInquiryPageKnowsWhoAsks) {
    const TestFolder folder;
    Preferences::Open(folder.path);
    LocalSaveDataService::SetUserId(12, "a b");
    auto* button = Make<ButtonOpenUrl>("<Node class=\"ButtonOpenUrl\"/>");
    const std::string url = button->GetUrl(), query = url.substr(url.find('?'));
    EXPECT_THAT(query, testing::MatchesRegex(
                           "\\?uid=12&os=linux&os_ver=[^ &]+&device=[^ &]*&app_ver=[0-9.]+&lang=en&isu=[0-9a-f]+"));
    EXPECT_TRUE(query.ends_with(HashUtil::CreateMD5("a b")));
    EXPECT_THAT(url, testing::HasSubstr("/inquiry/linux/en/index.html?"));
}

TEST_F(WidgetTest, TheBackKeyThatEndsAnEditGoesNoFurther) {
    auto* field = Make<TextField>("<InputField/>");
    const auto reachesPopups = [this] {
        Keys::Press(Key::BACK);
        Frames(1);
        Keys::Release(Key::BACK);
        return Keys::IsBackPressed();
    };
    field->Focus();
    EXPECT_FALSE(reachesPopups());
    EXPECT_FALSE(field->IsFocused());
    EXPECT_TRUE(reachesPopups());
}

TEST_F(WidgetTest, AUserIdIsCorrectedInItsMiddle) {
    auto* field = Make<UiInputUserIdField>(R"(<InputField class="UiInputUserIdField"/>)");
    field->Focus();
    field->SetText("123456789");
    field->EndEdit();
    field->Focus();
    for (int i = 0; i < 5; i++) Keys::Press(Key::LEFT);
    Keys::Press(Key::BACKSPACE);
    Keys::OnText.Raise("0");
    EXPECT_EQ(field->GetText(), "123406789");
}

TEST_F(WidgetTest, AButtonPressedDuringAPulseOrFadeComesBackWhole) {
    for (const int heldFrames : {1, 8, 40}) {
        auto* button = Make<UiButton>(R"(<TextButton pressedTint="#CCCCCC"/>)");
        Node& node = button->GetNode();
        Image* image = node.Get<Image>();
        image->color.a = 0;
        Tweens::Fade(image, 1, 0.4f);
        Tweens::Scale(&node, 1.1f, 0.2f)->SetLoops(2, LoopKind::BACK_AND_FORTH);
        Frames(12);
        Pointers::Press(0, {640, 360});
        Frames(heldFrames);
        ASSERT_EQ(button->GetState(), Selectable::State::PRESSED);
        Pointers::Release(0, {640, 360});
        Frames(40);
        EXPECT_FLOAT_EQ(node.Scale().x, 1) << heldFrames;
        EXPECT_EQ(image->color, Color()) << heldFrames;
        node.SetActive(false);
    }
}

TEST_F(WidgetTest, APriceHasItsPresentColourWhenItsButtonIsOnAgain) {
    auto* button = Make<UiButton>("<PriceButton/>");
    auto* price = button->GetNode().GetBelow<UiItemCount>();
    const auto* words = button->GetNode().GetBelow<UiTextOutline>();
    const Color payable = words->ShownColor();
    const auto afterOffAndOn = [&] {
        button->SetInteractable(false);
        button->SetInteractable(true);
        return words->ShownColor();
    };
    price->SetCount(99999);
    const Color red = words->ShownColor();
    ASSERT_NE(red, payable);
    Frames(2);
    EXPECT_EQ(afterOffAndOn(), red);
    price->SetCount(0);
    EXPECT_EQ(afterOffAndOn(), payable);
}

}  // namespace Olvo
