#pragma once

#include "base/Fields.h"
#include "engine/scene/Component.h"

namespace Olvo {

// Starts the push service, and passes its token and its messages on to the offerwall service.
class PushTokenBridge : public Component {
public:
    bool IsConnected() const { return isConnected; }

    void Awake() override;
    void OnEnable() override;
    void OnDisable() override { connection.End(); }

private:
    void OnChecked(int status);

    bool isConnected = false;
    Subscriptions connection;
};

}  // namespace Olvo
