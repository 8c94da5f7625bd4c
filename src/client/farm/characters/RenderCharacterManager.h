#pragma once

#include <map>
#include <memory>

#include "engine/scene/Node.h"

namespace Olvo {

class Character;
class RenderTexture;
class RenderTextureCharacter;

// Draws all characters of a farm into one texture, each in a square of its own. On the farm a character is a picture
// of its square, so that it takes one place in the drawing order however many parts it has.
class RenderCharacterManager {
public:
    static constexpr int TEX_SIZE_PER_CHAR = 512;     // pixels
    static constexpr float CHARA_POS_OFFSET_Y = -60;  // of the feet from the square's middle

    void Init(int maxCharacters, Node* parent);
    void SetCameraActive(bool value);

    // Captured as large as they are shown, so that they are sharp at every zoom.
    void SetPixelsPerUnit(float pixels);

    // In the lowest free square.
    Character* CreateRenderCharacter(int charaId);
    void RemoveCharacter(int charaId);

    // Where a square lies in the texture, from its lower left corner, and where its character stands.
    Rect PartOf(int index) const;
    Vec2 PlaceOf(int index) const;
    int RowsCols() const { return numRowsCols; }

private:
    int FreeIndex() const;
    RenderTextureCharacter* CreateCharacter(int charaId, int index);
    Character* CreateQuad(int charaId, int index);

    std::shared_ptr<RenderTexture> renderTexture;
    Ref<Node> renderCharactersParent;
    struct Pair {
        Ref<RenderTextureCharacter> figure;
        Ref<Node> quad;
    };
    void Fit(const Pair& pair) const;
    std::map<int, Pair> renderCharacters;  // by square
    float pixelsPerUnit = 1;
    Ref<Node> camera;
    int numRowsCols = 1;
};

}  // namespace Olvo
