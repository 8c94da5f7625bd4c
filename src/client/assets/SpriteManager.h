#pragma once
// The pictures of the game's things, by their ids. A missing one is none, with a warning.
// A name that is known already: Sprites::Find("coin").

#include <string>
#include <string_view>

#include "rules/records/PresentType.h"

namespace Olvo {

struct Sprite;
namespace Master {
struct Item;
}

class SpriteManager {
public:
    // isOn: false gives the grey twin.
    static const Sprite* GetItemSprite(int itemId, bool isOn = true);
    static const Sprite* GetRecipeSprite(int recipeId, bool isOn = true);
    static const Sprite* GetBoxSprite(int boxId);
    static const Sprite* GetRaritySprite(int rarity);
    static const Sprite* GetDecoSprite(int decoId, bool flipImage = false, std::string_view addName = "");
    static const Sprite* GetDecoThumbSprite(int decoId, bool isOn = true);
    static const Sprite* GetCropSprite(int cropId, int status);
    static const Sprite* GetExpansionSprite(int expansionType, int backgroundNo);
    static const Sprite* GetIconSprite(int iconId);  // an unknown icon shows the first one
    static const Sprite* GetCostumeSprite(int costumeId);
    static const Sprite* GetNicknameSprite(int nicknameId);
    static const Sprite* GetProductionBackgroundSprite(int facilityDecoId);
    static const Sprite* GetAnimalItemSprite(int facilityDecoId);
    static const Sprite* GetAnimalClosedSprite(int facilityDecoId);
    static const Sprite* GetCommonCharacterIconSprite(int charaId);
    static const Sprite* GetTalkCharacterIconSprite(int charaId);
    static const Sprite* GetEventTrophySprite(int rank);
    static const Sprite* GetAlbumThumbSprite(int albumId);

    // state: 0 not held, 1 held, 2 being counted, 3 with a result.
    static const Sprite* GetVisitorEventIconSprite(int eventId, int state);
    static const Sprite* GetVisitorEventButtonSprite(int eventId, int state);
    static const Sprite* GetVisitorEventRankSprite(int rank);

    // The same picture, sharp at a large size; the one given when it has no such twin.
    static const Sprite* GetCloseUp(const Sprite* picture);

    // Of a thing that can be granted.
    static const Sprite* GetSprite(PresentType type, int targetId, bool isOn = true);
    // Of what its sale pays: coins, or coupons for special items.
    static const Sprite* GetExchangeItemSprite(const Master::Item& item);

    static const Sprite* GetUiLangSprite(std::string_view name);  // with words in the display language
    static std::string GetLangName();                             // "zh_tw", as the names of such pictures end
};

}  // namespace Olvo
