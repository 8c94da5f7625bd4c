#pragma once

#include <vector>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

namespace Master {
struct Quest;
}
class BaseQuestService;
class Image;
class UiText;

// What every quest shows: its name, what it is about, and its reward.
class QuestCommon : public Component {
public:
    // The picture of a kind of quest. Those that ask for an item show the item.
    struct TypePicture {
        int32_t type = 0;
        const Sprite* picture = nullptr;
        FIELDS(TypePicture, type, picture)
    };

    void SetData(const BaseQuestService& service);

    void Awake() override;

private:
    const Sprite* FindPicture(const BaseQuestService& service) const;
    void SetReward(const Master::Quest& master);
    void SetXpText();

    Ref<UiText> nameText, noteText, rewardItemText, rewardPointText, xpText;
    Ref<Image> goalImage, rewardItemImage;
    Ref<Node> xpImage;
    std::vector<TypePicture> typePictures;
    int rewardXp = 0;
    FIELDS(QuestCommon, nameText, noteText, rewardItemText, rewardPointText, xpText, goalImage, rewardItemImage,
           xpImage, typePictures)
};

}  // namespace Olvo
