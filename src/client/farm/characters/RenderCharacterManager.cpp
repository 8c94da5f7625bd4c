/*
 * Lays out the figures in a grid of squares before a camera of its own, which draws them into one
 * texture, and cuts each farm quad to its part of that texture. Creating a character takes a free
 * square, makes figure and quad and fits them together; CaptureFor repeats the fit with the farm
 * camera's scale. Init has to come first, as creation needs its parent, camera and grid.
 */
#include "client/farm/characters/RenderCharacterManager.h"

#include <algorithm>
#include <cmath>

#include "base/Format.h"
#include "client/assets/AssetBundleManager.h"
#include "client/assets/SettingsAssets.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/characters/Character.h"
#include "client/farm/characters/RenderTextureCharacter.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Texture.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/Template.h"

namespace Olvo {

constexpr float SMALLEST = 0.25f, LARGEST = 2;  // what fits into a square
constexpr float LARGEST_IN_HALF = 1.01f;
constexpr float FIGURE_REACH = 256;  // units from its feet: the view may still move after it was looked at

// The grid is the smallest square one that holds maxCharacters: 10 of them give 4 by 4.
// SetSquareSize comes last because it needs both the grid and the camera.
void RenderCharacterManager::Init(int maxCharacters, Node* parent) {
    renderCharactersParent = parent;
    renderCharacters.clear();
    numRowsCols = std::max(1, int(std::ceil(std::sqrt(float(maxCharacters)))));
    camera = Node::Create("RenderCharacterCamera", parent)->Add<Camera>();
    camera->GetNode().SetWorldPosition({});
    camera->layerMask = LayerName::MaskOf(parent->Layer());
    SetSquareSize(TEX_SIZE_PER_CHAR / 2);
}

// One unit before this camera is one pixel: 4 rows of 256 give 1024 pixels and a half height of
// 512. The quads keep the former texture until Fit hands them the new one.
void RenderCharacterManager::SetSquareSize(int pixels) {
    squareSize = pixels;
    const int size = numRowsCols * pixels;
    camera->target = renderTexture = RenderTexture::Create(size, size);
    camera->halfHeight = float(size) / 2;
}

static bool IsShown(const Node& quad, const Camera& by) {
    const Rect reach = Rect::Around(quad.WorldPosition(), Vec2{2, 2} * FIGURE_REACH);
    return quad.IsActive() && by.View().Overlaps(reach);
}

void RenderCharacterManager::CaptureFor(const Camera* farmCamera) {
    if (!camera) return;
    if (farmCamera) pixelsPerUnit = std::clamp(farmCamera->PixelsPerUnit(), SMALLEST, LARGEST);
    const int wanted = pixelsPerUnit <= LARGEST_IN_HALF ? TEX_SIZE_PER_CHAR / 2 : TEX_SIZE_PER_CHAR;
    if (wanted != squareSize) SetSquareSize(wanted);
    bool isAnyShown = false;
    for (const auto& [index, pair] : renderCharacters) {
        if (!pair.figure || !pair.quad) continue;
        // The parts of a figure move with its animation, and SetSquareSize may just have replaced
        // the texture, so the fit is done anew each time.
        Fit(index, pair);
        isAnyShown |= farmCamera && IsShown(*pair.quad, *farmCamera);
    }
    camera->GetNode().SetActive(isAnyShown);
}

// A hidden node drops out with its whole branch, even if nodes below it are active themselves.
static void AddDrawn(const Node& node, Rect& drawn) {
    if (!node.IsActiveSelf()) return;
    if (const auto* part = node.Get<Drawable>()) {
        const Rect box = node.World().ApplyRect(part->Bounds());
        drawn = drawn.With(box.min).With(box.max);
    }
    for (const Node* child : node.Children()) AddDrawn(*child, drawn);
}

// The quad shows no more of its square than the figure covers, in whole pixels. Its own point stays at the feet.
void RenderCharacterManager::Fit(int index, const Pair& pair) const {
    Node& figure = pair.figure->GetNode();
    const Vec2 feet = PlaceOf(index);
    figure.SetWorldPosition(feet);
    figure.SetScale(pixelsPerUnit);
    // Starting from the feet keeps the size above zero for the divisions below, even when nothing
    // is drawn.
    Rect drawn{feet, feet};
    AddDrawn(figure, drawn);
    const Rect cut = SquareOf(index).Cut({{std::floor(drawn.min.x) - 1, std::floor(drawn.min.y) - 1},
                                          {std::ceil(drawn.max.x) + 1, std::ceil(drawn.max.y) + 1}});
    const Vec2 size = cut.Size(), middle{0.5f, 0.5f};
    // With the feet at x = -384 and a cut from -424 to -344 the pivot is 0.5. At a scale of 0.5
    // those 80 pixels become 160 units on the farm.
    pair.quad->SetPivot({(feet.x - cut.min.x) / size.x, (feet.y - cut.min.y) / size.y});
    pair.quad->SetSize(size / pixelsPerUnit);
    pair.quad->SetPosition({});
    auto* picture = pair.quad->Get<TexturePicture>();
    picture->texture = renderTexture;
    // The camera's middle is the texture's middle, hence the added half: of 1024 pixels, x = -512
    // becomes 0 and -256 becomes 0.25.
    picture->part = {cut.min / float(renderTexture->Width()) + middle,
                     cut.max / float(renderTexture->Width()) + middle};
}

// --- Squares -------------------------------------------------------------------------------

Rect RenderCharacterManager::SquareOf(int index) const {
    // Squares count from the top left, row by row. In a 4 by 4 grid of 256 pixels, index 5 is
    // column 1 in row 2 from below, with its corner at (-256, 0).
    const Vec2 from{float(index % numRowsCols), float(numRowsCols - 1 - index / numRowsCols)};
    const Vec2 corner = (from - Vec2{0.5f, 0.5f} * float(numRowsCols)) * float(squareSize);
    return {corner, corner + Vec2{1, 1} * float(squareSize)};
}

// With 0, 1 and 3 taken it gives 2, so the squares of removed characters are used again.
int RenderCharacterManager::FreeIndex() const {
    int index = 0;
    while (renderCharacters.contains(index)) index++;
    return index;
}

// --- Characters ----------------------------------------------------------------------------

Character* RenderCharacterManager::CreateRenderCharacter(int charaId) {
    const int index = FreeIndex();
    RenderTextureCharacter* figure = CreateCharacter(charaId);
    if (!figure) return nullptr;
    Character* character = CreateQuad(charaId);
    character->TextureCharacter = figure;
    renderCharacters[index] = {figure, character->GetNode().Child(0)};
    Fit(index, renderCharacters[index]);
    return character;
}

RenderTextureCharacter* RenderCharacterManager::CreateCharacter(int charaId) {
    auto* figure =
        CopyAs<RenderTextureCharacter>(AssetBundleManager::GetCharacterPrefab(charaId), renderCharactersParent);
    if (!figure) return nullptr;
    // The capturing camera draws only the parent's layer, so a figure on another one would be
    // missing from the texture.
    figure->GetNode().SetBranchLayer(renderCharactersParent->Layer());
    figure->characterId = charaId;
    return figure;
}

// The quad has to be the root's first child, because CreateRenderCharacter takes it from there.
Character* RenderCharacterManager::CreateQuad(int charaId) {
    Node* root = Node::Create(Format("Character{0:D3}", charaId), renderCharactersParent);
    Node* quad = Copy(FarmPrefabs::GetPrefab(FarmPrefabName::CHARACTER_QUAD), root);
    if (!quad) quad = Node::Create("RenderCharacterQuad", root);
    if (!quad->Get<TexturePicture>()) quad->Add<TexturePicture>();
    return root->Add<Character>();
}

// Only the figure is destroyed here, not the quad. The loop must end after the erase, which
// invalidates its iterator.
void RenderCharacterManager::RemoveCharacter(int charaId) {
    for (const auto& [index, pair] : renderCharacters) {
        if (!pair.figure || pair.figure->characterId != charaId) continue;
        pair.figure->GetNode().Destroy();
        renderCharacters.erase(index);
        return;
    }
}

}  // namespace Olvo
