#include "client/popups/settings/SoundSettingPopup.h"

#include "base/Format.h"
#include "client/sound/SoundManager.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Slider.h"
#include "rules/login/LocalSaveDataService.h"

namespace Olvo {

COMPONENT(SoundSettingPopup, UiPopupBase);

void SoundSettingPopup::Awake() {
    bgmVolume = LocalSaveDataService::GetBgmVolume();
    seVolume = LocalSaveDataService::GetSeVolume();
    Bind(*bgmSlider, *bgmNumText, bgmVolume);
    Bind(*seSlider, *seNumText, seVolume);
}

void SoundSettingPopup::Bind(Slider& slider, Text& number, float& volume) {
    slider.SetValue(volume * slider.Max());
    number.SetText(Format("{0:0}", slider.Value()));
    subscriptions += slider.OnChanged.Subscribe([this, &slider, &number, &volume](float value) {
        volume = value / slider.Max();
        number.SetText(Format("{0:0}", value));
        Apply();
    });
}

void SoundSettingPopup::Apply() const {
    SoundManager* sound = SoundManager::Instance();
    if (!sound) return;
    sound->SetBgmVolume(bgmVolume);
    sound->SetSeVolume(seVolume);
    sound->PlaySE(SeType::COMMON_OK);
}

void SoundSettingPopup::OnDestroy() {
    UiPopupBase::OnDestroy();
    LocalSaveDataService::SetBgmVolume(bgmVolume);
    LocalSaveDataService::SetSeVolume(seVolume);
}

}  // namespace Olvo
