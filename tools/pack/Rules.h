#pragma once
// content/pack.xml: which archive a file goes into, how finely and in what order an atlas is drawn, which fonts
// come along.

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Olvo::Pack {

struct Rules {
    struct Pattern {
        std::string archive, path;  // `*` in the path stands for anything
    };
    std::vector<Pattern> patterns;
    struct Form {  // one way in which an atlas is drawn
        float scale = 1;
        int upToHeight = 0;
        bool shrinks = false, stays = false;
    };
    std::map<std::string, std::vector<Form>, std::less<>> forms;
    std::map<std::string, std::string> fonts;        // and their licences: the file for each name
    std::map<std::string, int, std::less<>> levels;  // by the beginning of a picture's name

    bool Read(const std::string& file);  // tells what is wrong on the error stream
    std::string ArchiveOf(std::string_view path) const;
    std::vector<Form> FormsOf(std::string_view atlas) const;
    int LevelOf(std::string_view picture) const;  // from which a player can have it; 0 for most
};

}  // namespace Olvo::Pack
