#include "server/Call.h"

#include "server/play/Player.h"

namespace Olvo::Server {

Calls::Calls() {
    AddAccountCalls(*this);
    AddFarmCalls(*this);
    AddBoardCalls(*this);
    AddShopCalls(*this);
    AddSocialCalls(*this);
    AddStationCalls(*this);
    AddEventCalls(*this);
    AddCollectionCalls(*this);
}

const Calls::Entry* Calls::Find(const std::string& path) const {
    const auto found = entries.find(path);
    return found == entries.end() ? nullptr : &found->second;
}

void Calls::Add(const ApiPath& path, std::function<std::string(Call&, std::string_view)> answer) {
    entries[path.Path] = {path.IsCrypt, std::move(answer)};
}

void Calls::Play(Call& call, const Str& updatedStatus, const char* path, const std::function<void()>& answer) {
    Player player(call.Mine(), call.now);
    call.player = &player;
    answer();
    call.player = nullptr;
    if (call.status == 200) player.Compare(updatedStatus, path);
}

}  // namespace Olvo::Server
