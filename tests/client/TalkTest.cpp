#include "UiTest.h"

#include "client/popups/kit/Popups.h"
#include "client/popups/talk/UiEventHistoryArea.h"
#include "client/talk/ShowUserHelpButton.h"
#include "client/talk/SystemMessagePopup.h"
#include "client/talk/UiCharaTakSkipCheckPopup.h"
#include "client/talk/UserHelpPopup.h"
#include "client/talk/WaitForCharaTalk.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/draw/Texture.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"
#include "rules/talk/StoryService.h"

namespace Olvo {

class TalkTest : public UiTest {
protected:
    Node& Part(const char* name) const { return *popups->GetNode().FindBelow(name); }
    std::string Words(const char* name) const { return Part(name).Get<Text>()->GetText(); }
    void TapAnywhere() { Tap(Part("backGroundClickHandler")); }

    void UntilATapIsAskedFor() {
        for (int i = 0; i < 180 && !Part("arrowTextUi").IsActive(); i++) Frames(1);
        ASSERT_TRUE(Part("arrowTextUi").IsActive());
    }

    int ends = 0;
    const std::function<void()> count = [this] { ends++; };
};

TEST_F(TalkTest, GoesOnLineByLineAndOnlyOnAFinishedOne) {
    RoutineOwner owner;
    const RoutineHandle story = owner.Start(PlayStory(101));
    for (const Master::CharaTalk* line : MasterDataManager::CharaTalk.GetByGroupId(101)) {
        TapAnywhere();  // too early
        UntilATapIsAskedFor();
        Frames(30);
        EXPECT_EQ(Words("bodyTextUi"), MasterDataManager::Localize.GetTalkContent(line->id));
        EXPECT_EQ(Words("nameTextUi"), MasterDataManager::Localize.GetTalkCharaName(line->charaId));
        EXPECT_FALSE(StoryService::IsGeneralRead(101));
        TapAnywhere();
    }
    Frames(60);
    EXPECT_FALSE(story.IsRunning());
    EXPECT_TRUE(StoryService::IsGeneralRead(101));
}

TEST_F(TalkTest, AGivenPictureTakesThePlaceOfTheSpeakersAndKeepsItsShape) {
    const WaitForCharaTalk talk(501, CharaTalkPopup::FadeType::Normal, RenderTexture::Create(100, 200));
    UntilATapIsAskedFor();
    EXPECT_FALSE(Part("talkImage").IsActive());
    EXPECT_TRUE(Part("talkRawImage").IsActive());
    EXPECT_NEAR(Part("talkRawImage").Size().x, 220, 0.01);
    EXPECT_NEAR(Part("talkRawImage").Size().y, 440, 0.01);
}

TEST_F(TalkTest, CanBeSkippedAtAnyMomentButNotWhileItCloses) {
    for (int frames : {2, 20, 35, 50, 120}) {
        ends = 0;
        Popups::Show<CharaTalkPopup>(101, CharaTalkPopup::FadeType::BeforeFadeOnly, count);
        Frames(frames);
        popups->OnBackKeyDown();
        Tap(Part("buttonOk"));
        Frames(16);
        EXPECT_EQ(Part("fadeImage").Get<Image>()->color.a, 0) << frames;
        EXPECT_EQ(Part("messageWindow").Scale().y, 0) << frames;
        popups->OnBackKeyDown();
        EXPECT_FALSE(Popups::Find<UiCharaTakSkipCheckPopup>());
        Frames(45);
        EXPECT_EQ(ends, 1) << frames;
    }
}

TEST_F(TalkTest, AnOpenQuestionGoesWithTheTalk) {
    auto* talk = Popups::Show<CharaTalkPopup>(101);
    Frames(5);
    popups->OnBackKeyDown();
    ASSERT_TRUE(Popups::Find<UiCharaTakSkipCheckPopup>());
    talk->Close();
    Frames(2);
    EXPECT_FALSE(Popups::Find<UiPopupBase>());
}

TEST_F(TalkTest, WhatHasToWaitBeginsWhenItIsShown) {
    const std::function<void()> shows[] = {[] { Popups::Show<CharaTalkPopup>(101); },
                                           [] { Popups::Show<SystemMessagePopup>(SystemMessagePopup::PagesOf(1)); }};
    for (const auto& show : shows) {
        auto* first = Popups::Show<UserHelpPopup>(1);
        first->forceTop = true;
        show();
        Frames(100);
        first->Close();
        Frames(1);
        EXPECT_EQ(Words("bodyTextUi"), "");
        UntilATapIsAskedFor();
        Popups::Find<UiPopupBase>()->Close();
        Frames(1);
    }
}

TEST_F(TalkTest, WhoWaitsIsToldOnceOfEmptyGroupsAndOfAnyOtherEnd) {
    for (int group : {77, 1}) {
        ends = 0;
        const Ref<UiPopupBase> all[] = {
            Popups::Show<CharaTalkPopup>(group * 101, CharaTalkPopup::FadeType::Normal, count),
            Popups::Show<SystemMessagePopup>(SystemMessagePopup::PagesOf(group), count),
            Popups::Show<UserHelpPopup>(group, count)};
        Frames(2);
        EXPECT_EQ(ends, group == 77 ? 3 : 0);
        for (const auto& popup : all)
            if (popup) popup->Close();
        Frames(2);
        EXPECT_EQ(ends, 3);
    }
}

TEST_F(TalkTest, AMessageTakesOneTapForEachPage) {
    Popups::Show<SystemMessagePopup>(SystemMessagePopup::PagesOf(1), count);
    for (int id : {101, 102}) {
        TapAnywhere();  // too early
        UntilATapIsAskedFor();
        EXPECT_EQ(Words("titleTextUi"), MasterDataManager::Localize.GetSystemMessageTitle(id));
        TapAnywhere();
    }
    TapAnywhere();  // while it closes
    Frames(60);
    EXPECT_EQ(ends, 1);
}

TEST_F(TalkTest, HelpOpensByItselfUntilItWasRead) {
    UserGameDataService::SetUserData2(Rec<UserData::UserData2>::New());
    const auto addButton = [this] {
        auto* button = CopyAs<ShowUserHelpButton>(Template::Find("HelpButton"), canvas);
        button->groupId = 1;
        button->OnStartedOrClosedPopup.Always(count);
        Frames(1);
        return button;
    };
    addButton();
    for (int id : {101, 102, 103}) {
        ASSERT_TRUE(Popups::Find<UserHelpPopup>());
        EXPECT_EQ(Words("title"), MasterDataManager::Localize.GetText("user_help_title_" + std::to_string(id)));
        EXPECT_EQ(Part("okButton").IsActive(), id == 103);
        EXPECT_EQ(ends, 0);
        popups->OnBackKeyDown();
        Frames(1);
    }
    EXPECT_EQ(ends, 1);

    const ShowUserHelpButton* again = addButton();
    EXPECT_EQ(ends, 2);
    EXPECT_FALSE(Popups::Find<UserHelpPopup>());
    Tap(again->GetNode());
    EXPECT_TRUE(Popups::Find<UserHelpPopup>());
}

TEST_F(TalkTest, EveryHelpPageHasItsPictureInEveryLanguage) {
    for (Lang lang : {Lang::JA, Lang::EN, Lang::ZH_TW}) {
        LanguageManager::Init(lang);
        for (const auto& [group, pages] : MasterDataManager::UserHelp.GetValues()) {
            auto* help = Popups::Show<UserHelpPopup>(group);
            const auto& shown = Part("content").Children();
            ASSERT_EQ(shown.size(), pages.size());
            for (const Node* page : shown)
                EXPECT_TRUE(page->FindBelow("helpImage")->Get<Image>()->GetSprite()) << group;
            help->Close();
            Frames(1);
        }
    }
}

TEST_F(TalkTest, APastEventIsNamedByItsKind) {
    auto* area = CopyAs<UiEventHistoryArea>(Template::Find("EventHistoryArea"), &popups->GetNode());
    area->Init(7, nullptr);
    EXPECT_FALSE(area->GetNode().IsActive());
    area->Init(7, Rec<UserData::EventHistory>::New(UserData::EventHistory{2920, 0, 0, 2, 1200}));
    EXPECT_TRUE(Part("historyButton").IsActive());
    EXPECT_FALSE(Part("trophyImage").IsActive());
    EXPECT_EQ(Words("eventNameText"), "Elvi's sweet journey");
    EXPECT_EQ(Words("rankText"), "#1,200");
}

}  // namespace Olvo
