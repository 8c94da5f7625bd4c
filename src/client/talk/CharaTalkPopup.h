#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo::Master {
struct CharaTalk;
}

namespace Olvo {

class GroupAlpha;
class Image;
class NonDraggingClickHandler;
class Texture;
class TexturePicture;
class UiButton;
class UiText;

// Plays a talk line by line, from the moment it is shown. Callers use WaitForCharaTalk, which also sees to the music.
class CharaTalkPopup : public UiPopupBase {
public:
    // Those with "Before" begin behind a cover.
    enum class FadeType { Normal = 0, BeforeFadeOnly = 1, AfterFadeOnly = 2, BeforeAndAfterFade = 3 };

    // `onFinish` is called however the popup ends. A texture takes the place of the lines' pictures.
    void Init(int groupId, FadeType fadeType = FadeType::Normal, std::function<void()> onFinish = nullptr,
              std::shared_ptr<Texture> talkTexture = nullptr);

    void Awake() override;
    void Start() override;
    void OnDestroy() override;
    bool OnBackKeyDown() override;

private:
    using Line = Master::CharaTalk;

    Routine Talk();
    Routine PrintLines();
    Routine BackgroundIn();
    Routine BackgroundOut();
    Routine ChangeStage(const Line* current, const Line* next);
    Routine Say(const Line* line);
    Routine FadeCover(float alpha);

    // Moves the named parts in (1) or out (0), together.
    struct Parts {
        bool picture = true, window = true;
    };
    Routine Move(Parts parts, float to);

    void SetStage(const Line& line);
    void ShowTexture(std::shared_ptr<Texture> texture);
    void ClearWindow();
    void ShowSpeaker(int charaId);
    void AskToSkip();
    void CloseQuestion();

    Ref<NonDraggingClickHandler> backGroundClickHandler;
    Ref<UiText> bodyTextUi, nameTextUi, arrowTextUi;
    Ref<UiButton> skipButton;
    Ref<Image> charaIcon, talkImage, fadeImage, background;
    Ref<TexturePicture> talkRawImage;
    Ref<GroupAlpha> talkImageGroup;
    Ref<Node> messageWindow, namePlate;
    float textPrintSpeed = 0.5f, scaleTime = 0.5f, fadeTime = 0.5f;  // seconds

    std::vector<const Line*> charaTalks;
    FadeType fadeType = FadeType::Normal;
    RoutineHandle printCoroutine;
    Ref<UiPopupBase> question;
    bool isWaiting = false;  // the line stands and waits for a tap
    FIELDS(CharaTalkPopup, backGroundClickHandler, bodyTextUi, nameTextUi, arrowTextUi, skipButton, charaIcon,
           talkImage, fadeImage, background, talkRawImage, talkImageGroup, messageWindow, namePlate, textPrintSpeed,
           scaleTime, fadeTime)
};

}  // namespace Olvo
