#pragma once

#include <vector>

#include "client/farm/overlays/UiDragItemList.h"
#include "client/popups/kit/UiPopupBase.h"
#include "client/ui/ItemTypes.h"
#include "engine/ui/PointerEvent.h"
#include "rules/player/ScreenPosition.h"

namespace Olvo {

class BaseFarm;
class FacilityDeco;
class Image;
class ProductionManager;
class ShowcaseArea;
class UiProgressArea;
class UiText;

// Where the work of a house is done: products are dragged from a list to where they are made, and swept up from the
// showcase when they are finished.
class ProductionPopup : public UiPopupBase, public PointerHandler {
public:
    const std::vector<Ref<ShowcaseArea>>& GetTutorialShowcaseList() const { return showcases; }
    UiItemIcon* GetTutorialDragIcon() const;

    void Awake() override;
    void OnDestroy() override;
    bool HandlesPointer(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    void Bind(FacilityDeco& deco);  // names, pictures, what is finished
    ProductionManager& Manager() const;
    int FacilityId() const;
    int BoughtSlots(const char* initialSetting) const;

    virtual void InitProductionItem() = 0;  // shows what is being made
    virtual bool Take(int index, OptionalPosition position) = 0;
    virtual std::vector<int> TakeAll() = 0;      // the places that are free now
    virtual std::vector<int> Taken() const = 0;  // those that are taken but not free yet
    virtual void Collected() {}
    virtual void Added(int) {}
    virtual void Pressed(PointerEvent&) {}
    virtual void Released(PointerEvent&) {}

    int CountShowcase() const;
    void AddShowcaseItem(int itemId);
    void TakeItem();
    void AskToExpand(const char* key, const ItemPtr& currency, std::function<bool()> onOk);
    void ShowShortenButton(int slot, const std::string& title, std::function<bool()> onShorten);
    void CheckProgress(int slot);  // hides what is no longer worth it

    Ref<UiDragItemList> dragItemList;
    std::vector<Ref<ShowcaseArea>> showcases;
    Ref<UiProgressArea> progressArea;
    Ref<BaseFarm> baseFarm;
    Ref<FacilityDeco> facilityDeco;

private:
    void TouchShowcaseItem(const PointerEvent& event);

    Ref<UiText> titleText;
    Ref<Image> background;
    FIELDS(ProductionPopup, dragItemList, showcases, progressArea, titleText, background)
};

}  // namespace Olvo
