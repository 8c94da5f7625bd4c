#!/usr/bin/env python3
"""Recipe cards with what they teach to build, recipe boxes and trophies."""
import json
import os

from kit import *
from icons import BLUE, DARKWOOD, GREY, LEAF, LILAC, PAPER, PINK, RED, SKY, TEAL, WOOD
from items import COCOA, finish, lavender_sprig, leaf

BERRY = ("berry", "red", "coral")
STONE = ("stone", "mist", "white")
STRAW = ("amber", "sun", "butter")
TREE = ("leaf", "grass", "lime")
SOIL = (mix("ink", "bark", 0.6), "bark", "wood")

RECIPES = {}


def recipe(number):
    def keep(function):
        RECIPES[number] = function
        return function

    return keep


def grass(p, x=48, y=86, w=38):
    p.solid(ellipse(x, y, w, 9), TREE, 3)


def flower(p, x, y, r, petal, heart_tones=STRAW, n=8, core=0.42, line=0):
    petals = join(*[turn(ellipse(x, y - r * 0.62, r * (2.3 / n), r * 0.42), 360 / n * i, (x, y)) for i in range(n)])
    p.solid(petals, petal, r * 0.12, line=line)
    p.solid(circle(x, y, r * core), heart_tones, r * 0.12)


@recipe(4001)
def daisy(p):
    p.solid(stroke([(46, 90), (50, 64), (48, 40)], 6), LEAF, 0)
    leaf(p, 47, 82, 30, -28)
    leaf(p, 47, 86, 28, 206)
    flower(p, 48, 34, 32, ("mist", "white", "white"))


@recipe(4002)
def sunflower(p):
    p.solid(stroke([(46, 92), (50, 64), (48, 40)], 7), LEAF, 0)
    leaf(p, 47, 82, 34, -28)
    leaf(p, 47, 88, 32, 206)
    flower(p, 48, 34, 33, STRAW, ("bark", "wood", "honey"), 12, 0.5)
    for x, y in ((42, 30), (51, 28), (56, 36), (47, 38), (40, 40), (52, 44)):
        p.flat(circle(x, y, 2), "bark")


@recipe(4003)
def fence(p):
    for y in (40, 66):
        p.solid(rect(4, y, 88, 10, 3), ("sand", "cream", "white"), 3)
    for x in (10, 38, 66):
        p.solid(
            soften(poly([(x, 26), (x + 10, 12), (x + 20, 26), (x + 20, 88), (x, 88)]), 2), ("sand", "white", "white"), 5
        )
        p.flat(join(circle(x + 9, 45, 2), circle(x + 9, 71, 2)), "honey")


@recipe(4004)
def stepping_stones(p):
    p.solid(ellipse(48, 50, 46, 40), TREE, 5)
    for x, y, rx in ((28, 70, 19), (60, 54, 18), (40, 34, 15), (66, 22, 11)):
        p.solid(join(ellipse(x, y, rx, rx * 0.56), ellipse(x, y + 4, rx, rx * 0.56)), ("stone", "stone", "white"), 0)
        p.flat(ellipse(x, y, rx, rx * 0.56), "mist")
        p.flat(ellipse(x - rx * 0.3, y - 2, rx * 0.4, rx * 0.17), "white")


@recipe(4005)
def log_bench(p):
    for x in (22, 66):
        p.solid(rect(x, 54, 12, 30, 4), SOIL, 3)
    p.solid(rect(6, 38, 84, 24, 12), COCOA, 5)
    p.solid(ellipse(80, 50, 11, 12), ("honey", "sand", "cream"), 0)
    p.flat(ellipse(80, 50, 6.5, 7).difference(ellipse(80, 50, 4, 4.5)), "wood")
    p.flat(join(stroke([(18, 46), (44, 46)], 2.8), stroke([(30, 54), (60, 54)], 2.8)), "bark")
    leaf(p, 22, 38, 20, -60)


@recipe(4006)
def hedge(p):
    p.solid(
        soften(join(*[circle(x, y, 15) for x in (20, 38, 57, 76) for y in (36, 58)], rect(8, 40, 80, 42, 10)), 2),
        ("pine", "leaf", "grass"),
        7,
        5,
    )
    for x, y in ((30, 50), (52, 42), (66, 62), (40, 68), (74, 44), (20, 66)):
        p.flat(arc(x, y, 5, 190, 350, 3), "grass")


@recipe(4007)
def milk_can(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(arc(26, 38, 9, 60, 300, 6)), GREY, 0)
    body = soften(join(rect(20, 42, 56, 48, 9), poly([(34, 22), (62, 22), (76, 48), (20, 48)])), 3)
    p.solid(body, STONE, 7, 5)
    p.solid(rect(30, 10, 36, 14, 6), ("navy", "blue", "sky"), 3, 2.5)
    p.flat(rect(20, 56, 56, 5), "blue")
    p.flat(rect(20, 78, 56, 5), "blue")


@recipe(4008)
def brick_path(p):
    tile = poly([(48, 14), (94, 44), (48, 76), (2, 44)], 3)
    p.solid(join(tile, move(tile, 0, 8)), ("berry", "berry", "red"), 0)
    p.flat(tile, "sand")
    for i in range(4):
        for j in range(-1, 4):
            u0, u1, v0, v1 = (
                i / 4 + 0.015,
                (i + 1) / 4 - 0.015,
                (j + i % 2 * 0.5) / 3 + 0.015,
                (j + 1 + i % 2 * 0.5) / 3 - 0.015,
            )
            quad = [(48 + 46 * u - 46 * v, 14 + 30 * u + 31 * v) for u, v in ((u0, v0), (u1, v0), (u1, v1), (u0, v1))]
            p.flat(poly(quad, 0.8), ("red", "coral", "carrot")[(i * 2 + j) % 3], inside=tile.buffer(-2))


def tree(p, crown, fruit=None):
    p.solid(soften(join(rect(41, 54, 14, 36, 3), poly([(34, 92), (62, 92), (54, 78), (42, 78)])), 2), COCOA, 4)
    puffs = join(circle(48, 28, 22), circle(26, 42, 18), circle(70, 42, 18), circle(48, 50, 20))
    p.solid(puffs, crown, 7, 5)
    for x, y in ((34, 34), (58, 28), (50, 48), (70, 46), (26, 50)) if fruit else ():
        p.solid(circle(x, y, 5.2), fruit, 1.8)


@recipe(4009)
def apple_tree(p):
    tree(p, LEAF, BERRY)


@recipe(4010)
def picnic(p):
    cloth = poly([(48, 40), (94, 64), (48, 90), (2, 64)], 2)
    p.solid(cloth, ("berry", "paper", "white"), 0)
    for i in range(4):
        for j in range(4):
            if (i + j) % 2 == 0:
                quad = [
                    (48 + 46 * u - 46 * v, 40 + 24 * u + 25 * v)
                    for u, v in ((i / 4, j / 4), ((i + 1) / 4, j / 4), ((i + 1) / 4, (j + 1) / 4), (i / 4, (j + 1) / 4))
                ]
                p.flat(poly(quad), "red", inside=cloth)
    p.solid(arc(48, 34, 20, -180, 0, 5), DARKWOOD, 0)
    p.solid(soften(poly([(22, 34), (74, 34), (68, 62), (28, 62)]), 3), WOOD, 4, line=2)
    for x in (32, 44, 56):
        p.flat(rect(x, 46, 7, 4, 1.5), "wood")
    p.solid(rect(19, 30, 58, 9, 4), WOOD, 2.5, 2)


@recipe(4011)
def scarecrow(p):
    p.solid(rect(44, 50, 8, 46, 3), DARKWOOD, 2)
    p.solid(rect(4, 48, 88, 8, 4), DARKWOOD, 2)
    p.solid(soften(poly([(16, 46), (80, 46), (80, 60), (66, 60), (68, 84), (28, 84), (30, 60), (16, 60)]), 2), BLUE, 4)
    p.solid(rect(50, 66, 12, 11, 2), BERRY, 0)
    p.solid(circle(48, 32, 16), ("honey", "sand", "cream"), 4)
    p.flat(join(circle(42, 33, 2.2), circle(54, 33, 2.2)), "ink")
    p.flat(arc(48, 35, 6, 25, 155, 2.4), "bark")
    p.solid(soften(join(poly([(34, 22), (48, 0), (62, 22)]), ellipse(48, 22, 25, 6)), 2), STRAW, 3)
    p.flat(rect(36, 15, 24, 5), "red")


@recipe(4012)
def lavender_tub(p):
    for x, a in ((28, -16), (68, 16), (48, 0)):
        p.place(lavender_sprig, x, 36, 0.72, a)
    p.solid(soften(poly([(14, 54), (82, 54), (74, 90), (22, 90)]), 4), WOOD, 5)
    p.solid(rect(11, 52, 74, 10, 4), WOOD, 3, 2)
    p.flat(rect(18, 74, 60, 4.5), "stone")


@recipe(4013)
def lantern(p):
    p.solid(rect(43, 56, 10, 34, 3), DARKWOOD, 3)
    p.solid(rect(30, 84, 36, 9, 4), DARKWOOD, 2)
    p.solid(soften(poly([(28, 24), (68, 24), (62, 58), (34, 58)]), 2), STRAW, 5)
    p.flat(circle(48, 42, 9), "white", 0.8)
    p.flat(join(stroke([(47, 24), (47, 58)], 3), rect(30, 38, 36, 3)), "bark", 0.5)
    p.solid(soften(poly([(22, 26), (48, 6), (74, 26)]), 2), ("navy", "blue", "sky"), 3)
    p.solid(rect(32, 55, 32, 7, 3), ("navy", "blue", "sky"), 2)


@recipe(4014)
def swing(p):
    p.solid(join(stroke([(20, 12), (8, 92)], 7), stroke([(20, 12), (32, 92)], 7)), WOOD, 2)
    p.solid(join(stroke([(76, 12), (64, 92)], 7), stroke([(76, 12), (88, 92)], 7)), WOOD, 2)
    p.solid(rect(10, 6, 76, 10, 5), DARKWOOD, 3)
    p.flat(join(stroke([(38, 14), (38, 66)], 3), stroke([(58, 14), (58, 66)], 3)), "ink", rim=True)
    p.solid(rect(30, 62, 36, 10, 4), BERRY, 3)


@recipe(4015)
def cherry_tree(p):
    tree(p, ("coral", "pink", "white"))
    for x, y in ((36, 34), (56, 24), (64, 46), (44, 52), (26, 44)):
        flower(p, x, y, 6.5, ("pink", "white", "white"), BERRY, 5, 0.3)


@recipe(4016)
def birdhouse(p):
    p.solid(rect(43, 66, 10, 30, 3), DARKWOOD, 3)
    p.solid(soften(poly([(22, 34), (74, 34), (70, 74), (26, 74)]), 3), TEAL, 5)
    p.solid(soften(poly([(48, 4), (88, 36), (80, 46), (48, 22), (16, 46), (8, 36)]), 2.5), BERRY, 4)
    p.flat(circle(48, 48, 10), "ink")
    p.solid(stroke([(48, 64), (48, 65)], 6), WOOD, 0)
    p.solid(circle(48, 50, 6.5), STRAW, 0)
    p.flat(join(circle(46, 48.5, 1.3), circle(51, 48.5, 1.3)), "ink")
    p.flat(poly([(46.8, 50.5), (50.4, 50.5), (48.6, 53.6)]), "carrot")


@recipe(4017)
def tea_table(p):
    p.solid(rect(43, 58, 10, 32, 3), DARKWOOD, 2)
    p.solid(ellipse(48, 90, 20, 5), DARKWOOD, 0)
    p.solid(join(ellipse(48, 56, 44, 11), ellipse(48, 61, 44, 11)), ("coral", "pink", "white"), 0)
    p.flat(ellipse(48, 55, 44, 11), "paper")
    p.solid(arc(60, 36, 10, -90, 90, 5), SKY, 0)
    p.solid(stroke([(32, 46), (18, 28)], 7), SKY, 0)
    p.solid(ellipse(44, 38, 20, 16), SKY, 5, 4)
    p.solid(ellipse(44, 23, 10, 4), BLUE, 0)
    p.solid(circle(44, 17, 4), BLUE, 0)
    p.flat(heart(44, 39, 6), "white")


@recipe(4018)
def stone_wall(p):
    wall = rect(4, 26, 88, 60, 8)
    p.solid(wall, ("stone", "stone", "mist"), 0)
    for y, xs in ((28, (6, 36, 62, 92)), (47, (6, 24, 52, 76, 92)), (66, (6, 38, 66, 92))):
        for a, b in zip(xs, xs[1:]):
            p.solid(rect(a + 1, y, b - a - 3, 16.5, 5), ("stone", "mist", "white"), 2.4, 2)
    leaf(p, 20, 28, 18, -40)
    leaf(p, 20, 28, 16, -120)


@recipe(4019)
def windmill(p):
    p.solid(soften(poly([(34, 34), (62, 34), (72, 92), (24, 92)]), 2), ("sand", "paper", "white"), 5)
    p.solid(join(rect(41, 72, 14, 20), circle(48, 72, 7)), DARKWOOD, 2)
    p.solid(soften(poly([(28, 38), (48, 12), (68, 38)]), 3), BERRY, 4)
    for a in (40, 130, 220, 310):
        p.solid(turn(rect(50, -6, 13, 32, 2), a, (48, 34)), ("sky", "white", "white"), 2, line=1.8)
        p.solid(turn(rect(46, -8, 4, 42, 2), a, (48, 34)), DARKWOOD, 0)
    p.solid(circle(48, 34, 6), STRAW, 2, line=1.6)


@recipe(4020)
def well(p):
    for x in (18, 70):
        p.solid(rect(x, 26, 8, 40, 2), DARKWOOD, 2)
    p.solid(soften(poly([(48, 4), (92, 32), (4, 32)]), 3), BERRY, 4)
    p.flat(stroke([(48, 32), (48, 46)], 2.6), "ink", rim=True)
    p.solid(soften(poly([(39, 44), (57, 44), (54, 58), (42, 58)]), 1.5), WOOD, 2)
    p.solid(join(rect(12, 62, 72, 28, 8), ellipse(48, 62, 36, 8)), STONE, 5)
    p.flat(ellipse(48, 62, 29, 5), "blue")
    for x, y in ((20, 74), (40, 76), (62, 74), (30, 83), (52, 84)):
        p.flat(rect(x, y, 14, 6, 3), "stone", 0.6)


@recipe(4021)
def tree_house(p):
    p.solid(soften(join(rect(40, 56, 16, 38, 3), poly([(30, 96), (66, 96), (56, 80), (40, 80)])), 2), COCOA, 4)
    p.solid(join(circle(20, 42, 18), circle(76, 42, 18), circle(48, 22, 24)), ("pine", "leaf", "grass"), 6, 5)
    p.solid(rect(26, 34, 44, 30, 3), WOOD, 4, line=2)
    p.solid(soften(poly([(48, 14), (80, 36), (16, 36)]), 2.5), BERRY, 3, line=2)
    p.solid(rect(33, 42, 12, 12, 2), STRAW, 0, line=1.2)
    p.solid(rect(52, 44, 11, 20, 2), DARKWOOD, 0)
    p.solid(rect(18, 62, 60, 7, 3), DARKWOOD, 2)


@recipe(4022)
def hammock(p):
    for x, lean in ((14, -4), (82, 4)):
        p.solid(stroke([(x, 90), (x + lean, 14)], 9), COCOA, 2.5)
    p.flat(join(stroke([(12, 26), (28, 42)], 3), stroke([(84, 26), (68, 42)], 3)), "ink", rim=True)
    cloth = blob_path("M20 36 C30 60 66 60 76 36 C80 62 68 76 48 76 C28 76 16 62 20 36 Z")
    p.solid(cloth, TEAL, 0)
    for x in (28, 44, 60):
        p.flat(rect(x, 34, 7, 46), "white", 0.8, inside=cloth)
    p.solid(ellipse(34, 50, 12, 7, 30), PINK, 2.5, line=1.6)


@recipe(4023)
def carousel(p):
    p.solid(join(rect(10, 76, 76, 12, 5), ellipse(48, 86, 38, 7)), LILAC, 3)
    p.solid(rect(44, 34, 8, 46), STRAW, 2)
    for x, t in ((24, ("sky", "white", "white")), (72, ("coral", "pink", "white"))):
        p.flat(rect(x - 1.5, 34, 3, 44), "amber", rim=True)
        horse = join(
            ellipse(x, 60, 10, 6),
            stroke([(x - 7, 58), (x - 11, 48)], 7),
            ellipse(x - 13, 47, 6, 3.6, 20),
            stroke([(x - 6, 62), (x - 9, 72)], 4),
            stroke([(x + 6, 62), (x + 9, 72)], 4),
            stroke([(x + 9, 58), (x + 14, 64)], 4),
        )
        p.solid(horse, t, 2, line=1.4)
        p.solid(rect(x - 5, 52.5, 9, 5, 2), BERRY, 0)
    roof = join(poly([(48, 4), (92, 34), (4, 34)], 2), *[circle(11 + 14.8 * i, 34, 7.4) for i in range(6)])
    p.solid(roof, BERRY, 0)
    for i in (0, 2, 4):
        p.flat(
            join(poly([(48, 4), (3.6 + 14.8 * i, 34), (18.4 + 14.8 * i, 34)]), circle(11 + 14.8 * i, 34, 7.4)),
            "paper",
            inside=roof,
        )
    p.solid(star(48, 6, 8, 3.8, 5, 0.8), STRAW, 0)


@recipe(4024)
def observatory(p):
    p.solid(rect(16, 50, 64, 42, 5), ("sand", "paper", "white"), 5)
    p.solid(join(rect(40, 68, 16, 24), circle(48, 68, 8)), DARKWOOD, 2)
    dome = circle(48, 48, 34).intersection(rect(0, 0, 96, 52))
    p.solid(dome, ("plum", mix("navy", "blue", 0.4), "sky"), 6, 4)
    p.solid(turn(rect(52, 2, 15, 40, 4), 35), STRAW, 3, line=2)
    p.solid(turn(rect(50, -3, 19, 9, 3), 35, (59.5, 22)), GREY, 2, line=2)
    p.solid(rect(11, 48, 74, 8, 4), LILAC, 2)
    for x, y, r in ((28, 34, 5), (40, 24, 3.6), (36, 40, 2.6)):
        p.flat(star(x, y, r, r * 0.42, 5), "butter")


FRAMES = {
    1: ("pine", "leaf", "grass"),
    2: ("navy", "blue", "sky"),
    3: ("plum", "lilac", "lavender"),
    4: ("carrot", "sun", "butter"),
}


def recipe_card(draw, rank):
    p = Picture(96, 96, 104)
    tones = FRAMES[rank]
    p.solid(rect(10, 4, 78, 90, 11), tones, 5, 3)
    page = rect(17, 11, 64, 76, 6)
    p.flat(page.buffer(1), tones[0])
    p.flat(page, "paper")
    for x in range(17, 82, 9):
        p.flat(rect(x, 11, 1.2, 76), "sky", 0.35, inside=page)
    for y in range(16, 88, 9):
        p.flat(rect(17, y, 64, 1.2), "sky", 0.35, inside=page)
    part = Picture(96, 96)
    draw(part)
    part.fit(66, 2, 0, 0.7)
    p.flat(move(unary_union(part.silhouette).buffer(2.3, 8), 16, 13.5), "ink")
    part.shift(16, 13.5)
    p.layers += part.layers
    for i in range(rank):
        p.solid(star(49 - 7 * (rank - 1) + 14 * i, 90, 8.2, 4.4, 5, 0.9), STRAW, 1.8, line=2)
    return finish(p)


# ---- boxes that hold recipes


def treasure_box(p, body, bands, badge):
    p.solid(rect(8, 46, 80, 42, 7), body, 6)
    lid = join(rect(6, 26, 84, 24, 6), blob_path("M6 34 C8 12 26 8 48 8 C70 8 88 12 90 34 Z"))
    p.solid(lid, body, 5, 5)
    p.flat(rect(8, 50, 80, 4), "ink", 0.25)
    for x in (16, 70):
        p.solid(rect(x, 8, 10, 80, 2).intersection(join(lid, rect(8, 46, 80, 42, 7))), bands, 2.5)
    p.solid(rect(5, 43, 86, 8, 3), bands, 2.5)
    badge(p)


def lock_badge(p):
    p.solid(rect(37, 38, 22, 25, 7), STRAW, 3.5, 2.5, line=2.2)
    p.flat(join(circle(48, 48, 3.6), stroke([(48, 49), (48, 56)], 3.4)), "bark")


def star_badge(tones):
    def draw(p):
        p.solid(circle(48, 49, 15), STRAW, 3, line=2.2)
        p.solid(star(48, 49.5, 11, 5, 5, 1.2), tones, 2)

    return draw


def boxes():
    kinds = {
        1: (WOOD, DARKWOOD, lock_badge),
        2: (("pine", "leaf", "grass"), STRAW, lock_badge),
        3: (BLUE, ("mist", "white", "white"), star_badge(BLUE)),
        4: (("plum", "lilac", "lavender"), STRAW, star_badge(LILAC)),
        5: (("berry", "red", "coral"), STRAW, star_badge(RED)),
    }
    for number, kind in kinds.items():
        p = Picture(128, 128, 104)
        treasure_box(p, *kind)
        if number == 5:
            p.solid(
                soften(join(poly([(30, -8), (40, 2), (48, -14), (56, 2), (66, -8), (62, 12), (34, 12)])), 1.5),
                STRAW,
                3,
                2,
                line=2.4,
            )
        finish(p).save("Ui", f"box_{number}")
    p = Picture(128, 128, 104)  # the shop's: a cookbook parcel that holds ten
    for x, y, a, t in ((26, 26, -16, "leaf"), (70, 26, 16, "lilac"), (48, 20, 0, "blue")):
        card = turn(rect(x - 15, y - 20, 30, 46, 4), a)
        p.solid(card, PAPER, 3, line=2)
        p.flat(turn(rect(x - 11, y - 16, 22, 18, 3), a, (x, y + 3)), t)
    p.solid(rect(8, 42, 80, 48, 7), ("carrot", mix("carrot", "sun", 0.5), "sun"), 6, line=2.4)
    p.solid(rect(42, 42, 12, 48), BERRY, 0)
    p.solid(rect(4, 38, 88, 14, 5), ("carrot", mix("carrot", "sun", 0.5), "sun"), 3.5, 3, line=2.4)
    p.solid(rect(41, 38, 14, 14), BERRY, 2)
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(blob((48, 58), (30, 46), (20, 56), (24, 70), (40, 66))), BERRY, 3, line=2.2)
    p.solid(circle(48, 59, 7), BERRY, 2.5, line=2.2)
    finish(p).save("Ui", "box_100")


def trophies():
    metals = {1: STRAW, 2: STONE, 3: (mix("bark", "wood", 0.5), mix("carrot", "wood", 0.6), "sand"), 4: TEAL}
    for number, tones in metals.items():
        p = Picture(96, 96, 104)
        for side in (lambda s: s, lambda s: mirror(s, 48)):
            p.solid(side(arc(20, 30, 14, 60, 310, 7)), tones, 2.5)
        p.solid(soften(poly([(42, 52), (54, 52), (58, 76), (38, 76)]), 1.5), tones, 3)
        p.solid(blob_path("M20 10 L76 10 C77 38 68 58 48 60 C28 58 19 38 20 10 Z"), tones, 6, 5)
        p.solid(rect(17, 5, 62, 10, 5), tones, 2.5, 2)
        p.solid(rect(24, 74, 48, 18, 4), DARKWOOD, 4, 3)
        p.flat(rect(38, 79, 20, 8, 2), tones[1])
        p.flat(move(star(48, 34, 13, 6, 5, 1.4), 0.8, 1.6), tones[0])
        p.flat(star(48, 33, 13, 6, 5, 1.4), "white")
        finish(p).save("Ui", f"trophy_{number}")


def main():
    with open(os.path.join(PICTURES, "../tables/recipe.json")) as file:
        rarity = {row["id"]: row["rarity"] for row in json.load(file)["rows"]}
    for number, draw in RECIPES.items():
        recipe_card(draw, rarity[number]).save("Ui", f"recipe_{number}", off=True)
    boxes()
    trophies()


if __name__ == "__main__":
    main()
