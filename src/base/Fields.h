#pragma once
// FIELDS(Type, a, b, ...) lists the members of a record or component once. JSON reading and
// writing and the binding of templates all walk this one list. It costs nothing until a source
// file asks for the table of a type.

#include <cstddef>
#include <span>

namespace Olvo {
struct EnumName {
    const char* name;
    long long value;
};
}  // namespace Olvo

#define OLVO_PARENS ()
#define OLVO_EXPAND(...) OLVO_EXPAND3(OLVO_EXPAND3(OLVO_EXPAND3(OLVO_EXPAND3(__VA_ARGS__))))
#define OLVO_EXPAND3(...) OLVO_EXPAND2(OLVO_EXPAND2(OLVO_EXPAND2(OLVO_EXPAND2(__VA_ARGS__))))
#define OLVO_EXPAND2(...) OLVO_EXPAND1(OLVO_EXPAND1(OLVO_EXPAND1(OLVO_EXPAND1(__VA_ARGS__))))
#define OLVO_EXPAND1(...) __VA_ARGS__
#define OLVO_EACH(macro, ...) __VA_OPT__(OLVO_EXPAND(OLVO_EACH_STEP(macro, __VA_ARGS__)))
#define OLVO_EACH_STEP(macro, first, ...) macro(first) __VA_OPT__(OLVO_EACH_AGAIN OLVO_PARENS(macro, __VA_ARGS__))
#define OLVO_EACH_AGAIN() OLVO_EACH_STEP

#define OLVO_FIELD(name) visitor.template Add<decltype(FieldsOwner::name)>(#name, offsetof(FieldsOwner, name));

#define FIELDS(TYPE, ...)                                      \
public:                                                        \
    using FieldsOwner = TYPE;                                  \
    template <class Visitor>                                   \
    static void EachField([[maybe_unused]] Visitor& visitor) { \
        OLVO_EACH(OLVO_FIELD, __VA_ARGS__)                     \
    }

// ENUM_NAMES(Lang, JA, EN, ZH_TW) beside an enum, in its namespace: the names under which its
// values are written.
#define OLVO_ENUM_NAME(name) {#name, (long long)(OlvoEnum::name)},
#define ENUM_NAMES(TYPE, ...)                                                                 \
    inline std::span<const ::Olvo::EnumName> NamesOf(TYPE) {                                  \
        using OlvoEnum = TYPE;                                                                \
        static constexpr ::Olvo::EnumName NAMES[] = {OLVO_EACH(OLVO_ENUM_NAME, __VA_ARGS__)}; \
        return NAMES;                                                                         \
    }
