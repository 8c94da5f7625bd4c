#include "client/ui/UiText.h"

#include "engine/scene/ComponentClass.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(UiText, Text);

[[maybe_unused]] static const bool hasTable = [] {
    Text::OfKey = [](const std::string& key) { return MasterDataManager::Localize.GetText(key); };
    return true;
}();

}  // namespace Olvo
