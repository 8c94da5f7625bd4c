#pragma once

#include <memory>
#include <string_view>

#include "base/Types.h"

namespace Olvo {

// The player's counts of one kind of thing, under a cap. It works on the table of the user record itself.
class CountDictinaryHelper {
public:
    using Dictionary = std::shared_ptr<Map<int32_t>>;

    CountDictinaryHelper() = default;
    CountDictinaryHelper(Dictionary dic, std::string_view limitKey);

    void Replace(const Map<int32_t>& counts);  // as they come from the server

    int Count(int id) const { return dic->Get(id); }

    // Returns what was applied. A gain goes in as far as there is room; a loss is taken as it is.
    int UpdateIdCount(int id, int diff, int itemLimit = 0);

    bool CanPurchase(int id, int diff) const;

private:
    Dictionary dic = std::make_shared<Map<int32_t>>();
    int limit = 0;
};

}  // namespace Olvo
