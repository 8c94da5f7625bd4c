/*
 * Checks how WebText turns a page into blocks of text, each with a kind and perhaps a link, and
 * how it resolves a link against the address of its page. Broken markup must still give readable
 * text.
 */
#include "engine/device/WebText.h"

#include <gtest/gtest.h>

namespace Olvo {

TEST(WebText, ReadsWordsAndLinksOfAnyPage) {
    std::string read;
    // Writes each block as kind:text, with @link where there is one. The title, the comment and
    // the script are left out, and runs of white space become one blank. A br or a link starts a
    // new block, and the link is kept as written. The broken "&am" stays as text, while the
    // unfinished "<b" is dropped.
    for (const WebBlock& block :
         WebText::Read("<!doctype html><HEAD><title>no</title></HEAD><h1>A &amp; B</h1>\n<p>one\n  two<br>three</p>"
                       "<!-- <p>no</p> --><ul><li>first</li></ul><script>if (a<b) no()</script>"
                       "<p>see <a href='../x.html'>here</a> &#x5BF6;</p><p>cut &am <b"))
        read += std::to_string(int(block.kind)) + ":" + block.text + (block.link.empty() ? "" : "@" + block.link) + "|";
    EXPECT_EQ(read, "0:A & B|2:one two|2:three|3:first|2:see|4:here@../x.html|2:寶|2:cut &am|");
}

TEST(WebText, ResolvesLinks) {
    const char* page = "http://127.0.0.1:8011/a/b/index.html";
    // A relative path replaces index.html, a lone query keeps it, and ../ stops at the root
    // however often it comes. // takes over only the scheme. A link within the page, like an empty
    // one, gives an empty string.
    const std::pair<const char*, const char*> cases[] = {{"../x.html", "http://127.0.0.1:8011/a/x.html"},
                                                         {"/y", "http://127.0.0.1:8011/y"},
                                                         {"z?q=1", "http://127.0.0.1:8011/a/b/z?q=1"},
                                                         {"https://else.where/", "https://else.where/"},
                                                         {"../../../../etc", "http://127.0.0.1:8011/etc"},
                                                         {"//else.where/x", "http://else.where/x"},
                                                         {"?q=1", "http://127.0.0.1:8011/a/b/index.html?q=1"},
                                                         {"mailto:me", "mailto:me"},
                                                         {"#top", ""},
                                                         {"", ""}};
    for (const auto& [link, target] : cases) EXPECT_EQ(WebText::Resolve(page, link), target) << link;
}

}  // namespace Olvo
