#!/usr/bin/env python3
"""Icons: coloured ones for menus and rewards (`icon_`), plain white ones for buttons (`glyph_`), money and stars."""
from kit import *
from panels import BLUE, ORANGE, RED, chevron, cross, tick

GOLD = ("amber", "sun", "butter")
PAPER = ("sand", "paper", "white")
WOOD = ("wood", "honey", "sand")
DARKWOOD = ("bark", "wood", "honey")
LEAF = ("leaf", "grass", "lime")
SKY = ("blue", "sky", "ice")
GREY = ("stone", "mist", "white")
TEAL = ("teal", "mint", "ice")
LILAC = ("plum", "lilac", "lavender")
PINK = ("coral", "pink", "white")

ICONS = {}


def icon(function):
    ICONS[function.__name__.rstrip("_")] = function
    return function


def lines(p, x, y, widths, colour="honey", gap=8, thick=3.4):
    for i, w in enumerate(widths):
        p.flat(stroke([(x, y + i * gap), (x + w, y + i * gap)], thick), colour)


@icon
def catalogue(p):
    p.solid(rect(14, 16, 66, 66, 9), ("berry", "red", "coral"), 5, line=0)
    p.solid(rect(22, 12, 62, 62, 5), PAPER, 0)
    p.solid(rect(18, 10, 64, 62, 8), ("berry", "red", "coral"), 5, 4)
    p.flat(rect(18, 10, 10, 62, 5), "berry")
    for a in range(0, 360, 72):
        p.flat(turn(ellipse(55, 29, 7.5, 9), a, (55, 40)), "white")
    p.flat(circle(55, 40, 6.5), "sun")


@icon
def quest(p):
    for x in (20, 70):
        p.solid(rect(x, 20, 8, 68, 4), DARKWOOD, 3)
    p.solid(soften(poly([(6, 26), (49, 6), (92, 26), (88, 32), (49, 15), (10, 32)]), 1.5), ("berry", "red", "coral"), 3)
    p.solid(rect(10, 27, 78, 48, 7), WOOD, 5)
    p.flat(rect(16, 33, 66, 36, 4), "wood")
    p.solid(turn(rect(20, 35, 19, 26, 2), -5), PAPER, 2.5)
    p.solid(turn(rect(41, 37, 18, 24, 2), 4), ("amber", "butter", "cream"), 2.5)
    p.solid(turn(rect(61, 35, 18, 26, 2), -3), PAPER, 2.5)
    lines(p, 25, 46, (9, 9), "honey", 6, 2.6)
    lines(p, 65.5, 46, (9, 9), "honey", 6, 2.6)
    p.flat(star(50, 50, 6.5, 3, 5, 0.5), "carrot")
    for x, c in ((29, "red"), (50, "blue"), (70, "leaf")):
        p.flat(circle(x, 38, 2.8), c)


@icon
def order(p):
    p.solid(rect(16, 14, 64, 74, 9), DARKWOOD, 5)
    p.solid(rect(23, 22, 50, 59, 4), PAPER, 3)
    p.solid(soften(join(rect(34, 12, 28, 13, 4), circle(48, 12, 7)), 1), GREY, 3)
    p.flat(circle(48, 11.5, 2.6), "stone")
    for y in (38, 52, 66):
        p.flat(rect(29, y - 5, 10, 10, 3), "sand")
        lines(p, 46, y, (20,), "honey", 8, 4)
    for y in (38, 52):
        mark = tick(34.5, y - 1, 6, 4)
        p.flat(mark, "leaf")


@icon
def shop(p):
    p.solid(rect(16, 40, 64, 46, 5), ("sand", "cream", "white"), 5)
    p.solid(rect(24, 56, 18, 30, 3), DARKWOOD, 3)
    p.flat(circle(38, 72, 2), "butter")
    p.solid(rect(49, 54, 24, 17, 3), SKY, 3)
    p.flat(stroke([(54, 65), (60, 59)], 3), "white")
    roof = soften(poly([(18, 14), (78, 14), (90, 42), (6, 42)]), 2)
    scallops = [circle(6 + 14 * (i + 0.5), 42, 7.2) for i in range(6)]
    awning = join(roof, *scallops)
    p.solid(awning, ("berry", "red", "coral"), 0)
    for i in (1, 3, 5):
        stripe = join(
            poly([(18 + 10 * i, 10), (28 + 10 * i, 10), (6 + 14 * (i + 1), 42), (6 + 14 * i, 42)]), scallops[i]
        )
        p.flat(stripe, "paper", inside=awning)
    p.flat(awning.difference(move(awning, 0, -4)), "ink", 0.2)
    p.flat(rect(20, 16, 56, 3, 1.5), "white", 0.5)


def neighbour(p, x, y, s, shirt, fur, rabbit=False):
    """Head and shoulders of a bear or a rabbit."""
    shoulders = circle(x, y + 27 * s, 17 * s).intersection(rect(x - 30 * s, 0, 60 * s, y + 30 * s))
    p.solid(join(shoulders, rect(x - 17 * s, y + 25 * s, 34 * s, 8 * s, 4 * s)), shirt, 4 * s)
    for side in (-1, 1):
        if rabbit:
            p.solid(turn(ellipse(x + side * 6.5 * s, y - 20 * s, 4.6 * s, 12 * s), side * 8), fur, 2 * s)
            p.flat(turn(ellipse(x + side * 6.5 * s, y - 19 * s, 2 * s, 8 * s), side * 8), "pink")
        else:
            p.solid(circle(x + side * 11.5 * s, y - 10.5 * s, 6.2 * s), fur, 2 * s)
            p.flat(circle(x + side * 11.5 * s, y - 10.5 * s, 3 * s), fur[2])
    p.solid(ellipse(x, y, 16 * s, 14.5 * s), fur, 4 * s)
    p.flat(ellipse(x, y + 6 * s, 7 * s, 5 * s), "cream")
    p.flat(ellipse(x, y + 4 * s, 2.6 * s, 1.9 * s), "ink")
    for side in (-1, 1):
        p.flat(ellipse(x + side * 7 * s, y - 1 * s, 1.9 * s, 2.6 * s), "ink")


@icon
def social(p):
    neighbour(p, 66, 40, 0.95, TEAL, ("sand", "paper", "pink"), True)
    neighbour(p, 34, 46, 1.12, ("berry", "red", "coral"), ("bark", "wood", "honey"))
    p.solid(heart(78, 74, 12), ("berry", "red", "coral"), 3, 2.5, line=2.5)


@icon
def present(p):
    p.solid(rect(16, 46, 64, 40, 6), ("berry", "red", "coral"), 5)
    p.solid(rect(41, 46, 14, 40), GOLD, 0)
    p.solid(rect(10, 30, 76, 19, 6), ("berry", "red", "coral"), 4, 3)
    p.solid(rect(40, 30, 16, 19), GOLD, 3)
    p.flat(rect(16, 49, 64, 4), "ink", 0.18)
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        loop = side(blob((48, 29), (34, 28), (20, 20), (26, 9), (40, 13)))
        p.solid(loop, GOLD, 3, line=0)
        p.flat(side(blob((43, 26), (34, 24), (28, 18), (31, 14), (39, 18))), "amber")
    p.solid(circle(48, 26, 6.5), GOLD, 2.5)


@icon
def settings(p):
    teeth = [turn(rect(40, 7, 16, 22, 4.5), 45 * i, (48, 48)) for i in range(8)]
    gear = soften(join(circle(48, 48, 29), *teeth), 2).difference(circle(48, 48, 12))
    p.solid(gear, ("stone", "mist", "white"), 5, 4)


@icon
def album(p):
    p.solid(rect(12, 18, 70, 66, 8), ("teal", "mint", "ice"), 5)
    p.flat(rect(12, 18, 13, 66, 6), "teal")
    photo = turn(rect(32, 27, 44, 44, 3), 6)
    p.solid(photo, PAPER, 3)
    view = turn(rect(36, 31, 36, 30, 2), 6, (54, 49))
    p.flat(view, "sky")
    p.flat(circle(64, 38, 4.6), "butter")
    p.flat(join(ellipse(44, 63, 15, 11), ellipse(64, 65, 14, 9)), "grass", inside=view)
    for y in (32, 51, 70):
        p.solid(rect(7, y - 3.5, 15, 7, 3.5), GREY, 2)


@icon
def mail(p):
    p.solid(rect(9, 22, 78, 56, 8), PAPER, 5)
    p.flat(join(stroke([(14, 73), (38, 50)], 3), stroke([(82, 73), (58, 50)], 3)), "honey")
    flap = soften(poly([(11, 23), (85, 23), (48, 57)]), 3)
    p.flat(flap.buffer(2.6), "honey")
    p.solid(flap, ("sand", "cream", "white"), 0)
    p.solid(heart(48, 52, 11), ("berry", "red", "coral"), 2.5, 2)


def question(x, y, s, width):
    curve = [
        (x - 8 * s, y - 9 * s),
        (x - 4 * s, y - 16 * s),
        (x + 4 * s, y - 16 * s),
        (x + 8.5 * s, y - 9 * s),
        (x + 5 * s, y - 3 * s),
        (x, y + 1.5 * s),
        (x, y + 6 * s),
    ]
    return join(stroke(curve, width), circle(x, y + 15 * s, width * 0.6))


@icon
def help_(p):
    p.solid(join(rect(9, 12, 78, 60, 24), poly([(30, 66), (56, 66), (34, 90)], 2)), ("blue", "sky", "ice"), 5, 4)
    p.flat(move(question(48, 42, 1.1, 9), 0, 2.5), "navy", 0.5)
    p.flat(question(48, 42, 1.1, 9), "white")


@icon
def notice(p):
    horn = soften(poly([(30, 36), (72, 12), (72, 74), (30, 56)]), 2)
    p.solid(soften(poly([(28, 52), (40, 56), (46, 80), (34, 82)]), 2), ("bark", "wood", "honey"), 3)
    p.solid(horn, ORANGE, 6, 4)
    p.solid(rect(15, 33, 21, 26, 8), PAPER, 4)
    p.solid(ellipse(72, 43, 8, 32), ("sand", "paper", "white"), 0)
    p.flat(ellipse(72.5, 43, 4.5, 25), "berry")


@icon
def sound(p):
    p.solid(
        soften(poly([(10, 36), (26, 36), (46, 16), (52, 16), (52, 80), (46, 80), (26, 60), (10, 60)]), 3), BLUE, 5, 4
    )
    p.solid(arc(50, 48, 17, -48, 48, 7), GOLD, 0)
    p.solid(arc(50, 48, 31, -48, 48, 7), GOLD, 0)


@icon
def music(p):
    beam = poly([(34, 18), (78, 10), (78, 24), (34, 32)], 1)
    note = join(
        ellipse(26, 72, 14, 11, -18), ellipse(68, 64, 14, 11, -18), rect(33, 20, 7, 52, 3), rect(75, 12, 7, 52, 3), beam
    )
    p.solid(note, LILAC, 5, 3)


@icon
def language(p):
    globe = circle(48, 46, 34)
    p.solid(globe, SKY, 6, 0)
    land = join(
        blob((20, 30), (34, 16), (48, 20), (44, 32), (34, 36), (32, 48), (22, 46)),
        blob((52, 40), (66, 34), (80, 40), (78, 58), (64, 70), (56, 60)),
        blob((56, 14), (70, 20), (66, 28), (56, 24)),
        blob((26, 62), (38, 60), (42, 72), (32, 78)),
    )
    p.flat(land, "leaf", inside=globe)
    p.flat(move(land, -2, -2.5), "grass", inside=land)
    p.flat(soft_cut(globe.buffer(-4).difference(circle(51, 50, 32)), 0.6), "white", 0.8)
    p.solid(arc(48, 46, 40, 20, 160, 6), GOLD, 2)
    p.solid(rect(32, 84, 32, 7, 3.5), GOLD, 2)


@icon
def warehouse(p):
    body = soften(poly([(14, 44), (26, 20), (48, 8), (70, 20), (82, 44), (82, 86), (14, 86)]), 2)
    p.solid(body, ("berry", "red", "coral"), 0)
    roof = stroke([(10, 45), (24, 20), (48, 7), (72, 20), (86, 45)], 9, smooth=False)
    p.solid(roof, PAPER, 3)
    p.solid(rect(29, 50, 38, 36, 2), PAPER, 0)
    p.flat(rect(33, 54, 30, 32), "berry")
    p.flat(
        join(stroke([(34, 56), (62, 86)], 4.5), stroke([(62, 56), (34, 86)], 4.5)), "paper", inside=rect(29, 50, 38, 36)
    )
    p.solid(circle(48, 33, 7.5), PAPER, 0)
    p.flat(circle(48, 33, 4.5), "berry")


def fish_shape(x, y, s):
    return join(
        size(blob((-26, 0), (-10, -15), (12, -14), (26, 0), (10, 14), (-10, 14)), s, about=(0, 0)),
        size(blob((18, 0), (38, -16), (34, 0), (38, 16)), s, about=(0, 0)),
    )


@icon
def fishing(p):
    body = move(blob((10, 50), (24, 32), (46, 29), (66, 46), (48, 66), (24, 66)), 0, 0)
    tail = blob((60, 48), (86, 26), (82, 48), (88, 70))
    fin = blob((34, 32), (44, 16), (56, 24), (54, 38))
    p.solid(fin, ("carrot", "sun", "butter"), 2)
    p.solid(tail, ("carrot", "sun", "butter"), 4)
    p.solid(body, ORANGE, 6, 4)
    p.flat(blob((14, 56), (34, 60), (58, 54), (46, 66), (24, 66)), "butter", inside=body)
    p.flat(arc(25, 49, 13, -60, 60, 3), "berry", inside=body)
    p.flat(circle(22, 44, 5), "white")
    p.flat(circle(21.5, 44.5, 2.9), "ink")


@icon
def station(p):
    p.solid(rect(38, 22, 46, 44, 5), ("pine", "leaf", "grass"), 4)
    p.solid(rect(32, 13, 58, 12, 5), ("berry", "red", "coral"), 3)
    p.solid(rect(48, 32, 25, 17, 3), SKY, 2)
    p.solid(rect(8, 38, 38, 28, 8), LEAF, 4, 3)
    p.solid(soften(poly([(14, 20), (30, 20), (27, 40), (17, 40)]), 1), DARKWOOD, 3)
    p.solid(rect(6, 60, 80, 10, 4), ("berry", "red", "coral"), 3)
    for x, r in ((20, 10), (44, 10), (70, 13)):
        p.solid(circle(x, 86 - r, r), ("ink", "bark", "wood"), 0)
        p.flat(circle(x, 86 - r, r * 0.45), "sun")


@icon
def home(p):
    p.solid(rect(60, 14, 11, 26, 2), DARKWOOD, 3)
    p.solid(rect(18, 42, 60, 44, 5), ("sand", "cream", "white"), 5)
    p.solid(soften(poly([(48, 10), (90, 48), (80, 54), (48, 26), (16, 54), (6, 48)]), 3), ORANGE, 4)
    p.flat(poly([(48, 27), (78, 53), (18, 53)]).intersection(rect(18, 42, 60, 44, 5)), "cream")
    p.solid(join(rect(39, 60, 18, 26), circle(48, 60, 9)), DARKWOOD, 3)
    p.flat(circle(53, 72, 2), "butter")


@icon
def edit(p):
    # a hand that carries a plant pot: move things on the farm
    for a in range(0, 360, 90):
        head = turn(soften(poly([(48, 4), (62, 20), (53, 20), (53, 34), (43, 34), (43, 20), (34, 20)]), 2), a, (48, 48))
        p.solid(head, BLUE, 3)
    p.solid(circle(48, 48, 13), GOLD, 3, 3)


@icon
def flip(p):
    p.solid(soften(poly([(10, 76), (40, 20), (40, 76)]), 3), ORANGE, 4, 4)
    p.solid(soften(poly([(86, 76), (56, 20), (56, 76)]), 3), ("sand", "paper", "white"), 4)
    for y in range(12, 92, 15):
        p.solid(rect(45.7, y, 4.6, 9, 2.3), DARKWOOD, 0)


def crate(p, x, y, w, h):
    p.solid(rect(x, y, w, h, 4), WOOD, 4)
    n = 3
    for i in range(1, n):
        p.flat(rect(x + 3, y + h * i / n - 1.2, w - 6, 2.4), "wood")
    for dx in (0, w - 9):
        p.solid(rect(x + dx, y - 1, 9, h + 2, 3), DARKWOOD, 2)


@icon
def storage(p):
    for x, c in ((30, ("carrot", "red", "coral")), (50, ("leaf", "grass", "lime")), (68, ("amber", "sun", "butter"))):
        p.solid(circle(x, 36, 14), c, 4, 3)
    p.solid(stroke([(30, 22), (33, 15)], 4), DARKWOOD, 0)
    p.solid(stroke([(68, 22), (66, 15)], 4), DARKWOOD, 0)
    crate(p, 10, 42, 76, 44)


@icon
def heart_(p):
    p.solid(heart(48, 50, 38), ("berry", "red", "coral"), 6, 6)


@icon
def heart_empty(p):
    p.solid(heart(48, 50, 38), ("sand", "paper", "white"), 6, 0)


@icon
def follow(p):
    neighbour(p, 40, 34, 1.3, TEAL, ("bark", "wood", "honey"))
    p.solid(circle(73, 68, 17), LEAF, 3, 3, line=3)
    p.flat(join(stroke([(65, 68), (81, 68)], 6), stroke([(73, 60), (73, 76)], 6)), "white")


@icon
def trash(p):
    p.solid(soften(poly([(22, 34), (74, 34), (68, 88), (28, 88)]), 4), GREY, 5)
    for x, d in ((36, 1.5), (48, 0), (60, -1.5)):
        p.flat(stroke([(x, 45), (x + d, 76)], 4.5), "stone")
    p.solid(rect(38, 10, 20, 14, 6), GREY, 0)
    p.solid(rect(14, 20, 68, 13, 6), ("stone", "mist", "white"), 4, 2.5)


@icon
def video(p):
    p.solid(rect(8, 18, 80, 60, 11), ("ink", "bark", "wood"), 0)
    for x in range(15, 84, 13):
        for y in (22.5, 65.5):
            p.flat(rect(x, y, 7.5, 8, 2), "cream")
    p.flat(rect(13, 34, 70, 28, 4), "sky")
    p.solid(circle(48, 48, 20), RED, 4, 3, line=2.5)
    p.flat(poly([(42, 37), (59, 48), (42, 59)], 2), "white")


@icon
def lock(p):
    p.solid(arc(48, 36, 19, -180, 0, 10), GREY, 3)
    p.solid(join(rect(24, 34, 10, 18), rect(62, 34, 10, 18)), GREY, 0)
    p.solid(rect(16, 42, 64, 44, 11), GOLD, 6, 5)
    p.flat(join(circle(48, 60, 6.5), stroke([(48, 62), (48, 73)], 6)), "bark")


@icon
def clock(p):
    p.solid(circle(48, 48, 38), ORANGE, 5)
    p.solid(circle(48, 48, 29), PAPER, 0)
    p.flat(soft_cut(circle(48, 48, 29).difference(circle(51, 52, 29)), 0.5), "sand")
    for a in range(0, 360, 90):
        p.flat(turn(rect(46, 23, 4, 6.5, 2), a, (48, 48)), "honey")
    p.flat(stroke([(48, 48), (48, 31)], 5.5), "ink")
    p.flat(stroke([(48, 48), (60, 54)], 5.5), "ink")
    p.flat(circle(48, 48, 4.5), "red")


@icon
def check(p):
    p.solid(tick(47, 48, 31, 19), LEAF, 6, 5)


@icon
def search(p):
    p.solid(stroke([(58, 58), (80, 80)], 15), DARKWOOD, 4)
    p.solid(circle(40, 40, 30), ORANGE, 4)
    p.solid(circle(40, 40, 21), SKY, 0)
    p.flat(arc(40, 40, 14, -170, -95, 5), "white")


@icon
def pencil(p):
    a = (48, 48)
    p.solid(turn(poly([(37, 70), (59, 70), (48, 92)], 1), 45, a), ("honey", "cream", "white"), 0)
    p.flat(turn(poly([(44, 84), (52, 84), (48, 92)]), 45, a), "ink")
    p.solid(turn(rect(37, 18, 22, 54), 45, a), GOLD, 0)
    p.flat(turn(rect(51.5, 18, 7.5, 54), 45, a), "amber")
    p.flat(turn(rect(37, 18, 7, 54), 45, a), "butter")
    p.solid(turn(rect(37, 10, 22, 8), 45, a), GREY, 0)
    p.solid(turn(rect(37, 1, 22, 12, 5), 45, a), PINK, 0)


@icon
def calendar(p):
    p.solid(rect(12, 16, 72, 70, 9), PAPER, 5)
    p.solid(rect(12, 16, 72, 22, 9).difference(rect(10, 34, 80, 8)), RED, 0)
    for x in (30, 66):
        p.solid(rect(x - 4, 8, 8, 17, 4), GREY, 2)
    for i in range(4):
        for j in range(3):
            if (i, j) != (2, 1):
                p.flat(rect(20 + 15 * i, 43 + 13 * j, 10, 8, 2.5), "sand")
    p.flat(star(55, 60, 11, 5, 5, 1), "carrot")


@icon
def visit(p):
    p.solid(
        soften(poly([(46, 22), (88, 50), (76, 50), (76, 82), (22, 82), (22, 50), (10, 50)]), 3),
        ("sand", "cream", "white"),
        0,
    )
    p.solid(soften(poly([(48, 12), (92, 46), (82, 52), (48, 28), (14, 52), (4, 46)]), 2), LEAF, 3)
    p.solid(
        soften(poly([(10, 62), (44, 62), (44, 52), (66, 69), (44, 86), (44, 76), (10, 76)]), 2.5),
        ORANGE,
        3,
        3,
        line=2.5,
    )


@icon
def costume(p):
    dress = soften(
        join(
            poly([(34, 14), (62, 14), (60, 42), (80, 84), (16, 84), (36, 42)]),
            poly([(34, 14), (14, 28), (22, 42), (38, 34)]),
            poly([(62, 14), (82, 28), (74, 42), (58, 34)]),
        ),
        3,
    )
    dress = dress.difference(ellipse(48, 12, 9, 9))
    p.solid(dress, LILAC, 6, 0)
    p.flat(rect(20, 74, 56, 5), "lavender", inside=dress)
    p.solid(rect(35, 39, 26, 8, 3), GOLD, 2)
    for x, y in ((38, 62), (54, 58), (62, 70), (46, 72)):
        p.flat(circle(x, y, 2.6), "white", inside=dress)


@icon
def bell(p):
    p.solid(circle(48, 80, 8), DARKWOOD, 2)
    p.solid(circle(48, 13, 6), GOLD, 0)
    body = blob_path("M14 74 C24 62 20 48 24 36 C28 20 38 14 48 14 C58 14 68 20 72 36 C76 48 72 62 82 74 Z")
    p.solid(soften(body, 3), GOLD, 7, 5)


@icon
def boost(p):
    bolt = soften(poly([(56, 6), (18, 54), (42, 54), (36, 90), (78, 38), (52, 38)]), 2.5)
    p.solid(bolt, GOLD, 5, 4)


@icon
def skip(p):
    p.solid(soften(poly([(10, 20), (48, 48), (10, 76)]), 4), ORANGE, 4, 4)
    p.solid(soften(poly([(46, 20), (84, 48), (46, 76)]), 4), ORANGE, 4, 4)


@icon
def nickname(p):
    tag = soften(poly([(8, 48), (28, 24), (88, 24), (88, 72), (28, 72)]), 5).difference(circle(26, 48, 5))
    p.solid(tag, LEAF, 5, 4)
    p.flat(rect(42, 36, 36, 24, 5), "paper")
    lines(p, 48, 44, (24, 16), "honey", 8, 4)


@icon
def loot_recipe(p):
    capsule(p, ("pine", "leaf", "grass"))
    page = turn(rect(35, 26, 26, 32, 3), -8)
    p.solid(page, PAPER, 3, line=2)
    p.flat(star(48, 42, 9, 4.2, 5, 0.8), "carrot")


@icon
def loot_costume(p):
    capsule(p, ("plum", "lilac", "lavender"))
    shirt = soften(
        join(
            rect(39, 28, 19, 30),
            poly([(39, 28), (27, 38), (32, 46), (42, 40)]),
            poly([(57, 28), (69, 38), (64, 46), (54, 40)]),
        ),
        1.5,
    ).difference(ellipse(48, 27, 5, 4.5))
    p.solid(shirt, ("coral", "pink", "white"), 3, line=2)


def capsule(p, tones):
    ball = circle(48, 48, 39)
    p.solid(ball, ("sky", "ice", "white"), 6)
    lower = ball.intersection(rect(0, 56, 96, 50))
    p.solid(lower, tones, 0)
    p.flat(soft_cut(ball.difference(move(ball, -6, -6)), 0.5).intersection(lower), tones[0])
    p.flat(rect(7, 53, 82, 7, 3), tones[2], inside=ball)
    p.flat(arc(48, 48, 31, -165, -105, 5), "white")


@icon
def event_point(p):
    p.solid(poly([(34, 8), (50, 8), (58, 42), (46, 46)], 1), ("berry", "red", "coral"), 0)
    p.solid(poly([(62, 8), (46, 8), (38, 42), (50, 46)], 1), ("navy", "blue", "sky"), 0)
    p.solid(circle(48, 60, 28), GOLD, 5, 4)
    p.flat(star(48, 60, 16, 7.5, 5, 1.5), "amber")
    p.flat(star(48, 58.8, 15.5, 7.2, 5, 1.5), "white")


@icon
def crown(p):
    shape = soften(join(poly([(12, 30), (30, 48), (48, 18), (66, 48), (84, 30), (78, 78), (18, 78)])), 2)
    p.solid(shape, GOLD, 5, 4)
    for x, y in ((12, 27), (48, 15), (84, 27)):
        p.solid(circle(x, y, 6.5), GOLD, 2)
    p.flat(rect(19, 66, 58, 5, 2), "amber")
    for x, c in ((32, "red"), (48, "blue"), (64, "red")):
        p.flat(circle(x, 57, 4.6), c)


@icon
def book(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(soften(poly([(48, 24), (8, 18), (8, 78), (48, 86)]), 4)), BLUE, 0)
        page = side(blob_path("M48 24 C38 14 24 13 13 15 L13 70 C26 68 38 70 48 78 Z"))
        p.solid(page, PAPER, 0)
    for x in (20, 55):
        lines(p, x, 32, (19, 19, 13), "sand", 10, 3.6)
    p.flat(stroke([(48, 25), (48, 78)], 2.6), "sand")


@icon
def basket(p):
    p.solid(arc(48, 46, 31, -180, 0, 7), DARKWOOD, 2)
    body = soften(poly([(10, 44), (86, 44), (76, 86), (20, 86)]), 5)
    p.solid(body, WOOD, 5)
    for i in range(6):
        for j in range(3):
            p.flat(rect(14 + 13 * i + 6 * (j % 2), 56 + 10 * j, 8, 5, 2), "wood", inside=body.buffer(-3))
    p.solid(rect(7, 40, 82, 12, 6), WOOD, 3, 2.5)


def money():
    for name, outlined in (("coin", False), ("coin_outline", True)):
        p = Picture(72, 72, 96)
        p.solid(circle(48, 48, 39), GOLD, 6)
        p.flat(circle(48, 48, 30), "amber")
        p.flat(circle(48.8, 49, 29), "sun")
        # an ear of wheat is this land's mint mark
        for side in (lambda s: s, lambda s: mirror(s, 48)):
            for i in range(3):
                grain = side(ellipse(57.5, 36 + 10 * i, 4.6, 7.6, 38))
                p.flat(move(grain, 1, 1.6), "amber")
                p.flat(grain, "butter")
        p.flat(join(ellipse(48, 27.5, 4.2, 7.4), rect(46.6, 32, 2.8, 38, 1.4)), "butter")
        p.flat(arc(48, 48, 34.5, -160, -110, 4), "white", 0.9)
        p.rim(4, mix("bark", "ink", 0.4), 0 if outlined else 3)
        if outlined:
            p.layers.insert(0, (circle(48, 48, 47.5), "#FFFFFF", 1))
        p.save("Ui", name)
        p = Picture(72, 72, 96)
        gem = soften(poly([(26, 16), (70, 16), (90, 42), (48, 86), (6, 42)]), 2.5)
        p.solid(gem, ("plum", "lilac", "lavender"), 0)
        p.flat(poly([(48, 86), (90, 42), (64, 42)]), "plum", inside=gem)
        p.flat(poly([(48, 86), (6, 42), (32, 42)]), mix("lilac", "plum", 0.35), inside=gem)
        p.flat(poly([(26, 16), (48, 16), (32, 42), (6, 42)]), "lavender", inside=gem)
        p.flat(poly([(48, 16), (64, 42), (32, 42)]), mix("lavender", "white", 0.6), inside=gem)
        p.flat(poly([(48, 16), (70, 16), (90, 42), (64, 42)]), mix("lilac", "lavender", 0.5), inside=gem)
        p.flat(stroke([(17, 36), (26, 24)], 4), "white")
        p.rim(4, mix("plum", "ink", 0.6), 0 if outlined else 3)
        if outlined:
            p.layers.insert(0, (gem.buffer(8), "#FFFFFF", 1))
        p.save("Ui", "jewel" + name[4:])
    p = Picture(72, 72, 96)
    shape = star(48, 51, 42, 26, 5, 5)
    p.solid(shape, BLUE, 6, 5)
    p.rim(4, mix("navy", "ink", 0.5), 3)
    p.save("Ui", "xp")


def stars_of_rarity():
    for n, tones in enumerate((("pine", "leaf", "grass"), BLUE, LILAC, ("carrot", "sun", "butter")), 1):
        p = Picture(30 * n + 10, 40)
        for i in range(n):
            p.solid(star(20 + 30 * i, 21, 15, 8.4, 5, 1.8), tones, 3, 2.4)
        p.rim(2.6, mix(tones[0], "ink", 0.45), 1.5)
        p.save("Ui", f"rarity_{n}")
    p = Picture(40, 40)  # -1: of no rarity, or of any
    p.solid(star(20, 21, 15, 8.4, 5, 1.8), ("honey", "cream", "white"), 3, 2.4)
    p.rim(2.6, "bark", 1.5)
    p.save("Ui", "rarity_-1")


def glyphs():
    c = 24
    shapes = {
        "plus": join(stroke([(12, c), (36, c)], 8), stroke([(c, 12), (c, 36)], 8)),
        "close": cross(c, c, 11, 8),
        "check": tick(c, c, 14, 8.5),
        "left": chevron(c, c, 12, 8.5),
        "right": mirror(chevron(c, c, 12, 8.5), c),
        "down": turn(chevron(c, c, 12, 8.5), -90, (c, c)),
        "question": question(c, c, 0.95, 7.5),
        "info": join(stroke([(c, 22), (c, 38)], 7.5), circle(c, 10.5, 4.6)),
        "lock": join(
            rect(9, 21, 30, 21, 6), arc(c, 19, 9, -180, 0, 5.5), rect(12.3, 18, 5.5, 8), rect(30.3, 18, 5.5, 8)
        ).difference(circle(c, 31, 3.6)),
        "clock": join(
            circle(c, c, 18).difference(circle(c, c, 12.6)), stroke([(c, 16), (c, 25), (30, 27)], 4.4, smooth=False)
        ),
        "menu": join(*[stroke([(11, y), (37, y)], 6.5) for y in (13, 24, 35)]),
        "pencil": turn(
            join(rect(18, 8, 12, 24, 2), poly([(18, 33), (30, 33), (24, 43)], 0.5), rect(18, 2, 12, 4, 1.5)), 45, (c, c)
        ),
        "copy": join(rect(7, 5, 23, 29, 4).difference(rect(13.5, 9.5, 31, 37, 6)), rect(17, 13, 24, 30, 4)),
    }
    for name, shape in shapes.items():
        p = Picture(48, 48)
        p.flat(shape, "white")
        p.save("Ui", "glyph_" + name)


def main():
    for name, draw in ICONS.items():
        p = Picture(80, 80, 104)
        draw(p)
        p.fit(104, 3.6, 3, 1.06)
        p.rim(3.6, "ink", 3)
        p.save("Ui", "icon_" + name)
    money()
    stars_of_rarity()
    glyphs()


if __name__ == "__main__":
    main()
