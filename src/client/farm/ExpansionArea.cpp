#include "client/farm/ExpansionArea.h"

#include "client/app/AssetBundleManager.h"
#include "client/app/Effect.h"
#include "client/app/SpriteManager.h"
#include "client/farm/FarmManager.h"
#include "client/farm/FarmUi.h"
#include "client/farm/FarmUtil.h"
#include "client/farm/SelectExpansionTile.h"
#include "engine/draw/AnimationRoot.h"
#include "engine/draw/Outline.h"
#include "engine/draw/Picture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "rules/master/MasterDataManager.h"
#include "rules/userdata/CoreDataService.h"

namespace Olvo {

COMPONENT(ExpansionArea, FarmGridTouchObject);
COMPONENT(ExpansionAnimArea, Component);

// --- Made ----------------------------------------------------------------------------------

void ExpansionArea::Init(const Master::Expansion& expansion, int backgroundImageNo) {
    SetGridSize(GRID_SIZE);
    tileCollider->SetPoints(FarmUtil::Footprint(GRID_SIZE));
    ExpansionId = expansion.id;
    UnlockLevel = expansion.lv;
    UnlockCharacter = expansion.unlockChara;
    expansionType = expansion.type;
    ChangeContent(backgroundImageNo);
    const Cell cell = FarmUtil::GetExpansionGridPosition(ExpansionId);
    SetTempGridPos(cell);
    SetSortingLayer(SortingLayer::DecoLayer);
    SetSortingOrderFromGrid(cell);
    InitSignboard();
}

void ExpansionArea::ChangeContent(int backgroundNo) {
    Node& node = decoRenderer->GetNode();
    if (Node* old = node.Child(0)) old->Destroy();
    if (!MasterDataManager::Chara.ContainsKey(UnlockCharacter))
        return decoRenderer->SetSprite(SpriteManager::GetExpansionSprite(expansionType, backgroundNo));
    decoRenderer->SetSprite(nullptr);
    Node* animation = Copy(AssetBundleManager::GetExpansionAnimPrefab(UnlockCharacter, backgroundNo), &node);
    if (!animation) return;
    animation->SetBranchLayer(node.Layer());
    if (auto* area = animation->Get<ExpansionAnimArea>()) area->Init();
}

void ExpansionAnimArea::Init() {
    animationSpriteRoot->Play(std::max(0, animationSpriteRoot->FindClip("idle")), 0);
}

void ExpansionArea::InitSignboard() { signboardObject->SetActive(!FarmManager::IsFriendFarm() && CanExpansion()); }

bool ExpansionArea::CanExpansion() const {
    return CoreDataService::GetLevel() >= UnlockLevel && FarmUtil::IsExtendedAdjacent(ExpansionId);
}

// --- Touched -------------------------------------------------------------------------------

// The sparkles outlive the area.
Effect* ExpansionArea::CreateEffect() {
    Effect* effect = FarmGridTouchObject::CreateEffect();
    if (effect) effect->GetNode().SetParent(GetNode().Parent(), true);
    return effect;
}

void ExpansionArea::Touch() {
    FarmGridTouchObject::Touch();
    if (GetNode().GetBelow<SelectExpansionTile>()) return;
    auto* tile = FarmUtil::CreateFarmObj<SelectExpansionTile>(FarmPrefabName::SELECT_EXPANSION_TILE, &GetNode(), true);
    FarmUi* ui = FarmUi::Instance();
    const auto answer = [&](const std::string& text) {
        if (ui) ui->ShowMessage(text, GetNode().WorldPosition());
        if (tile) tile->FadeOut();
    };
    if (!FarmUtil::IsExtendedAdjacent(ExpansionId)) return answer(MasterDataManager::Localize.GetText("farm_mes_expansion_unreached"));
    if (CoreDataService::GetLevel() < UnlockLevel)
        return answer(MasterDataManager::Localize.GetText("farm_mes_expansion_Insufficient_level", UnlockLevel));
    if (tile) tile->FadeOut();
}

}  // namespace Olvo
