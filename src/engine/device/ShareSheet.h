#pragma once
// Passes a text on to a friend. On a desktop it goes to the clipboard.

#include <string>

#include "engine/device/PhoneService.h"

namespace Olvo {

class ShareSheet : public PhoneService<ShareSheet> {
public:
    virtual void Share(const std::string& text) = 0;
    virtual bool IsClipboard() const { return false; }  // nothing is seen of it: the player has to be told

    static std::unique_ptr<ShareSheet> MakeStandIn();
};

}  // namespace Olvo
