/*
 * Combines a still picture with a DecoLink, which holds the guest and takes the callbacks for the
 * end and the cancelling.
 */
#pragma once

#include "client/farm/decos/DecoLink.h"
#include "client/farm/decos/StillDeco.h"

namespace Olvo {

// A seat. Whoever joins it is shown sitting there.
class LinkStillDeco : public StillDeco, public ILinkDeco {
public:
    void SetLinkChara(Character* character) override { link.linkCharacter = character; }
    void StartCharaLink(EndAction endAction, CancelAction cancelAction) override;
    // The result is not needed: a still picture has no idle animation to return to.
    void LinkCancel(bool invoke) override { link.Cancel(invoke); }
    // Setting a character already makes the seat busy, before StartCharaLink runs.
    bool IsIdle() const override { return !link.linkCharacter; }

    void Touch() override;
    void OnEnable() override { link.Listen(GetFarm(), *this); }
    void OnDisable() override { link.StopListening(); }

protected:
    void InitParam(const Master::Deco& deco) override;

private:
    Routine Sit();

    Ref<Node> characterLocator;
    DecoLink link;
    FIELDS(LinkStillDeco, characterLocator)
};

}  // namespace Olvo
