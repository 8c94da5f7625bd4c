#pragma once
// Small player actions that need no answer travel together, in one request for each kind.

#include "base/Fields.h"
#include "base/Types.h"
#include "rules/net/AbstractApi.h"
#include "rules/net/SessionResponse.h"

namespace Olvo {

enum class BatchUpdateType { FarmUpdate = 1, ProductionUpdate = 2, GeneralUpdate = 9 };

// An action gives its kind and its name in its constructor:
//
//     struct PlantShorten : UpdatedStatusAction {
//         using Base = UpdatedStatusAction;
//         PlantShorten() : Base(BatchUpdateType::FarmUpdate, "plant-shorten") {}
struct AbstractBatchAction {
    BatchUpdateType batchType;  // does not travel in the action's own text
    const char* type;           // does not travel in it either
    int64_t t = 0;              // device clock when the action was added, in Unix milliseconds
    FIELDS(AbstractBatchAction, t)

    BatchUpdateType GetBatchType() const { return batchType; }
    void BeforeCreateJson();

protected:
    AbstractBatchAction(BatchUpdateType batchType, const char* type) : batchType(batchType), type(type) {}
};

// Base of the actions that change counted things; see AbstractUpdatedStatusApi.
struct UpdatedStatusAction : AbstractBatchAction {
    using Base = AbstractBatchAction;
    Str updatedStatus;
    Str updatedStatusRaw;
    FIELDS(UpdatedStatusAction, updatedStatus, updatedStatusRaw)
    void BeforeCreateJson();

protected:
    using AbstractBatchAction::AbstractBatchAction;
};

struct BatchActionValue {
    Str type;
    Str action;  // the action's JSON, as a text
    FIELDS(BatchActionValue, type, action)
};

struct AbstractBatchUpdateApi : AbstractUserIdApi {
    using Base = AbstractUserIdApi;
    using Response = SessionResponse;
    List<BatchActionValue> actions;
    FIELDS(AbstractBatchUpdateApi, actions)
};

struct BatchFarmUpdateApi : AbstractBatchUpdateApi {
    using Base = AbstractBatchUpdateApi;
    static constexpr ApiPath PATH{"api/v1/farm/update"};
    FIELDS(BatchFarmUpdateApi)
};

struct BatchProductionUpdateApi : AbstractBatchUpdateApi {
    using Base = AbstractBatchUpdateApi;
    static constexpr ApiPath PATH{"api/v1/productions/update"};
    FIELDS(BatchProductionUpdateApi)
};

struct BatchGeneralUpdateApi : AbstractBatchUpdateApi {
    using Base = AbstractBatchUpdateApi;
    static constexpr ApiPath PATH{"api/v1/general/update"};
    FIELDS(BatchGeneralUpdateApi)
};

}  // namespace Olvo
