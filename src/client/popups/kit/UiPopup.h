#pragma once

#include <functional>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Button;
class GroupAlpha;
class Image;
class NonDraggingClickHandler;

// The frame of a popup: its ways to be closed, and how it comes and goes.
class UiPopup : public Component {
public:
    bool disableClose = false;                    // only the popup's own buttons close it
    bool tutorialBackGroundClickEnabled = false;  // a tap beside the popup closes it in the tutorial too
    std::function<void()> onCloseWanted;          // in place of closing, for a popup that has something to ask first

    void SkipOpening();             // it stands at once
    bool IsHeldByTutorial() const;  // the first play goes on only inside it

    void OnEnable() override;
    void Start() override;
    void OnDestroy() override;

private:
    void CloseWanted();

    OptRef<Button> closeButton;
    OptRef<NonDraggingClickHandler> backgroundClickHandler;
    OptRef<GroupAlpha> panel;  // swells and fades in; all that the player sees but the darkness behind
    OptRef<Image> dimmer;
    double shownAt = 0;
    float dimmerAlpha = -1;
    FIELDS(UiPopup, disableClose, tutorialBackGroundClickEnabled, closeButton, backgroundClickHandler, panel, dimmer)
};

}  // namespace Olvo
