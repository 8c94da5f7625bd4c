#pragma once

#include "base/Event.h"
#include "base/Fields.h"
#include "client/app/SceneSingleton.h"

namespace Olvo {

class DecoObject;
class Template;
class UiDecoLongTap;
class UiDecoMove;
class UiEditFarm;
class UiTimeGauge;
struct PlacingDeco;

// A small window that belongs to the farm, not to the popups. One is open at a time.
class FarmUiObject : public Component {
public:
    virtual void Init() {}
    virtual void Close() {}
    virtual bool OnBackKeyDown();
};

// The layer of the screen that holds them, and what else floats over things of the farm.
class FarmUi : public SceneSingleton<FarmUi> {
public:
    enum class FarmUiMode { NORMAL = 0, CROP_PLANT = 1, DECO_CREATE = 2, DECO_MOVE = 3, FARM_EDIT = 4, PROFILE = 5 };

    Event<FarmUiMode> ModeChanged;

    UiDecoMove* CreateDecoMoveUi(DecoObject& moveDeco, bool isNew, const PlacingDeco* placingDeco);
    UiEditFarm* CreateEditFarmUi();
    UiDecoLongTap* CreateLongTapUi(Vec2 screenPoint);

    // Not one of them: the caller owns and places the gauge.
    UiTimeGauge* CreateBuildGauge(int64_t startTime, int64_t endTime);
    void UpdateTimeGaugesActive(bool active);

    void ShowMessage(const std::string& text, Vec2 farmPosition);

    FarmUiObject* GetUiObject() const { return currentUiObject; }
    template <class T>
    T* GetUiObject() const { return dynamic_cast<T*>(currentUiObject.Get()); }

    void ChangeUiObject(FarmUiObject* uiObject);
    void DestroyUiObject();
    void CloseUi(bool playSe);
    void ChangeMode(FarmUiMode mode);
    bool OnBackKeyDown();

private:
    template <class T>
    T* Create(const Template* source);

    const Template* uiDecoMovePrefab = nullptr;
    Ref<FarmUiObject> currentUiObject;
    FarmUiMode farmUiMode = FarmUiMode::NORMAL;
    FIELDS(FarmUi, uiDecoMovePrefab)
};

}  // namespace Olvo
