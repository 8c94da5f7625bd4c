/*
 * Declares a farm building that keeps apart the state it should have and the state it shows.
 * GetCurrentBuildState works out the first from the records and the time, while buildState
 * remembers the second; SetBuildState closes the gap through Leave and Enter.
 */
#pragma once

#include <string>
#include <vector>

#include "client/farm/decos/DecoObject.h"
#include "rules/records/FarmRecords.h"

namespace Olvo {

class AnimationRoot;
class FacilityItemIconArea;
class UiTimeGauge;

// A hut or a factory, from the building site on. What it shows follows from its records, frame by frame.
class FacilityDeco : public DecoObject {
public:
    // NONE means that there is no tile or no facility record. A finished house goes between IDLE
    // and PRODUCTION as its work starts and ends.
    enum class BuildState { NONE = 0, BUILDING = 1, COMPLETED = 2, IDLE = 3, PRODUCTION = 4 };

    void Init(const UserData::TileData& tileData) override;
    void Placing(const PlacingDeco& placingDeco, Cell gridPos) override;
    void ObjectFlip() override;
    void Touch() override;
    Height HeightOf(const Outline& outline) const override;
    Effect* CreateEffect() override;
    void Awake() override;
    void Update() override;
    void OnDestroy() override;

    void InitBuildState();
    BuildState GetCurrentBuildState() const;
    void SetBuildState(BuildState newState);
    void SetAnimation(const std::string& name);
    void ProductionStart() { SetAnimation("production"); }
    void ChangeBuildUi();
    void TutorialBuildStart();

    void AddCompleteItem(int itemId);
    void AddCompleteItem(const std::vector<int>& itemIds);
    void RemoveCompleteItem(int itemId);

private:
    void Leave(BuildState old);
    void Enter(BuildState now);
    void ShowSite(bool on);
    void Finish();
    void ShowProduction();
    void CreateGauge();
    void DestroyGauge();
    void PlaceGauge();
    AnimationRoot* Root();

    Ref<Node> decoObj;         // the finished house
    Ref<Node> buildSpriteObj;  // the building site
    Ref<Node> infoLocator;     // what floats above it
    // Has no side suffix, and stays empty until SetAnimation finds an animation root.
    std::string animName;
    bool isFriendFarm = false;
    // Null outside of building, and also while the large progress view has taken its place.
    Ref<UiTimeGauge> timeGauge;
    Ref<Node> buildCompleteIcon;
    Ref<FacilityItemIconArea> itemIconArea;
    BuildState buildState = BuildState::NONE;
    // Filled by Root() on first use.
    Ref<AnimationRoot> animationSpriteRoot;
    FIELDS(FacilityDeco, decoObj, buildSpriteObj, infoLocator)
};

}  // namespace Olvo
