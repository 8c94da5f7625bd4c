#pragma once
// The client's claim of the state that results from an action: experience, jewels, coins, and what it now holds of the
// things that the action touched. Apply the action first, then:
//
//     api.updatedStatusRaw = UpdatedStatus::Create({.items = {itemId}, .decos = {decoId}});

#include <span>
#include <string>
#include <vector>

namespace Olvo {

class PresentDataService;
enum class PresentType;

class UpdatedStatus {
public:
    struct Ids {
        std::vector<int> items = {}, decos = {}, profileIcons = {}, recipes = {}, nicknames = {}, costumes = {};

        // The thing that a present has granted. Coins, jewels and experience add nothing: they are always told.
        void Add(PresentType type, int targetId);
        void Add(const PresentDataService& present);  // nothing, when it turned into experience
    };

    // The service that keeps a number gives it by a static line in its source file.
    enum class Number { XP, JEWEL, COIN, ITEM, STORED_DECO, RECIPE, COUNT };
    struct Tells {
        using Count = int (*)(int id);
        Tells(Number number, Count count);
    };

    static std::string Create(const Ids& ids);
    static std::string Create(Ids ids, std::span<const PresentDataService> presents);
    static std::string Create(const PresentDataService& present);
    static std::string CreateDefault() { return Create(Ids()); }
    static std::string CreateItems(std::vector<int> itemIds) { return Create({.items = std::move(itemIds)}); }
    static std::string CreateDecos(std::vector<int> decoIds) { return Create({.decos = std::move(decoIds)}); }
    static std::string CreateProfileIcons(std::vector<int> iconIds) {
        return Create({.profileIcons = std::move(iconIds)});
    }
    static std::string CreateRecipes(std::vector<int> recipeIds) { return Create({.recipes = std::move(recipeIds)}); }
    static std::string CreateNicknames(std::vector<int> ids) { return Create({.nicknames = std::move(ids)}); }

    // What travels of it.
    static std::string CreateHash(const std::string& data);
};

}  // namespace Olvo
