/*
 * Finds the popup templates and offers a button for each, with buttons that switch the language.
 * The same list of names feeds a tour for drives, which opens the popups one after another and can
 * capture a picture of each. Both ways open a popup through PopupSample.
 */
#include "client/gallery/KitGallery.h"

#include <algorithm>

#include "client/popups/kit/PopupManager.h"
#include "client/popups/kit/PopupSample.h"
#include "client/ui/BackKeyHandlers.h"
#include "client/ui/BlockLayer.h"
#include "client/ui/UiButton.h"
#include "engine/Drive.h"
#include "engine/draw/Fonts.h"
#include "engine/draw/Surface.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/ContentText.h"
#include "engine/scene/Template.h"
#include "engine/scene/TemplatePlan.h"
#include "rules/master/LanguageManager.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(KitGallery, Component);

// Climbs from the class through its bases, itself included, and ends when no base is found.
static bool IsPopup(const ComponentClass* kind) {
    for (; kind; kind = FindClass(kind->base))
        if (kind->type == typeid(UiPopupBase)) return true;
    return false;
}

static bool IsPopup(const Template& source) {
    const TemplatePlan* plan = source.Plan();
    if (!plan) return false;
    // Only the components of the root node count, so a template that merely holds a popup deeper
    // down is left out.
    for (const ComponentPlan& component : plan->components)
        if (component.node == 0 && IsPopup(component.kind)) return true;
    return false;
}

// These come first, so that they are in view however many others there are.
static bool IsOfTheKit(const std::string& name) {
    return name.find("Text") != std::string::npos || name == "KitPopup" || name == "TimeShortenPopup";
}

static std::vector<std::string> PopupNames() {
    std::vector<std::string> names = ContentText::Names(ContentText::Kind::TEMPLATE);
    std::erase_if(names,
                  [](const std::string& name) { return !name.ends_with("Popup") || !IsPopup(*Template::Find(name)); });
    // A stable partition keeps the existing order within both groups.
    std::stable_partition(names.begin(), names.end(), IsOfTheKit);
    return names;
}

static Routine ShowEach(std::string picturePrefix) {
    const std::vector<std::string> names = PopupNames();
    for (const std::string& name : names) {
        PopupSample::Show(name);
        co_await Seconds(0.8f);
        if (!picturePrefix.empty()) Surface::Capture(picturePrefix + name + ".png");
        // Several popups may be open at once, so it closes until none is found. The wait for a
        // frame gives control back between attempts; without it a popup that takes time to go
        // would hold the loop forever.
        while (UiPopupBase* popup = Popups::Find<UiPopupBase>()) {
            popup->Close();
            co_await NextFrame();
        }
        co_await Seconds(0.3f);
    }
}

// wait gallery [PREFIX] SECONDS
static Drive::Step WaitGallery(const Drive::Words& arguments) {
    // The tour outlives a single call: the first call starts it, later ones report that it still
    // runs, and the one that finds it ended clears it, so that the word can be used again.
    static std::optional<RoutineHandle> tour;
    // The first word is a prefix only when another follows: "shots/ 60" captures to
    // shots/KitPopup.png and so on, while "60" alone captures nothing.
    if (!tour) tour = Routines::Persistent().Start(ShowEach(arguments.size() > 1 ? arguments[0] : ""));
    if (tour->IsRunning()) return {false, "not all popups have been shown"};
    tour.reset();
    return {};
}
[[maybe_unused]] static const bool knowsGallery = (Drive::AddWord("wait gallery", WaitGallery), true);

void KitGallery::Start() {
    BackKeyHandlers* keys = Get<BackKeyHandlers>();
    keys->AddHandler([held = popups] { return held->OnBackKeyDown(); });
    keys->AddHandler(BlockLayer::OnBackKeyDown);
    // The place in the list becomes the Lang value, so the buttons must stand in the order of that
    // enum.
    for (size_t i = 0; i < languages.size(); i++)
        languages[i]->Get<UiButton>()->OnClick([this, lang = Lang(i)] { SetLanguage(lang); });
    for (const std::string& name : PopupNames()) AddButton(name);
}

void KitGallery::SetLanguage(Lang lang) {
    // The language has to be set first, because the fonts below take theirs from the manager.
    LanguageManager::Init(lang);
    MasterDataManager::ReloadLocalize();
    Fonts::SetLanguage(LanguageManager::GetCurrentLang()->GetLangString());
}

void KitGallery::AddButton(const std::string& popupName) {
    Node* button = Copy(Template::Find("KitButton"), content);
    button->SetName("show" + popupName);
    button->GetBelow<Text>()->SetText(popupName);
    button->Get<UiButton>()->OnClick([popupName] { PopupSample::Show(popupName); });
}

}  // namespace Olvo
