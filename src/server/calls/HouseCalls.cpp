// The looks and names that a player chooses: costumes, profile icon, nickname, the farm's name.

#include <algorithm>

#include "rules/api/CollectionMessages.h"
#include "rules/api/FarmMessages.h"
#include "rules/master/MasterDataManager.h"
#include "rules/orders/AllQuestService.h"
#include "server/Call.h"
#include "server/IdLists.h"
#include "server/Texts.h"
#include "server/play/Player.h"

namespace Olvo::Server {

using namespace Net::Api;

// Takes the seen ids out of the marks and keeps the rest in order. Ids that are not marked do no
// harm, so sending the same check twice changes nothing.
static void Forget(List<int32_t>& marked, const List<int32_t>& seen) {
    std::erase_if(marked, [&seen](int32_t id) { return seen.Has(id); });
}

static SessionResponse CheckCostumes(Call& call, const CostumeCheckApi& request) {
    Forget(call.Mine().farm->costumeList->newCostumes, request.costumeIds);
    return {};
}

static SessionResponse CheckIcons(Call& call, const IconCheckApi& request) {
    Forget(call.Mine().farm->iconList->newIcons, request.iconIds);
    return {};
}

static SessionResponse CheckNicknames(Call& call, const NicknameCheckApi& request) {
    Forget(call.Mine().farm->nicknameList->newNicknames, request.nicknameIds);
    return {};
}

// The costumes name their character; with none chosen nobody can be meant.
static SessionResponse Wear(Call& call, const CostumeUpdateApi& request) {
    UserData::CostumeList& costumes = *call.Mine().farm->costumeList;
    List<int32_t>& worn = costumes.selectedCostumes;
    for (int32_t id : request.costumeIds) {
        const Master::Costume* costume = MasterDataManager::Costume.FindById(id);
        // An id has to be known to the master data as well as owned, since the character is read
        // from its row.
        if (!costume || !costumes.ownCostumes.Has(id)) return call.Refuse(400);
        // A character wears one costume at a time, so whatever it wore goes. With 11 and 21 worn,
        // and 11 and 12 belonging to one character, asking for 12 leaves 21. Worn ids that have no
        // row any more are dropped along the way.
        std::erase_if(worn, [costume](int32_t other) {
            const Master::Costume* row = MasterDataManager::Costume.FindById(other);
            return !row || row->charaId == costume->charaId;
        });
    }
    // The loop also takes out a costume that is already worn and is asked for again; this brings
    // it back. Adding inside the loop would put new ids within reach of the erasing for later
    // ones.
    AddMissing(worn, request.costumeIds);
    return {};
}

static SessionResponse ChooseIcon(Call& call, const IconUpdateApi& request) {
    // Being owned is the one condition, so choosing the icon that is already shown is accepted
    // too.
    if (!call.Mine().farm->iconList->ownIcons.Has(request.iconId)) return call.Refuse(400);
    call.Mine().farm->coreData->icon = request.iconId;
    return {};
}

static SessionResponse ChooseNickname(Call& call, const NicknameUpdateApi& request) {
    // As with icons, the choice must come from the owned ones; the marks for new nicknames are not
    // touched.
    if (!call.Mine().farm->nicknameList->ownNicknames.Has(request.nicknameId)) return call.Refuse(400);
    call.Mine().farm->coreData->nickname = request.nicknameId;
    return {};
}

// A character takes at most four bytes in UTF-8, so a name may be up to 60 bytes long.
static constexpr int MAX_NAME = 15;  // characters, as in the game

static SessionResponse SetPrivate(Call& call, const FarmPrivateApi& request) {
    call.Mine().farm->coreData->isFarmPrivate = request.isPrivate;
    return {};
}

// Names are shown to others: no control characters, and not only blanks.
static SessionResponse Rename(Call& call, const FarmRenameApi& request) {
    // Without the cast, the bytes of letters beyond ASCII would be negative where char is signed,
    // and count as control characters. A blank is neither shown nor bad: it may stand within a
    // name but cannot make up the whole of it.
    const auto isShown = [](char c) { return (unsigned char)c > ' ' && c != 127; };
    const auto isBad = [](char c) { return (unsigned char)c < ' ' || c == 127; };
    // In UTF-8 the bytes that continue a character have 10 as their top two bits. Counting the
    // others gives the characters: "Café" has five bytes and counts as four.
    const auto beginsCharacter = [](char c) { return (c & 0xC0) != 0x80; };
    const Str& name = request.name;
    // An empty name is refused too, as none_of holds for an empty range. The language is checked
    // here because it is stored next to the name.
    if (std::ranges::count_if(name, beginsCharacter) > MAX_NAME || std::ranges::none_of(name, isShown) ||
        std::ranges::any_of(name, isBad) || !Texts::IsLang(request.lang))
        return call.Refuse(400);
    call.Mine().farm->coreData->name = name;
    call.Mine().farm->coreData->nameLang = request.lang;
    // The object is not named again, but it sets the account and time that the quest rules work
    // with, and so has to live until Progress is done.
    Player player(call.Mine(), call.now);
    AllQuestService::Progress(AllQuestService::NoItemOneTimeQuestType::CHANGE_NAME);
    return {};
}

// These calls have no separate play function: the handlers check the request and change the
// account themselves.
static Answers houseCalls([](Calls& calls) {
    calls.On(CheckCostumes);
    calls.On(CheckIcons);
    calls.On(CheckNicknames);
    calls.On(Wear);
    calls.On(ChooseIcon);
    calls.On(ChooseNickname);
    calls.On(SetPrivate);
    calls.On(Rename);
});

}  // namespace Olvo::Server
