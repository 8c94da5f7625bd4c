#!/usr/bin/env python3
"""The farm's ground and buildings: backgrounds, land for sale, houses, huts and factories."""
from animals import bee, chick, cow, hen, sheep
from build import (awning, barn_door, barrel, chimney, door, flower_row, gable, lantern, picket, rail_fence,
        sack,
                   walls, window)
from kit import Canvas, iso, mix
from nature import bush, flower, ground_shadow, shadow, tree, tuft

GRASS = "lime"
YARD = mix("lime", "meadow", .45)
PATH = mix("sand", "cream", .35)
PATH_EDGE = mix("honey", "sand", .6)


def save_deco(c, deco, n, atlas="Farm"):
    c.still().save(atlas, "deco_%s" % deco, pivot=(0, n * 60 - 30))


def yard(c, n, tone=YARD):
    """The building's own ground: a soft light lawn, a touch smaller than its cells."""
    pts = [iso(.08, .08), iso(n - .08, .08), iso(n - .08, n - .08), iso(.08, n - .08)]
    c.poly([(x, y + 3) for x, y in pts], "grass", 30, o=.8)
    c.poly(pts, tone, 30)


def trodden(c, pts, tone=PATH):
    """A footpath through cell points."""
    way = [iso(*p) for p in pts]
    c.curve([(x, y + 2) for x, y in way], PATH_EDGE, 34)
    c.curve(way, tone, 32)


# ---------------------------------------------------------------- buildings
def main_house():
    c = Canvas(3)
    yard(c, 4)
    trodden(c, [(1.95, 3.1), (1.95, 3.75)])
    ground_shadow(c, [(3.0, .6), (3.95, .75), (3.95, 3.0), (3.0, 3.1)])
    chimney(c, 1.15, 1.35, 122, 56)
    walls(c, .55, .6, 3.05, 2.75, 84, "cream", base=14, corner="honey")
    with c.wall_l(.55, 2.75):
        window(c, 30, -30, 26, 30, box="red", shutters="teal")
        window(c, 124, -30, 26, 30, box="red", shutters="teal")
    with c.wall_r(3.05, 2.75):
        window(c, 34, -30, 26, 30, box="coral")
        window(c, 94, -30, 26, 30, box="coral")
    gable(c, .55, .6, 3.05, 2.75, 84, 92, "red", "cream")
    # porch with a little roof of its own
    walls(c, 1.5, 2.75, 2.35, 3.15, 66, "cream", base=10, corner="honey")
    with c.wall_l(1.5, 3.15):
        door(c, 25.5, 0, 30, 52, "teal")
    gable(c, 1.5, 2.6, 2.35, 3.15, 66, 34, "red", "cream", "y", over=.12, rows=3, patches=(), round_window=False)
    with c.wall_l(1.92, 3.15, 82):
        c.oval(0, -4, 4.5, 4.5, "sun")
    picket(c, .15, 3.85, 1.5, 3.85, 8)
    picket(c, 2.45, 3.85, 3.85, 3.85, 8)
    picket(c, 3.85, 3.85, 3.85, 2.4, 8)
    flower_row(c, [(.45, 3.2), (.75, 3.2), (1.05, 3.2), (2.7, 3.2), (3.0, 3.2)], ("red", "sun", "white", "pink"))
    barrel(c, *iso(3.35, 2.75), .9, "sky")
    bush(c, *iso(3.45, 1.0), .9)
    lantern(c, *iso(2.55, 3.55), 56)
    # a mailbox beside the path
    with c.cell(1.25, 3.6):
        c.line([(0, 0), (0, -26)], "bark", 4)
        c.rect(-11, -38, 21, 14, "blue", (7, 7, 2, 2))
        c.rect(-11, -38, 8, 14, "sky", (7, 3, 1, 2))
        c.line([(8, -34), (8, -44)], "red", 3)
    return c


def cow_barn():
    c = Canvas(4)
    yard(c, 4)
    c.poly([iso(.3, 2.9), iso(3.75, 2.9), iso(3.75, 3.75), iso(.3, 3.75)], mix("lime", "honey", .45), 22)
    ground_shadow(c, [(2.7, .5), (3.7, .65), (3.7, 2.6), (2.7, 2.75)])
    walls(c, .5, .5, 2.75, 2.7, 76, "red", planks=15, corner="paper", base=8)
    with c.wall_l(.5, 2.7):
        barn_door(c, 67, 0, 58, 58)
    with c.wall_r(2.75, 2.7):
        window(c, 34, -24, 24, 26)
        window(c, 98, -24, 24, 26)
    gable(c, .5, .5, 2.75, 2.7, 76, 92, "brown", "red", "y", scallop=False, round_window=False)
    with c.wall_l(1.62, 2.7, 110):
        c.rect(-15, -17, 30, 28, "paper", (14, 14, 2, 2))
        c.rect(-12, -14, 24, 24, "bark", (12, 12, 1, 1))
        for i in range(5):
            c.oval(-9 + i * 4.5, 7 - (i % 2) * 4, 5, 4, "sun" if i % 2 else "butter")
    # hay, a trough and two cows
    with c.cell(3.2, 1.3):
        shadow(c, 10, 0, 34, 13)
        c.oval(0, -15, 26, 19, "sun")
        c.oval(-4, -19, 19, 13, "butter")
        c.oval(-7, -15, 13, 12, None, stroke="amber", sw=2)
        c.oval(-7, -15, 6, 5.5, None, stroke="amber", sw=2)
    rail_fence(c, [(3.82, .5), (3.82, 3.82)], h=24)
    cow(c, *iso(1.0, 3.2), .92, True, "bark")
    cow(c, *iso(2.7, 3.3), 1.0)
    rail_fence(c, [(.2, 3.82), (3.82, 3.82)], h=24)
    return c


def chicken_coop():
    c = Canvas(5)
    yard(c, 4)
    c.poly([iso(.3, 2.6), iso(3.6, 2.6), iso(3.6, 3.7), iso(.3, 3.7)], mix("lime", "sand", .6), 24)
    ground_shadow(c, [(2.5, .8), (3.4, .9), (3.4, 2.3), (2.5, 2.4)])
    for x, y in ((.75, 2.35), (2.45, 2.35), (2.45, .95)):
        with c.cell(x, y):
            c.rect(-5, -26, 10, 28, "bark", 2)
    walls(c, .6, .8, 2.6, 2.45, 58, "butter", z=22, planks=16, corner="paper")
    with c.wall_l(.6, 2.45, 22):
        c.rect(66, -40, 30, 40, "paper", (15, 15, 1, 1))
        c.rect(69, -37, 24, 37, "ink", (12, 12, 1, 1), o=.8)
        window(c, 32, -16, 24, 22)
    with c.wall_r(2.6, 2.45, 22):
        c.oval(50, -30, 14, 14, "paper")
        c.path([("M", [(50, -20)]), ("C", [(32, -32), (44, -46), (50, -36)]), ("C", [(56, -46), (68, -32), (50,
                -20)]), ("Z", [])], "red")
    a, b = iso(1.95, 2.45, 22), iso(1.95, 3.25)
    c.poly([(a[0] - 12, a[1] - 6), (a[0] + 12, a[1] + 6), (b[0] + 12, b[1] + 6), (b[0] - 12, b[1] - 6)], "honey", 2)
    for i in range(1, 6):
        t = i / 6
        x, y = a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t
        c.line([(x - 10, y - 5), (x + 10, y + 5)], "bark", 2.4)
    gable(c, .6, .8, 2.6, 2.45, 80, 70, "teal", "butter", rows=4, round_window=False)
    # the weathercock's little house
    with c.cell(1.2, 1.62, 150):
        c.line([(0, 4), (0, -20)], "ink", 2.5)
        c.line([(-9, -8), (9, -8)], "ink", 2)
        hen(c, 1, -16, .55, False, "sun", "amber")
    with c.cell(3.15, 2.1):
        shadow(c, 6, 0, 22, 8)
        c.oval(0, -3, 20, 9, "bark")
        c.oval(0, -5, 17, 7, "honey")
        for ex, ey in ((-6, -8), (4, -9), (0, -5)):
            c.oval(ex, ey, 4.4, 5.2, "paper")
    hen(c, *iso(.9, 3.25), 1.05, True)
    hen(c, *iso(2.85, 2.95), 1.1)
    chick(c, *iso(2.35, 3.45), 1)
    chick(c, *iso(2.7, 3.5), .9, True)
    hen(c, *iso(1.5, 3.55), .95, False, "wood", "bark")
    picket(c, .2, 3.85, 3.8, 3.85, 20, h=20)
    picket(c, 3.8, 3.85, 3.8, 1.4, 14, h=20)
    return c


def hive(c, x, y, s=1.0, tone="sun", low="amber"):
    with c.at(x, y, s):
        shadow(c, 9, 0, 30, 11)
        for lx in (-14, 14):
            c.rect(lx - 3, -12, 6, 13, "bark", 2)
        c.rect(-25, -15, 50, 6, "wood", 3)
        for i, w in enumerate((23, 25, 24, 20, 13)):
            c.rect(-w, -28 - i * 10.5, w * 2, 13, tone, 6.5)
            c.rect(w * .25, -27 - i * 10.5, w * .72, 11, low, 5.5, o=.75)
            c.rect(-w + 4, -26 - i * 10.5, w * .55, 3.4, "butter", 1.7)
        c.oval(0, -25, 7.5, 7.5, "ink")
        c.oval(0, -24, 5.5, 5.5, "bark")


def bee_garden():
    c = Canvas(6)
    yard(c, 4)
    trodden(c, [(2.0, 3.8), (1.8, 2.6), (2.4, 1.4)])
    tree(c, *iso(.8, .8), 1.25, "blossom")
    hive(c, *iso(2.4, 1.05), 1.25)
    hive(c, *iso(1.15, 2.15), 1.15, "coral", "red")
    hive(c, *iso(3.1, 2.35), 1.15, "sky", "blue")
    for bx, by, kind in ((.35, 3.0, "red"), (.8, 3.4, "sun"), (2.7, 3.3, "pink"), (3.4, 3.2, "sun"), (3.5, 1.25,
            "red")):
        x, y = iso(bx, by)
        for dx, dy in ((-16, 0), (0, 6), (15, -1), (-6, -8), (8, -7)):
            tuft(c, x + dx, y + dy, .9, "leaf")
        for dx, dy in ((-14, -2), (1, 5), (15, -2), (-5, -9), (8, -8)):
            flower(c, x + dx, y + dy, 1.25, kind, "amber" if kind == "sun" else "sun")
    with c.flowing():
        for bx, by, f in ((-96, 20, False), (-10, -12, True), (62, 40, False), (96, 60, True), (8, 118, True)):
            bee(c, bx, by, .9, f)
    picket(c, .2, 3.85, 1.6, 3.85, 9, ("honey", "wood"), 20)
    picket(c, 2.4, 3.85, 3.85, 3.85, 9, ("honey", "wood"), 20)
    picket(c, 3.85, 3.85, 3.85, .4, 20, ("honey", "wood"), 20)
    return c


def sheep_barn():
    c = Canvas(7)
    yard(c, 4)
    ground_shadow(c, [(2.6, .5), (3.5, .65), (3.5, 2.3), (2.6, 2.4)])
    walls(c, .5, .5, 2.65, 2.4, 70, "wood", planks=14, corner="sand", base=16)
    with c.wall_l(.5, 2.4):
        c.rect(60, -56, 58, 56, "sand", (26, 26, 1, 1))
        c.rect(65, -51, 48, 51, "ink", (23, 23, 1, 1), o=.78)
        c.rect(65, -14, 48, 14, "sun", 2)
        c.line([(69, -10), (84, -4), (96, -11), (108, -4)], "amber", 2)
    with c.wall_r(2.65, 2.4):
        window(c, 57, -20, 34, 22)
    # a big round roof of straw
    gable(c, .5, .5, 2.65, 2.4, 70, 88, "straw", "wood", rows=5)
    sheep(c, *iso(.9, 3.1), 1.0, True)
    sheep(c, *iso(2.35, 3.25), 1.1)
    with c.cell(3.2, 2.0):
        shadow(c, 8, 0, 24, 9)
        for bx, by, t, l in ((-9, -8, "coral", "red"), (9, -7, "mint", "teal"), (0, -19, "butter", "sun")):
            c.oval(bx, by, 10, 9.5, t)
            c.curve([(bx - 8, by - 2), (bx, by + 3), (bx + 8, by - 3)], l, 2)
            c.curve([(bx - 6, by + 5), (bx + 1, by - 2), (bx + 5, by - 7)], l, 2)
    rail_fence(c, [(3.82, .5), (3.82, 3.82)], h=24)
    rail_fence(c, [(.2, 3.82), (3.82, 3.82)], h=24)
    bush(c, *iso(3.4, 1.0), .9, "lime")
    return c


def loaf(c, x, y, s=1.0):
    with c.at(x, y, s):
        c.oval(0, 0, 17, 9.5, "wood", turn=-14)
        c.oval(-1, -2, 16, 8, "amber", turn=-14)
        for d in (-8, 0, 8):
            c.line([(d - 2, -6 - d * .22), (d + 3, 1 - d * .22)], "butter", 3)


def bakery():
    c = Canvas(8)
    yard(c, 3)
    trodden(c, [(1.75, 2.4), (1.8, 2.85)])
    ground_shadow(c, [(2.35, .5), (2.95, .6), (2.95, 2.15), (2.35, 2.3)])
    chimney(c, .75, 1.0, 100, 50, .34, "stone")
    walls(c, .35, .4, 2.4, 2.35, 78, "cream", base=12, corner="wood")
    with c.wall_l(.35, 2.35):
        door(c, 93, 0, 30, 52, "red")
        window(c, 38, -20, 48, 30, glass="butter")
        for lx, s in ((24, .5), (42, .55), (56, .5)):
            loaf(c, lx, -25, s)
    with c.wall_r(2.4, 2.35):
        window(c, 58, -26, 32, 32, arch=True, box="sun")
    gable(c, .35, .4, 2.4, 2.35, 78, 80, "amber", "cream", rows=4)
    awning(c, .4, 1.4, 2.35, 68, .42, 16, ("red", "paper"), 6)
    # the sign: a golden bun over the door
    with c.cell(1.95, 2.42, 118):
        c.oval(0, 0, 25, 21, "paper")
        c.oval(0, 0, 25, 21, None, stroke="wood", sw=4)
        loaf(c, 0, 1, 1.05)
    with c.cell(.75, 2.72):
        shadow(c, 6, 2, 26, 9)
        c.poly([(-24, -20), (14, -1), (14, 8), (-24, -11)], "wood", 2)
        c.poly([(-24, -20), (-8, -27), (30, -8), (14, -1)], "honey", 2)
        loaf(c, -8, -19, .62)
        loaf(c, 8, -11, .62)
    sack(c, *iso(2.72, 2.25), .85)
    sack(c, *iso(2.72, 1.9), .75, "cream")
    flower_row(c, [(2.3, 2.75), (2.6, 2.75)], ("red", "white"))
    return c


BUILDINGS = {
    1000000: (main_house, 4), 1030000: (cow_barn, 4), 1030010: (chicken_coop, 4), 1030020: (bee_garden, 4),
    1030030: (sheep_barn, 4), 1040000: (bakery, 3)}


def all_pictures():
    for deco, (draw, n) in BUILDINGS.items():
        save_deco(draw(), deco, n)
    c = Canvas()
    bee(c, 0, 0, .9)
    c.save("Farm", "bee", pivot=(0, 0))


if __name__ == "__main__":
    all_pictures()
