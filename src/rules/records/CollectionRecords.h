/*
 * Things that can be held several times, such as items, decorations and recipes, are counted in
 * maps, while icons, nicknames and costumes are plain lists of ids. The list services build their
 * count helpers over the three maps.
 */
#pragma once
// What the player owns and has seen.

#include "base/Fields.h"
#include "base/Types.h"

namespace Olvo::UserData {

struct ItemList {
    Map<int32_t> items;
    FIELDS(ItemList, items)
};

struct DecoList {
    List<int32_t> checkedDecos;  // looked at in the catalogue
    Map<int32_t> ownDecos;       // placed and stored together
    FIELDS(DecoList, checkedDecos, ownDecos)
};

struct RecipeList {
    List<int32_t> newRecipes;
    // Piece counts by recipe id, read by RecipeListService.
    Map<int32_t> ownRecipes;
    FIELDS(RecipeList, newRecipes, ownRecipes)
};

struct IconList {
    List<int32_t> newIcons;
    List<int32_t> ownIcons;
    FIELDS(IconList, newIcons, ownIcons)
};

struct NicknameList {
    List<int32_t> newNicknames;
    List<int32_t> ownNicknames;
    FIELDS(NicknameList, newNicknames, ownNicknames)
};

struct CostumeList {
    // Costume lists start from Empty(), unlike the lists of the other records here.
    List<int32_t> newCostumes = List<int32_t>::Empty();
    List<int32_t> ownCostumes = List<int32_t>::Empty();
    List<int32_t> selectedCostumes = List<int32_t>::Empty();
    FIELDS(CostumeList, newCostumes, ownCostumes, selectedCostumes)
};

struct AlbumList {
    List<int32_t> checkedAlbums;
    FIELDS(AlbumList, checkedAlbums)
};

}  // namespace Olvo::UserData
