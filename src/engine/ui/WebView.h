#pragma once
// A web page inside the game. On a desktop it shows the page's words in the game's own letters.

#include "base/Event.h"
#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

namespace Http {
class Transfer;
}

class WebView : public Component {
public:
    Event<> OnLoaded;
    Event<const std::string&> OnFailed;  // why
    Event<const std::string&> OnLink;    // an absolute address was tapped; nothing else happens by itself

    void Load(const std::string& url);

    void OnDestroy() override;

private:
    void Show(const std::string& html);

    Ref<Node> content;  // the lines go here
    const Template* headingTemplate = nullptr;
    const Template* subheadingTemplate = nullptr;
    const Template* paragraphTemplate = nullptr;
    const Template* entryTemplate = nullptr;
    const Template* linkTemplate = nullptr;  // with a button
    std::string url;
    std::shared_ptr<Http::Transfer> transfer;
    FIELDS(WebView, content, headingTemplate, subheadingTemplate, paragraphTemplate, entryTemplate, linkTemplate)
};

}  // namespace Olvo
