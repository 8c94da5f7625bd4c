/*
 * Hands the push service's tokens and message data to the offerwall. Awake starts the service and
 * asks for its status; OnChecked subscribes only if that is AVAILABLE. Apart from this, OnEnable
 * listens for the offerwall's connection.
 */
#include "client/shop/PushTokenBridge.h"

#include "base/Log.h"
#include "engine/device/Offerwall.h"
#include "engine/device/PushMessages.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(PushTokenBridge, Component);

void PushTokenBridge::Awake() {
    PushMessages::Get().RegisterOnStart();
    // The answer may come after the component is gone, so the callback holds a Ref and tests it.
    PushMessages::Get().Check([self = Ref<PushTokenBridge>(this)](int status) {
        if (self) self->OnChecked(status);
    });
}

void PushTokenBridge::OnEnable() {
    connection += Offerwall::Get().OnConnected.Subscribe([this] { isConnected = true; });
    connection += Offerwall::Get().OnConnectFailed.Subscribe([] { Log::Plain("The offerwall did not connect"); });
}

void PushTokenBridge::OnChecked(int status) {
    if (status != PushMessages::AVAILABLE) return Log::Plain("No push messages: status ", status);
    PushMessages& push = PushMessages::Get();
    subscriptions += push.OnToken.Subscribe([](const std::string& token) { Offerwall::Get().SetPushToken(token); });
    subscriptions +=
        push.OnMessage.Subscribe([](const std::string&, const auto& data) { Offerwall::Get().PassMessage(data); });
}

}  // namespace Olvo
