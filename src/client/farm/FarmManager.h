#pragma once

#include <functional>

#include "base/Event.h"
#include "base/Fields.h"
#include "base/Routine.h"
#include "base/Types.h"
#include "engine/scene/SceneSingleton.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo {

class BaseFarm;
class Camera;
class OtherFarm;
class PlayerFarm;
class TouchManager;
namespace UserData {
struct SocialShowProfile;
}

// The root of the farm world: the player's farm and, during a visit, another one.
class FarmManager : public SceneSingleton<FarmManager>, public PointerHandler {
public:
    std::function<void()> OnInitialized;  // the player's farm stands

    static BaseFarm* GetFarm();  // the one that is shown
    static Olvo::PlayerFarm* PlayerFarm();
    static Olvo::OtherFarm* OtherFarm();
    static TouchManager* TouchMgr();
    static bool IsFriendFarm();  // a visited farm is shown
    static Camera* FarmCamera();

    // Visits: load, then show. A farm that could not be loaded is shown as bare land, with the reason.
    static inline Event<> OnShowOtherFarm, OnCloseOtherFarm;
    static Routine LoadFarm(int targetId, Rec<UserData::SocialShowProfile> profile);  // null: it is fetched
    void ShowOtherFarm();  // in place of the one that is visited now
    void BackMyFarm();

    void Awake() override;

    // The mouse wheel moves the camera of the farm that is shown.
    bool HandlesPointer(PointerKind kind) const override { return kind == PointerKind::Wheel; }
    void OnPointer(PointerKind kind, PointerEvent& event) override;

private:
    Routine Build();
    Routine Visit();
    void DestroyOtherFarm();
    void SwitchTouches();
    static Camera* CameraOf(const BaseFarm& farm);

    Ref<TouchManager> touchManager;
    Ref<Olvo::PlayerFarm> playerFarm;
    Ref<Olvo::OtherFarm> otherFarm;
    Ref<Camera> farmCamera;
    bool isFriendFarm = false;
    RoutineHandle visiting;

    FIELDS(FarmManager, playerFarm)
};

}  // namespace Olvo
