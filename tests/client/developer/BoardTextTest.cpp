#include "client/developer/BoardText.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>

namespace Olvo {

TEST(BoardText, ReadsWhatItWritesAndWhatASpreadsheetGives) {
    std::vector<int> board(96);
    std::iota(board.begin(), board.end(), 8);
    std::string text = BoardText::Write(board);
    EXPECT_TRUE(text.starts_with("  8,  9, 10,") && text.ends_with(",103"));
    EXPECT_EQ(BoardText::Read(text).board, board);

    std::ranges::replace(text, ',', '\t');
    text.replace(0, 3, "8x");
    board[0] = 0;
    EXPECT_EQ(BoardText::Read(text + "\t7\nmore").board, board);
}

TEST(BoardText, TellsWhatIsMissing) {
    EXPECT_EQ(BoardText::Read(BoardText::Write(std::vector<int>(84))).trouble, "8行入力してください");
    EXPECT_EQ(BoardText::Read(BoardText::Write(std::vector<int>(95))).trouble, "8行目に12列入力してください");
}

}  // namespace Olvo
