/*
 * Keeps track of the one character that has joined a decoration, from Call through Begin and Run
 * to either End or Cancel.
 */
#include "client/farm/decos/DecoLink.h"

#include "client/farm/BaseFarm.h"
#include "client/farm/FarmDecoController.h"
#include "client/farm/characters/Character.h"
#include "client/farm/characters/CharacterManager.h"
#include "client/farm/decos/DecoObject.h"

namespace Olvo {

void DecoLink::Begin(ILinkDeco::EndAction endAction, ILinkDeco::CancelAction cancelAction) {
    OnLinkEnd = std::move(endAction);
    OnLinkCancel = std::move(cancelAction);
}

void DecoLink::Run(Component& deco, Routine action) { actionCoroutine = deco.StartRoutine(std::move(action)); }

Routine DecoLink::End() {
    if (OnLinkEnd) {
        // The copy lives in this routine, so the action outlasts a Cancel that clears OnLinkEnd
        // during the wait. The character stays set meanwhile, which keeps others from being
        // called.
        const ILinkDeco::EndAction end = OnLinkEnd;
        Routine goingOn = end();
        co_await std::move(goingOn);
    }
    linkCharacter = nullptr;
    OnLinkEnd = nullptr;
    OnLinkCancel = nullptr;
}

bool DecoLink::Cancel(bool invoke) {
    if (!linkCharacter) return false;
    // Cleared before the callback runs, so a Cancel from within it returns false instead of
    // starting over.
    linkCharacter = nullptr;
    actionCoroutine.Stop();
    const ILinkDeco::CancelAction cancel = std::move(OnLinkCancel);
    OnLinkEnd = nullptr;
    OnLinkCancel = nullptr;
    if (invoke && cancel) cancel();
    return true;
}

void DecoLink::Call(DecoObject& deco) {
    BaseFarm* farm = deco.GetFarm();
    if (linkCharacter || !farm) return;
    // This may find nobody; the decoration then stays idle and the next tap tries again.
    linkCharacter = farm->CharacterMgr()->GetIdleLinkCharacter(deco.DecoId());
    if (linkCharacter) linkCharacter->StartLinklDeco(&deco);
}

void DecoLink::Listen(BaseFarm* farm, ILinkDeco& link) {
    if (farm) moves = farm->DecoContoroller().OnDecoMoveEvent.Subscribe([&link] { link.LinkCancel(true); });
}

}  // namespace Olvo
