/*
 * Finds store products by product id and filters them for the shop. The lists are built anew at
 * each call from the rows, in the order of GetValues, and hold pointers to those rows, not copies.
 */
#pragma once

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

// What the store sells, by the store's product id.
class JewelShopManager : public DictionaryDataManager<Jewel, std::string_view> {
public:
    static constexpr int TYPE_JEWEL = 1;
    static constexpr int TYPE_PERMANENT = 2;
    static constexpr int TYPE_LIMITED = 3;

    // The key is a view into the row's own productId, so it is valid only as long as the row's
    // text.
    JewelShopManager()
        : DictionaryDataManager("Jewel", [](const Jewel& row) { return std::string_view(row.productId); }) {}

    const Jewel* FindByProductId(std::string_view productId) const { return Find(productId); }

    // Keeps every type but the limited one, so permanent products are included.
    Rows<Jewel> GetAvailableNonLimitedShops() const {
        return Select([](const Jewel& row) { return row.shop && row.type != TYPE_LIMITED; });
    }
    Rows<Jewel> GetAvailablePermanentShops() const {
        return Select([](const Jewel& row) { return row.shop && row.type == TYPE_PERMANENT; });
    }
    // Includes products whose shop flag is off.
    std::vector<std::string> GetProductIds() const {
        std::vector<std::string> ids;
        for (const Jewel* row : GetValues()) ids.push_back(row->productId);
        return ids;
    }

private:
    // Takes a plain function pointer, so a filter passed here cannot capture anything.
    Rows<Jewel> Select(bool (*wanted)(const Jewel&)) const {
        Rows<Jewel> found;
        for (const Jewel* row : GetValues())
            if (wanted(*row)) found.push_back(row);
        return found;
    }
};

}  // namespace Olvo::Master
