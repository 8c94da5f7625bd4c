#pragma once

#include <map>
#include <memory>

#include "engine/draw/Camera.h"
#include "engine/scene/Node.h"

namespace Olvo {

class Character;
class RenderTexture;
class RenderTextureCharacter;

// Draws all characters of a farm into one texture, each in a square of its own. On the farm a character is a picture
// of its square, so that it takes one place in the drawing order however many parts it has.
class RenderCharacterManager {
public:
    static constexpr int TEX_SIZE_PER_CHAR = 512;     // pixels; half of it while the view is not enlarged
    static constexpr float CHARA_POS_OFFSET_Y = -60;  // of the feet from the square's middle

    void Init(int maxCharacters, Node* parent);  // figures and camera take the parent's layer

    // Just before drawing. Figures are captured as large as this camera shows them, so that they are sharp at every
    // zoom, and not at all while it shows none of them. Null: nobody looks at this farm.
    void CaptureFor(const Camera* farmCamera);

    // In the lowest free square.
    Character* CreateRenderCharacter(int charaId);
    void RemoveCharacter(int charaId);

private:
    // Where a square lies before the camera, and where its character stands.
    Rect SquareOf(int index) const;
    Vec2 PlaceOf(int index) const { return SquareOf(index).Centre() + Vec2{0, CHARA_POS_OFFSET_Y}; }

    void SetSquareSize(int pixels);
    int FreeIndex() const;
    RenderTextureCharacter* CreateCharacter(int charaId);
    Character* CreateQuad(int charaId);

    std::shared_ptr<RenderTexture> renderTexture;
    Ref<Node> renderCharactersParent;
    struct Pair {
        Ref<RenderTextureCharacter> figure;
        Ref<Node> quad;
    };
    void Fit(int index, const Pair& pair) const;
    std::map<int, Pair> renderCharacters;  // by square
    float pixelsPerUnit = 1;
    Ref<Camera> camera;
    int numRowsCols = 1;
    int squareSize = 0;
};

}  // namespace Olvo
