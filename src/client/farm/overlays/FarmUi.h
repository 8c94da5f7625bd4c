/*
 * Declares the farm's overlay layer, a scene singleton with one slot for the open overlay and a
 * mode that tells the rest of the farm what is going on. The Create functions fill the slot,
 * DestroyUiObject and CloseUi empty it, and ModeChanged reports the mode. Slot and mode are
 * separate: a progress or long tap overlay fills the slot without changing the mode.
 */
#pragma once

#include "base/Event.h"
#include "base/Fields.h"
#include "client/farm/overlays/FarmProfileUi.h"
#include "engine/scene/SceneSingleton.h"

namespace Olvo {

class CropDeco;
class DecoObject;
class Template;
class UiCropPlant;
class UiDecoLongTap;
class UiDecoMove;
class UiEditFarm;
class UiFarmProgress;
class UiTimeGauge;
struct FarmProgressData;
struct PlacingDeco;

// The layer of the screen that holds them, and what else floats over things of the farm.
class FarmUi : public SceneSingleton<FarmUi> {
public:
    enum class FarmUiMode { NORMAL = 0, CROP_PLANT = 1, DECO_CREATE = 2, DECO_MOVE = 3, FARM_EDIT = 4, PROFILE = 5 };

    // Raised when the mode really changes, not when the same one is set again.
    Event<FarmUiMode> ModeChanged;

    UiDecoMove* CreateDecoMoveUi(DecoObject& moveDeco, bool isNew, const PlacingDeco* placingDeco);
    UiEditFarm* CreateEditFarmUi();
    UiFarmProgress* CreateProgressUi(const FarmProgressData& data);
    UiCropPlant* CreateCropPlantUi(CropDeco& cropDeco);
    UiDecoLongTap* CreateLongTapUi(Vec2 screenPoint);
    void CreateProfileUi(FarmProfileUi::ProfileType type);

    // Not one of them: the caller owns the gauge, and places it in each frame.
    UiTimeGauge* CreateBuildGauge(int64_t startTime, int64_t endTime);
    void PlaceBuildGauge(UiTimeGauge& gauge, Vec2 farmPoint);
    void UpdateTimeGaugesActive(bool active);

    void ShowMessage(const std::string& text, Vec2 farmPosition);

    FarmUiObject* GetUiObject() const { return currentUiObject; }
    template <class T>
    T* GetUiObject() const {
        // Null both when nothing is open and when the open overlay is of another kind.
        return dynamic_cast<T*>(currentUiObject.Get());
    }

    // Takes over the slot and destroys the node of the one before; null just empties it.
    void ChangeUiObject(FarmUiObject* uiObject);
    void DestroyUiObject();
    void CloseUi(bool playSe);
    void ChangeMode(FarmUiMode mode);
    bool OnBackKeyDown();

    void Awake() override;

private:
    template <class T>
    T* Create(const Template* source);

    Ref<FarmUiObject> currentUiObject;
    FarmUiMode farmUiMode = FarmUiMode::NORMAL;
};

}  // namespace Olvo
