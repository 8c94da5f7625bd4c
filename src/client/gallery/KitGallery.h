#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

class PopupManager;
class UiPopupBase;
enum class Lang;

// A room for whoever makes popups: a button for each popup template opens it, with sample texts where a caller would
// give them. `./play --scene KitScene`
class KitGallery : public Component {
public:
    void Start() override;

private:
    void AddButton(const std::string& popupName);
    void SetLanguage(Lang lang);

    Ref<PopupManager> popups;
    Ref<Node> content;
    std::vector<Ref<Node>> languages;  // ja, en, zh_tw
    FIELDS(KitGallery, popups, content, languages)
};

}  // namespace Olvo
