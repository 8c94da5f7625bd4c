#include "client/ui/GaugeProgressBlocker.h"

#include <algorithm>
#include <utility>

#include "base/Log.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiText.h"
#include "engine/assets/PageTexture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(GaugeProgressBlocker, Component);

void GaugeProgressBlocker::Awake() {
    const Master::Tips* tip = MasterDataManager::Tips.GetRandom();
    tipsText->SetText(tip ? MasterDataManager::Localize.GetTipsText(tip->id) : "");
    gauge->SetValue(0);
}

void GaugeProgressBlocker::OnEnable() { PageTexture::isBehindCover = true; }
void GaugeProgressBlocker::OnDisable() { PageTexture::isBehindCover = false; }

void GaugeProgressBlocker::SlideIn() {
    const Vec2 place = panel->Offset();
    panel->SetOffset(place - Vec2{0, place.y + panel->Size().y});
    Tweens::Offset(panel, place, 0.25f);
}

void GaugeProgressBlocker::TakeOver() {
    const std::optional<Look> look = std::exchange(left, std::nullopt);
    if (look) tipsText->SetText(look->tip);
    if (look && look->hasGauge) AlmostFinish();
    else HideProgress();
}

void GaugeProgressBlocker::OnDestroy() {
    if (GetNode().GetScene()->IsUnloading()) left = Look{tipsText->GetText(), gauge->GetNode().IsActiveSelf()};
}

void GaugeProgressBlocker::SetTextFromKey(const char* key) { loadingText->SetTextFromKey(key); }

void GaugeProgressBlocker::SetProgressPercent(int percent) {
    percent = shownPercent = std::clamp(percent, shownPercent, 100);
    Log::Plain("<color=yellow>Load Progress:", percent, "%</color>");
    percentText->SetText(std::to_string(percent) + "%");
    gauge->SetValue(float(percent) / 100);
}

void GaugeProgressBlocker::HideProgress() {
    percentText->GetNode().SetActive(false);
    gauge->GetNode().SetActive(false);
}

void GaugeProgressBlocker::AlmostFinish() {
    SetProgressPercent(100);
    Tweens::Fade(image, 0.6f, 0.4f)->SetEase(Ease::InOutCubic)->SetLoops(Tween::ENDLESS, LoopKind::BACK_AND_FORTH);
}

}  // namespace Olvo
