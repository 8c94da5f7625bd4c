/*
 * Prepares a game from the stage table and keeps the record from which its result is made.
 * CreateGameService must come first, since it starts the log and notes the number of pairs. After
 * that each taken pair reaches the log through the game's event, until CreateResult closes it.
 */
#include "rules/fishing/NikakudoriStage.h"

#include "base/Clock.h"
#include "rules/fishing/NikakudoriService.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

std::shared_ptr<NikakudoriService> NikakudoriStage::CreateGameService() {
    const Master::NikakudoriStageData* row = MasterDataManager::NikakudoriStageData.FindById(stageId);
    if (!row) return nullptr;
    const auto game = NikakudoriService::Create(clearCount + 1, std::vector<int>(row->data.begin(), row->data.end()));
    if (!game) return nullptr;
    stagePoint = game->StagePoint();
    // The lambda points at this stage, which must therefore outlive the subscription.
    tilesRemoved = game->OnTilesRemoved.Subscribe(
        [this](const NikakudoriTile& tile1, const NikakudoriTile& tile2, auto&&...) { OnTilesRemoved(tile1, tile2); });
    // Each new game starts an empty log, so pairs from an earlier one do not count.
    logData = Rec<Net::Api::NikakudoriLogData>::New();
    logData->s = Clock::DeviceNow();
    return game;
}

void NikakudoriStage::OnTilesRemoved(const NikakudoriTile& tile1, const NikakudoriTile& tile2) {
    // The tile touched first comes first, each with its index in the stage data and the time of
    // its touch.
    logData->logs.push_back(Rec<Net::Api::NikakudoriPlayLog>::New(Net::Api::NikakudoriPlayLog{
        tile1.ToStageDataIndex(), tile1.SelectedAt, tile2.ToStageDataIndex(), tile2.SelectedAt}));
}

std::optional<NikakudoriResult> NikakudoriStage::CreateResult(int64_t receivedAt, int64_t lockEndTime) {
    // This also covers a game that was never created, where there is no log to write the end into.
    if (!ExistsLog()) return {};
    logData->e = receivedAt;
    return NikakudoriResult(sessionId, stagePoint, logData, lockEndTime);
}

std::shared_ptr<NikakudoriService> TestNikakudoriStage::CreateGameService() {
    return NikakudoriService::Create(STAGE_NO, stage);
}

}  // namespace Olvo
