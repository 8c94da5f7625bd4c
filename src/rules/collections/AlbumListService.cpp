/*
 * Tracks which album pages the player has opened and whether an unlocked one is still unseen. That
 * answer is kept in hasNew and worked out again when user data arrives, the level changes or a
 * page is checked. Listeners hear of it only when it flips.
 */
#include "rules/collections/AlbumListService.h"

#include <algorithm>
#include <utility>

#include "rules/Services.h"
#include "rules/master/MasterDataManager.h"
#include "rules/net/BatchActions.h"
#include "rules/player/ApiHandler.h"
#include "rules/player/CoreDataService.h"
#include "rules/player/UserGameDataService.h"
#include "rules/records/UserDocuments.h"

namespace Olvo {

namespace {

struct AlbumListState {
    Rec<UserData::AlbumList> entity = Rec<UserData::AlbumList>::New();
    bool hasNew = false;
};
ServiceState<AlbumListState> albumListState;

Receives<UserData::UserData1> receiveAlbumList(UserData1Place::ALBUM, [](UserData::UserData1& data) {
    albumListState->entity = data.albumList;
    AlbumListService::UpdateHasNew(CoreDataService::GetLevel());
});

AtRulesStart startAlbumList([] { CoreDataService::OnLevelChanged.Always(AlbumListService::UpdateHasNew); });

}  // namespace

bool AlbumListService::HasNew() { return albumListState->hasNew; }
bool AlbumListService::IsChecked(int albumId) { return albumListState->entity->checkedAlbums.Has(albumId); }
bool AlbumListService::IsNew(const Master::Album& album, int level) {
    // The level of the page itself is enough: a page with lv 10 is new at level 10.
    return level >= album.lv && !IsChecked(album.id);
}

void AlbumListService::UpdateHasNew(int level) {
    const auto isNew = [level](const Master::Album* album) { return IsNew(*album, level); };
    // With album_enabled off, nothing counts as new, whatever the level.
    const bool hasNew = MasterDataManager::Setting.GetBoolValue("album_enabled") &&
                        std::ranges::any_of(MasterDataManager::Album.GetValues(), isNew);
    // The exchange stores the new value and returns the old one, so a listener that calls HasNew
    // already gets the new answer.
    if (std::exchange(albumListState->hasNew, hasNew) != hasNew) OnHasNewChanged.Raise(hasNew);
}

void AlbumListService::Check(int albumId) {
    if (!IsChecked(albumId)) albumListState->entity->checkedAlbums.push_back(albumId);
    // Runs after the id was added, otherwise this page would still count as new.
    UpdateHasNew(CoreDataService::GetLevel());
    Net::Api::AlbumCheckAction action;
    action.albumIds = {albumId};
    ApiHandler::BatchUpdate(action);
}

}  // namespace Olvo
