#pragma once
// Fills every member of a record with a value of its own, so that a member lost or mixed up on the way shows.

#include "base/Json.h"

namespace Olvo {

void Fill(void* value, const Json::Type& type, int32_t& next);

template <class T>
T Filled() {
    T record;
    int32_t next = 0;
    Fill(&record, Json::TypeOf<T>(), next);
    return record;
}

}  // namespace Olvo
