/*
 * Gives touch handlers a common base, with Create choosing the one for a mode. By default they
 * only track isDrag and log clicks, and derived handlers reach the farm and its controller through
 * baseFarm.
 */
#pragma once
// What touches do in each of a farm's modes.

#include <memory>

#include "client/farm/FarmDecoController.h"

namespace Olvo {

struct PointerEvent;

class FarmEvent {
public:
    explicit FarmEvent(BaseFarm& farm) : baseFarm(&farm) {}
    virtual ~FarmEvent() = default;

    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnPointerUpdate(PointerEvent&) {}
    virtual void OnPointerDown(PointerEvent&) { isDrag = false; }
    virtual void OnPointerClick(PointerEvent& event);
    virtual void OnBeginDrag(PointerEvent&) { isDrag = true; }
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnLongTapStart(PointerEvent&) {}
    virtual void OnLongTapUpdate(PointerEvent&) {}
    virtual void OnLongTapEnd(PointerEvent&) {}
    virtual void OnLongTapCancel(PointerEvent&) {}

    static std::shared_ptr<FarmEvent> Create(FarmDecoController::FarmEventMode mode, BaseFarm& farm);

protected:
    FarmDecoController& Controller() const;

    Ref<BaseFarm> baseFarm;
    // An override of OnPointerDown or OnBeginDrag replaces the base version, so it must set this
    // itself.
    bool isDrag = false;
};

}  // namespace Olvo
