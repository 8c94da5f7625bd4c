#!/usr/bin/env python3
"""Pictures of the help pages: what to do, told with the things of the game."""
from kit import *
from scenes import figure

W, H = 560, 280
PAGE = rect(0, 0, W, H, 24)
PAGES = {}


def page(number, ground):
    def keep(function):
        PAGES[number] = (function, ground)
        return function

    return keep


def thing(p, name, x, y, size, folder="Ui", flip=False, angle=0):
    """A finished picture, its middle at x, y, `size` wide."""
    text = open(os.path.join(PICTURES, folder, name + ".svg")).read(600)
    width = float(re.search(r' width="([^"]+)"', text).group(1))
    height = float(re.search(r' height="([^"]+)"', text).group(1))
    scale = size / width
    pivot = re.search(r'data-pivot="(\S+) (\S+)"', text)
    dx, dy = (float(pivot.group(1)) - width / 2, height / 2 - float(pivot.group(2))) if pivot else (0, 0)
    p.load(folder, name, (x + (-dx if flip else dx) * scale, y + dy * scale), scale, angle, flip)


def arrow(p, x, y, s=1.0, angle=0):
    shape = soften(poly([(-30, -11), (4, -11), (4, -28), (34, 0), (4, 28), (4, 11), (-30, 11)]), 3)
    shape = move(turn(size(shape, s, about=(0, 0)), angle, (0, 0)), x, y)
    p.flat(move(shape.buffer(4), 2, 4), "ink", 0.16)
    p.flat(shape.buffer(4), "white")
    p.flat(shape, "carrot")
    p.flat(soft_cut(shape.difference(move(shape, -3, -3)), 0.4), "red")


def cross(p, x, y, s=1.0):
    shape = join(
        stroke([(x - 13 * s, y - 13 * s), (x + 13 * s, y + 13 * s)], 11 * s),
        stroke([(x + 13 * s, y - 13 * s), (x - 13 * s, y + 13 * s)], 11 * s),
    )
    p.flat(shape.buffer(4), "white")
    p.flat(shape, "red")


def plate(p, x, y, w, h, tone="paper", edge="honey"):
    p.flat(rect(x - w / 2, y - h / 2 + 4, w, h, 16), "ink", 0.16)
    p.flat(rect(x - w / 2, y - h / 2, w, h, 16), edge)
    p.flat(rect(x - w / 2 + 3, y - h / 2 + 3, w - 6, h - 6, 13), tone)


def path(p, points, colour="carrot"):
    """A dotted way of the finger."""
    curve = LineString(spline(points, False))
    for i in range(int(curve.length // 17) + 1):
        dot = curve.interpolate(i * 17)
        p.flat(circle(dot.x, dot.y, 5.6), "white")
        p.flat(circle(dot.x, dot.y, 4), colour)


def finger(p, x, y, s=84):
    """The tip touches x, y."""
    p.load("Ui", "tutorial_finger", (x, y), s / 112)


def gauge(p, x, y, w, part, colour="sun"):
    p.flat(rect(x - w / 2, y - 11, w, 22, 11), "bark")
    p.flat(rect(x - w / 2 + 3, y - 8, (w - 6) * part, 16, 8), colour)
    p.flat(rect(x - w / 2 + 9, y - 5, max(4, (w - 6) * part - 14), 4, 2), "white", 0.5)


@page(101, "lime")
def make(p):
    thing(p, "recipe_4002", 150, 138, 140)
    arrow(p, 268, 140)
    thing(p, "deco_4002000", 404, 140, 112, "Farm")


@page(102, "sky")
def collect(p):
    for i, a in enumerate((-24, -12, 0, 12, 24)):
        thing(p, "recipe_4002", 152 + (i - 2) * 38, 140 + abs(i - 2) * 7, 108, angle=a)
    arrow(p, 316, 140)
    thing(p, "deco_4002010", 446, 138, 176, "Farm")


@page(103, "butter")
def cheer(p):
    thing(p, "deco_4001010", 112, 150, 150, "Farm")
    thing(p, "icon_heart", 196, 64, 54)
    figure(p, 3, 280, 240, 1.75, "smile", arm=-70)
    arrow(p, 384, 140, 0.8)
    thing(p, "icon_clock", 470, 140, 104)
    thing(p, "icon_skip", 514, 186, 56)


@page(201, "coral")
def shelves(p):
    thing(p, "icon_shop", 110, 142, 150)
    for i, name in enumerate(("item_91001", "recipe_4013", "item_92001", "box_1", "item_400000", "item_91002")):
        x, y = 262 + i % 3 * 104, 84 + i // 3 * 112
        plate(p, x, y, 92, 92)
        thing(p, name, x, y, 72)


@page(202, "lavender")
def limited(p):
    thing(p, "boxopen_04_closed", 190, 118, 190, "OpenBox")
    thing(p, "icon_clock", 292, 196, 78)
    arrow(p, 352, 130, 0.8)
    for i, name in enumerate(("recipe_4019", "recipe_4013", "recipe_4001")):
        thing(p, name, 452 + (i - 1) * 34, 130 + (i - 1) * 22, 88, angle=(i - 1) * 9)


@page(301, "butter")
def deliver(p):
    plate(p, 150, 140, 190, 190)
    for i, name in enumerate(("item_400000", "item_100000", "item_300000")):
        thing(p, name, 106, 84 + 56 * i, 50)
        thing(p, "icon_check", 186, 84 + 56 * i, 46)
    arrow(p, 300, 140)
    thing(p, "coin", 400, 108, 92)
    thing(p, "xp", 470, 176, 92)


@page(302, "mint")
def decline(p):
    plate(p, 116, 140, 136, 160)
    thing(p, "item_401004", 116, 132, 92)
    cross(p, 176, 74, 1.3)
    arrow(p, 232, 140, 0.7)
    thing(p, "icon_clock", 300, 140, 82)
    arrow(p, 368, 140, 0.7)
    plate(p, 460, 140, 136, 160)
    thing(p, "item_100004", 460, 132, 92)
    thing(p, "mark_new", 522, 68, 54)


def pen(p, hut, x, y, s, colour="red", work=True):
    joints = {1030000: (-38, 52), 1030010: (-34, 50), 1030030: (-40, 50)}
    p.load("Ui", f"pen_{hut}_body_{colour}", (x, y), s)
    p.load("Ui", f"pen_{hut}_head" + ("_work" if work else ""), (x + joints[hut][0] * s, y - joints[hut][1] * s), s)


@page(401, "lime")
def feed(p):
    thing(p, "farm_production_bait_1030000", 116, 120, 110)
    path(p, [(168, 132), (230, 92), (300, 118)])
    pen(p, 1030000, 420, 226, 1.6)
    finger(p, 306, 124)


@page(402, "sky")
def sweep(p):
    p.flat(rect(50, 160, 460, 24, 8), "wood")
    p.flat(rect(50, 160, 460, 7, 3), "honey")
    for i in range(5):
        thing(p, ("item_300000", "item_300010")[i % 2], 96 + 92 * i, 118, 82)
    path(p, [(70, 200), (200, 212), (330, 206), (440, 196)])
    finger(p, 446, 196, 74)


@page(501, "coral")
def workshop(p):
    thing(p, "item_400000", 104, 112, 104)
    path(p, [(160, 120), (226, 84), (296, 112)])
    thing(p, "deco_1040000", 424, 138, 210, "Farm")
    finger(p, 300, 118)


@page(502, "lavender")
def places(p):
    for i in range(5):
        x = 82 + 99 * i
        plate(p, x, 112, 88, 88, "paper" if i < 4 else "mist", "honey" if i < 4 else "stone")
        if i < 3:
            thing(p, ("item_400000", "item_400001", "item_400002")[i], x, 112, 68)
        elif i == 4:
            thing(p, "icon_lock", x, 112, 56)
    thing(p, "jewel", 330, 206, 74)
    arrow(p, 378, 176, 0.7, -90)
    thing(p, "button_plus", 379, 112, 56)


@page(601, "sky")
def load_train(p):
    p.flat(join(rect(0, 214, W, 7), rect(0, 230, W, 7)), "stone")
    thing(p, "icon_station", 112, 150, 150)
    for i, name in enumerate(("item_100001", "item_300010", "item_402000")):
        x = 256 + 108 * i
        thing(p, name, x, 116, 74)
        p.flat(rect(x - 47, 146, 94, 52, 8), "ink")
        p.flat(rect(x - 43, 150, 86, 44, 6), ("red", "blue", "sun")[i])
        p.flat(rect(x - 43, 150, 86, 8, 3), "white", 0.4)
        for dx in (-26, 26):
            p.flat(circle(x + dx, 204, 13), "ink")
            p.flat(circle(x + dx, 204, 5), "sun")
        thing(p, "icon_check", x + 28, 84, 44)


@page(602, "butter")
def souvenirs(p):
    p.flat(join(rect(0, 214, W, 7), rect(0, 230, W, 7)), "stone")
    thing(p, "icon_station", 150, 150, 150)
    for i, name in enumerate(("icon_present", "item_91001", "coin")):
        thing(p, name, 290 + 92 * i, 150 - 20 * (i % 2), 88)
    thing(p, "icon_clock", 66, 62, 66)


@page(603, "pink")
def together(p):
    figure(p, 2, 130, 236, 1.6, "smile", True, arm=-80)
    figure(p, 4, 430, 236, 1.6, "smile", False, arm=-80)
    thing(p, "item_300000", 236, 132, 84)
    thing(p, "icon_heart", 286, 66, 60)
    thing(p, "item_400000", 332, 132, 84)


def board(p, cells, x=118, y=34, size=54):
    for (cx, cy), kind in cells.items():
        thing(p, f"tile_{kind}", x + cx * size + size / 2, y + cy * size + size / 2, size - 2, "Fishing")


@page(701, "sky")
def match(p):
    board(
        p,
        {
            (0, 0): 104,
            (1, 0): 108,
            (2, 0): 111,
            (3, 0): 103,
            (4, 0): 109,
            (5, 0): 105,
            (0, 1): 100,
            (5, 1): 113,
            (0, 2): 109,
            (1, 2): 105,
            (2, 2): 108,
            (4, 2): 100,
            (5, 2): 111,
            (0, 3): 103,
            (1, 3): 113,
            (2, 3): 104,
            (3, 3): 115,
            (4, 3): 115,
            (5, 3): 101,
        },
    )
    line = stroke([(145 + 20, 115), (361, 115), (361, 150)], 9, smooth=False)
    p.flat(line.buffer(3), "white")
    p.flat(line, "carrot")
    for x, y in ((145, 115), (361, 169)):
        thing(p, "tile_selected", x, y, 62, "Fishing")


@page(702, "mint")
def around(p):
    board(
        p,
        {(i, j): (100 + (i * 5 + j * 3) % 17) for i in range(6) for j in range(1, 4) if (i, j) not in ((0, 1), (5, 1))}
        | {(0, 1): 103, (5, 1): 103},
        y=46,
    )
    line = stroke([(145, 100), (145, 62), (415, 62), (415, 100)], 9, smooth=False)
    p.flat(line.buffer(3), "white")
    p.flat(line, "carrot")
    for x in (145, 415):
        thing(p, "tile_selected", x, 127, 62, "Fishing")


@page(801, "butter")
def quests(p):
    thing(p, "icon_quest", 120, 140, 160)
    arrow(p, 236, 140, 0.8)
    thing(p, "icon_event_point", 318, 84, 84)
    thing(p, "coin", 318, 190, 78)
    thing(p, "box_2", 454, 112, 122)
    gauge(p, 454, 208, 150, 0.6)


@page(802, "lavender")
def recipe_box(p):
    gauge(p, 130, 232, 160, 1.0, "grass")
    thing(p, "boxopen_03_open", 130, 112, 150, "OpenBox")
    arrow(p, 258, 140)
    for i, name in enumerate(("recipe_4007", "recipe_4015", "recipe_4003")):
        thing(p, name, 412 + (i - 1) * 62, 142 + abs(i - 1) * 12, 112, angle=(i - 1) * 12)


@page(901, "coral")
def warehouse(p):
    thing(p, "icon_warehouse", 116, 138, 160)
    for i, name in enumerate(("item_100000", "item_300000", "item_400000", "item_402001")):
        x, y = 268 + i % 2 * 92, 92 + i // 2 * 96
        plate(p, x, y, 84, 84)
        thing(p, name, x, y, 66)
    arrow(p, 434, 140, 0.7)
    thing(p, "coin", 502, 140, 74)


@page(902, "lime")
def bigger(p):
    thing(p, "icon_warehouse", 104, 168, 106)
    for i in range(3):
        thing(p, "item_91002", 216 + 34 * i, 124 + 16 * (i % 2), 76)
    arrow(p, 336, 140)
    thing(p, "icon_warehouse", 452, 132, 188)


@page(1001, "sky")
def visitor(p):
    figure(p, 10, 124, 240, 1.8, "smile", True, arm=-100)
    arrow(p, 248, 140, 0.8)
    thing(p, "icon_basket", 336, 140, 100)
    thing(p, "icon_event_point", 396, 84, 66)
    thing(p, "icon_present", 482, 150, 110)


@page(1002, "butter")
def favourites(p):
    thing(p, "deco_1040000", 132, 140, 190, "Farm")
    thing(p, "icon_costume", 290, 140, 108)
    arrow(p, 378, 140, 0.7)
    for x, y, s in ((458, 100, 78), (500, 176, 66), (424, 184, 56)):
        thing(p, "icon_event_point", x, y, s)


@page(1101, "mint")
def wishes(p):
    for i, (look, name) in enumerate(
        ((6, "item_100001"), (7, "item_403004"), (8, "item_405001"), (9, "item_401001"), (11, "item_403001"))
    ):
        x = 70 + 105 * i
        figure(p, look, x, 256, 1.02, "smile")
        plate(p, x, 66, 80, 72)
        p.flat(poly([(x - 9, 100), (x + 9, 100), (x, 114)]), "paper")
        thing(p, name, x, 66, 56)


@page(1102, "pink")
def rewards(p):
    for i, (name, s) in enumerate((("coin", 62), ("xp", 78), ("item_91001", 92), ("box_2", 106), ("jewel", 122))):
        x = 62 + 106 * i
        p.flat(rect(x - 46, 226 - 26 * i, 92, 80 + 26 * i, 10), "honey", inside=PAGE)
        p.flat(rect(x - 46, 226 - 26 * i, 92, 9, 4), "sand")
        thing(p, name, x, 222 - 26 * i - s * 0.47, s * 0.92)


@page(1201, "lime")
def visit(p):
    thing(p, "deco_1000000", 160, 132, 230, "Farm")
    figure(p, 1, 330, 236, 1.6, "smile", False, arm=-90)
    thing(p, "icon_heart", 420, 96, 82)
    thing(p, "icon_follow", 470, 190, 92)


@page(1202, "sky")
def find(p):
    plate(p, 180, 140, 240, 74, "white", "wood")
    for i in range(6):
        p.flat(circle(92 + 30 * i, 140, 7), "honey")
    thing(p, "icon_search", 284, 166, 88)
    arrow(p, 370, 140, 0.7)
    thing(p, "icon_home", 466, 140, 134)


@page(1301, "lavender")
def jewels(p):
    thing(p, "jewel", 126, 140, 140)
    arrow(p, 236, 140, 0.8)
    thing(p, "icon_clock", 330, 140, 100)
    thing(p, "icon_skip", 372, 188, 56)
    arrow(p, 420, 140, 0.6)
    thing(p, "item_400002", 494, 140, 98)


@page(1302, "butter")
def patience(p):
    for i in range(3):
        x = 110 + 168 * i
        p.load("Farm", "deco_1010000", (x, 190), 0.62)
        p.load("Farm", f"crop_100000_{i + 1}", (x, 190), 0.62)
        if i:
            arrow(p, x - 84, 96, 0.55)
    thing(p, "icon_clock", 280, 62, 62)


def main():
    for number, (draw, ground) in PAGES.items():
        p = Picture(W, H)
        p.flat(PAGE, mix(ground, "white", 0.35))
        for i in range(10):
            for j in range(5):
                p.flat(circle(20 + 62 * i + 31 * (j % 2), 22 + 60 * j, 6), "white", 0.35, inside=PAGE)
        draw(p)
        p.layers = [(s.intersection(PAGE), c, a) for s, c, a in p.layers]
        p.save_languages(f"UserHelp{number // 100}Atlas_{{}}", f"image_help_{number}")


if __name__ == "__main__":
    main()
