#pragma once
// Scaffolding for popups that are still being built. When all stand, `NotYet::Show` becomes `Popups::Create`, and this
// pair of files goes together with the text `common_not_yet`.

#include <string_view>

namespace Olvo {

class UiPopupBase;

namespace NotYet {

UiPopupBase* Show(std::string_view templateName);  // that popup, or a short message while there is no such template

}  // namespace NotYet
}  // namespace Olvo
