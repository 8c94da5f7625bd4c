#pragma once

#include <memory>
#include <string>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/records/BonusRecords.h"

namespace Olvo {

class Button;
class Image;
class Texture;
class TexturePicture;
class UiText;

// The days of a login bonus. When it has gone a message names today's present; when that has gone, `closeAction` runs.
class LoginBonusPopup : public UiPopupBase {
public:
    // The campaign as it was before today's claim. Without a picture it shows the header that ships with the game.
    void Init(const UserData::LoginBonus& loginBonus, std::shared_ptr<Texture> picture,
              std::function<void()> closeAction);

    static std::string GetPeriodText(const UserData::LoginBonus& loginBonus);
    static std::string GetTodaysItemText(const UserData::LoginBonus& loginBonus);  // empty after the last day

private:
    void ShowHeader(std::shared_ptr<Texture> picture);
    void CreateSlots(const UserData::LoginBonus& loginBonus);

    Ref<UiText> titleText, timeText;
    Ref<Image> headerDefaultImage;
    Ref<TexturePicture> headerImage;
    Ref<Button> okButton;
    Ref<Node> slotParent;
    const Template* itemSlotBase = nullptr;
    FIELDS(LoginBonusPopup, titleText, timeText, headerDefaultImage, headerImage, okButton, slotParent, itemSlotBase)
};

class LoginBonusItemSlot : public Component {
public:
    enum class Day { RECEIVED, TODAY, TO_COME };

    void Init(const UserData::LoginBonusItem& item, Day day, int index);

private:
    Ref<Image> iconImage;
    Ref<Node> grayImage, stampImage, getEffect;
    Ref<UiText> countText, indexText;
    const Sprite* todaySprite = nullptr;
    FIELDS(LoginBonusItemSlot, iconImage, grayImage, stampImage, getEffect, countText, indexText, todaySprite)
};

}  // namespace Olvo
