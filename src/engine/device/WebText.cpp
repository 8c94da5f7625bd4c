/*
 * Turns HTML into a flat list of text blocks in one pass, without building a tree. Reader gathers
 * letters in one open block; a tag that starts or ends a block closes it and opens the next.
 * Entities are decoded on the way, while comments and the contents of head, script and style are
 * skipped. Broken markup isn't reported: whatever lacks its end runs to the end of the page.
 * Resolve then makes a block's link absolute against the page's address.
 */
#include "engine/device/WebText.h"

#include <charconv>

#include "base/Letters.h"
#include "base/Url.h"

namespace Olvo::WebText {

using Letters::Lower;

namespace {

// What stands between & and ;
void AppendEntity(std::string& out, std::string_view name) {
    static constexpr std::pair<std::string_view, std::string_view> NAMES[] = {
        {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"apos", "'"}, {"nbsp", " "}};
    for (const auto& [known, text] : NAMES)
        if (name == known) {
            out += text;
            return;
        }
    if (!name.starts_with('#')) return;
    const bool isHex = name.size() > 1 && (name[1] == 'x' || name[1] == 'X');
    uint32_t code = 0;
    // For "#x41" the start moves past both signs and 41 is read as hexadecimal, giving 65, the
    // letter A. Unreadable or too large numbers leave code at 0, which is refused below together
    // with surrogates.
    std::from_chars(name.data() + 1 + isHex, name.data() + name.size(), code, isHex ? 16 : 10);
    const bool isLetter = code > 0 && code <= 0x10FFFF && (code < 0xD800 || code >= 0xE000);
    if (isLetter) Letters::AppendUtf8(out, code);
}

std::string AttributeOf(std::string_view tag, std::string_view name) {
    // The lower-case copy serves the search alone; the value is cut from the original, as
    // addresses can depend on case.
    const size_t at = Lower(tag).find(std::string(name) + "=");
    if (at == std::string::npos) return "";
    std::string_view rest = tag.substr(at + name.size() + 1);
    if (rest.empty()) return "";
    const char quote = rest[0];
    if (quote != '"' && quote != '\'') return std::string(rest.substr(0, rest.find_first_of(" \t\r\n")));
    rest.remove_prefix(1);
    return std::string(rest.substr(0, rest.find(quote)));
}

class Reader {
public:
    std::vector<WebBlock> Read(std::string_view html) {
        const std::string lower = Lower(html);
        for (size_t at = 0; at < html.size();) {
            if (!hidden.empty()) {
                // Stops at the closing tag, which is then read like any other. Clearing hidden
                // first keeps this branch from running again.
                at = std::min(lower.find("</" + hidden, at), html.size());
                hidden.clear();
                continue;
            }
            if (html[at] != '<') {
                at = ReadLetter(html, at);
                continue;
            }
            if (html.substr(at).starts_with("<!--")) {
                // Without an end, find gives npos, the minimum becomes size - 3, and the sum lands
                // exactly at the end.
                at = std::min(html.find("-->", at), html.size() - 3) + 3;
                continue;
            }
            const size_t end = std::min(html.find('>', at), html.size());
            ReadTag(html.substr(at + 1, end - at - 1));
            at = end + 1;
        }
        Finish();
        return std::move(blocks);
    }

private:
    size_t ReadLetter(std::string_view html, size_t at) {
        const char letter = html[at];
        // The semicolon must come within 12 characters, else & is an ordinary letter. For "&amp;"
        // it is at 4, the name is "amp" and reading goes on 5 further.
        const size_t end = letter == '&' ? html.substr(at, 12).find(';') : std::string_view::npos;
        if (end != std::string_view::npos) {
            AppendEntity(now.text, html.substr(at + 1, end - 1));
            return at + end + 1;
        }
        const bool isSpace = letter == ' ' || letter == '\n' || letter == '\t' || letter == '\r';
        if (!isSpace) now.text += letter;
        else if (!now.text.empty() && now.text.back() != ' ') now.text += ' ';
        return at + 1;
    }

    void ReadTag(std::string_view tag) {
        const bool ends = tag.starts_with('/');
        // ends counts as 0 or 1 and skips the slash: "/p" gives "p", and "br/" gives "br".
        const std::string name = Lower(tag.substr(ends, tag.find_first_of(" \t\r\n/", ends) - ends));
        if (name == "head" || name == "script" || name == "style") {
            if (!ends) hidden = name;
        } else if (name == "h1") Begin(ends ? WebBlock::Kind::PARAGRAPH : WebBlock::Kind::HEADING);
        else if (name == "h2" || name == "h3") Begin(ends ? WebBlock::Kind::PARAGRAPH : WebBlock::Kind::SUBHEADING);
        else if (name == "li") Begin(ends ? WebBlock::Kind::PARAGRAPH : WebBlock::Kind::ENTRY);
        else if (name == "p" || name == "div" || name == "tr" || name == "ul" || name == "br")
            Begin(WebBlock::Kind::PARAGRAPH);
        else if (name == "a") {
            Begin(ends ? WebBlock::Kind::PARAGRAPH : WebBlock::Kind::LINK);
            // Must follow Begin, whose Finish resets now and would wipe the link.
            if (!ends) now.link = AttributeOf(tag, "href");
        }
    }

    void Begin(WebBlock::Kind kind) {
        Finish();
        now.kind = kind;
    }

    // Blocks without text are dropped, even links, so tags in a row leave no empty entries.
    void Finish() {
        if (!now.text.empty() && now.text.back() == ' ') now.text.pop_back();
        if (!now.text.empty()) blocks.push_back(std::move(now));
        now = {WebBlock::Kind::PARAGRAPH, "", ""};
    }

    std::vector<WebBlock> blocks;
    WebBlock now{WebBlock::Kind::PARAGRAPH, "", ""};
    std::string hidden;  // the element that begins here has no words
};

}  // namespace

std::vector<WebBlock> Read(std::string_view html) { return Reader().Read(html); }

std::string Resolve(std::string_view page, std::string_view link) {
    if (link.empty() || link.starts_with('#')) return "";
    // A colon before any of / ? # marks a scheme: "mailto:x" is kept, while "a/b:c" is joined to
    // the page.
    return link.find(':') < link.find_first_of("/?#") ? std::string(link) : Url::Join(page, link);
}

}  // namespace Olvo::WebText
