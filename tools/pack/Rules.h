#pragma once
// content/pack.xml: which archive a file goes into, how finely an atlas is drawn, which fonts come along.

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace Olvo::Pack {

struct Rules {
    struct Pattern {
        std::string archive, path;  // `*` in the path stands for anything
    };
    std::vector<Pattern> patterns;
    std::map<std::string, float, std::less<>> atlasScales;
    std::set<std::string, std::less<>> shrinkingAtlases;
    std::vector<std::string> fonts;

    bool Read(const std::string& file);  // tells what is wrong on the error stream
    std::string ArchiveOf(std::string_view path) const;
    float ScaleOf(std::string_view atlas) const;
};

}  // namespace Olvo::Pack
