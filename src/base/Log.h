#pragma once
// The program's log. Error, Assert and Exception mark a bug and end the process a second later;
// whatever can happen to a healthy program is a Warning.

#include <string>
#include <string_view>

#include "base/Event.h"
#include "base/TextOf.h"

namespace Olvo::Log {

enum class Kind { ERROR, ASSERT, WARNING, PLAIN, EXCEPTION };

inline Event<Kind, const std::string&> OnMessage;

bool IsEnabled();
void SetEnabled(bool enabled);  // while off, the program's own calls write nothing
void SetPrintsPlain(bool on);   // false: only what went wrong reaches the terminal
void Write(Kind kind, const std::string& text);

// An uncaught exception counts whether the log is on or off.
void Exception(const std::string& text);

template <class... A>
void Plain(const A&... parts) {
    if (IsEnabled()) Write(Kind::PLAIN, TextOf(parts...));
}
template <class... A>
void Warning(const A&... parts) {
    if (IsEnabled()) Write(Kind::WARNING, TextOf(parts...));
}
template <class... A>
void Error(const A&... parts) {
    if (IsEnabled()) Write(Kind::ERROR, TextOf(parts...));
}
template <class... A>
void Assert(bool holds, const A&... parts) {
    if (!holds && IsEnabled()) Write(Kind::ASSERT, TextOf(parts...));
}

}  // namespace Olvo::Log
