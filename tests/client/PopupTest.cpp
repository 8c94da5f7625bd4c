#include "UiTest.h"

#include "client/popups/kit/PopupInstraction.h"
#include "client/popups/kit/UiPopup.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "client/ui/BackKeyHandlers.h"
#include "engine/device/Browser.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Keys.h"
#include "rules/net/ApiResponseError.h"

namespace Olvo {

static std::string told;

class TestPopup : public UiPopupBase {
public:
    void Init(PopupManager& manager) override {
        UiPopupBase::Init(manager);
        told += GetNode().Name() + ".Init ";
    }
    void Open() override {
        UiPopupBase::Open();
        told += GetNode().Name() + ".Open ";
    }
};
COMPONENT(TestPopup, UiPopupBase);

class PopupTest : public UiTest {
protected:
    void SetUp() override {
        UiTest::SetUp();
        told.clear();
        subscriptions +=
            popups->OnPopupShown.Subscribe([](UiPopupBase& popup) { told += popup.GetNode().Name() + ".Shown "; });
        subscriptions += popups->OnAllHidden.Subscribe([](bool isAllGone) { told += isAllGone ? "gone " : "hidden "; });
    }

    TestPopup* Make(const std::string& name, const std::string& flags = "", bool forceBottom = false) {
        const Template* source =
            Template::Define(name, "<UiPopup class=\"TestPopup\" " + flags + "><Image/></UiPopup>");
        EXPECT_TRUE(source->Check().empty()) << source->Check()[0];
        return popups->CreatePopup<TestPopup>(source, forceBottom);
    }

    // What happens when it closes.
    std::string Close(UiPopupBase* popup) {
        told.clear();
        popup->Close();
        popup->Close();
        Frames(1);
        return std::exchange(told, "");
    }

    Subscriptions subscriptions;
};

TEST_F(PopupTest, WaitsBehindATopmostOne) {
    TestPopup* a = Make("a");
    EXPECT_EQ(std::exchange(told, ""), "a.Init a.Shown a.Open ");
    TestPopup* b = Make("b", "forceTop=\"true\"");
    TestPopup* c = Make("c");
    TestPopup* d = Make("d");
    EXPECT_EQ(told, "b.Init b.Shown b.Open c.Init d.Init ");
    EXPECT_EQ(Close(a), "c.Shown c.Open ") << "one for each that goes, the oldest first";
    EXPECT_EQ(Close(b), "d.Shown d.Open ");
    EXPECT_EQ(Close(c), "");
    EXPECT_EQ(Close(d), "gone ");
}

TEST_F(PopupTest, AQuestionThatGoesRevealsNothingAboveTheOneThatAsked) {
    TestPopup* level = Make("level", "forceTop=\"true\"");
    TestPopup* talk = Make("talk");
    Make("nextLevel", "forceTop=\"true\"");
    EXPECT_EQ(Close(level), "talk.Shown talk.Open ");
    EXPECT_EQ(Close(Make("question")), "");
    EXPECT_EQ(Close(talk), "nextLevel.Shown nextLevel.Open ");
}

TEST_F(PopupTest, BottomOnesHoldBackWhatIsBehindThem) {
    TestPopup* a = Make("a");
    TestPopup* b = Make("b", "forceTop=\"true\"");
    Make("c", "", true);
    TestPopup* d = Make("d");
    told.clear();
    EXPECT_EQ(Close(b), "") << "a is still below c";
    EXPECT_FALSE(d->GetNode().IsActive());
    EXPECT_EQ(Close(a), "c.Shown c.Open ");
}

TEST_F(PopupTest, WhatIsMadeWhenTheLastOneGoesIsShown) {
    TestPopup* a = Make("a", "forceTop=\"true\"");
    subscriptions += a->OnDestroying.Subscribe([this](UiPopupBase&) { Make("b", "", true); });
    EXPECT_EQ(Close(a), "gone b.Init b.Shown b.Open ") << "nobody would reveal it later";
}

TEST_F(PopupTest, TellsWhenNothingIsVisible) {
    TestPopup* a = Make("a");
    TestPopup* b = Make("b");
    a->GetNode().Child(0)->SetActive(false);
    EXPECT_EQ(Close(b), "hidden ");
}

TEST_F(PopupTest, ClosesWithItsScene) {
    Make("a", "forceTop=\"true\"");
    Make("b");
    told.clear();
    Scene::Current().Unload();
    EXPECT_EQ(told, "") << "nothing is revealed any more";
}

TEST_F(PopupTest, TheBackKeyAsksTheLastHandlerFirst) {
    auto* keys = canvas->Add<BackKeyHandlers>();
    keys->AddHandler([] {
        told += "scene ";
        return false;
    });
    keys->AddHandler([this] { return popups->OnBackKeyDown(); });
    UiTextButtonPopup* stays = popups->CreateTextPopup("stays", nullptr, nullptr, PopupManager::PopupCloseType::NONE);
    stays->SetBackKeyAction([] { told += "action "; });
    TestPopup* closes = Make("closes");
    Frames(1);
    told.clear();
    auto press = [&] {
        Keys::Press(Key::BACK);
        Keys::Release(Key::BACK);
        Frames(2);
        return std::exchange(told, "");
    };
    const Ref<Node> closing = &closes->GetNode();
    EXPECT_EQ(press(), "");
    EXPECT_FALSE(closing);
    EXPECT_EQ(press(), "action ") << "the key goes no further than a popup that can't be closed";
    EXPECT_TRUE(popups->GetPopup<UiTextButtonPopup>());
    Close(stays);
    EXPECT_EQ(press(), "scene ");
}

TEST_F(PopupTest, AButtonClosesUnlessItSaysNo) {
    int count = 0;
    Ref<UiTextButtonPopup> popup = popups->CreateTextPopup("Go on?", [&] { return ++count == 2; });
    const auto wait = PopupInstraction(popup);
    Frames(30);
    Node* button = popup->GetNode().FindBelow("button");
    Tap(*button);
    EXPECT_TRUE(popup && wait.KeepWaiting());
    Tap(*button);
    EXPECT_FALSE(popup || wait.KeepWaiting());
    EXPECT_EQ(count, 2);
}

TEST_F(PopupTest, ATapBesideItClosesIt) {
    const Ref<UiTextButtonPopup> popup = popups->CreateTextPopup("Hello");
    auto tapBeside = [this] {
        Pointers::Press(0, {20, 20});
        Frames(1);
        Pointers::Release(0, {20, 20});
        Frames(1);
    };
    Frames(1);
    tapBeside();
    EXPECT_TRUE(popup) << "the second tap of a double one";
    Frames(30);
    Tap(*popup->GetNode().FindBelow("text"));
    EXPECT_TRUE(popup);
    tapBeside();
    EXPECT_FALSE(popup);
}

TEST_F(PopupTest, OneServerErrorAtATime) {
    std::string opened;
    Browser::Instead = [&](const std::string& url) { opened += url; };
    auto show = [this](const char* url) {
        popups->ShowNetworkError(
            {"net_error_parse_error", url}, [] { return false; }, PopupManager::PopupCloseType::NONE);
    };
    auto count = [this] { return popups->GetNode().AllBelow<UiTextButtonPopup>().size(); };
    show("https://example.com/help");
    show(nullptr);
    EXPECT_EQ(count(), 1u);
    Frames(30);
    Tap(*popups->GetPopup<UiTextButtonPopup>()->GetNode().FindBelow("button"));
    EXPECT_EQ(opened, "https://example.com/help");
    EXPECT_EQ(count(), 0u) << "with a page to open it closes whatever the caller says";
    show(nullptr);
    EXPECT_EQ(count(), 1u);
}

TEST_F(PopupTest, AnErrorsDetailsComeBeforeItsPage) {
    std::string opened;
    Browser::Instead = [&](const std::string& url) { opened += url; };
    ApiResponseError error{"net_error_parse_error", "https://example.com/help"};
    error.detailMessage = "The seventh record is torn";
    popups->ShowNetworkError(error, nullptr, PopupManager::PopupCloseType::CLOSE_ICON);
    Frames(30);
    Tap(*popups->GetPopup<UiTextButtonPopup>()->GetNode().FindBelow("button"));
    Frames(30);
    EXPECT_EQ(opened, "");
    auto* details = popups->GetPopup<UiTextButtonPopup>();
    ASSERT_TRUE(details);
    EXPECT_EQ(details->text->GetText(), error.detailMessage);
    popups->OnBackKeyDown();
    Frames(1);
    Tap(*details->GetNode().FindBelow("button"));
    EXPECT_EQ(opened, error.openUrl);
    EXPECT_FALSE(popups->GetPopup<UiTextButtonPopup>());
}

TEST_F(PopupTest, ADownloadIsAcceptedByTheButtonOnly) {
    for (const char* name : {"cancelButton", "button"}) {
        const auto answer = popups->CreateConfirmDownloadPopup(1);
        auto* popup = popups->GetPopup<UiTextButtonPopup>();
        EXPECT_NE(popup->text->GetText().find('1'), std::string::npos) << "a started megabyte counts";
        Frames(30);
        Tap(*popup->GetNode().FindBelow(name));
        EXPECT_FALSE(answer->KeepWaiting());
        EXPECT_EQ(answer->IsAccepted(), std::string_view(name) == "button");
    }
}

}  // namespace Olvo
