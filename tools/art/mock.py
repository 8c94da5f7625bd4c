#!/usr/bin/env python3
"""A farm as it may look in the game, put together from the written pictures: to judge new ones in their company.

usage: mock.py OUT.png [X Y ZOOM]   (the world point in the middle of the 1280 x 720 picture, y up)
"""
import random
import sys

import chara
from kit import Canvas
from nature import shadow
from sheet import placed, render

W, H = 1280, 720
THINGS = {  # first cells of what stands there
    1000000: (12, 12), 1030000: (16, 16), 1030010: (17, 11), 1030020: (22, 11), 1040000: (12, 16), 1040010: (10,
            10), 1040030: (25, 26),
    4009010: (28, 10), 4023000: (13, 24), 4019010: (10, 20), 4017010: (17, 22), 4010010: (17, 25), 4002010: (20,
            23), 4012010: (22, 25),
    4014010: (20, 27), 4013010: (16, 21), 4011000: (20, 13), 4005010: (19, 21), 4016010: (15, 22), 4007010: (15, 20)}
SIZES = {4009010: 2, 4023000: 3, 4019010: 3, 4017010: 2, 4010010: 2, 4002010: 2, 4012010: 2, 4014010: 2}


def point(x, y):
    return (x - y) * 60, 2970 - (x + y) * 30


def farm():
    """(layer, order, picture, x, y), drawn in this order."""
    items = []

    def stand(name, x, y, n, layer=1):
        px, py = point(x, y)
        items.append((layer, (x + y + n) * 10 - 5, name, px, py - (n - 1) * 30 - n * 30))
    for deco, (x, y) in THINGS.items():
        stand("deco_%d" % deco, x, y, SIZES.get(deco, 4 if deco < 1040000 else 3 if deco < 2000000 else 1))
    for i in range(16):
        x, y = 21 + i % 4 * 2, 15 + i // 4 * 2
        stand("deco_1010000", x, y, 2, 0)
        stand("crop_%d_%d" % (100000 + i % 12, 3 - i % 3), x, y, 2)
    for x in range(10, 30):
        stand("deco_4003000" if x < 20 else "deco_4006010", x, 29, 1)
    rnd = random.Random(5)
    for y in range(0, 60, 5):
        for x in range(0, 60, 5):
            if not (10 <= x < 30 and 10 <= y < 30):
                stand("expansion_area_%d_0" % (rnd.choice((3, 4, 5, 6)) if x < 40 and y < 40 else rnd.choice((0, 1,
                        2))), x, y, 5)
    items += [(2, 0, "station_open", 790, 2870), (2, 0, "boat", -1290, 2810), (2, 0, "farm_advert", 350, 2960)]
    return items


def main(out, x=0.0, y=1800.0, zoom=1.0):
    def at(wx, wy):
        return W / 2 + (wx - x) * zoom, H / 2 - (wy - y) * zoom
    parts = [placed("background_%s_%s_0" % (a, b), *at(0, 2100), zoom) for a in ("left", "right") for b in ("top",
            "bottom")]
    parts += [placed(name, *at(px, py), zoom) for _, _, name, px, py in sorted(farm())]
    neighbours = Canvas()
    for i, cell in enumerate(((17, 20), (19, 25), (14, 21), (21, 22), (15, 28))):
        px, py = at(*point(*cell))
        with neighbours.at(px, py + 30 * zoom, zoom, i % 2 == 1):
            shadow(neighbours, 4, 0, 24, 8)
            chara.figure(neighbours, chara.LOOKS["chara_%05d" % (i + 1)])
    parts.append(neighbours.svg((0, 0, W, H)))
    render(out, W, H, parts)


if __name__ == "__main__":
    main(sys.argv[1], *(float(v) for v in sys.argv[2:]))
