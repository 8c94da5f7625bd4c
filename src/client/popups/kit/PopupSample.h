#pragma once
// How the gallery opens a popup: with such data as a caller would give. It stands in the popup's own file, and the
// name is that of the template. A popup without one is opened without data.
//
//     POPUP_SAMPLE(RecipeDecoPopup) { Popups::Show<RecipeDecoPopup>(4002); }

#include <string_view>

#include "client/popups/kit/Popups.h"

#define POPUP_SAMPLE(NAME)                                                      \
    static void ShowSampleOf##NAME();                                           \
    static const ::Olvo::PopupSample sampleOf##NAME(#NAME, ShowSampleOf##NAME); \
    static void ShowSampleOf##NAME()

namespace Olvo {

class PopupSample {
public:
    PopupSample(std::string_view templateName, void (*show)());
    static void Show(std::string_view templateName);

    // Words for samples, in the language of the moment.
    static std::string Heading();
    static std::string Sentence();
};

}  // namespace Olvo
