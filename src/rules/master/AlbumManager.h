#pragma once

#include "rules/master/TableManagers.h"

namespace Olvo::Master {

class AlbumManager : public EnabledSortedDataManager<Album> {
public:
    AlbumManager() : EnabledSortedDataManager("Album", &Album::order) {}

    // The pages open at a level, and the next one.
    Rows<Album> GetAlbumData(int level) const {
        Rows<Album> found;
        bool hasNext = false;
        for (const Album* album : GetValues()) {
            if (album->lv > level && std::exchange(hasNext, true)) continue;
            found.push_back(album);
        }
        return found;
    }
};

}  // namespace Olvo::Master
