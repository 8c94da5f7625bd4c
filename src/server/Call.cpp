#include "server/Call.h"

#include "base/Log.h"
#include "server/play/Player.h"

namespace Olvo::Server {

// Filled while the static objects of the program are made.
static std::vector<void (*)(Calls&)>& AllAnswers() {
    static std::vector<void (*)(Calls&)> all;
    return all;
}

Answers::Answers(void (*add)(Calls&)) { AllAnswers().push_back(add); }

Calls::Calls() {
    for (const auto add : AllAnswers()) add(*this);
}

const Calls::Entry* Calls::Find(const std::string& path) const {
    const auto found = entries.find(path);
    return found == entries.end() ? nullptr : &found->second;
}

void Calls::Add(const ApiPath& path, std::function<std::string(Call&, std::string_view)> answer) {
    entries[path.Path] = {path.IsCrypt, std::move(answer)};
}

void Calls::Play(Call& call, const char* path, const Str& claimed, const std::function<void()>& play,
                 const Answer& answer) {
    Player player(call.Mine(), call.now);
    call.player = &player;
    bool isSent = false;
    player.answer = [&](std::string_view sentPath, const std::string& json) -> std::string {
        if (sentPath != path || isSent) return {};
        isSent = true;
        Str claim;
        const std::string reply = answer(&claim, json);
        player.Compare(claimed, claim, path);
        return reply;
    };
    if (play) play();
    if (!isSent) {
        answer(nullptr, {});  // also for what the rules have refused: it may know a code that tells why
        if (call.status == 200 && (play || player.couldNotPay)) call.Refuse(400);
        if (call.status == 200) player.Compare(claimed, path);
    }
    call.player = nullptr;
}

}  // namespace Olvo::Server
