#include "client/developer/BoardText.h"

#include <algorithm>
#include <charconv>

#include "base/Format.h"

namespace Olvo::BoardText {

static constexpr size_t ROWS = 8, COLUMNS = 12, VALUE_WIDTH = 3;

std::string Write(std::span<const int> board) {
    std::string text;
    for (size_t i = 0; i < board.size(); i++) {
        if (i > 0) text += i % COLUMNS ? "," : ",\n";
        const std::string value = std::to_string(board[i]);
        text += std::string(VALUE_WIDTH - std::min(VALUE_WIDTH, value.size()), ' ') + value;
    }
    return text;
}

static std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts(1);
    for (const char letter : text) {
        if (letter == separator) parts.emplace_back();
        else parts.back() += letter;
    }
    return parts;
}

static int ValueOf(const std::string& part) {
    const size_t first = part.find_first_not_of(" \r");
    if (first == std::string::npos) return 0;
    const char* end = part.data() + part.find_last_not_of(" \r") + 1;
    int value = 0;
    return std::from_chars(part.data() + first, end, value).ptr == end ? value : 0;
}

Reading Read(const std::string& text) {
    const std::vector<std::string> lines = Split(text, '\n');
    if (lines.size() < ROWS) return {{}, Format("{0}行入力してください", ROWS)};
    const char separator = lines[0].find(',') != std::string::npos ? ',' : '\t';
    Reading reading;
    for (size_t row = 0; row < ROWS; row++) {
        const std::vector<std::string> parts = Split(lines[row], separator);
        if (parts.size() < COLUMNS) return {{}, Format("{0}行目に{1}列入力してください", row + 1, COLUMNS)};
        for (size_t column = 0; column < COLUMNS; column++) reading.board.push_back(ValueOf(parts[column]));
    }
    return reading;
}

}  // namespace Olvo::BoardText
