#include "base/Json.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <limits>
#include <utility>
#ifdef __SSE2__
#include <emmintrin.h>
#endif
#include <simdjson.h>

#include "base/Base64.h"
#include "base/JsonType.h"
#include "base/Letters.h"

namespace Olvo::Json {

// --- Writing -------------------------------------------------------------------------------

static void WriteText(std::string& out, std::string_view text) {
    out += '"';
    size_t from = 0;
    for (size_t i = 0; i < text.size(); i++) {
        const unsigned char c = text[i];
        if (c >= 0x20 && c != '"' && c != '\\') continue;
        out.append(text, from, i - from);
        from = i + 1;
        switch (c) {
            case '"': out += "\\\""; break;
            case '\\': out += "\\\\"; break;
            case '\b': out += "\\b"; break;
            case '\t': out += "\\t"; break;
            case '\n': out += "\\n"; break;
            case '\f': out += "\\f"; break;
            case '\r': out += "\\r"; break;
            default: {
                static const char HEX[] = "0123456789abcdef";
                out += "\\u00";
                out += HEX[c >> 4];
                out += HEX[c & 15];
            }
        }
    }
    out.append(text, from);
    out += '"';
}

template <class N>
static void WriteNumber(std::string& out, const void* value) {
    const N number = *static_cast<const N*>(value);
    if constexpr (std::is_floating_point_v<N>) {
        if (!std::isfinite(number)) {  // JSON has no such number
            out += '0';
            return;
        }
    }
    char digits[32];
    out.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

static void WriteEnum(std::string& out, const void* value, const Type& type) {
    const int32_t number = *static_cast<const int32_t*>(value);
    for (const EnumName& name : type.names)
        if (name.value == number) return WriteText(out, name.name);
    WriteNumber<int32_t>(out, value);
}

void Write(std::string& out, const void* value, const Type& type) {
    switch (type.kind) {
        case Kind::BOOL: out += *static_cast<const bool*>(value) ? "true" : "false"; return;
        case Kind::INT32: return WriteNumber<int32_t>(out, value);
        case Kind::UINT32: return WriteNumber<uint32_t>(out, value);
        case Kind::INT64: return WriteNumber<int64_t>(out, value);
        case Kind::FLOAT: return WriteNumber<float>(out, value);
        case Kind::DOUBLE: return WriteNumber<double>(out, value);
        case Kind::TEXT: {
            const Str& text = *static_cast<const Str*>(value);
            if (text.IsNull()) out += "null";
            else WriteText(out, text);
            return;
        }
        case Kind::BYTES: return WriteText(out, Base64::Encode(*static_cast<const Bytes*>(value)));
        case Kind::ENUM: return WriteEnum(out, value, type);
        case Kind::REC:
            if (type.isNull(value)) out += "null";
            else Write(out, type.at(value, 0, nullptr), type.element());
            return;
        case Kind::RECORD: {
            char before = '{';
            for (const Field& field : type.fields) {
                out += before;
                out += '"';
                out += field.name;
                out += "\":";
                Write(out, static_cast<const char*>(value) + field.offset, field.type());
                before = ',';
            }
            if (type.fields.empty()) out += '{';
            out += '}';
            return;
        }
        case Kind::LIST:
        case Kind::MAP: break;
    }
    if (type.isNull(value)) {
        out += "null";
        return;
    }
    const bool map = type.kind == Kind::MAP;
    const Type& element = type.element();
    const size_t count = type.count(value);
    out += map ? '{' : '[';
    for (size_t i = 0; i < count; i++) {
        if (i) out += ',';
        int32_t key = 0;
        const void* item = type.at(value, i, &key);
        if (map) {
            out += '"';
            WriteNumber<int32_t>(out, &key);
            out += "\":";
        }
        Write(out, item, element);
    }
    out += map ? '}' : ']';
}

// --- Reading -------------------------------------------------------------------------------

void FieldCollector::Insert(const char* name, size_t offset, const Type& (*type)()) {
    Field field{name, uint32_t(offset), type};
    const size_t count = std::min<size_t>(field.name.size() + 1, 8);
    std::memcpy(&field.head, (std::string(name) + '"').c_str(), count);
    std::memset(&field.headMask, 0xff, count);
    fields.push_back(field);
}

namespace {

constexpr int MAX_DEPTH = 100;
constexpr size_t LONG_LIST = 128;  // fewer entries tell too little about the rest

bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Of eight characters marks the first that ends a run of plain text: a quote, a backslash or a control character.
uint64_t MarkSpecial(uint64_t eight) {
    constexpr uint64_t ONES = 0x0101010101010101, TOPS = ONES * 0x80;
    const uint64_t quote = eight ^ ONES * '"';
    const uint64_t backslash = eight ^ ONES * '\\';
    return (((quote - ONES) & ~quote) | ((backslash - ONES) & ~backslash) | ((eight - ONES * 0x20) & ~eight)) & TOPS;
}

// Walks through the text once and writes each value to where it belongs.
class Reader {
public:
    std::string path;  // where the fault lies, put together on the way out

    explicit Reader(std::string_view text) : at(text.data()), end(text.data() + text.size()) {}

    bool ReadDocument(void* into, const Type& type) {
        if (!simdjson::validate_utf8(at, size_t(end - at))) return Fail("malformed");
        return Read(into, type) && (Next() == '\0' && at == end ? true : Fail("malformed"));
    }

private:
    const char* at;
    const char* const end;
    std::string unescaped;
    bool isInList = false;

    [[gnu::noinline]] bool Fail(const char* what) {
        if (path.empty()) path = std::string(": ") + what;
        return false;
    }

    [[gnu::noinline]] bool FailAt(const Field& field) { return FailIn(std::string(".").append(field.name)); }
    [[gnu::noinline]] bool FailAt(size_t index) { return FailIn("[" + std::to_string(index) + "]"); }
    bool FailIn(const std::string& step) {
        path.insert(0, step);
        return false;
    }

    // The next character behind white space, which mostly isn't there; 0 at the end.
    char Next() {
        if (end > at && *at > ' ') return *at;
        while (at < end && (*at == ' ' || *at == '\n' || *at == '\r' || *at == '\t')) at++;
        return at < end ? *at : '\0';
    }

    bool Take(char expected) {
        if (Next() != expected) return false;
        at++;
        return true;
    }

    bool TakeWord(std::string_view word) {
        if (std::string_view(at, size_t(end - at)).substr(0, word.size()) != word) return false;
        at += word.size();
        return true;
    }

    void PassPlainText() {
#ifdef __SSE2__
        while (end - at >= 16) {
            const __m128i sixteen = _mm_loadu_si128(reinterpret_cast<const __m128i*>(at));
            const __m128i special = _mm_or_si128(
                _mm_or_si128(_mm_cmpeq_epi8(sixteen, _mm_set1_epi8('"')), _mm_cmpeq_epi8(sixteen, _mm_set1_epi8('\\'))),
                _mm_cmpeq_epi8(_mm_min_epu8(sixteen, _mm_set1_epi8(0x1f)), sixteen));
            if (const int marks = _mm_movemask_epi8(special)) {
                at += std::countr_zero(unsigned(marks));
                return;
            }
            at += 16;
        }
#endif
        while (end - at >= 8) {
            uint64_t eight;
            std::memcpy(&eight, at, 8);
            if (const uint64_t marks = MarkSpecial(eight)) {
                at += std::countr_zero(marks) / 8;
                return;
            }
            at += 8;
        }
        while (at < end && *at != '"' && *at != '\\' && (unsigned char)*at >= 0x20) at++;
    }

    // `text` lies in the document, or in `unescaped` until the next call.
    bool TakeText(std::string_view& text) {
        if (!Take('"')) return Fail("a text is needed");
        const char* const from = at;
        PassPlainText();
        if (at < end && *at == '"') {
            text = std::string_view(from, size_t(at++ - from));
            return true;
        }
        unescaped.assign(from, at);
        while (at < end && *at == '\\') {
            at++;
            if (!Unescape()) return Fail("malformed");
            const char* const next = at;
            PassPlainText();
            unescaped.append(next, at);
        }
        text = unescaped;
        return (at < end && *at++ == '"') || Fail("malformed");
    }

    [[gnu::noinline]] bool Unescape() {
        static constexpr std::string_view LETTERS = "\"\\/bfnrtu", MEANT = "\"\\/\b\f\n\r\t";
        const size_t which = at < end ? LETTERS.find(*at) : std::string_view::npos;
        if (which == std::string_view::npos) return false;
        at++;
        if (which < MEANT.size()) {
            unescaped += MEANT[which];
            return true;
        }
        uint32_t code = 0, second = 0;
        if (!TakeHex(code)) return false;
        if (code >= 0xd800 && code < 0xdc00) {  // the first half of a pair
            if (!TakeWord("\\u") || !TakeHex(second) || second < 0xdc00 || second > 0xdfff) return false;
            code = 0x10000 + ((code - 0xd800) << 10) + (second - 0xdc00);
        } else if (code >= 0xdc00 && code < 0xe000) return false;
        Letters::AppendUtf8(unescaped, code);
        return true;
    }

    bool TakeHex(uint32_t& code) {
        if (end - at < 4) return false;
        const auto [stop, error] = std::from_chars(at, at + 4, code, 16);
        if (error != std::errc() || stop != at + 4) return false;
        at += 4;
        return true;
    }

    // Passes a number of any form and tells whether it was one.
    bool TakeNumber(std::string_view& number) {
        Next();
        const char* const from = at;
        if (at < end && *at == '-') at++;
        const char* const whole = at;
        if (!PassDigits() || (*whole == '0' && at - whole > 1)) return false;
        if (at < end && *at == '.' && (at++, !PassDigits())) return false;
        if (at < end && (*at == 'e' || *at == 'E')) {
            at++;
            if (at < end && (*at == '+' || *at == '-')) at++;
            if (!PassDigits()) return false;
        }
        number = std::string_view(from, size_t(at - from));
        return true;
    }

    bool PassDigits() {
        const char* const from = at;
        while (at < end && IsDigit(*at)) at++;
        return at > from;
    }

    template <class N>
    bool ReadInt(void* into) {
        const bool negative = Next() == '-';
        const char* digit = at + negative;
        const char* const from = digit;
        uint64_t number = 0;
        while (digit < end && IsDigit(*digit)) number = number * 10 + uint64_t(*digit++ - '0');
        const size_t count = size_t(digit - from);
        const bool more = digit < end && (*digit == '.' || *digit == 'e' || *digit == 'E');
        if (count == 0 || more || (count > 1 && *from == '0')) return Fail("a whole number is needed");
        const uint64_t limit = uint64_t(std::numeric_limits<N>::max());
        const bool fits = negative ? std::is_signed_v<N> ? number <= limit + 1 : number == 0 : number <= limit;
        if (count > 19 || !fits) return Fail("the number is out of range");
        *static_cast<N*>(into) = N(negative ? 0 - number : number);
        at = digit;
        return true;
    }

    template <class N>
    bool ReadReal(void* into) {
        std::string_view text;
        if (!TakeNumber(text)) return Fail("a number is needed");
        double number = 0;
        if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc()) {
            if (std::strtod(std::string(text).c_str(), nullptr) != 0) return Fail("the number is out of range");
        }
        *static_cast<N*>(into) = N(number);
        return true;
    }

    bool ReadBool(void* into) {
        const bool yes = Next() == 't';
        if (!TakeWord(yes ? "true" : "false")) return Fail("true or false is needed");
        *static_cast<bool*>(into) = yes;
        return true;
    }

    bool ReadEnum(void* into, const Type& type) {
        if (Next() != '"') return ReadInt<int32_t>(into);
        std::string_view text;
        if (!TakeText(text)) return false;
        for (const EnumName& name : type.names) {
            if (text != name.name) continue;
            *static_cast<int32_t*>(into) = int32_t(name.value);
            return true;
        }
        return Fail("no such name");
    }

    bool IsAhead(const Field& field) const {
        const size_t size = field.name.size();
        if (size_t(end - at) < std::max<size_t>(size + 2, 9)) return false;
        uint64_t eight;
        std::memcpy(&eight, at + 1, 8);
        if ((eight & field.headMask) != field.head) return false;
        return size < 8 || (at[size + 1] == '"' && std::memcmp(at + 9, field.name.data() + 8, size - 8) == 0);
    }

    // `before` is the place behind the last member found. The records of a document hold their members in one order, so
    // what followed there last time is tried first.
    bool TakeField(const Type& type, size_t& before, const Field*& found) {
        const std::vector<Field>& fields = type.fields;
        found = nullptr;
        if (Next() != '"') return Fail("malformed");
        uint16_t& expected = type.following[before];
        if (expected < fields.size() && IsAhead(fields[expected])) {
            found = &fields[expected];
            at += found->name.size() + 2;
            before = expected + 1u;
            return true;
        }
        std::string_view key;
        if (!TakeText(key)) return false;
        for (size_t i = 0; i < fields.size(); i++) {
            if (fields[i].name != key) continue;
            found = &fields[i];
            expected = uint16_t(i);
            before = i + 1;
            return true;
        }
        return true;
    }

    bool ReadRecord(char* into, const Type& type) {
        if (!Take('{')) return Fail("an object is needed");
        if (Take('}')) return true;
        size_t before = 0;
        do {
            const Field* field;
            if (!TakeField(type, before, field)) return false;
            if (!Take(':')) return Fail("malformed");
            if (!field) {
                if (!Skip(0)) return Fail("malformed");
            } else if (!Read(into + field->offset, field->Known())) return FailAt(*field);
        } while (Take(','));
        return Take('}') || Fail("malformed");
    }

    bool ReadList(void* into, const Type& type) {
        if (!Take('[')) return Fail("a list is needed");
        type.setEmpty(into, 0);
        if (Take(']')) return true;
        const Type& element = type.element();
        const char* const from = at;
        const bool isOutermost = !std::exchange(isInList, true);
        size_t count = 0;
        do {
            // A long list gets room for as many entries as the rest of the text could hold, not to be moved again
            // and again while it grows. Not one within another: that rest may be a thousand of its kind.
            if (count == LONG_LIST && isOutermost)
                type.reserve(into, count + size_t(end - at) * count / size_t(at - from) * 9 / 8);
            if (!Read(type.add(into, 0), element)) return FailAt(count);
            count++;
        } while (Take(','));
        isInList = !isOutermost;
        if (count > LONG_LIST) type.reserve(into, 0);
        return Take(']') || Fail("malformed");
    }

    bool ReadMap(void* into, const Type& type) {
        if (!Take('{')) return Fail("an object is needed");
        type.setEmpty(into, 0);
        if (Take('}')) return true;
        const Type& element = type.element();
        do {
            std::string_view text;
            if (!TakeText(text)) return false;
            int32_t key = 0;
            const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), key);
            if (error != std::errc() || stop != text.data() + text.size()) return Fail("the key is no number");
            if (!Take(':')) return Fail("malformed");
            if (!Read(type.add(into, key), element)) return FailIn("[" + std::to_string(key) + "]");
        } while (Take(','));
        return Take('}') || Fail("malformed");
    }

    // Passes a value that nobody wants.
    bool Skip(int depth) {
        std::string_view ignored;
        switch (Next()) {
            case '"': return TakeText(ignored);
            case 't': return TakeWord("true");
            case 'f': return TakeWord("false");
            case 'n': return TakeWord("null");
            case '{':
            case '[': break;
            default: return TakeNumber(ignored);
        }
        if (depth == MAX_DEPTH) return false;
        const bool object = *at++ == '{';
        const char close = object ? '}' : ']';
        if (Take(close)) return true;
        do {
            if (object && (!TakeText(ignored) || !Take(':'))) return false;
            if (!Skip(depth + 1)) return false;
        } while (Take(','));
        return Take(close);
    }

    bool ReadText(void* into) {
        std::string_view text;
        if (!TakeText(text)) return false;
        static_cast<Str*>(into)->Set(text);
        return true;
    }

    bool ReadBytes(void* into) {
        std::string_view text;
        if (!TakeText(text)) return false;
        return Base64::Decode(text, *static_cast<Bytes*>(into)) || Fail("this is not Base64");
    }

    static void SetNull(void* into, const Type& type) {
        if (type.kind == Kind::TEXT) static_cast<Str*>(into)->SetNull();
        else if (type.kind == Kind::BYTES) static_cast<Bytes*>(into)->clear();
        else type.setNull(into);
    }

    // The commonest kinds need no call.
    bool Read(void* into, const Type& type) {
        if (type.kind == Kind::INT32) return ReadInt<int32_t>(into);
        if (type.kind == Kind::TEXT && Next() == '"') return ReadText(into);
        return ReadOther(into, type);
    }

    [[gnu::noinline]] bool ReadOther(void* into, const Type& type) {
        switch (type.kind) {
            case Kind::BOOL: return ReadBool(into);
            case Kind::UINT32: return ReadInt<uint32_t>(into);
            case Kind::INT64: return ReadInt<int64_t>(into);
            case Kind::FLOAT: return ReadReal<float>(into);
            case Kind::DOUBLE: return ReadReal<double>(into);
            case Kind::ENUM: return ReadEnum(into, type);
            case Kind::RECORD: return ReadRecord(static_cast<char*>(into), type);
            default: break;
        }
        if (Next() == 'n' && TakeWord("null")) {
            SetNull(into, type);
            return true;
        }
        switch (type.kind) {
            case Kind::TEXT: return ReadText(into);  // which tells what is wrong
            case Kind::BYTES: return ReadBytes(into);
            case Kind::LIST: return ReadList(into, type);
            case Kind::MAP: return ReadMap(into, type);
            default: return Read(type.add(into, 0), type.element());
        }
    }
};

}  // namespace

bool Read(std::string_view text, void* into, const Type& type, std::string* why) {
    Reader reader(text);
    if (reader.ReadDocument(into, type)) return true;
    if (why) *why = "json" + reader.path;
    return false;
}

std::string Indent(std::string_view text) {
    std::string out;
    int depth = 0;
    bool quoted = false;
    auto line = [&] { out.append("\n").append(size_t(depth) * 2, ' '); };
    for (size_t i = 0; i < text.size(); i++) {
        const char c = text[i];
        if (quoted) {
            out += c;
            if (c == '\\' && i + 1 < text.size()) out += text[++i];
            else if (c == '"') quoted = false;
            continue;
        }
        const bool opens = c == '{' || c == '[';
        const bool closes = c == '}' || c == ']';
        if (closes) {
            depth--;
            line();
        }
        out += c;
        if (c == '"') quoted = true;
        if (c == ':') out += ' ';
        if (opens && i + 1 < text.size() && (text[i + 1] == '}' || text[i + 1] == ']')) out += text[++i];
        else if (opens) {
            depth++;
            line();
        } else if (c == ',') line();
    }
    return out;
}

}  // namespace Olvo::Json
