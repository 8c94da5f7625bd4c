"""Boards of the fishing game: drawn here as shapes, filled with pairs that can be cleared.

Two equal tiles go together when a path of at most three straight stretches joins them through empty cells; the cells
around the board count as empty.
"""
import random

COLUMNS, ROWS = 12, 8
EMPTY, BLOCK = 0, 255
MAX_KINDS = 36

# 'o' a tile, '#' a stone, '.' water. Each paragraph is a grade, with its shapes side by side; under a shape stands how many
# kinds swim there. The server opens a grade for each game that was cleared.
GRADES = """
............   ............   ............   ............
............   ............   .....oo.....   ............
....ooo..o..   ...oo.oo....   ....oooo....   .oo..oo..oo.
..oooooooo..   ..oo...oo...   ...oo..oo...   .oo..oo..oo.
....ooo..o..   ..oo...oo...   ....oooo....   ...oo..oo...
............   ...oo.oo....   .....oo.....   ............
............   ............   ............   ............
............   ............   ............   ............
4              4              5              5

............   ............   ............   ............
...oooooo...   .ooo...ooo..   .....oo.....   ..oooooooo..
..oo.oo.oo..   .o#o...o#o..   ....ooo.....   ..o......o..
..oooooooo..   .ooo...ooo..   ...oooo.....   ..o.o##o.o..
...oo..oo...   ....ooo.....   .....o......   ..o.o##o.o..
....oooo....   ....o#o.....   .oooooooooo.   ..o......o..
............   ....ooo.....   ..oooooooo..   ..oooooooo..
............   ............   ............   ............
7              7              8              7

............   ............   ............   ....oooo....
..ooo..ooo..   ..ooooo...o.   oo.oo.oo.oo.   ...oooooo...
.oooooooooo.   .ooooooo.oo.   oo.oo.oo.oo.   ..oooooooo..
..oooooooo..   oo#oooooooo.   ............   ..oooooooo..
...oooooo...   .ooooooo.oo.   oo.oo.oo.oo.   ..o.o..o.o..
....oooo....   ..ooooo...o.   oo.oo.oo.oo.   ..o.o..o.o..
.....oo.....   ............   ..#..#..#...   ...o.oo.o...
............   ............   ............   ............
11             10             11             10

oooo....oooo   .....oo.....   oo........oo   oooo..oooo..
oooo....oooo   ....oooo....   ooo......ooo   ..oooo..oooo
..oo.##.oo..   ...oooooo...   .o..o..o..o.   ............
..oooooooo..   ..ooo##ooo..   .oooooooooo.   oooo..oooo..
..oo.##.oo..   .oooo##oooo.   ..oo#oo#oo..   ..oooo..oooo
oooo....oooo   oooooooooooo   .oooooooooo.   ............
oooo....oooo   oooooooooooo   o..oooooo..o   oooo..oooo..
............   ............   o..........o   ..oooo..oooo
14             14             13             14

.oooooooooo.   ooo......ooo   ...oooooo...   ...o........
ooo..oo..ooo   oooo.oo.oooo   .oooooooooo.   ...o......oo
oo.#.oo.#.oo   oo#oooooo#oo   oooo....oooo   .ooooooo..oo
oooooooooooo   .oooooooooo.   ooo..##..ooo   ooooooooo.o.
oooooooooooo   ..oooooooo..   ooo..##..ooo   oo#ooooooooo
.oo.oooo.oo.   .oooooooooo.   oooo....oooo   oooooooooooo
..oo....oo..   ooooo..ooooo   .oooooooooo.   ooooooooooo.
...oooooo...   .ooo....ooo.   ...oooooo...   .ooooooooo..
18             17             16             17

oooooooooooo   ooooo..ooooo   oo.oo..oo.oo   oooooooooooo
o..........o   ooooo..ooooo   oooooooooooo   ...........o
o.oooooooo.o   oo#oo..oo#oo   oooooooooooo   oooooooooo.o
o.oo#oo#oo.o   ooooo..ooooo   .oo#oooo#oo.   oooooooooo.o
o.oo#oo#oo.o   ooooo..ooooo   .oooooooooo.   o.oooooooooo
o.oooooooo.o   oo#oo..oo#oo   .oooo..oooo.   o.oooooooooo
o..........o   ooooo..ooooo   ooooo..ooooo   o...........
oooooooooooo   ooooo..ooooo   ooooo..ooooo   oooooooooooo
20             20             20             19

oooooooooooo   ..oooooooo..   oooooooooooo   .ooooooooooo
oooooooooooo   .oooooooooo.   oooooooooooo   o.oooooooooo
oo#oooooo#oo   oooooooooooo   oooooooooooo   oo.ooo#ooooo
oooooooooooo   ooooo##ooooo   ooo.####.ooo   ooo.oooooooo
oooooooooooo   ooooo##ooooo   ooo......ooo   oooooooo.ooo
oo#oooooo#oo   oooooooooooo   oooooooooooo   ooooo#ooo.oo
oooooooooooo   .oooooooooo.   oooooooooooo   oooooooooo.o
oooooooooooo   ..oooooooo..   oooooooooooo   ooooooooooo.
22             21             21             20

oooooooooooo   #oooooooooo#   oooooooooooo   oooooooooooo
oooooooooooo   oooooooooooo   oooooooooooo   oooooooooooo
oooooooooooo   oooooooooooo   ooo#oooo#ooo   oooooooooooo
oooooooooooo   oooooooooooo   oooo#oo#oooo   ooooo..ooooo
oooooooooooo   oooooooooooo   oooo#oo#oooo   ooooo..ooooo
oooooooooooo   oooooooooooo   ooo#oooo#ooo   oooooooooooo
oooooooooooo   oooooooooooo   oooooooooooo   oooooooooooo
oooooooooooo   #oooooooooo#   oooooooooooo   oooooooooooo
24             26             22             28
"""


def reach(taken, start):
    """Cells joined to the start by a free path of up to three straight stretches."""
    found = set()
    fronts = [(start, None)]
    for _ in range(3):
        following = []
        for (x, y), came in fronts:
            for dx, dy in ((1, 0), (-1, 0), (0, 1), (0, -1)):
                if came in ((dx, dy), (-dx, -dy)):
                    continue
                cell = x + dx, y + dy
                while -1 <= cell[0] <= COLUMNS and -1 <= cell[1] <= ROWS:
                    if cell in taken:
                        found.add(cell)
                        break
                    following.append((cell, (dx, dy)))
                    cell = cell[0] + dx, cell[1] + dy
        fronts = list(dict.fromkeys(following))
    found.discard(start)
    return found


def pairs_of(tiles, stones, rng):
    """An order in which all tiles can be taken away two by two, or None."""
    left = set(tiles)
    order = []
    while left:
        candidates = sorted(left)
        rng.shuffle(candidates)
        for first in candidates:
            partners = sorted(reach(left | stones, first) & left)
            if partners:
                second = partners[int(rng.random() * len(partners))]
                order.append((first, second))
                left -= {first, second}
                break
        else:
            return None
    return order


def fill(kinds, lines, seed):
    cells = {(x, y): mark for y, line in enumerate(lines) for x, mark in enumerate(line)}
    tiles = {cell for cell, mark in cells.items() if mark == "o"}
    stones = {cell for cell, mark in cells.items() if mark == "#"}
    assert len(tiles) % 2 == 0, f"fishing board {seed} has an odd number of tiles"
    rng = random.Random(seed)
    order = None
    while order is None:
        order = pairs_of(tiles, stones, rng)
    names = [1 + n % kinds for n in range(len(order))]
    rng.shuffle(names)
    data = [BLOCK if cells[x, y] == "#" else EMPTY for y in range(ROWS) for x in range(COLUMNS)]
    for name, pair in zip(names, order):
        for x, y in pair:
            data[y * COLUMNS + x] = name
    return data


def boards():
    number = 0
    for grade, paragraph in enumerate(GRADES.strip().split("\n\n"), 1):
        for *lines, kinds in zip(*(line.split() for line in paragraph.split("\n"))):
            number += 1
            yield {"id": number, "lv": grade, "data": fill(int(kinds), lines, number)}


def can_clear(data, tries=400):
    """Plays the board with random choices; True as soon as one game takes everything."""
    stones = {(i % COLUMNS, i // COLUMNS) for i, kind in enumerate(data) if kind == BLOCK}
    kinds = {(i % COLUMNS, i // COLUMNS): kind for i, kind in enumerate(data) if kind not in (EMPTY, BLOCK)}
    rng = random.Random(1)
    for _ in range(tries):
        left = dict(kinds)
        while left:
            cells = sorted(left)
            rng.shuffle(cells)
            taken = stones | set(left)
            for first in cells:
                partners = [c for c in reach(taken, first) if c in left and left[c] == left[first]]
                if partners:
                    del left[first], left[min(partners)]
                    break
            else:
                break
        if not left:
            return True
    return False
