#pragma once

#include <functional>

#include "base/Routine.h"

namespace Olvo {

class Character;

// A decoration that a character can join for a while.
class ILinkDeco {
public:
    using EndAction = std::function<Routine()>;  // the character comes back and walks on
    using CancelAction = std::function<void()>;

    virtual void SetLinkChara(Character* character) = 0;
    virtual void StartCharaLink(EndAction endAction, CancelAction cancelAction) = 0;
    virtual void LinkCancel(bool invoke) = 0;  // invoke: the character is told
    virtual bool IsIdle() const = 0;

protected:
    ~ILinkDeco() = default;
};

}  // namespace Olvo
