/*
 * Fetches a page and shows it as lines copied from templates. Load sends the request, the answer
 * goes to Show, which puts one line for each block of the HTML in place of the old children of
 * content, and then OnLoaded is raised. A status other than 200 raises OnFailed and leaves the old
 * lines standing.
 */
#include "engine/ui/WebView.h"

#include "base/Http.h"
#include "base/TextOf.h"
#include "engine/device/WebText.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"

namespace Olvo {

COMPONENT(WebView, Component);

static constexpr size_t LONGEST_PAGE = 2u << 20;
static constexpr float MARGIN = 24;

void WebView::Load(const std::string& address) {
    if (transfer) transfer->Abort();
    // Kept because Show resolves the links of the page against it.
    url = address;
    Http::Request request;
    request.url = address;
    request.maxSize = LONGEST_PAGE;
    // The answer may come when the view is gone, hence the check of self.
    transfer = Http::Send(std::move(request), [self = Ref<WebView>(this)](const Http::Transfer& answer) {
        if (!self) return;
        if (answer.Status() != 200)
            return self->OnFailed.Raise(answer.IsNetworkError() ? answer.Error() : TextOf("status ", answer.Status()));
        self->Show(answer.Text());
        self->OnLoaded.Raise();
    });
}

void WebView::OnDestroy() {
    if (transfer) transfer->Abort();
}

void WebView::Show(const std::string& html) {
    for (Node* old : content->Children()) old->Destroy();
    // Indexed by block.kind, so the order must match the numbers of that enum.
    const Template* const templates[] = {headingTemplate, subheadingTemplate, paragraphTemplate, entryTemplate,
                                         linkTemplate};
    for (const WebBlock& block : WebText::Read(html)) {
        Node* line = Copy(templates[int(block.kind)], content);
        Text* text = line ? line->GetBelow<Text>(true) : nullptr;
        if (!text) return;
        // A content 600 wide gives lines of 552.
        line->SetWidth(content->Size().x - 2 * MARGIN);
        text->SetMarkup(false);
        text->SetText(block.text);
        const std::string target = WebText::Resolve(url, block.link);
        if (Button* button = line->GetBelow<Button>(true); button && !target.empty())
            button->OnClick([self = Ref<WebView>(this), target] {
                if (self) self->OnLink.Raise(target);
            });
    }
}

}  // namespace Olvo
