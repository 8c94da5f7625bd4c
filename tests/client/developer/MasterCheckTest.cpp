#include <gtest/gtest.h>

#include "base/Json.h"
#include "base/Log.h"
#include "rules/master/MasterDataManager.h"
#include "server/MasterDocument.h"

namespace Olvo {

// What the tables of a server lack, as the log tells it.
static std::string GapsOf(const std::function<void(Master::MasterJSON&)>& spoil) {
    std::string told;
    const Subscription listening = Log::OnMessage.Subscribe([&told](Log::Kind kind, const std::string& text) {
        if (kind != Log::Kind::PLAIN) told += text + "\n";
    });
    auto document = JsonUtil::ToObject<Master::MasterJSON>(Server::MasterDocument::Text(""));
    spoil(*document);
    EXPECT_TRUE(MasterDataManager::SetMasterJson(std::move(*document)));
    return told;
}

template <class Row>
static void Drop(List<Row>& rows, int id) {
    std::erase_if(rows, [id](const Row& row) { return row.id == id; });
}

TEST(MasterCheck, TellsWhatAServersTablesLack) {
    constexpr int BARN = 1030000, MILK = 300000, SPADE = 91001;
    Server::MasterDocument::Load(SOURCE_DIR "/content");
    EXPECT_EQ(GapsOf([](auto&) {}), "");
    EXPECT_EQ(GapsOf([](auto& tables) { Drop(tables.deco.rows, BARN); }),
              "Deco is not found by id [1030000]\nDeco is not found by id [1030000]\n");
    EXPECT_EQ(GapsOf([](auto& tables) { Drop(tables.item.rows, MILK); }),
              "Nothing can be made in the facility 1030000\n");
    EXPECT_EQ(GapsOf([](auto& tables) { Drop(tables.item.rows, SPADE); }), "Item is not found by id [91001]\n");
    EXPECT_EQ(GapsOf([](auto& tables) { Drop(tables.profileIcon.rows, 6); }), "ProfileIcon is not found by id [6]\n");
}

}  // namespace Olvo
