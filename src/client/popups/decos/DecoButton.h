#pragma once

#include <functional>

#include "base/Fields.h"
#include "client/popups/decos/CatalogueEntry.h"
#include "rules/decos/DecoPopupService.h"

namespace Olvo {

class UiButton;

// A decoration in the catalogue's list. Its node is named `deco_{id}`, for drives to find it.
class DecoButton : public CatalogueEntry {
public:
    void Init(const DecoPopupService::DecoStatus& entry, const Sprite* availableSprite, const Sprite* unavailableSprite,
              std::function<void()> onClick);

private:
    Ref<UiButton> button;
    Ref<Node> exclamation;
    FIELDS(DecoButton, button, exclamation)
};

}  // namespace Olvo
