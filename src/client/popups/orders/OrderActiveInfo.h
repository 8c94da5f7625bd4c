#pragma once

#include <memory>
#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class Image;
class IngredientCount;
class OrderService;
class UiButton;
class UiItemInfo;
class UiText;
class UiTextBonusNumber;

// The picked order: who wants what, what it pays, and the buttons to deliver or decline it.
class OrderActiveInfo : public Component {
public:
    void Init();
    void Show(std::shared_ptr<OrderService> order);
    void Hide();

private:
    void Fill();

    Ref<Image> customerImage;
    Ref<UiText> customerText;
    Ref<UiTextBonusNumber> coin, xp;
    std::vector<Ref<IngredientCount>> ingredients;
    Ref<UiButton> fillButton, cancelButton;
    Ref<UiItemInfo> itemInfo;
    std::shared_ptr<OrderService> service;
    FIELDS(OrderActiveInfo, customerImage, customerText, coin, xp, ingredients, fillButton, cancelButton, itemInfo)
};

}  // namespace Olvo
