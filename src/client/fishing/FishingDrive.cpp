// The words of drives that play the fishing game.

#include <vector>

#include "client/fishing/StageLayer.h"
#include "client/ui/BlockLayer.h"
#include "engine/Drive.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ScreenPoint.h"
#include "rules/fishing/FishingService.h"

namespace Olvo {

// The first tile of a pair that can be taken, the next time its partner. With no pair left it does nothing.
static Drive::Step TapNextTile(const Drive::Words&) {
    const StageLayer* board = Scene::Find<StageLayer>();
    NikakudoriService* game = board ? board->GetService() : nullptr;
    if (!game) return {false, "no fishing game is shown"};
    const auto [first, second] = game->FindPair();
    if (!first) return {};
    const BoardCell cell = (game->SelectedTile() == first ? second : first)->Position;
    return {true, "", true, ScreenPoint::ToSurface(board->GetNode(), StageLayer::CreatePosition(cell))};
}

// A word for each row: letters are tiles, + is a stone, anything else water.
static Drive::Step OpenTestPond(const Drive::Words& rows) {
    std::vector<int> stage;
    for (std::string row : rows) {
        row.resize(NikakudoriLogic::STAGE_DATA_W);
        for (char mark : row) stage.push_back(mark == '+' ? NikakudoriService::FIXED_BLODK_NO : mark >= 'A' ? mark : 0);
    }
    stage.resize(NikakudoriService::CELL_COUNT);
    FishingService::StartTestGame(stage);
    BlockLayer::LoadFishingScene();
    return {};
}

[[maybe_unused]] static const bool knowsFishing = [] {
    Drive::AddWord("tile", TapNextTile);
    Drive::AddWord("pond", OpenTestPond);
    return true;
}();

}  // namespace Olvo
