/*
 * Picks the next fishing stage by the number of games cleared, with dice seeded by the occasion.
 */
#include "server/offers/Ponds.h"

#include <algorithm>
#include <vector>

#include "rules/master/MasterDataManager.h"

namespace Olvo::Server::Ponds {

int32_t NextStage(const Occasion& occasion, int clearCount, int32_t lastStageId) {
    const auto& stages = MasterDataManager::NikakudoriStageData.GetValues();
    // The highest grade that exists up to clearCount + 1. At grade 7 the stages from 4 to 7 fit;
    // if none do, any other stage will serve.
    int grade = 0;
    for (const auto* stage : stages)
        if (stage->lv <= clearCount + 1) grade = std::max(grade, int(stage->lv));
    std::vector<int32_t> others, fitting;
    for (const auto* stage : stages) {
        if (stage->id == lastStageId) continue;
        others.push_back(stage->id);
        if (stage->lv <= grade && stage->lv > grade / 2) fitting.push_back(stage->id);
    }
    if (others.empty()) return stages.empty() ? 0 : lastStageId;
    return Draw("fishing", occasion).Pick(fitting.empty() ? others : fitting);
}

}  // namespace Olvo::Server::Ponds
