#pragma once
// Builds the table of a type from its FIELDS. Included only by the source files that say JSON_TYPE.

#include <algorithm>
#include <concepts>
#include <type_traits>
#include <vector>

#include "base/Fields.h"
#include "base/Json.h"

#define JSON_TYPE(TYPE)                                              \
    template const ::Olvo::Json::Type& ::Olvo::Json::TypeOf<TYPE>(); \
    template const ::Olvo::Json::Type& ::Olvo::Json::TypeOf<::Olvo::Rec<TYPE>>();

// Spares a source file the table of a type that another one builds.
#define JSON_TYPE_ELSEWHERE(TYPE)                                           \
    extern template const ::Olvo::Json::Type& ::Olvo::Json::TypeOf<TYPE>(); \
    extern template const ::Olvo::Json::Type& ::Olvo::Json::TypeOf<::Olvo::Rec<TYPE>>();

namespace Olvo::Json {

enum class Kind : uint8_t { BOOL, INT32, UINT32, INT64, FLOAT, DOUBLE, TEXT, BYTES, ENUM, RECORD, REC, LIST, MAP };

struct Field {
    std::string_view name;
    uint32_t offset;
    const Type& (*type)();
    mutable const Type* known = nullptr;  // what type() gives, from the first reading on
    uint64_t head = 0, headMask = 0;      // the first eight characters of the name with its closing quote

    const Type& Known() const { return known ? *known : *(known = &type()); }
};

struct Type {
    Kind kind;
    uint32_t size;
    std::vector<Field> fields;                // RECORD, in the order of writing
    mutable std::vector<uint16_t> following;  // RECORD: the place read first, and after each member
    std::span<const EnumName> names;          // ENUM
    const Type& (*element)() = nullptr;       // REC, LIST, MAP

    void (*setNull)(void*) = nullptr;                // REC, LIST, MAP
    void (*setEmpty)(void*, size_t room) = nullptr;  // LIST, MAP: given, without entries
    void (*reserve)(void*, size_t) = nullptr;        // LIST: room for so many; 0: gives back what is much too much
    bool (*isNull)(const void*) = nullptr;
    size_t (*count)(const void*) = nullptr;
    const void* (*at)(const void*, size_t, int32_t* key) = nullptr;
    void* (*add)(void*, int32_t key) = nullptr;  // REC: a new record; LIST: one more; MAP: the one of this key
};

template <class T>
struct IsRec : std::false_type {};
template <class T>
struct IsRec<Rec<T>> : std::true_type {
    using Element = T;
};
template <class T>
struct IsList : std::false_type {};
template <class T>
struct IsList<List<T>> : std::true_type {
    using Element = T;
};
template <class T>
struct IsMap : std::false_type {};
template <class T>
struct IsMap<Map<T>> : std::true_type {
    using Element = T;
};

struct FieldCollector {
    std::vector<Field>& fields;
    template <class T>
    void Add(const char* name, size_t offset) {
        Insert(name, offset, &TypeOf<T>);
    }

    void Insert(const char* name, size_t offset, const Type& (*type)());
};

template <class T>
void CollectFields(FieldCollector& collector) {
    static_assert(std::is_same_v<typename T::FieldsOwner, T>, "this type has no FIELDS of its own");
    const auto count = collector.fields.size();
    T::EachField(collector);
    if constexpr (COMES_FIRST<T>)
        std::rotate(collector.fields.begin(), collector.fields.begin() + count, collector.fields.end());
    if constexpr (requires { typename T::Base; }) CollectFields<typename T::Base>(collector);
}

template <class T>
Type Build() {
    Type type{};
    type.size = sizeof(T);
    if constexpr (std::is_same_v<T, bool>) type.kind = Kind::BOOL;
    else if constexpr (std::is_same_v<T, int32_t>) type.kind = Kind::INT32;
    else if constexpr (std::is_same_v<T, uint32_t>) type.kind = Kind::UINT32;
    else if constexpr (std::is_same_v<T, int64_t>) type.kind = Kind::INT64;
    else if constexpr (std::is_same_v<T, float>) type.kind = Kind::FLOAT;
    else if constexpr (std::is_same_v<T, double>) type.kind = Kind::DOUBLE;
    else if constexpr (std::is_same_v<T, Str>) type.kind = Kind::TEXT;
    else if constexpr (std::is_same_v<T, Bytes>) type.kind = Kind::BYTES;
    else if constexpr (std::is_enum_v<T>) {
        static_assert(sizeof(T) == 4, "enums are int-sized");
        type.kind = Kind::ENUM;
        type.names = NamesOf(T());
    } else if constexpr (IsRec<T>::value) {
        using E = typename IsRec<T>::Element;
        type.kind = Kind::REC;
        type.element = &TypeOf<E>;
        type.setNull = [](void* p) { static_cast<T*>(p)->reset(); };
        type.isNull = [](const void* p) { return static_cast<const T*>(p)->IsNull(); };
        type.at = [](const void* p, size_t, int32_t*) -> const void* { return static_cast<const T*>(p)->get(); };
        type.add = [](void* p, int32_t) -> void* { return (*static_cast<T*>(p) = T::New()).get(); };
    } else if constexpr (IsList<T>::value) {
        using E = typename IsList<T>::Element;
        type.kind = Kind::LIST;
        type.element = &TypeOf<E>;
        type.setNull = [](void* p) { static_cast<T*>(p)->SetNull(); };
        type.setEmpty = [](void* p, size_t room) {
            static_cast<T*>(p)->clear();
            static_cast<T*>(p)->reserve(room);
            static_cast<T*>(p)->SetGiven();
        };
        type.reserve = [](void* p, size_t count) {
            T& list = *static_cast<T*>(p);
            if (count) list.reserve(count);
            else if (list.size() < list.capacity() / 2) list.shrink_to_fit();
        };
        type.isNull = [](const void* p) { return static_cast<const T*>(p)->IsNull(); };
        type.count = [](const void* p) { return static_cast<const T*>(p)->size(); };
        type.at = [](const void* p, size_t i, int32_t*) -> const void* { return static_cast<const T*>(p)->data() + i; };
        type.add = [](void* p, int32_t) -> void* { return &static_cast<T*>(p)->emplace_back(); };
    } else if constexpr (IsMap<T>::value) {
        using E = typename IsMap<T>::Element;
        type.kind = Kind::MAP;
        type.element = &TypeOf<E>;
        type.setNull = [](void* p) { static_cast<T*>(p)->SetNull(); };
        type.setEmpty = [](void* p, size_t) {
            static_cast<T*>(p)->Clear();
            static_cast<T*>(p)->SetGiven();
        };
        type.isNull = [](const void* p) { return static_cast<const T*>(p)->IsNull(); };
        type.count = [](const void* p) { return static_cast<const T*>(p)->Size(); };
        type.at = [](const void* p, size_t i, int32_t* key) -> const void* {
            const auto& entry = *(static_cast<const T*>(p)->begin() + i);
            *key = entry.first;
            return &entry.second;
        };
        type.add = [](void* p, int32_t key) -> void* { return &(*static_cast<T*>(p))[key]; };
    } else {
        type.kind = Kind::RECORD;
        FieldCollector collector{type.fields};
        CollectFields<T>(collector);
        for (size_t i = 0; i <= type.fields.size(); i++) type.following.push_back(uint16_t(i));
    }
    return type;
}

template <class T>
const Type& TypeOf() {
    static const Type type = Build<T>();
    return type;
}

}  // namespace Olvo::Json
