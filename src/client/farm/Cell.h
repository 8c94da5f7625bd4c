#pragma once

#include "base/TextOf.h"

namespace Olvo {

// Of the farm's grid: x grows to the lower right, y to the lower left.
struct Cell {
    int x = 0;
    int y = 0;

    friend Cell operator+(Cell a, Cell b) { return {a.x + b.x, a.y + b.y}; }
    friend Cell operator-(Cell a, Cell b) { return {a.x - b.x, a.y - b.y}; }
    friend Cell operator*(Cell a, int n) { return {a.x * n, a.y * n}; }
    friend bool operator==(Cell, Cell) = default;
    int Row() const { return x + y; }  // from back to front
};

inline std::string ToText(Cell cell) { return TextOf("(", cell.x, ", ", cell.y, ")"); }

}  // namespace Olvo
