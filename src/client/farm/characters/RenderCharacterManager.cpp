#include "client/farm/characters/RenderCharacterManager.h"

#include <cmath>

#include "base/Format.h"
#include "client/assets/AssetBundleManager.h"
#include "client/assets/SettingsAssets.h"
#include "client/farm/FarmLayers.h"
#include "client/farm/FarmManager.h"
#include "client/farm/characters/Character.h"
#include "client/farm/characters/RenderTextureCharacter.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Texture.h"
#include "engine/draw/TexturePicture.h"
#include "engine/scene/Template.h"

namespace Olvo {

constexpr float SMALLEST = 0.25f, LARGEST = 2;  // what fits into a square

void RenderCharacterManager::Init(int maxCharacters, Node* parent) {
    renderCharactersParent = parent;
    renderCharacters.clear();
    numRowsCols = std::max(1, int(std::ceil(std::sqrt(float(maxCharacters)))));
    const int size = numRowsCols * TEX_SIZE_PER_CHAR;
    renderTexture = RenderTexture::Create(size, size);

    camera = Node::Create("RenderCharacterCamera", parent);
    camera->SetWorldPosition({});
    Camera* capture = camera->Add<Camera>();
    capture->halfHeight = float(size) / 2;
    capture->layerMask = LayerName::MaskOf(FarmManager::IsFriendFarm() ? LayerName::OtherRenderTextureCharacters
                                                                       : LayerName::RenderTextureCharacters);
    capture->target = renderTexture;
}

void RenderCharacterManager::SetCameraActive(bool value) {
    if (camera) camera->SetActive(value);
}

void RenderCharacterManager::SetPixelsPerUnit(float pixels) {
    pixels = std::clamp(pixels, SMALLEST, LARGEST);
    if (pixels == pixelsPerUnit) return;
    pixelsPerUnit = pixels;
    for (const auto& [index, pair] : renderCharacters) Fit(pair);
}

void RenderCharacterManager::Fit(const Pair& pair) const {
    if (!pair.figure || !pair.quad) return;
    pair.figure->GetNode().SetScale(pixelsPerUnit);
    pair.quad->SetPosition({0, -CHARA_POS_OFFSET_Y / pixelsPerUnit});
    pair.quad->SetSize(Vec2{float(TEX_SIZE_PER_CHAR), float(TEX_SIZE_PER_CHAR)} / pixelsPerUnit);
}

// --- Squares -------------------------------------------------------------------------------

Rect RenderCharacterManager::PartOf(int index) const {
    const float step = 1 / float(numRowsCols);
    const Vec2 from{float(index % numRowsCols) * step, float(numRowsCols - 1 - index / numRowsCols) * step};
    return {from, from + Vec2{step, step}};
}

Vec2 RenderCharacterManager::PlaceOf(int index) const {
    const float size = float(numRowsCols * TEX_SIZE_PER_CHAR);
    return PartOf(index).Centre() * size - Vec2{size / 2, size / 2 - CHARA_POS_OFFSET_Y};
}

int RenderCharacterManager::FreeIndex() const {
    int index = 0;
    while (renderCharacters.contains(index)) index++;
    return index;
}

// --- Characters ----------------------------------------------------------------------------

Character* RenderCharacterManager::CreateRenderCharacter(int charaId) {
    const int index = FreeIndex();
    RenderTextureCharacter* figure = CreateCharacter(charaId, index);
    if (!figure) return nullptr;
    Character* character = CreateQuad(charaId, index);
    character->TextureCharacter = figure;
    renderCharacters[index] = {figure, character->GetNode().Child(0)};
    Fit(renderCharacters[index]);
    return character;
}

RenderTextureCharacter* RenderCharacterManager::CreateCharacter(int charaId, int index) {
    auto* figure =
        CopyAs<RenderTextureCharacter>(AssetBundleManager::GetCharacterPrefab(charaId), renderCharactersParent);
    if (!figure) return nullptr;
    figure->GetNode().SetBranchLayer(LayerName::RenderTextureCharacters);
    figure->GetNode().SetWorldPosition(PlaceOf(index));
    figure->characterId = charaId;
    return figure;
}

Character* RenderCharacterManager::CreateQuad(int charaId, int index) {
    Node* root = Node::Create(Format("Character{0:D3}", charaId), renderCharactersParent);
    Node* quad = Copy(FarmPrefabs::GetPrefab(FarmPrefabName::CHARACTER_QUAD), root);
    if (!quad) quad = Node::Create("RenderCharacterQuad", root);
    TexturePicture* picture = quad->Get<TexturePicture>();
    if (!picture) picture = quad->Add<TexturePicture>();
    picture->texture = renderTexture;
    picture->part = PartOf(index);
    return root->Add<Character>();
}

void RenderCharacterManager::RemoveCharacter(int charaId) {
    for (const auto& [index, pair] : renderCharacters) {
        if (!pair.figure || pair.figure->characterId != charaId) continue;
        pair.figure->GetNode().Destroy();
        renderCharacters.erase(index);
        return;
    }
}

}  // namespace Olvo
