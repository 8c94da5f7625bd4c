#pragma once

#include "client/popups/kit/UiPopupBase.h"

namespace Olvo {

class CostumeTabContent;
class SpecialItemlList;

// The main house: the neighbours' costumes, and the boosts.
class PurlinPopup : public UiPopupBase {
public:
    CostumeTabContent& GetCostumes() const;
    void PopupClose();  // asks first when a choice of costumes is not saved

    void Open() override;
    bool OnBackKeyDown() override;

private:
    Ref<CostumeTabContent> costumeItemContent;
    Ref<SpecialItemlList> specialItemList;
    FIELDS(PurlinPopup, costumeItemContent, specialItemList)
};

}  // namespace Olvo
