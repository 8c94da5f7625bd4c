#pragma once

#include "client/popups/kit/PopupInstraction.h"

namespace Olvo {

// Shows a group of system messages, for a routine to wait on. The neighbours stay in view meanwhile.
class WaitForPrintMessage : public PopupInstraction {
public:
    explicit WaitForPrintMessage(int groupId);
};

}  // namespace Olvo
