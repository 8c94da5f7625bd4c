#pragma once

#include <string_view>

#include "base/Routine.h"
#include "base/Types.h"
#include "client/farm/FarmGridTouchObject.h"
#include "client/farm/ScaleAnimationHelper.h"

namespace Olvo {

namespace Master {
struct Deco;
}
namespace UserData {
struct FacilityData;
struct TileData;
}  // namespace UserData
struct PlacingDeco;
class Outline;
class SelectTile;

// A decoration on the farm: one that stands there, or one that the player is placing.
class DecoObject : public FarmGridTouchObject {
public:
    const Master::Deco& GetDecoData() const { return *decoData; }
    int DecoId() const;
    int FacilityId() const;                               // -1 while it has no tile
    Rec<UserData::FacilityData> GetFacilityData() const;  // on its own farm; null without one
    bool FlipFlag() const;
    bool BoxFlag() const;
    bool MoveFlag() const;
    int Layer() const;
    bool FlipImage() const;
    Node* Locator() const { return spriteLocator; }

    virtual void Init(const UserData::TileData& tileData);               // one that stands on the farm
    virtual void Placing(const PlacingDeco& placingDeco, Cell gridPos);  // a new one: it has no tile yet
    void SetParentTileData(const UserData::TileData& data);

    void StartMove();
    void EndMove();     // stays where it was moved to
    void CancelMove();  // goes back
    void StoreDeco();   // leaves the farm
    void SetTempGridPos(Cell tempGridPos) override;
    bool IsOverlappedDeco() const;

    void CreateSelectTile(bool isFlashing);
    void DestroySelectTile();

    void SetFlip(bool flip);
    void ChengeFlip() { SetFlip(!Flip); }
    virtual void ObjectFlip();  // shows itself as Flip says

    void CreatePairCharacter();
    void RemovePairCharacter();

    void Touch() override;
    Height HeightOf(const Outline& outline) const override;
    void PlayTouchAnimation() { animationHelper.Play(); }
    void Awake() override;

protected:
    virtual void InitParam(const Master::Deco& deco);
    void SetTileSize();
    Routine CheckPossible();

    Ref<Node> spriteLocator;
    Ref<Outline> tileCollider;
    Ref<SelectTile> selectTile;
    const Master::Deco* decoData = nullptr;
    ScaleAnimationHelper animationHelper;

    FIELDS(DecoObject, spriteLocator, tileCollider)
};

}  // namespace Olvo
