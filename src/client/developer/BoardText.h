#pragma once
// A fishing board as text: a line for each row, its values parted by commas or, from a spreadsheet, by tabs.

#include <span>
#include <string>
#include <vector>

namespace Olvo::BoardText {

struct Reading {
    std::vector<int> board;
    std::string trouble;  // empty: the board is whole
};

std::string Write(std::span<const int> board);
Reading Read(const std::string& text);  // what is no number counts as 0; further lines and values are ignored

}  // namespace Olvo::BoardText
