/*
 * Creates the named popup if its template exists, and otherwise returns the popup that shows the
 * `common_not_yet` message.
 */
#include "client/popups/kit/NotYet.h"

#include "client/popups/kit/Popups.h"
#include "client/popups/kit/UiTextButtonPopup.h"
#include "engine/scene/Template.h"

namespace Olvo {

UiPopupBase* NotYet::Show(std::string_view templateName) {
    return Template::Exists(templateName) ? Popups::Create(templateName) : Popups::Tell("common_not_yet");
}

}  // namespace Olvo
