#include "client/ui/GaugeProgressBlocker.h"

#include "base/Log.h"
#include "client/ui/UiGauge.h"
#include "client/ui/UiText.h"
#include "engine/assets/PageTexture.h"
#include "engine/scene/ComponentClass.h"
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

void GaugeProgressBlocker::SetTextFromKey(const char* key) { loadingText->SetTextFromKey(key); }

void GaugeProgressBlocker::SetProgressPercent(int percent) {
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
