#include "client/developer/CatchLog.h"

#include <execinfo.h>

#include <cstdlib>
#include <cstring>
#include <ctime>
#include <sstream>
#include <utility>

#include "base/Clock.h"
#include "base/Format.h"
#include "client/developer/UiDebugMenu.h"
#include "engine/draw/Text.h"
#include "engine/scene/ComponentClass.h"

namespace Olvo {

COMPONENT(CatchLog, Component);

static constexpr size_t MOST_LOG_LINES = 40, LONGEST_LOG_LINE = 300;
static constexpr const char *WARNING_COLOR = "#FFFF00FF", *BUG_COLOR = "#FF5040FF";

static std::string TimeStamp() {
    const int64_t now = Clock::DeviceNow();
    const std::time_t seconds = now / 1000;
    std::tm local{};
    localtime_r(&seconds, &local);
    return Format("[{0}:{1:D2}:{2:D2}:{3:D3}] ", local.tm_hour, local.tm_min, local.tm_sec, now % 1000);
}

// Places in the program, for addr2line.
static std::string StackTrace() {
    void* frames[16];
    const int count = backtrace(frames, std::size(frames));
    char** names = backtrace_symbols(frames, count);
    std::string trace;
    for (int i = 0; names && i < count; i++) {
        const char* file = std::strrchr(names[i], '/');
        const std::string_view name = file ? file + 1 : names[i];
        trace += TextOf(i % 4 ? " " : "\n  ", name.substr(0, name.find(' ')));
    }
    std::free(names);
    return trace;
}

static std::string Shortened(const std::string& line) {
    if (line.size() <= LONGEST_LOG_LINE) return line;
    size_t end = LONGEST_LOG_LINE;
    while (end > 0 && (line[end] & 0xC0) == 0x80) end--;  // not within a character
    return line.substr(0, end) + "...";
}

void CatchLog::Awake() {
    subscriptions += UiDebugMenu::AddAction(DebugTag::DISPLAY_DEBUG_LOG, [this] { SwitchOver(); });
    Show();
}

void CatchLog::OnEnable() {
    listening = Log::OnMessage.Subscribe([this](Log::Kind kind, const std::string& message) {
        if (std::this_thread::get_id() == mainThread) Catch(kind, message);
    });
}

void CatchLog::SwitchOver() {
    showAll = !showAll;
    if (showAll) Log::SetEnabled(true);
    else lines.clear();
    Show();
}

void CatchLog::Catch(Log::Kind kind, const std::string& message) {
    using Kind = Log::Kind;
    if (!showAll && (kind == Kind::WARNING || kind == Kind::PLAIN)) return;
    for (const std::string& part : ignore)
        if (!part.empty() && message.find(part) != std::string::npos) return;
    const std::string stamped = useTimeStamp ? TimeStamp() + message : message;
    if (!coloredByLogType || kind == Kind::PLAIN) Add(stamped, nullptr);
    else if (kind == Kind::WARNING || kind == Kind::ASSERT) Add(stamped, WARNING_COLOR);
    else Add(stamped + StackTrace(), BUG_COLOR);
}

// Each line has its own colour, so that any may be the first.
void CatchLog::Add(const std::string& message, const char* color) {
    std::istringstream in(message);
    for (std::string line; std::getline(in, line);)
        lines.push_back(color ? Format("<color={0}>{1}</color>", color, Shortened(line)) : Shortened(line));
    while (lines.size() > MOST_LOG_LINES) lines.pop_front();
    hasNews = true;
}

void CatchLog::LateUpdate() {
    if (std::exchange(hasNews, false)) Show();
}

// Lines leave at the top until the rest fits.
void CatchLog::Show() {
    background->SetActive(showAll || !lines.empty());
    const Vec2 room = text->GetNode().LocalRect().Size();
    while (true) {
        std::string all;
        for (const std::string& line : lines) all += line + "\n";
        text->SetText(all);
        if (lines.size() <= 1 || text->PreferredHeight(room.x) <= room.y) return;
        lines.pop_front();
    }
}

}  // namespace Olvo
