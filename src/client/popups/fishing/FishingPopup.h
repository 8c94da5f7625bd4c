#pragma once

#include <cstdint>
#include <functional>

#include "client/popups/kit/UiPopupBase.h"
#include "rules/fishing/FishingService.h"
#include "rules/player/AdUtil.h"

namespace Olvo {

class Button;
class UiProgressArea;

// The door to the pond, both ways: it shows the wait, starts a game, and settles it on the return.
class FishingPopup : public UiPopupBase {
public:
    void ReceivePoints(std::function<void()> onReceived);  // then: the catch is shown, or there was none
    void UpdateData(FishingService::LockTime lockTime);

protected:
    void Init(PopupManager& popupManager) override;

private:
    static constexpr AdUtil::Type adType = AdUtil::Type::NIKAKUDORI;

    void ActiveProgressArea(int64_t startTime, int64_t endTime);
    void ActiveStartButton();
    void ShowVideoButton();

    // They need no popup: their question may outlive it.
    static void CheckPointUpperLimit(void (*onOk)());
    static void StartGame();
    static void PlayVideo();
    static bool ShortenByJewel();

    Ref<Button> startButton, playVideoButton;
    Ref<UiProgressArea> progressArea;
    Ref<Node> readyArea, fishes, loading;
    FIELDS(FishingPopup, startButton, playVideoButton, progressArea, readyArea, fishes, loading)
};

}  // namespace Olvo
