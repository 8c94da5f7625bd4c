#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "base/Event.h"
#include "rules/fishing/NikakudoriResult.h"

namespace Olvo {

class NikakudoriService;
class NikakudoriTile;

// A fishing game from its start until it is settled.
class INikakudoriStage {
public:
    virtual ~INikakudoriStage() = default;
    virtual std::shared_ptr<NikakudoriService> CreateGameService() = 0;  // null: it cannot be played
    virtual std::optional<NikakudoriResult> CreateResult(int64_t lockStartTime, int64_t lockEndTime) = 0;
    virtual bool ExistsLog() const = 0;  // a pair was taken
};

// One that the server has given out. It writes down each pair that is taken.
class NikakudoriStage : public INikakudoriStage {
public:
    NikakudoriStage(int clearCount, int stageId, int sessionId)
        : clearCount(clearCount), stageId(stageId), sessionId(sessionId) {}

    std::shared_ptr<NikakudoriService> CreateGameService() override;
    std::optional<NikakudoriResult> CreateResult(int64_t receivedAt, int64_t lockEndTime) override;
    bool ExistsLog() const override { return !logData.IsNull() && !logData->logs.empty(); }

private:
    void OnTilesRemoved(const NikakudoriTile& tile1, const NikakudoriTile& tile2);

    int clearCount, stageId, sessionId;
    int stagePoint = 0;
    Rec<Net::Api::NikakudoriLogData> logData;
    Subscription tilesRemoved;
};

// A developer's board: nothing is written down and nothing paid.
class TestNikakudoriStage : public INikakudoriStage {
public:
    explicit TestNikakudoriStage(std::vector<int> stage) : stage(std::move(stage)) {}

    std::shared_ptr<NikakudoriService> CreateGameService() override;
    std::optional<NikakudoriResult> CreateResult(int64_t, int64_t) override { return {}; }
    bool ExistsLog() const override { return false; }

private:
    static constexpr int STAGE_NO = 999;
    std::vector<int> stage;
};

}  // namespace Olvo
