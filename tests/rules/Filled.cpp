#include "Filled.h"

#include <cstring>

#include "base/JsonType.h"

namespace Olvo {

void Fill(void* value, const Json::Type& type, int32_t& next) {
    next++;
    switch (type.kind) {
        case Json::Kind::BOOL: *static_cast<bool*>(value) = !*static_cast<bool*>(value); break;
        case Json::Kind::INT32: *static_cast<int32_t*>(value) = -next; break;
        case Json::Kind::UINT32: *static_cast<uint32_t*>(value) = UINT32_MAX - next; break;
        case Json::Kind::INT64: *static_cast<int64_t*>(value) = NEVER - next; break;
        case Json::Kind::FLOAT: *static_cast<float*>(value) = next + 0.1f; break;
        case Json::Kind::DOUBLE: *static_cast<double*>(value) = next + 0.1; break;
        case Json::Kind::TEXT: *static_cast<Str*>(value) = "\"農場\" " + std::to_string(next); break;
        case Json::Kind::BYTES: *static_cast<Bytes*>(value) = {uint8_t(next), 0, 255}; break;
        case Json::Kind::ENUM: {
            const int32_t last = type.names.back().value;
            std::memcpy(value, &last, sizeof last);
            break;
        }
        case Json::Kind::RECORD:
            for (const Json::Field& field : type.fields)
                Fill(static_cast<char*>(value) + field.offset, field.type(), next);
            break;
        case Json::Kind::REC: Fill(type.add(value, 0), type.element(), next); break;
        case Json::Kind::LIST:
        case Json::Kind::MAP:
            type.setEmpty(value, 2);
            for (int i = 0; i < 2; i++) {
                const int32_t key = ++next;
                Fill(type.add(value, key), type.element(), next);
            }
            break;
    }
}

}  // namespace Olvo
