#pragma once

#include "base/Event.h"
#include "client/farm/decos/ILinkDeco.h"
#include "engine/scene/Component.h"

namespace Olvo {

class BaseFarm;
class DecoObject;

// Who has joined a decoration, and how it ends.
class DecoLink {
public:
    Ref<Character> linkCharacter;  // none: idle

    void Begin(ILinkDeco::EndAction endAction, ILinkDeco::CancelAction cancelAction);
    void Run(Component& deco, Routine action);  // the scene itself
    Routine End();                              // the character goes on
    bool Cancel(bool invoke);                   // false when nobody was there

    // A tap on the decoration calls one of those who may join it.
    void Call(DecoObject& deco);
    // Whatever is moved on the farm ends all of them.
    void Listen(BaseFarm* farm, ILinkDeco& link);
    void StopListening() { moves.End(); }

private:
    RoutineHandle actionCoroutine;
    ILinkDeco::EndAction OnLinkEnd;
    ILinkDeco::CancelAction OnLinkCancel;
    Subscription moves;
};

}  // namespace Olvo
