/*
 * Finds the popup stack of the current scene and passes requests for popups and messages on to it.
 * Without a usable stack they give null, so callers check the result before touching the popup.
 */
#include "client/popups/kit/Popups.h"

#include "base/Log.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/NetworkManagerHandler.h"

namespace Olvo::Popups {

PopupManager* Stack() {
    static Ref<PopupManager> found;
    // Asked before the kept reference is used: the stack may still exist during unloading or a
    // late reply, yet must not be handed out.
    if (Scene::Current().IsUnloading() || NetworkManagerHandler::IsTellingLateReply()) return nullptr;
    if (!found || found->IsDestroyed()) found = Scene::Find<PopupManager>();
    return found;
}

UiPopupBase* Create(std::string_view templateName) {
    PopupManager* stack = Stack();
    return stack ? stack->CreatePopup<UiPopupBase>(Template::Find(templateName)) : nullptr;
}

std::string_view NameOf(std::type_index popupClass) {
    const ComponentClass* kind = FindClass(popupClass);
    Log::Assert(kind, "A popup lacks its COMPONENT line: ", popupClass.name());
    return kind ? kind->name : "";
}

UiTextButtonPopup* Tell(const char* textKey) { return TellText(MasterDataManager::Localize.GetText(textKey)); }

UiTextButtonPopup* TellText(const std::string& text) {
    PopupManager* stack = Stack();
    return stack ? stack->CreateTextPopup(text) : nullptr;
}

}  // namespace Olvo::Popups
