#pragma once

#include <vector>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/people/SocialService.h"

namespace Olvo {

// A popup from which other farms are visited. It stays in the stack meanwhile, unseen and deaf to the back key, and
// comes back as it was. Routines of its parts end when they are hidden: start them on the popup.
class VisitingPopup : public UiPopupBase {
public:
    // Covers the screen, loads the farm and shows it; when it is private or can't be reached, says so instead.
    // `neighbours` are those to whom the visitor can step from there.
    void Visit(SocialService::Profile profile, SocialService::Profiles neighbours = {});
    void Visit(int userId);  // somebody whose profile is not at hand

    bool OnBackKeyDown() override;

protected:
    void Init(PopupManager& popupManager) override;
    bool IsVisiting() const;  // also on the way there
    virtual void CameBack() {}

private:
    Routine LoadOtherFarm(int userId, SocialService::Profile profile);
    void HidePopup();
    void ShowPopup();

    std::vector<Ref<Node>> hidden;
    RoutineHandle loading;
};

}  // namespace Olvo
