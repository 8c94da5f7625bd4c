#pragma once

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class UserHelpPopup;

// Opens a help topic; by itself too, as long as that was never read. The topic goes with the popup that it explains.
// In a template: <HelpButton groupId="3"/>.
class ShowUserHelpButton : public Component {
public:
    // The help that opened by itself is gone, or none was needed. Not in the tutorial. Subscribe in Awake or Init.
    Event<> OnStartedOrClosedPopup;

    bool showPopupOnAwake = true;
    int32_t groupId = 0;  // may be set until Start

    UserHelpPopup* CreatePopup();

    void Start() override;
    void OnDestroy() override;

    FIELDS(ShowUserHelpButton, showPopupOnAwake, groupId)

private:
    bool IsUnread() const;

    Ref<UserHelpPopup> help;
};

}  // namespace Olvo
