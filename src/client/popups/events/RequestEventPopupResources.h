#pragma once

#include <map>
#include <memory>

namespace Olvo {

class Template;
class Texture;

// What the popup of the request event shows: its background, and the figures of the five who queue up.
class RequestEventPopupResources {
public:
    std::shared_ptr<Texture> bgTexture;

    void LoadPrefabs();
    const Template* GetCharacterControlPrefab(int charaId) const;  // null for anybody else

private:
    std::map<int, const Template*> charaPrefabs;
};

}  // namespace Olvo
