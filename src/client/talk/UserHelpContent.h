/*
 * Declares the component that shows one master row as text and optional picture; both references
 * must be set before Init.
 */
#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo::Master {
struct UserHelp;
}

namespace Olvo {

class Image;
class UiText;

// One page of the help.
class UserHelpContent : public Component {
public:
    void Init(const Master::UserHelp& page);

private:
    Ref<Image> helpImage;
    Ref<UiText> helpText;
    FIELDS(UserHelpContent, helpImage, helpText)
};

}  // namespace Olvo
