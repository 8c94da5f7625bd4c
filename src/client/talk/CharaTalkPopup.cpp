/*
 * Shows a group of talk lines one after another, each waiting for a tap. Init chooses the lines
 * and Start launches Talk, which runs PrintLines as a routine of its own. A skip stops only that
 * inner routine, so Talk goes on to the same exit as after the last line: picture and window out,
 * background out, Close. Between two lines ChangeStage animates only what differs, and ClearWindow
 * empties the window before Say fills it. The click handler and the waiting line share
 * `isWaiting`.
 */
#include "client/talk/CharaTalkPopup.h"

#include <algorithm>

#include "client/assets/SpriteManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/talk/UiCharaTakSkipCheckPopup.h"
#include "client/ui/NonDraggingClickHandler.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiText.h"
#include "engine/assets/Sprite.h"
#include "engine/draw/GroupAlpha.h"
#include "engine/draw/Image.h"
#include "engine/draw/Texture.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(CharaTalkPopup, UiPopupBase);
POPUP_SAMPLE(CharaTalkPopup) { Popups::Show<CharaTalkPopup>(101); }

static constexpr int NARRATOR = 9999;
static constexpr float SLIDE_TIME = 0.5f;
static constexpr float HOP_HEIGHT = 14, HOP_TIME = 0.26f;

static Color ColourOf(const Master::CharaTalk& line) {
    const auto [red, green, blue, alpha] = line.GetBgColor();
    return {red, green, blue, alpha};
}

void CharaTalkPopup::Awake() {
    subscriptions += backGroundClickHandler->OnClick.Subscribe([this] { isWaiting = false; });
    skipButton->OnClick([this] { AskToSkip(); });
    background->GetNode().SetActive(false);
    messageWindow->SetScale({1, 0});
    ClearWindow();
}

void CharaTalkPopup::Init(int groupId, FadeType newFadeType, std::function<void()> onFinish,
                          std::shared_ptr<Texture> talkTexture) {
    charaTalks = MasterDataManager::CharaTalk.GetByGroupId(groupId);
    fadeType = newFadeType;
    // Set before the early Close, so that the callback also runs for an empty group.
    CallAtEnd(std::move(onFinish));
    if (charaTalks.empty()) return Close();
    if (talkTexture) ShowTexture(std::move(talkTexture));
    if (fadeType == FadeType::BeforeFadeOnly || fadeType == FadeType::BeforeAndAfterFade) fadeImage->color.a = 1;
}

// As large as fits into the place that the template gives it.
void CharaTalkPopup::ShowTexture(std::shared_ptr<Texture> texture) {
    Node& node = *talkRawImage->GetNode().Parent();  // its frame
    const Vec2 room = node.Size(), pixels{float(texture->Width()), float(texture->Height())};
    talkRawImage->texture = std::move(texture);
    // The smaller ratio keeps the proportions: a frame of 800 x 600 and a texture of 1600 x 900
    // give 0.5, so the frame becomes 800 x 450.
    node.SetSize(pixels * std::min(room.x / pixels.x, room.y / pixels.y));
    node.SetActive(true);
    // SetStage tests this flag and then leaves the lines' own pictures alone.
    talkImage->GetNode().SetActive(false);
}

void CharaTalkPopup::Start() {
    // PrintLines reads the first line unchecked, so it must not run without any.
    if (charaTalks.empty()) Close();
    else StartRoutine(Talk());
}

void CharaTalkPopup::OnDestroy() {
    CloseQuestion();
    UiPopupBase::OnDestroy();
}

// --- The talk ------------------------------------------------------------------------------

Routine CharaTalkPopup::Talk() {
    printCoroutine = StartRoutine(PrintLines());
    co_await WaitFor(&printCoroutine);

    // A skip leaves everything in the middle of its way.
    CloseQuestion();
    isWaiting = false;
    // A tween still running would work against the ones started below on the same objects.
    for (Object* moved :
         std::initializer_list<Object*>{talkImageGroup, messageWindow, bodyTextUi, fadeImage, &background->GetNode()})
        Tweens::Kill(moved);
    // Not awaited: it runs beside the Move, and clears a cover that a skip left visible.
    Tweens::Fade(fadeImage, 0, fadeTime);
    co_await Move(Parts(), 0);
    co_await BackgroundOut();
    Close();
}

Routine CharaTalkPopup::PrintLines() {
    const Line* current = charaTalks[0];
    SetStage(*current);
    co_await BackgroundIn();
    co_await Move(Parts(), 1);
    // The first pass compares the first line with itself, so ChangeStage finds no difference and
    // only clears the window.
    for (const Line* next : charaTalks) {
        co_await ChangeStage(current, next);
        co_await Say(next);
        current = next;
    }
}

Routine CharaTalkPopup::BackgroundIn() {
    Node& node = background->GetNode();
    node.SetActive(true);
    node.SetOffset({node.Size().x, 0});
    const TweenRef slide = Tweens::OffsetX(&node, 0, SLIDE_TIME);
    co_await WaitFor(slide);
    if (fadeImage->color.a > 0) co_await FadeCover(0);
    skipButton->GetNode().SetActive(true);
    // From here on the cover only changes the colour; over the scenery it would make every new speaker a flash.
    fadeImage->GetNode().SetParent(&node);
    fadeImage->GetNode().MoveToFirst();
}

Routine CharaTalkPopup::BackgroundOut() {
    skipButton->GetNode().SetActive(false);
    Node& node = background->GetNode();
    const TweenRef slide = Tweens::OffsetX(&node, -node.Size().x, SLIDE_TIME);
    co_await WaitFor(slide);
}

Routine CharaTalkPopup::ChangeStage(const Line* current, const Line* next) {
    const Parts changed{current->image != next->image, current->charaId != next->charaId};
    co_await Move(changed, 0);
    ClearWindow();
    // The cover takes the next line's colour and fades in from 0, which makes a smooth passage
    // between two background colours; SetStage then switches the real one.
    if (changed.picture || current->GetBgColor() != next->GetBgColor()) {
        fadeImage->color = ColourOf(*next);
        fadeImage->color.a = 0;
        co_await FadeCover(1);
        SetStage(*next);
        fadeImage->color.a = 0;  // cover and background are of one colour now
    }
    co_await Move(changed, 1);
}

Routine CharaTalkPopup::Say(const Line* line) {
    ShowSpeaker(line->charaId);
    bodyTextUi->SetText(MasterDataManager::Localize.GetTalkContent(line->id));
    // The whole text fades in together; `textPrintSpeed` is the length of that fade in seconds,
    // not a rate.
    const TweenRef appearing = Tweens::Fade(bodyTextUi, 1, textPrintSpeed);
    co_await WaitFor(appearing);
    arrowTextUi->GetNode().SetActive(true);
    // Set only after the fade: a tap during it clears the flag too early and does not skip the
    // line.
    isWaiting = true;
    while (isWaiting) co_await NextFrame();
    arrowTextUi->GetNode().SetActive(false);
}

Routine CharaTalkPopup::Move(Parts parts, float to) {
    TweenRef picture, window;
    // Both tweens start before either is awaited, so they overlap and the wait is as long as the
    // longer one.
    if (parts.picture) picture = Tweens::Fade(talkImageGroup, to, fadeTime);
    if (parts.window) window = Tweens::Scale(messageWindow, Vec2{1, to}, scaleTime);
    if (picture) co_await WaitFor(picture);
    if (window) co_await WaitFor(window);
}

Routine CharaTalkPopup::FadeCover(float alpha) {
    const TweenRef fade = Tweens::Fade(fadeImage, alpha, fadeTime);
    co_await WaitFor(fade);
}

// --- What is shown -------------------------------------------------------------------------

void CharaTalkPopup::SetStage(const Line& line) {
    background->color = ColourOf(line);
    if (!talkImage->GetNode().IsActiveSelf()) return;
    talkImage->SetSprite(line.image > 0 ? Sprites::Find(Format("chara_talk_{0}", line.image)) : nullptr);
    if (talkImage->GetSprite()) talkImage->SetNativeSize();
}

void CharaTalkPopup::ClearWindow() {
    arrowTextUi->GetNode().SetActive(false);
    namePlate->SetActive(false);
    charaIcon->GetNode().SetActive(false);
    bodyTextUi->SetText("");
    bodyTextUi->color.a = 0;
}

void CharaTalkPopup::ShowSpeaker(int charaId) {
    // ClearWindow has already hidden the plate and the icon, so a narrator's line stays without
    // them, and nothing hops.
    if (charaId == NARRATOR) return;
    namePlate->SetActive(true);
    nameTextUi->SetText(MasterDataManager::Localize.GetTalkCharaName(charaId));
    charaIcon->SetSprite(SpriteManager::GetTalkCharacterIconSprite(charaId));
    charaIcon->GetNode().SetActive(charaIcon->GetSprite() != nullptr);

    Tweens::Value(talkImage, 0, 1, HOP_TIME, [figure = &talkImage->GetNode()](float part) {
        // A parabola over `part`: 0 at both ends, 10.5 at a quarter, and the full 14 at one half.
        // Linear easing leaves this shape as it is.
        figure->SetOffset({0, HOP_HEIGHT * 4 * part * (1 - part)});
    })->SetEase(Ease::Linear);
}

// --- Skipping ------------------------------------------------------------------------------

bool CharaTalkPopup::OnBackKeyDown() {
    AskToSkip();
    return true;
}

void CharaTalkPopup::AskToSkip() {
    // Nothing is asked before the lines run or after they end, nor while a question is open.
    if (!printCoroutine.IsRunning() || question) return;
    question = Popups::Show<UiCharaTakSkipCheckPopup>([self = Ref<CharaTalkPopup>(this)] {
        if (self) self->printCoroutine.Stop();
    });
}

void CharaTalkPopup::CloseQuestion() {
    if (question) question->Close();
}

}  // namespace Olvo
