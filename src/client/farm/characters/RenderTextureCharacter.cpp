/*
 * Plays a character's clips on the animation root of its current costume. Awake and each change of
 * costume look up that root and listen for the end of its clips; SetAnimation stores a callback
 * which that end sets off. Without a root nothing is played.
 */
#include "client/farm/characters/RenderTextureCharacter.h"

#include <utility>

#include "client/assets/AssetBundleManager.h"
#include "client/farm/characters/CharacterUtil.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/master/MasterDataManager.h"

namespace Olvo {

COMPONENT(RenderCharacterRoot, Component);
COMPONENT(RenderTextureCharacter, Component);

void RenderTextureCharacter::Awake() { InitSSRoot(GetNode()); }

void RenderTextureCharacter::InitSSRoot(Node& costume) {
    const auto* root = costume.GetBelow<RenderCharacterRoot>(true);
    forwardSpriteRoot = root ? root->animationRoot.Get() : nullptr;
    if (!forwardSpriteRoot) return;
    playEnd = forwardSpriteRoot->OnPlayEnd.Subscribe([this] {
        // The callback is taken out before it runs, so it is called once and may itself ask for an
        // animation with a new callback.
        if (const auto callback = std::exchange(animationCallback, nullptr)) callback();
    });
}

void RenderTextureCharacter::SetAnimation(bool isLeft, const std::string& name, std::function<void()> callback) {
    // A callback still waiting from the animation before is dropped without being called.
    animationCallback = std::move(callback);
    if (!forwardSpriteRoot) return;
    const std::string clip = CharacterUtil::GetAnimationName(name, isLeft);
    // The speed is looked up by the full clip name, such as "walk_l", so the two sides can differ.
    const float speed = MasterDataManager::AnimSpeed.GetAnimSpeed(characterId, clip);
    forwardSpriteRoot->Play(forwardSpriteRoot->FindClip(clip), name == "watering" ? 1 : 0, 0, speed);
}

void RenderTextureCharacter::ChangeAnimationSpeed(float speed) {
    if (forwardSpriteRoot) forwardSpriteRoot->SetSpeed(speed);
}

bool RenderTextureCharacter::IsExistsAnimation(const std::string& name, bool isLeft) const {
    return forwardSpriteRoot &&
           forwardSpriteRoot->FindClip(CharacterUtil::GetAnimationName(name, isLeft)) != AnimationRoot::NONE;
}

// A costume that can't be loaded changes nothing.
void RenderTextureCharacter::ChangeCostume(int costumeId) {
    ChangeCostume(AssetBundleManager::GetCostumePrefab(costumeId));
}

void RenderTextureCharacter::ChangeCostume(const Template* costume) {
    Node* holder = GetNode().Child(0);
    if (!costume || !holder) return;
    for (Node* old : holder->Children()) {
        // Hiding the old costume first keeps it out of the bounds measured for the quad, should it
        // still hang there for a while.
        old->SetActive(false);
        old->Destroy();
    }
    Node* fresh = Copy(costume, holder);
    if (!fresh) return;
    fresh->SetBranchLayer(GetNode().Layer());
    // The old root went with its costume. Nothing plays on the new one until the next
    // SetAnimation.
    InitSSRoot(*fresh);
}

}  // namespace Olvo
