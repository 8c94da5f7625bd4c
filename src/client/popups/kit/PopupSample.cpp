/*
 * Keeps a table from template name to sample function, which static sample objects fill before
 * main runs, and opens a popup through its entry or, where there is none, by its name alone.
 */
#include "client/popups/kit/PopupSample.h"

#include <map>

#include "rules/master/MasterDataManager.h"

namespace Olvo {

// Filled while the static objects of the program are made.
static std::map<std::string_view, void (*)()>& Samples() {
    // Made on the first call, so sample objects of other source files can register whatever the
    // order of static initialisation.
    static std::map<std::string_view, void (*)()> samples;
    return samples;
}

PopupSample::PopupSample(std::string_view templateName, void (*show)()) { Samples()[templateName] = show; }

void PopupSample::Show(std::string_view templateName) {
    const auto sample = Samples().find(templateName);
    if (sample != Samples().end()) sample->second();
    else Popups::Create(templateName);
}

std::string PopupSample::Heading() { return MasterDataManager::Localize.GetText("popup_deco_bonus_title"); }
std::string PopupSample::Sentence() { return MasterDataManager::Localize.GetText("download_confirm_message", 12); }

}  // namespace Olvo
