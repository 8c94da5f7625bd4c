#pragma once

#include "client/assets/SettingsAssets.h"
#include "engine/scene/Template.h"
#include "engine/ui/PointerEvent.h"

namespace Olvo::UiUtil {

// A small balloon goes below a button of the upper half of the screen, else above it, and stays on the screen.
void MoveUpOrDownPosition(Node& smallPopup, const Node& button, float margin, bool skipMoveX);
void MoveIntoSafeArea(Node& node, bool skipMoveX);

// The component of the node that is under the pointer now; none when it has none.
template <class T>
T* GetTouchUi(const PointerEvent& event) {
    return event.hit ? event.hit->Get<T>() : nullptr;
}

template <class T>
T* GetUiPrefab(UiPrefabName name, Node* parent) {
    return CopyAs<T>(UiPrefabs::GetPrefab(name), parent);
}

}  // namespace Olvo::UiUtil
