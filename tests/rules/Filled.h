#pragma once
// Fills every member of a record with a value of its own, so that a member lost or mixed up on the way shows.

#include <gtest/gtest.h>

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

template <class T>
void ExpectKeepsEveryMember(const std::string& where) {
    SCOPED_TRACE(where);
    const std::string text = JsonUtil::ToJson(Filled<T>());
    EXPECT_EQ(text.find("null"), std::string::npos) << text;
    std::string why;
    const Rec<T> read = JsonUtil::ToObject<T>(text, &why);
    ASSERT_FALSE(read.IsNull()) << why;
    EXPECT_EQ(JsonUtil::ToJson(*read), text);
}

}  // namespace Olvo
