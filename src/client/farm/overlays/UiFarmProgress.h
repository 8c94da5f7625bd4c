#pragma once

#include "client/farm/overlays/FarmProgressData.h"
#include "client/farm/overlays/FarmUiObject.h"

namespace Olvo {

class UiProgressArea;

// Stands over something that takes its time, and can finish it at once.
class UiFarmProgress : public FarmUiObject {
public:
    using ProgressData = FarmProgressData;

    using FarmUiObject::Init;
    void Init(const ProgressData& data);
    void Close() override;
    void Update() override;

private:
    Ref<UiProgressArea> progressArea;
    int64_t endTime = 0;
    std::function<void()> onClose;
    FIELDS(UiFarmProgress, progressArea)
};

}  // namespace Olvo
