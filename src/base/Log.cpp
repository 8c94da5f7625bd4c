#include "base/Log.h"

#include <charconv>
#include <cstdio>

namespace Olvo {

void AppendText(std::string& out, std::string_view text) { out += text; }

template <class N>
static void AppendNumber(std::string& out, N number) {
    char digits[40];
    out.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

void AppendText(std::string& out, long long number) { AppendNumber(out, number); }
void AppendText(std::string& out, unsigned long long number) { AppendNumber(out, number); }
void AppendText(std::string& out, double number) { AppendNumber(out, number); }

}  // namespace Olvo

namespace Olvo::Log {

static bool enabled = true, printsPlain = true;

bool IsEnabled() { return enabled; }
void SetEnabled(bool on) { enabled = on; }
void SetPrintsPlain(bool on) { printsPlain = on; }

void Write(Kind kind, const std::string& text) {
    static const char* const LABELS[] = {"error: ", "assertion: ", "warning: ", "", "exception: "};
    if (printsPlain || kind != Kind::PLAIN) std::fprintf(stderr, "%s%s\n", LABELS[int(kind)], text.c_str());
    OnMessage.Raise(kind, text);
}

void Exception(const std::string& text) { Write(Kind::EXCEPTION, text); }

}  // namespace Olvo::Log
