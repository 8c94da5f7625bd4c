#pragma once
// The one place where templates, scenes, settings and animations are read from: the loaded archives or, while the game
// is being made, straight from a content folder.

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Olvo::ContentText {

enum class Kind { TEMPLATE, SCENE, SETTINGS, ANIMATION };

struct File {
    std::string path;  // for messages
    std::string text;
};

void UseFolder(const std::string& contentFolder);  // instead of the archives

std::optional<File> Find(Kind kind, std::string_view name);
bool Exists(Kind kind, std::string_view name);
std::vector<std::string> Names(Kind kind);  // in alphabetical order

}  // namespace Olvo::ContentText
