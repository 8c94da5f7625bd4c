#pragma once

#include <cstdint>
#include <vector>

#include "base/Fields.h"

namespace Olvo {

struct Sprite;

// The grounds on which the catalogue shows what is of one rarity.
struct RaritySprites {
    static constexpr int UNAVALIABLE_RARITY = -1;  // the grey ones, for what can't be had now

    int32_t rarity = UNAVALIABLE_RARITY;
    const Sprite* smallSprite = nullptr;      // a decoration
    const Sprite* largeSprite = nullptr;      // its bubble
    const Sprite* landscapeSprite = nullptr;  // a recipe
    FIELDS(RaritySprites, rarity, smallSprite, largeSprite, landscapeSprite)

    // The first of this rarity, else the grey ones.
    static RaritySprites Find(const std::vector<RaritySprites>& all, int rarity) {
        for (const int wanted : {rarity, UNAVALIABLE_RARITY})
            for (const RaritySprites& sprites : all)
                if (sprites.rarity == wanted) return sprites;
        return {};
    }
};

}  // namespace Olvo
