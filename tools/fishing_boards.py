"""Boards of the fishing game: drawn here as shapes, filled with pairs that can be cleared.

Two equal tiles go together when a path of at most three straight stretches joins them through empty cells; the cells
around the board count as empty.
"""
import random

COLUMNS, ROWS = 12, 8
EMPTY, BLOCK = 0, 255
MAX_KINDS = 36

# 'o' a tile, '#' a stone, '.' water. The second number is how many kinds of fish swim there.
SHAPES = (
    (4, """
............
............
....oo.oo...
...oo...oo..
....oo.oo...
............
............
............"""),
    (8, """
............
...oooooo...
..oo.oo.oo..
..oooooooo..
...oo..oo...
....oooo....
............
............"""),
    (12, """
............
.oooo..oooo.
.oooooooooo.
..oooooooo..
...oooooo...
....oooo....
.....oo.....
............"""),
    (15, """
oooo....oooo
oooo....oooo
..oo.##.oo..
..oooooooo..
..oooooooo..
..oo.##.oo..
oooo....oooo
oooo....oooo"""),
    (18, """
.oooooooooo.
ooo..oo..ooo
oo.#.oo.#.oo
oooooooooooo
oooooooooooo
.oo.oooo.oo.
..oo....oo..
...oooooo..."""),
    (20, """
oooooooooooo
o..........o
o.oooooooo.o
o.oo#oo#oo.o
o.oo#oo#oo.o
o.oooooooo.o
o..........o
oooooooooooo"""),
    (24, """
oooooooooooo
oooooooooooo
oo#oooooo#oo
oooooooooooo
oooooooooooo
oo#oooooo#oo
oooooooooooo
oooooooooooo"""),
    (30, """
oooooooooooo
oooooooooooo
oooooooooooo
oooooooooooo
oooooooooooo
oooooooooooo
oooooooooooo
oooooooooooo"""),
)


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


def fill(kinds, shape, seed):
    lines = shape.strip("\n").split("\n")
    cells = {(x, y): mark for y, line in enumerate(lines) for x, mark in enumerate(line)}
    tiles = {cell for cell, mark in cells.items() if mark == "o"}
    stones = {cell for cell, mark in cells.items() if mark == "#"}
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
    for number, (kinds, shape) in enumerate(SHAPES, 1):
        yield {"id": number, "lv": number, "data": fill(kinds, shape, number)}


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
