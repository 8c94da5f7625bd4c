#include "client/ui/UiText.h"

#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiText, Text);

std::string UiText::OfKey(std::string_view key) { return MasterDataManager::Localize.GetText(key); }
void UiText::SetTextFromKey(std::string_view key) { SetText(OfKey(key)); }

void UiText::Awake() {
    if (!localizeKey.empty()) SetTextFromKey(localizeKey);
}

}  // namespace Olvo
