#pragma once

#include <string>

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Opens a page of the game's makers in the browser.
class ButtonOpenUrl : public Component {
public:
    enum class OPEN_URL_NAME { INQUIRY_URL = 0, GUIDELINES_URL = 1 };

    std::string GetUrl() const;

    void Awake() override;

private:
    OPEN_URL_NAME openUrlName = OPEN_URL_NAME::INQUIRY_URL;
    FIELDS(ButtonOpenUrl, openUrlName)
};
ENUM_NAMES(ButtonOpenUrl::OPEN_URL_NAME, INQUIRY_URL, GUIDELINES_URL)

}  // namespace Olvo
