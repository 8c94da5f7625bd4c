#pragma once

namespace Olvo {

// Error codes by which a server tells of trouble with the file in which it keeps the farms.
enum class StoreError {
    NO_ROOM = 9001,   // the disk is full or can't be written
    IN_USE = 9002,    // another program holds the file
    DAMAGED = 9003,   // it is mended before the next message
    SET_BACK = 9004,  // told once, at the next login: this farm comes from a copy. The message names the wreck
};

}  // namespace Olvo
