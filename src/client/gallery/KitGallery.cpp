#include "client/gallery/KitGallery.h"

#include "base/Clock.h"
#include "client/app/PlayOptions.h"
#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/TimeShortenPopup.h"
#include "client/popups/kit/UiTextButtonHeaderPopup.h"
#include "client/popups/kit/UiTextItemCountPopup.h"
#include "client/popups/kit/UiTextPopup.h"
#include "client/ui/BackKeyHandlers.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiButton.h"
#include "client/ui/UiHooks.h"
#include "engine/assets/Archive.h"
#include "engine/draw/Fonts.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Template.h"
#include "engine/scene/TemplatePlan.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"
#include "rules/master/MasterFiles.h"

namespace Olvo {

COMPONENT(KitGallery, Component);

static std::string TextOfKey(const char* key) { return MasterDataManager::Localize.GetText(key); }

static bool IsPopup(const ComponentClass* kind) {
    for (; kind; kind = FindClass(kind->base))
        if (kind->type == typeid(UiPopupBase)) return true;
    return false;
}

static bool IsPopup(const Template& source) {
    const TemplatePlan* plan = source.Plan();
    if (!plan) return false;
    for (const ComponentPlan& component : plan->components)
        if (component.node == 0 && IsPopup(component.kind)) return true;
    return false;
}

void KitGallery::Start() {
    if (!LanguageManager::GetCurrentLang()) {  // this scene came first
        MasterFiles::SetSource([](const std::string& name) { return Assets::ReadText("tables", name); });
        const std::string& wanted = PlayOptions::Current().language;
        SetLanguage(wanted == "ja" ? Lang::JA : wanted == "zh-tw" ? Lang::ZH_TW : Lang::EN);
        MasterDataManager::LoadAllFromJson();
    }
    if (!UiHooks::GetMainPopupManager) UiHooks::GetMainPopupManager = [held = popups] { return held.Get(); };
    if (!UiHooks::CanWatchVideo) UiHooks::CanWatchVideo = [](AdUtil::Type, int64_t) { return true; };
    BackKeyHandlers* keys = Get<BackKeyHandlers>();
    keys->AddHandler([held = popups] { return held->OnBackKeyDown(); });
    keys->AddHandler(BlockLayer::OnBackKeyDown);
    for (size_t i = 0; i < languages.size(); i++)
        languages[i]->Get<UiButton>()->OnClick([this, lang = Lang(i)] { SetLanguage(lang); });
    for (const std::string& name : ContentText::Names(ContentText::Kind::TEMPLATE))
        if (name.ends_with("Popup") && IsPopup(*Template::Find(name))) AddButton(name);
}

void KitGallery::SetLanguage(Lang lang) {
    LanguageManager::Init(lang);
    MasterDataManager::ReloadLocalize();
    Fonts::SetLanguage(LanguageManager::GetCurrentLang()->GetLangString());
}

void KitGallery::AddButton(const std::string& popupName) {
    Node* button = Copy(Template::Find("KitButton"), content);
    button->SetName("show" + popupName);
    button->GetBelow<Text>()->SetText(popupName);
    button->Get<UiButton>()->OnClick([this, popupName] { Show(popupName); });
}

// What callers would fill in.
void KitGallery::Show(const std::string& popupName) {
    auto* popup = popups->CreatePopup<UiPopupBase>(Template::Find(popupName));
    const std::string body = MasterDataManager::Localize.GetText("download_confirm_message", 12),
                      head = TextOfKey("popup_deco_bonus_title");
    if (auto* priced = dynamic_cast<UiTextItemCountPopup*>(popup)) {
        priced->Init(TextOfKey("popup_insufficient_mes"), ItemType::ItemJewel::Get(), 12, nullptr, nullptr);
    } else if (auto* plain = dynamic_cast<UiTextButtonPopup*>(popup)) {
        plain->text->SetText(body);
    } else if (auto* headed = dynamic_cast<UiTextButtonHeaderPopup*>(popup)) {
        headed->headerText->SetText(head);
        headed->text->SetText(body);
    } else if (auto* read = dynamic_cast<UiTextPopup*>(popup)) {
        std::string tips;
        for (const Master::Tips& tip : MasterDataManager::Tips.GetRows())
            tips += MasterDataManager::Localize.GetTipsText(tip.id) + "\n";
        read->SetTexts(head, popupName == "LongTextPopup" ? tips : TextOfKey("popup_deco_bonus_mes"));
    } else if (auto* shorten = dynamic_cast<TimeShortenPopup*>(popup)) {
        TimeShortenPopup::ShortenData data;
        data.unlockTime = Clock::DeviceNow() + 3600000;
        data.canWatchAd = true;
        shorten->Init(data);
    }
}

}  // namespace Olvo
