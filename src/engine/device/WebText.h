#pragma once
// The words of a web page: headings, paragraphs, list entries and links, in their order. Looks, scripts and all else
// are left out.

#include <string>
#include <string_view>
#include <vector>

namespace Olvo {

struct WebBlock {
    enum class Kind { HEADING, SUBHEADING, PARAGRAPH, ENTRY, LINK };
    Kind kind;
    std::string text;
    std::string link;  // as the page writes it
};

namespace WebText {
std::vector<WebBlock> Read(std::string_view html);
std::string Resolve(std::string_view page, std::string_view link);  // absolute, empty when it leads nowhere
}  // namespace WebText

}  // namespace Olvo
