#pragma once

#include "client/farm/decos/AnimationDeco.h"
#include "client/farm/decos/DecoLink.h"

namespace Olvo {

// Whoever joins it becomes a part of its own animation for a while.
class LinkAnimationDeco : public AnimationDeco, public ILinkDeco {
public:
    void SetLinkChara(Character* character) override { link.linkCharacter = character; }
    void StartCharaLink(EndAction endAction, CancelAction cancelAction) override;
    void LinkCancel(bool invoke) override;
    bool IsIdle() const override { return !link.linkCharacter; }

    void Touch() override;
    void OnEnable() override { link.Listen(GetFarm(), *this); }
    void OnDisable() override { link.StopListening(); }

private:
    Routine Play(std::string name);

    DecoLink link;
};

}  // namespace Olvo
