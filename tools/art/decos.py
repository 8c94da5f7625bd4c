#!/usr/bin/env python3
"""The decorations: 48 that are crafted and six of feasts. Each function draws on its own n x n cells."""
import math
import random

from animals import butterfly, eye
from build import bunting, door, gable, round_glass, walls, window
from crops import lavender
from farm import save_deco
from kit import Canvas, iso, mix
from land import blades
from nature import CROWNS, bush, flower, ground_shadow, mushroom, puffs, shadow, tree, tuft
from shops import can, drum


def mid(c, n, s=1.0, dx=0, dy=0):
    """Coordinates around the middle of the ground."""
    return c.at(dx, n * 30 + dy, s)


def bed(c, n, tone="lime", inset=.1):
    """A soft island of grass."""
    pts = [iso(inset, inset), iso(n - inset, inset), iso(n - inset, n - inset), iso(inset, n - inset)]
    c.poly([(x, y + 3) for x, y in pts], "grass", 22 * n ** .5)
    c.poly(pts, mix("lime", "meadow", .35) if tone == "lime" else tone, 22 * n ** .5)


def in_rows(spots):
    return sorted(spots, key=lambda p: p[0] + p[1])


# ---------------------------------------------------------------- plants
def daisies(n):
    def draw(c):
        bed(c, n)
        rnd = random.Random(n)
        k = 4 if n == 1 else 7
        for x, y in in_rows([((i + .5) * n / k + rnd.uniform(-.05, .05), (j + .5) * n / k + rnd.uniform(-.05,
                .05)) for i in range(k) for j in range(k)]):
            px, py = iso(x * .84 + n * .08, y * .84 + n * .08)
            if (int(x * 9) + int(y * 7)) % 3 == 0:
                tuft(c, px, py, 1.0, "leaf")
            else:
                flower(c, px, py, 1.55, "white", "sun")
        if n > 1:
            with c.flowing():
                butterfly(c, -40, 10, 1.2, "sky", "ice")
                butterfly(c, 46, -2, 1.0, "sun", "butter")
    return draw


def sunflower(c, x, y, s=1.0, face=True):
    with c.at(x, y, s):
        shadow(c, 6, 0, 17, 6)
        c.curve([(0, 0), (2, -30), (0, -64)], "leaf", 6)
        for k, yy in ((-1, -18), (1, -30)):
            c.path([("M", [(0, yy + 4)]), ("C", [(k * 8, yy - 16), (k * 26, yy - 14), (k * 28, yy - 4)]), ("C",
                    [(k * 20, yy + 4), (k * 8, yy + 6), (0, yy + 4)]), ("Z", [])],
                   "grass" if k < 0 else "leaf")
        with c.at(-2, -76):
            c.dots([(21 * math.cos(a * math.pi / 6), 21 * math.sin(a * math.pi / 6)) for a in range(12)], 8, "amber")
            c.dots([(19 * math.cos(a * math.pi / 6 + .26), 19 * math.sin(a * math.pi / 6 + .26)) for a in range(12)],
                    7.5, "sun")
            c.oval(0, 0, 16.5, 16.5, "bark")
            c.oval(-1, -1, 14, 14, "wood")
            if face:
                eye(c, -6, -2, 2.2)
                eye(c, 4, -2, 2.2)
                c.curve([(-4.5, 4), (-1, 7), (2.5, 4)], "ink", 1.8)


def first_sunflower(c):
    bed(c, 1)
    sunflower(c, *iso(.5, .5), 1.1)
    tuft(c, *iso(.25, .7), 1)
    flower(c, *iso(.75, .6), 1.2)


def sunflower_choir(c):
    bed(c, 2)
    for i, (x, y) in enumerate(in_rows([(.5, .5), (1.4, .45), (.45, 1.4), (1.0, 1.0), (1.6, 1.2), (1.2, 1.65)])):
        sunflower(c, *iso(x, y), (1.15, 1.0, 1.05, .95, .85, .8)[i])
    for x, y in ((.3, 1.0), (1.75, 1.7), (1.0, .25)):
        tuft(c, *iso(x, y), 1.1)


def sapling(c):
    bed(c, 1)
    c.oval(0, 30, 24, 11, "wood")
    with mid(c, 1):
        c.line([(13, 2), (13, -38)], "honey", 5)
        c.line([(1, -28), (13, -30)], "red", 3)
    tree(c, 0, 30, .7, "oak", "red", 0)


def apple_tree(c):
    bed(c, 2)
    tree(c, *iso(.9, .9), 1.65, "oak", "red", 0)
    for x, y in ((.6, 1.45), (1.35, 1.2), (1.25, 1.6)):
        px, py = iso(x, y)
        c.oval(px + 3, py + 2, 7, 3, "pine", o=.2)
        c.oval(px, py - 3, 6, 6, "red")
        c.oval(px - 2, py - 5, 1.8, 1.4, "white", o=.8)
        c.line([(px, py - 8), (px + 1, py - 12)], "bark", 2)
    with c.cell(1.0, 1.62):                       # a pillow and a book for the nap
        c.oval(2, 2, 24, 9, "pine", o=.2)
        c.rect(-22, -12, 38, 16, "sky", 8)
        c.rect(-22, -12, 38, 8, "ice", 5, o=.7)


def cherry(n):
    def draw(c):
        bed(c, n)
        tree(c, 0, n * 30 - (4 if n > 1 else 0), .78 if n == 1 else 1.75, "blossom", None, 0 if n == 1 else 1)
        rnd = random.Random(n)
        c.dots([iso(.2 * n + rnd.random() * .6 * n, .2 * n + rnd.random() * .6 * n) for _ in range(9 * n * n)], 2.6,
                "pink")
        if n > 1:
            c.dots([(rnd.uniform(-90, 90), rnd.uniform(-60, 70)) for _ in range(9)], 2.8, "pink")
    return draw


def tub(c, x, y, r, h, tone="honey", low="wood"):
    with c.at(x, y):
        shadow(c, r * .3, 2, r * 1.15, r * .45)
        c.path([("M", [(-r, -h)]), ("L", [(-r * .82, 0)]), ("C", [(-r * .8, r * .5), (r * .8, r * .5), (r * .82, 0)]),
                ("L", [(r, -h)]), ("Z", [])], tone)
        c.path([("M", [(r * .3, -h)]), ("L", [(r * .25, r * .36)]), ("C", [(r * .6, r * .3), (r * .8, r * .2),
                (r * .82, 0)]), ("L", [(r, -h)]), ("Z", [])], low)
        c.curve([(-r * .92, -h * .5), (0, -h * .5 + r * .42), (r * .92, -h * .5)], "stone", 4)
        c.oval(0, -h, r, r * .42, low)
        c.oval(0, -h, r * .84, r * .32, "bark")


def lavender_tub(c):
    tub(c, 0, 30, 27, 26)
    for x, y, s in ((-14, 2, 1.1), (13, 3, 1.1), (0, 0, 1.3), (-6, 8, 1.0), (8, 9, 1.0)):
        with c.at(x, y, s):
            lavender(c, True)


def lavender_bed(c):
    pts = [iso(.1, .1), iso(1.9, .1), iso(1.9, 1.9), iso(.1, 1.9)]
    c.poly([(x, y + 5) for x, y in pts], "stone", 22)
    c.poly(pts, "mist", 22)
    c.poly([iso(.24, .24), iso(1.76, .24), iso(1.76, 1.76), iso(.24, 1.76)], "bark", 16)
    for x, y in in_rows([(.42 + i * .39, .42 + j * .39) for i in range(4) for j in range(4)]):
        with c.cell(x, y):
            with c.at(0, 0, 1.15):
                lavender(c, True)
    with c.cell(1.0, 1.0, 62):                       # the moon that says good night
        c.path([("M", [(8, -16)]), ("C", [(-16, -14), (-16, 16), (8, 18)]), ("C", [(-4, 10), (-4, -8), (8, -16)]),
                ("Z", [])], "butter")
        c.line([(0, 18), (0, 66)], "bark", 3)
    with c.flowing():
        butterfly(c, -52, 18, 1.1, "lilac", "lavender")


# ---------------------------------------------------------------- fences, hedges, walls: they run along x through the cell's middle
def picket_fence(glories):
    def draw(c):
        a, b = iso(0, .5), iso(1, .5)
        c.poly([(a[0] + 4, a[1] + 2), (b[0] + 4, b[1] + 2), (b[0] + 20, b[1] - 4), (a[0] + 20, a[1] - 4)], "pine",
                o=.16)
        h = 42
        for k in (.32, .7):
            c.path([("M", [(a[0], a[1] - h * k - 3)]), ("L", [(b[0], b[1] - h * k - 3)]), ("L", [(b[0],
                    b[1] - h * k + 3)]), ("L", [(a[0], a[1] - h * k + 3)]), ("Z", [])], "mist")
        for i in range(4):
            t = (i + .5) / 4
            x, y = a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t
            c.poly([(x - 4.6, y - 2), (x - 4.6, y - h + 4), (x, y - h - 4), (x + 4.6, y - h + 9), (x + 4.6, y + 3)],
                    "white", 1.5)
            c.poly([(x + 1.6, y - h), (x + 4.6, y - h + 9), (x + 4.6, y + 3), (x + 1.6, y + 1)], "mist", 1)
        if glories:
            c.curve([(a[0] + 2, a[1] - 22), (a[0] + 16, a[1] - 30), (a[0] + 30, a[1] - 6), (a[0] + 46, a[1] - 18),
                    (b[0] - 2, b[1] - 22)], "leaf", 3)
            for t, dy, k in ((.08, -30, 0), (.3, -8, 1), (.5, -34, 2), (.72, -10, 0), (.9, -32, 1)):
                x, y = a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t + dy
                c.oval(x - 6, y + 4, 5.5, 4, "grass", turn=-30)
                c.oval(x + 6, y + 3, 5.5, 4, "leaf", turn=30)
                c.oval(x, y, 6.6, 6.2, ("blue", "lilac", "coral")[k])
                c.oval(x, y, 2.6, 2.4, "white")
    return draw


def hedge(roses):
    def draw(c):
        c.poly([iso(0, .72), iso(1, .72), iso(1.1, .5), iso(0, .5)], "pine", o=.2)
        spots = [(x, y, r) for x in (.125, .375, .625, .875) for y, r in ((.5, 19),)]
        for k, tone in ((0, "pine"), (1, "leaf")):
            for x, y, r in spots:
                px, py = iso(x, y)
                c.oval(px, py - 8, 19, 15, tone) if not k else c.oval(px - 2, py - 11, 17.5, 13.5, tone)
        for x, y, r in spots:
            px, py = iso(x, y)
            c.oval(px, py - 24, 19, 16, "leaf")
            c.oval(px - 2, py - 28, 16, 12.5, "grass")
            c.oval(px - 7, py - 32, 6, 3.4, "lime", turn=-20, o=.9)
        if roses:
            for x, dy, k in ((.08, -10, 0), (.24, -32, 1), (.42, -14, 0), (.5, -36, 0), (.68, -12, 1), (.78, -34, 0),
                    (.94, -16, 0)):
                px, py = iso(x, .5)
                c.oval(px - 2, py + dy, 6.4, 6, ("red", "coral")[k])
                c.curve([(px - 5, py + dy - 1), (px - 2, py + dy + 2), (px + 1, py + dy - 1)], ("berry", "red")[k], 1.8)
                c.oval(px - 3, py + dy - 2.4, 1.6, 1.2, "white", o=.7)
    return draw


def wall_cat(c):
    with c.cell(.45, .5, 31):
        c.curve([(14, -2), (24, 4), (22, 18), (28, 22)], "stone", 6)
        c.blob([(-12, 4), (-14, -8), (-2, -15), (14, -12), (18, 0), (8, 7), (-4, 6)], "mist")
        c.marks([[(2, -13), (3, -7)], [(8, -13), (9, -7)], [(14, -10), (13, -5)]], "stone", 2.6)
        c.poly([(-23, -10), (-23, -25), (-13, -18)], "mist", 2)
        c.poly([(-9, -18), (0, -25), (1, -10)], "mist", 2)
        c.oval(-11, -9, 13, 10.5, "mist")
        c.curve([(-18, -9), (-15.5, -7), (-13, -9)], "ink", 1.8)
        c.curve([(-9, -9), (-6.5, -7), (-4, -9)], "ink", 1.8)
        c.oval(-11.5, -5.5, 1.8, 1.2, "coral")
        c.oval(-18, -4.5, 2.4, 1.6, "coral", o=.5)


def stone_wall(cat):
    def draw(c):
        c.poly([iso(0, .68), iso(1, .68), iso(1.14, .5), iso(0, .5)], "pine", o=.2)
        x0, y1, h = 0, .66, 30
        with c.wall_l(0, .66):
            c.rect(0, -h, 60, h, "stone")
            rnd = random.Random(3)
            for row in range(3):
                x = -7 * (row % 2)
                k = 0
                while x < 58:
                    w = (15, 12, 17, 13, 10)[(k + row * 2) % 5]
                    lo, hi = max(0, x + 1), min(60, x + w - 1)
                    if hi - lo > 3:
                        c.rect(lo, -h + 1 + row * 10, hi - lo, 8.4, ("mist", "white", "mist")[(k + row) % 3], 2.6,
                                o=1 if (k + row) % 3 != 1 else .75)
                    x += w
                    k += 1
        with c.wall_r(1, .66):
            c.rect(0, -h, 19, h, "stone")
            c.rect(2, -h + 3, 14, 10, mix("stone", "ink", .25), 3)
            c.rect(4, -h + 16, 13, 10, mix("stone", "ink", .25), 3)
        top = [iso(0, .66, h), iso(1, .66, h), iso(1, .34, h), iso(0, .34, h)]
        c.poly(top, "mist")
        for i in range(3):
            x = i / 3
            c.poly([iso(x + .03, .63, h + 3), iso(x + .3, .63, h + 3), iso(x + .3, .37, h + 3), iso(x + .03, .37,
                    h + 3)], "white" if i % 2 else mix("mist", "white", .5), 4)
        c.oval(*iso(.2, .68, 6), 6, 3, "leaf")
        c.oval(*iso(.7, .68, 3), 8, 3.4, "grass")
        if cat:
            wall_cat(c)
            tuft(c, *iso(.85, .85), .9)
    return draw


# ---------------------------------------------------------------- paths: they fill the cell to its edge
def ground_tile(c, tone, grow=.6):
    c.poly([(0, -grow), (60 + grow * 2, 30), (0, 60 + grow), (-60 - grow * 2, 30)], tone)


def stepping_stones(c):
    for x, y, s, k in ((.3, .3, 1.0, 0), (.72, .42, .85, 1), (.35, .76, .9, 1), (.8, .84, .7, 0)):
        px, py = iso(x, y)
        c.oval(px + 2, py + 4, 19 * s, 9.5 * s, "pine", o=.25)
        c.oval(px, py + 1, 18 * s, 9.3 * s, "stone")
        c.oval(px, py - 2, 18 * s, 9 * s, "mist")
        c.oval(px - 4 * s, py - 4, 8 * s, 3 * s, "white", o=.7)
    tuft(c, *iso(.55, .6), .7, "grass")
    tuft(c, *iso(.15, .55), .7, "grass")


def mosaic(c):
    ground_tile(c, "sand")
    tones = ("coral", "sky", "butter", "mint", "white", "lavender")
    with c.floor(0, 0):
        k = 0
        for i in range(4):
            for j in range(4):
                c.rect(i * 15 + 1.6, j * 15 + 1.6, 11.8, 11.8, tones[(i * 2 + j * 3 + (i * j) % 3) % 6], 3)
        c.rect(15 + 1.6, 15 + 1.6, 26.8, 26.8, "paper", 6)
        c.oval(30, 30, 11, 11, "coral")
        c.oval(30, 30, 5, 5, "sun")


def bricks(mossy):
    def draw(c):
        ground_tile(c, mix("sand", "wood", .35))
        tones = ("coral", mix("coral", "wood", .45), mix("coral", "sand", .3))
        if mossy:
            tones = (mix("coral", "wood", .6), "wood", mix("wood", "coral", .3))
        with c.floor(0, 0):
            for row in range(6):
                y = row * 10
                for k in range(-1, 3):
                    x0, x1 = max(0, k * 20 + (row % 2) * 10), min(60, k * 20 + 20 + (row % 2) * 10)
                    if x1 - x0 > 1:
                        c.rect(x0 + .8, y + .9, x1 - x0 - 1.6, 8.2, tones[(row + k * 2) % 3], 1.6)
        if mossy:
            for x, y, w in ((.15, .2, 13), (.8, .3, 10), (.35, .8, 15), (.7, .72, 9), (.5, .45, 8)):
                px, py = iso(x, y)
                c.blob([(px - w, py), (px - w * .3, py - w * .4), (px + w, py - 1), (px + w * .2, py + w * .45)],
                        "grass")
            flower(c, *iso(.4, .78), .9)
            tuft(c, *iso(.8, .32), .6)
    return draw


# ---------------------------------------------------------------- furniture
def log_bench(cushions):
    def draw(c):
        shadow(c, 10, 36, 46, 15)
        a, b = iso(.12, .55), iso(.88, .55)
        for t in (.15, .82):
            x, y = a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t
            c.line([(x + 8, y - 8), (x + 8, y - 52)], "bark", 7)
            c.rect(x - 9, y - 14, 14, 18, "bark", 4)
        for dy, w, t, l in ((-46, 11, "honey", "wood"), (-30, 9, "honey", "wood")):
            c.line([(a[0] + 9, a[1] + dy - 6), (b[0] + 9, b[1] + dy - 6)], l, w + 2)
            c.line([(a[0] + 8, a[1] + dy - 8), (b[0] + 8, b[1] + dy - 8)], t, w - 3)
        c.line([(a[0] - 1, a[1] - 12), (b[0] - 1, b[1] - 12)], "bark", 21)
        c.line([(a[0] - 1, a[1] - 17), (b[0] - 1, b[1] - 17)], "wood", 15)
        c.line([(a[0] - 3, a[1] - 21), (b[0] - 5, b[1] - 21)], "honey", 6)
        c.oval(b[0] + 4, b[1] - 12, 7.5, 10.5, "sand")
        c.oval(b[0] + 4, b[1] - 12, 4, 6, None, stroke="wood", sw=1.6)
        if cushions:
            for t, tone, low in ((.2, "coral", "red"), (.55, "sky", "blue"), (.86, "butter", "sun")):
                x, y = a[0] + (b[0] - a[0]) * t + 4, a[1] + (b[1] - a[1]) * t - 34
                c.poly([(x - 11, y - 14), (x + 9, y - 6), (x + 11, y + 14), (x - 9, y + 7)], low, 6)
                c.poly([(x - 11, y - 14), (x + 6, y - 7), (x + 7, y + 11), (x - 9, y + 5)], tone, 6)
                c.oval(x - 2, y - 1, 2, 2, "white", o=.9)
    return draw


def milk_can(flowers):
    def draw(c):
        can(c, 0, 38, 1.45, not flowers)
        if flowers:
            for x, y, s, t in ((-15, -18, 2.0, "coral"), (14, -20, 2.0, "sun"), (0, -34, 2.2, "white"), (-8, -8, 1.8,
                    "pink"), (9, -6, 1.8, "lilac")):
                c.line([(0, -12), (x, y - 4)], "leaf", 3)
                flower(c, x, y + 10, s, t, "amber" if t == "sun" else "sun", False)
            c.oval(-16, -7, 8, 4, "grass", turn=-30)
            c.oval(16, -6, 8, 4, "leaf", turn=30)
            c.line([(-20, 16), (20, 16)], "red", 4)
            c.poly([(0, 16), (-10, 9), (-10, 24)], "red", 2)
            c.poly([(0, 16), (10, 9), (10, 24)], "berry", 2)
    return draw


def basket(c, x, y, s=1.0):
    with c.at(x, y, s):
        c.oval(5, 2, 24, 9, "pine", o=.2)
        c.curve([(-17, -18), (-10, -40), (10, -40), (17, -18)], "wood", 5)
        c.path([("M", [(-21, -18)]), ("L", [(-16, 0)]), ("Q", [(0, 8), (16, 0)]), ("L", [(21, -18)]), ("Z", [])],
                "honey")
        c.marks([[(-12, -14), (-9, 2)], [(0, -13), (0, 4)], [(12, -14), (9, 2)]], "wood", 2.6)
        c.oval(0, -18, 21, 7, "wood")
        c.path([("M", [(-20, -19)]), ("Q", [(-6, -30), (6, -24)]), ("Q", [(12, -12), (2, -7)]), ("Q", [(-12, -8),
                (-20, -19)]), ("Z", [])], "red")
        c.dots([(-9, -19), (-2, -15), (1, -21)], 1.6, "white")


def picnic(feast):
    def draw(c):
        c.poly([(x + 3, y + 4) for x, y in (iso(.12, .12), iso(1.88, .12), iso(1.88, 1.88), iso(.12, 1.88))], "pine",
                6, o=.2)
        c.poly([iso(.12, .12), iso(1.88, .12), iso(1.88, 1.88), iso(.12, 1.88)], "white", 5)
        with c.floor(0, 0):
            for k in range(4):
                c.rect(10 + k * 27, 8, 14, 104, "red", o=.42)
                c.rect(8, 10 + k * 27, 104, 14, "red", o=.42)
        basket(c, *iso(.55, .6), 1.15)
        if not feast:
            x, y = iso(1.25, 1.2)
            c.oval(x, y, 22, 10, "white")
            c.oval(x, y - 1, 16, 7, "ice")
            c.path([("M", [(x - 14, y - 3)]), ("Q", [(x, y - 20), (x + 14, y - 3)]), ("Z", [])], "honey")
            c.line([(x - 13, y - 3), (x + 13, y - 3)], "leaf", 3.5)
            return
        x, y = iso(1.1, .55)
        c.oval(x, y, 27, 12, "mist")
        c.oval(x, y - 2, 24, 10, "white")
        drum(c, 1.1, .55, 17, 15, "sand", "honey", "paper", z=3)
        c.oval(x - 5, y - 20, 4, 4, "red")
        c.oval(x + 6, y - 18, 4, 4, "red")
        c.oval(x, y - 15, 4, 4, "red")
        for px, py, t in ((.75, 1.25, "red"), (1.45, 1.1, "amber"), (1.15, 1.5, "mint")):
            x, y = iso(px, py)
            c.oval(x, y, 21, 10, "white")
            c.oval(x, y - 1, 15, 7, "ice")
            for dx, dy in ((-6, -4), (6, -4), (0, -8)):
                c.oval(x + dx, y + dy, 5.6, 5.6, t)
                c.oval(x + dx - 1.6, y + dy - 2, 1.6, 1.3, "white", o=.7)
        x, y = iso(1.62, .75)
        c.rect(x - 8, y - 34, 16, 36, "mint", 5)
        c.rect(x - 4, y - 46, 8, 14, "mint", 2)
        c.rect(x - 5, y - 50, 10, 6, "wood", 2)
        c.rect(x - 8, y - 22, 16, 12, "paper", 1)
    return draw


def scarecrow(best):
    def draw(c):
        shadow(c, 12, 36, 28, 10)
        c.line([(0, 34), (0, -60)], "bark", 6)
        c.line([(-42, -24), (42, -24)], "bark", 5)
        coat, low = ("navy", "ink") if best else ("teal", "pine")
        for k in (-1, 1):
            c.dots([(k * 44, -24), (k * 46, -19), (k * 47, -28)], 3.6, "sun")
            c.line([(k * 12, -24), (k * 34, -23)], coat if k < 0 else low, 17)
        c.poly([(-18, -34), (18, -34), (23, 12), (-23, 12)], coat, 6)
        c.poly([(6, -34), (18, -34), (23, 12), (8, 12)], low, 4, o=.7)
        if best:
            c.poly([(-7, -34), (7, -34), (0, 2)], "white", 2)
            c.poly([(0, -29), (-11, -36), (-11, -22)], "red", 3)
            c.poly([(0, -29), (11, -36), (11, -22)], "berry", 3)
        else:
            c.rect(-14, -14, 13, 13, "coral", 2)
            c.marks([[(-14, -10), (-17, -10)], [(-14, -4), (-17, -4)], [(-1, -10), (2, -10)], [(-1, -4), (2, -4)]],
                    "white", 1.8)
            c.line([(-20, 0), (20, 0)], "honey", 4)
        c.dots([(-16, 14), (-8, 16), (0, 17), (8, 16), (16, 14)], 4.4, "sun")
        c.oval(0, -52, 20, 18.5, "sand")
        c.blob([(8, -68), (20, -52), (8, -35), (3, -34), (12, -50)], "honey", o=.7)
        eye(c, -8, -52, 2.7)
        eye(c, 5, -52, 2.7)
        c.oval(-14, -46, 4, 2.6, "coral", o=.8)
        c.oval(10, -46, 4, 2.6, "coral", o=.8)
        c.curve([(-6, -44), (-2, -41.5), (2, -44)], "ink", 2)
        c.dots([(-19, -60), (19, -60), (-16, -64), (16, -64)], 4, "sun")
        if best:
            c.oval(0, -66, 26, 6.5, "ink")
            c.rect(-15, -92, 30, 27, "ink", 4)
            c.rect(-15, -74, 30, 6, "red", 1)
            flower(c, 10, -62, 1.3, "white", "sun", False)
        else:
            c.oval(0, -65, 32, 8, "amber")
            c.oval(0, -67, 31, 7.4, "butter")
            c.path([("M", [(-17, -67)]), ("Q", [(-8, -96), (8, -98)]), ("Q", [(12, -84), (17, -67)]), ("Z", [])],
                    "butter")
            c.line([(-16, -70), (16, -70)], "red", 4)
        # a bird that isn't afraid
        with c.at(34, -32):
            c.oval(0, -6, 8, 7, "blue")
            c.oval(-1, -3, 5, 4, "ice")
            c.poly([(6, -6), (17, -10), (12, -2)], "navy", 1)
            c.poly([(-7, -8), (-12, -6), (-7, -4)], "sun", .6)
            eye(c, -3, -8, 1.3)
    return draw


def street_lantern(baskets):
    def draw(c):
        shadow(c, 8, 34, 20, 8)
        c.oval(0, 32, 13, 6.5, "stone")
        c.oval(0, 29, 10, 5, "mist")
        c.line([(0, 28), (0, -64)], "ink", 7)
        c.line([(-1.5, 24), (-1.5, -60)], "stone", 2)
        c.oval(0, -82, 31, 31, "butter", o=.28)
        c.poly([(-13, -64), (13, -64), (17, -96), (-17, -96)], "sun", 3)
        c.poly([(-9, -67), (-1, -67), (-1, -92), (-12, -92)], "paper", 2, o=.85)
        c.line([(0, -64), (0, -96)], "ink", 2.4)
        c.poly([(-22, -95), (22, -95), (8, -110), (-8, -110)], "ink", 4)
        c.oval(0, -112, 4, 4, "ink")
        c.rect(-15, -67, 30, 6, "ink", 2)
        if baskets:
            c.line([(-27, -48), (27, -48)], "ink", 4)
            for k in (-1, 1):
                c.line([(k * 25, -48), (k * 25, -36)], "ink", 2)
                c.path([("M", [(k * 25 - 13, -34)]), ("Q", [(k * 25, -10), (k * 25 + 13, -34)]), ("Z", [])], "wood")
                c.dots([(k * 25 - 10, -33), (k * 25 - 4, -37), (k * 25 + 5, -37), (k * 25 + 11, -33), (k * 25, -32)],
                        6, "grass")
                for dx, dy, t in ((-9, -36, "coral"), (0, -40, "white"), (9, -36, "pink"), (-3, -31, "red"), (6, -30,
                        "coral")):
                    c.oval(k * 25 + dx, dy, 4.2, 4, t)
                    c.oval(k * 25 + dx, dy, 1.5, 1.4, "sun")
    return draw


def swing_frame(c, garlands):
    shadow(c, 14, 62, 92, 30)
    a, b = iso(.25, 1.0), iso(1.75, 1.0)
    for p, k in ((a, 1), (b, 1)):
        top = (p[0], p[1] - 112)
        c.line([(p[0] + 22, p[1] - 10), top], "bark", 8)
        c.line([(p[0] - 22, p[1] + 12), top], "wood", 8)
        c.line([(p[0] - 23, p[1] + 10), (top[0] - 2, top[1] + 4)], "honey", 3)
    c.line([(a[0] - 6, a[1] - 116), (b[0] + 6, b[1] - 110)], "wood", 10)
    c.line([(a[0] - 6, a[1] - 119), (b[0] + 4, b[1] - 114)], "honey", 4)
    if garlands:
        pts = [(a[0] + (b[0] - a[0]) * i / 16,
                a[1] - 108 + (b[1] - a[1]) * i / 16 + 9 * abs(math.sin(i * math.pi / 4))) for i in range(17)]
        c.dots(pts, 6, "leaf")
        c.dots([(x - 1, y - 2) for x, y in pts[::2]], 5, "grass")
        for i, (x, y) in enumerate(pts[1::2]):
            c.oval(x, y, 4.8, 4.8, ("coral", "white", "sun", "pink")[i % 4])
            c.oval(x, y, 1.7, 1.7, "sun" if i % 4 != 2 else "amber")


def swing_seat(c, garlands):
    """Hangs from the bar at the origin."""
    for k in (-1, 1):
        c.line([(k * 24, k * 12), (k * 24, 66 + k * 12)], "sand", 3.4)
    c.poly([(-32, 54), (28, 84), (36, 79), (-24, 49)], "coral" if garlands else "honey", 2)
    c.poly([(-32, 54), (28, 84), (28, 90), (-32, 60)], "red" if garlands else "wood", 1.5)
    if garlands:
        for k in (-1, 1):
            for i in range(5):
                c.oval(k * 24 + (i % 2) * 3 - 1.5, 6 + k * 12 + i * 12, 3.6, 3.6, ("white", "pink", "leaf")[i % 3])


def swing(garlands):
    def draw(c):
        swing_frame(c, garlands)
        with c.at(0, 60 - 113):
            swing_seat(c, garlands)
    return draw


def tea_table(weather):
    def draw(c):
        if weather:
            c.poly([iso(.15, .15), iso(1.85, .15), iso(1.85, 1.85), iso(.15, 1.85)], "mist", 20)
            with c.floor(0, 0):
                for i in range(4):
                    for j in range(4):
                        if (i + j) % 2:
                            c.rect(13 + i * 23.5, 13 + j * 23.5, 23.5, 23.5, "white", 2, o=.8)
        shadow(c, 12, 64, 60, 24)

        def chair(x, y):
            with c.cell(x, y, 0, 1.1):
                c.rect(-14, -54, 28, 38, "white", (13, 13, 3, 3))
                c.rect(-9, -48, 18, 26, "mint", (9, 9, 2, 2))
                c.marks([[(-11, -16), (-11, 3)], [(11, -16), (11, 3)], [(0, -12), (0, 8)]], "white", 4.4)
                c.oval(0, -17, 16, 8, "mist")
                c.oval(0, -20, 16, 8, "coral")
                c.oval(-4, -22, 7, 3, "pink")
        chair(.38, 1.42)
        chair(1.5, .42)
        if weather:
            c.line([(0, 58), (0, -76)], "wood", 5)
        with mid(c, 2):
            c.line([(0, 6), (0, -26)], "mist", 7)
            c.oval(0, 8, 15, 6.5, "mist")
            c.oval(0, -28, 40, 18, "mist")
            c.oval(0, -32, 40, 18, "white")
            c.oval(0, -32, 32, 13.6, "pink", o=.5)
            # pot and cups
            c.curve([(13, -46), (25, -48), (20, -36)], "teal", 4)
            c.poly([(-10, -42), (-22, -50), (-20, -54), (-8, -48)], "teal", 2)
            c.oval(2, -43, 14, 12, "teal")
            c.oval(-3, -47, 5, 3.4, "mint", o=.9)
            c.oval(2, -54, 8, 3.4, "pine")
            c.oval(2, -58, 2.8, 2.8, "sun")
            for x, y in ((-25, -32), (22, -24)):
                c.oval(x, y + 1, 9, 4, "white")
                c.path([("M", [(x - 6, y - 8)]), ("Q", [(x, y + 7), (x + 6, y - 8)]), ("Z", [])], "ice", stroke="ice",
                        sw=1.5)
                c.oval(x, y - 8, 6, 2.4, "wood")
        if weather:
            n = 8
            for i in range(n):
                t0, t1 = -1 + 2 * i / n, -1 + 2 * (i + 1) / n
                x0, x1 = 96 * math.sin(t0 * math.pi / 2), 96 * math.sin(t1 * math.pi / 2)
                y0, y1 = -34 + 20 * math.cos(t0 * math.pi / 2), -34 + 20 * math.cos(t1 * math.pi / 2)
                c.path([("M", [(0, -92)]), ("Q", [(x0 * .72, -76), (x0, y0)]), ("Q", [((x0 + x1) / 2, max(y0,
                        y1) + 12), (x1, y1)]), ("Q", [(x1 * .72, -76), (0, -92)]), ("Z", [])],
                       ("coral", "white")[i % 2] if i < 6 else ("red", "mist")[i % 2])
            c.oval(0, -93, 5, 5, "sun")
    return draw


def hammock_on(stars):
    def draw(c):
        bed(c, 2)
        a, b = iso(.3, 1.42), iso(1.42, .3)
        if stars:
            for p in (a, b):
                shadow(c, p[0] + 8, p[1], 16, 6)
                c.line([p, (p[0], p[1] - 84)], "bark", 9)
                c.line([(p[0] - 2, p[1] - 4), (p[0] - 2, p[1] - 82)], "wood", 3)
        else:
            tree(c, a[0], a[1], 1.0, "oak", None, 0)
            tree(c, b[0], b[1], 1.0, "dark", None, 1)
        shadow(c, 6, 76, 52, 13)
        tone, line = ("navy", "butter") if stars else ("paper", "coral")
        p, q = (a[0] + 4, a[1] - 50), (b[0] - 4, b[1] - 50)
        u, v = (a[0] + 24, a[1] - 34), (b[0] - 24, b[1] - 34)
        c.line([p, u], "sand", 3.4)
        c.line([q, v], "sand", 3.4)
        c.path([("M", [u]), ("C", [(u[0] + 14, 38), (v[0] - 14, 38), v]), ("C", [(v[0] - 6, 70), (u[0] + 6, 70), u]),
                ("Z", [])], tone, stroke=tone, sw=7)
        c.path([("M", [u]), ("C", [(u[0] + 14, 38), (v[0] - 14, 38), v]), ("C", [(v[0] - 12, 49), (u[0] + 12, 49),
                u]), ("Z", [])], "ink", o=.25)
        if stars:
            from chara import star
            for x, y, r in ((-26, 41, 4.6), (-6, 49, 5.2), (14, 47, 4.4), (29, 38, 4.4)):
                star(c, x, y, r, "butter")
            bunting(c, (a[0], a[1] - 84), (b[0], b[1] - 84), 7, 9, ("butter", "sun"))
            with c.cell(1.5, 1.62):                       # the telescope
                c.marks([[(0, -22), (-11, 4)], [(0, -22), (11, 4)], [(0, -22), (0, 8)]], "bark", 3.6)
                c.line([(-14, -12), (16, -36)], "blue", 10)
                c.line([(12, -33), (20, -39)], "sun", 12)
        else:
            for t in (-28, -14, 0, 14, 28):
                k = 1 - (t / 46) ** 2
                c.line([(t, 18 + 21 * k), (t, 18 + 37 * k)], line, 6)
        c.oval(-30, 22, 14, 7.5, "coral" if stars else "sky", turn=30)
    return draw


# ---------------------------------------------------------------- little houses
def birdhouse(inn):
    def draw(c):
        shadow(c, 8, 34, 17, 7)
        c.line([(0, 33), (0, -30)], "bark", 7)
        c.line([(-1.6, 30), (-1.6, -28)], "wood", 2.4)
        tuft(c, -10, 36, .9)
        tuft(c, 10, 35, .8)

        def hut(x, y, s, wall, low, roof, rlow):
            with c.at(x, y, s):
                c.poly([(-19, -30), (0, -21), (0, 12), (-19, 3)], wall, 1)
                c.poly([(19, -30), (0, -21), (0, 12), (19, 3)], low, 1)
                c.poly([(-25, -29), (-3, -50), (2, -51), (0, -18)], roof, 3)
                c.poly([(25, -29), (2, -51), (0, -18)], rlow, 3)
                c.oval(-9.5, -12, 5.4, 6.6, "ink")
                c.line([(-9, 0), (-15, 3)], "bark", 3)
        if inn:
            hut(-20, -18, .85, "pink", "coral", "teal", "pine")
            hut(21, -20, .85, "butter", "sun", "blue", "navy")
            c.poly([(-40, -10), (0, 8), (40, -12), (0, -30)], "honey", 2)
            c.poly([(-40, -10), (0, 8), (0, 14), (-40, -4)], "wood", 1)
            c.poly([(40, -12), (0, 8), (0, 14), (40, -6)], "bark", 1)
            hut(0, -42, 1.15, "paper", "sand", "red", "berry")
            with c.at(-30, -10):
                c.oval(0, -6, 7, 6, "coral")
                c.poly([(5, -6), (14, -9), (11, -3)], "red", 1)
                c.poly([(-6, -8), (-11, -6), (-6, -4)], "sun", .6)
                eye(c, -2.6, -7.4, 1.2)
        else:
            hut(0, -34, 1.3, "sky", "blue", "red", "berry")
        with c.at(14 if not inn else 30, -88 if not inn else -42):
            c.oval(0, -6, 7.5, 6.5, "sun")
            c.oval(-1, -3, 4.4, 3.4, "butter")
            c.poly([(5, -6), (15, -10), (12, -2)], "amber", 1)
            c.poly([(-6, -8), (-12, -6), (-6, -4)], "carrot", .6)
            eye(c, -2.6, -8, 1.3)
    return draw


def mill_tower(c, x, y, k, base="paper", low="sand", roof=("red", "berry")):
    """The tower of a windmill, with the blades' hub at (0, -118 k) before it."""
    with c.at(x, y, k):
        shadow(c, 22, 0, 52, 18)
        c.path([("M", [(-34, 0)]), ("L", [(-24, -104)]), ("L", [(24, -104)]), ("L", [(34, 0)]), ("C", [(30, 20), (-30,
                20), (-34, 0)]), ("Z", [])], base)
        c.path([("M", [(8, 14.6)]), ("L", [(8, -104)]), ("L", [(24, -104)]), ("L", [(34, 0)]), ("C", [(32, 8), (20,
                13), (8, 14.6)]), ("Z", [])], low)
        c.path([("M", [(-32, -104)]), ("C", [(-30, -148), (30, -148), (32, -104)]), ("Q", [(0, -90), (-32, -104)]),
                ("Z", [])], roof[0])
        c.path([("M", [(8, -136)]), ("C", [(26, -132), (31, -118), (32, -104)]), ("Q", [(22, -99.6), (10, -98)]),
                ("Z", [])], roof[1], o=.8)
        c.oval(-14, -124, 7, 4, "white", turn=-40, o=.5)
        with c.at(-8, 12):
            c.rect(-12, -36, 24, 36, "bark", (12, 12, 1, 1))
            c.rect(-9, -33, 18, 33, "teal", (9, 9, 1, 1))
        c.oval(-6, -58, 9.5, 10.5, "wood")
        c.oval(-6, -58, 6.6, 7.6, "sky")


def mill_blades(c, k, tone="paper"):
    for i in range(4):
        with c.at(0, 0, k, turn=i * 90 + 14):
            c.line([(0, 0), (0, -84)], "bark", 5)
            c.rect(1.5, -82, 20, 62, tone, 2.5)
            c.rect(1.5, -82, 20, 62, None, 2.5, stroke="wood", sw=3)
            c.marks([[(2, -82 + j * 15.5), (21, -82 + j * 15.5)] for j in range(1, 4)], "wood", 2)
    c.oval(0, 0, 8 * k, 8 * k, "bark")
    c.oval(-1.5 * k, -1.5 * k, 4 * k, 4 * k, "honey")


MILLS = {4019000: (2, 0, 58, .98), 4019010: (3, 0, 62, 1.5)}       # cells, foot of the tower, its scale


def mill_base(deco):
    n, x, y, k = MILLS[deco]

    def draw(c):
        bed(c, n)
        if n == 3:
            c.blob([(-120, 100), (-70, 62), (0, 50), (74, 62), (122, 100), (60, 132), (0, 146), (-62, 132)], "grass")
            c.blob([(-112, 94), (-66, 60), (-4, 50), (66, 60), (108, 92), (50, 120), (-6, 128), (-62, 118)], "lime")
            c.curve([(-6, 82), (16, 104), (-14, 124), (4, 156)], mix("sand", "cream", .4), 17)
            bush(c, -78, 104, .9)
            bush(c, 82, 108, 1.0, "oak", "red")
            mill_tower(c, x, y + 14, k, "white", "mist", ("blue", "navy"))
            flower(c, -48, 128, 1.6, "coral")
            flower(c, 44, 132, 1.6, "white")
        else:
            mill_tower(c, x, y, k)
            flower(c, -44, 80, 1.4, "white")
            flower(c, -58, 70, 1.4, "coral")
            tuft(c, 48, 78, 1.1)
    return draw


def mill_hub(deco):
    n, x, y, k = MILLS[deco]
    return x, y + (14 if n == 3 else 0) - 112 * k, k


def windmill(deco):
    def draw(c):
        mill_base(deco)(c)
        x, y, k = mill_hub(deco)
        with c.at(x, y):
            mill_blades(c, k)
    return draw


def well(fireflies):
    def draw(c):
        n = 2 if fireflies else 1
        k = 1.5 if fireflies else 1
        if fireflies:
            bed(c, 2, mix("lime", "grass", .3))
        with mid(c, n, k):
            shadow(c, 9, 2, 34, 14)
            c.line([(24, -14), (24, -66)], "bark", 5)
            c.path([("M", [(-28, -20)]), ("L", [(-28, 0)]), ("C", [(-26, 18), (26, 18), (28, 0)]), ("L", [(28, -20)]),
                    ("Z", [])], "mist")
            c.path([("M", [(8, -10)]), ("L", [(8, 13.2)]), ("C", [(20, 11), (27, 7), (28, 0)]), ("L", [(28, -20)]),
                    ("Z", [])], "stone")
            c.marks([[(-20, -6), (-10, -2)], [(-4, 2), (4, 2)], [(-24, 4), (-16, 8)], [(12, 0), (20, -3)]], "white",
                    3.4, .7)
            c.oval(0, -20, 28, 12, "white")
            c.oval(0, -20, 21, 8.6, "navy")
            c.oval(-3, -18, 13, 4.4, "sky" if not fireflies else "butter", o=.8)
            c.line([(-24, -14), (-24, -66)], "wood", 5)
            c.line([(-24, -50), (24, -50)], "honey", 5)
            c.line([(2, -50), (2, -34)], "sand", 2)
            c.path([("M", [(-6, -36)]), ("L", [(-4, -24)]), ("L", [(8, -24)]), ("L", [(10, -36)]), ("Z", [])], "wood")
            roof = ("red", "berry") if not fireflies else ("plum", "navy")
            c.poly([(-38, -58), (-8, -86), (30, -76), (8, -46)], roof[0], 4)
            c.poly([(38, -62), (30, -76), (8, -46), (16, -46)], roof[1], 3)
            c.marks([[(-28, -62), (14, -50)], [(-18, -72), (20, -61)]], roof[1], 2.2, .6)
        if fireflies:
            for x, y, r in ((-70, 20, 5), (-40, -50, 4), (66, 4, 5), (52, -64, 4.4), (-82, 62, 4), (84, 58, 4.4), (4,
                    -92, 4)):
                c.oval(x, y, r * 2.4, r * 2.4, "butter", o=.35)
                c.oval(x, y, r, r, "sun")
                c.oval(x - 1, y - 1, r * .4, r * .4, "white")
            mushroom(c, -58, 82, 1.3)
            flower(c, 52, 90, 1.5, "lilac")
            flower(c, 64, 80, 1.4, "white")
            tuft(c, -40, 96, 1.1)
        else:
            flower(c, -30, 46, 1.2, "coral")
            tuft(c, 30, 46, .9)
    return draw


def tree_house(library):
    def draw(c):
        n = 3 if library else 2
        k = 1.5 if library else 1.06
        bed(c, n)
        with mid(c, n, k, 0, -4):
            shadow(c, 18, 6, 62, 24)
            c.path([("M", [(-13, -74)]), ("C", [(-11, -30), (-16, -8), (-30, 8)]), ("Q", [(0, 20), (30, 8)]), ("C",
                    [(16, -8), (12, -30), (14, -74)]), ("Z", [])], "bark")
            c.path([("M", [(4, -74)]), ("C", [(4, -30), (6, -4), (14, 13)]), ("L", [(30, 8)]), ("C", [(16, -8), (12,
                    -30), (14, -74)]), ("Z", [])], "ink", o=.4)
            puffs(c, [(-44, -92, 26), (46, -94, 26), (0, -130, 34), (-30, -120, 26), (32, -124, 27)], CROWNS["dark"])
            # the hut
            c.poly([(-42, -56), (2, -34), (46, -56), (2, -78)], "honey", 3)
            c.poly([(-42, -56), (2, -34), (2, -27), (-42, -49)], "wood", 1)
            c.poly([(46, -56), (2, -34), (2, -27), (46, -49)], "bark", 1)
            c.poly([(-28, -58), (2, -43), (2, -83), (-28, -98)], "sand", 1)
            c.poly([(32, -58), (2, -43), (2, -83), (32, -98)], "wood", 1)
            c.rect(-19, -80, 13, 27, "teal" if library else "red", (6, 6, 1, 1))
            with c.matrix(1, -.5, 0, 1, 17, -62):
                round_glass(c, 0, 0, 7.5)
            c.poly([(-36, -94), (-12, -126), (14, -114), (4, -74)], "red" if not library else "plum", 4)
            c.poly([(38, -96), (14, -114), (4, -74)], "berry" if not library else "navy", 4)
            # ladder
            for dx in (-6, 7):
                c.line([(-24 + dx, -46 + dx * .5), (-33 + dx, 14 + dx * .5)], "honey", 3.4)
            c.marks([[(-30.5 - i * 1.6, -38 + i * 11), (-18 - i * 1.6, -32 + i * 11)] for i in range(5)], "wood", 3)
            puffs(c, [(-52, -70, 15), (54, -72, 16), (44, -112, 18)], CROWNS["oak"])
            if library:
                for x, y, t in ((26, 8, "red"), (26, 3, "blue"), (27, -2, "sun")):
                    c.rect(x, y, 18, 5, t, 1.5)
                    c.rect(x + 2, y + 1.4, 14, 2, "paper", .5)
                c.line([(-44, -52), (-44, -40)], "ink", 1.6)
                c.oval(-44, -35, 5, 6, "butter")
                c.oval(-44, -35, 10, 11, "butter", o=.3)
                c.rect(-48, -43, 8, 3, "ink", 1)
        if not library:
            mushroom(c, 48, 84, 1.2)
        else:
            bush(c, 88, 100, 1.0)
            flower(c, -84, 108, 1.6, "lilac")
            flower(c, -70, 116, 1.6, "white")
    return draw


def horse(c, tone, low, mane, saddle, s=1.0):
    """A wooden horse on its pole; the origin is where the pole meets the floor."""
    with c.at(0, 0, s):
        c.line([(0, 0), (0, -86)], "sun", 3.4)
        c.marks([[(-11, -26), (-16, -14)], [(9, -26), (15, -15)]], low, 6)
        c.marks([[(-6, -24), (-8, -11)], [(12, -27), (9, -13)]], tone, 6)
        c.curve([(17, -38), (27, -34), (25, -20)], mane, 6)
        c.blob([(-15, -40), (0, -43), (16, -42), (19, -32), (8, -24), (-12, -25), (-18, -32)], tone)
        c.poly([(-20, -32), (-10, -44), (-17, -62), (-27, -60), (-23, -46)], tone, 5)
        c.blob([(-28, -63), (-18, -64), (-18, -56), (-30, -48), (-36, -51)], tone)
        c.poly([(-20, -62), (-19, -71), (-14, -63)], tone, 1.5)
        c.curve([(-16, -64), (-11, -54), (-9, -43)], mane, 6)
        eye(c, -25, -57, 1.7)
        c.path([("M", [(-6, -44)]), ("Q", [(1, -38), (9, -44)]), ("L", [(8, -30)]), ("Q", [(1, -26), (-6, -30)]),
                ("Z", [])], saddle)
        c.line([(-6, -31), (8, -31)], "sun", 2.4)


HORSES = [("white", "mist", "coral", "red"), ("honey", "wood", "bark", "teal"), ("pink", "coral", "white", "lilac"),
        ("ice", "sky", "blue", "sun")]
CAROUSELS = {4023000: (3, 1.0, ("coral", "white", "red", "mist")), 4023010: (4, 1.36, ("navy", "butter", mix("navy",
        "ink", .4), "sun"))}
RIDERS = ((-58, -4), (-22, 22), (30, 20), (62, -6))


def carousel_base(deco):
    n, k, tones = CAROUSELS[deco]

    def draw(c):
        bed(c, n)
        with mid(c, n, k):
            c.oval(14, 14, 100, 48, "pine", o=.2)
            c.path([("M", [(-94, 0)]), ("L", [(-94, 10)]), ("C", [(-92, 68), (92, 68), (94, 10)]), ("L", [(94, 0)]),
                    ("Z", [])], tones[2])
            c.dots([(90 * math.cos(a * math.pi / 10), 9 + 42 * math.sin(a * math.pi / 10)) for a in range(1, 10)],
                    3.6, "butter")
            c.oval(0, 0, 94, 44, "honey")
            c.oval(0, -1, 84, 38, "sand")
            c.rect(-15, -104, 30, 104, tones[0], 4)
            c.rect(3, -104, 12, 104, tones[2], 3, o=.8)
            c.oval(0, -1, 15, 6, tones[2])
            for y in (-84, -52, -20):
                c.oval(-3, y, 7.5, 9, "ice")
                c.oval(-5, y - 3, 2.4, 3, "white")
    return draw


def carousel_roof(deco):
    n, k, tones = CAROUSELS[deco]

    def draw(c):
        with mid(c, n, k, 0, 0):
            m = 12
            for i in range(m):
                a0, a1 = math.pi * (1 - i / m), math.pi * (1 - (i + 1) / m)
                p, q = (104 * math.cos(a0), -92 + 30 * math.sin(a0)), (104 * math.cos(a1), -92 + 30 * math.sin(a1))
                t = tones[i % 2] if i < m * .64 else tones[2 + i % 2]
                c.path([("M", [(0, -160)]), ("Q", [(p[0] * .5, p[1] * .72 - 34), p]), ("L", [q]), ("Q", [(q[0] * .5,
                        q[1] * .72 - 34), (0, -160)]), ("Z", [])], t, stroke=t, sw=.8)
                c.path([("M", [p]), ("L", [q]), ("L", [(q[0], q[1] + 8)]), ("Q", [((p[0] + q[0]) / 2,
                        (p[1] + q[1]) / 2 + 22), (p[0], p[1] + 8)]), ("Z", [])],
                       tones[(i + 1) % 2] if i < m * .64 else tones[2 + (i + 1) % 2])
            c.line([(0, -160), (0, -184)], "wood", 4)
            if n == 4:
                from chara import star
                star(c, 0, -190, 17, "sun")
                star(c, 0, -190, 9, "butter")
                for x, y, r in ((-46, -100, 6), (-14, -118, 5), (30, -104, 6), (-70, -84, 4.6), (4, -80, 5)):
                    star(c, x, y, r, "white")
            else:
                c.path([("M", [(1, -184)]), ("Q", [(14, -192), (30, -180)]), ("Q", [(14, -178), (1, -170)]), ("Z",
                        [])], "sun")
                c.oval(0, -162, 6, 6, "sun")
    return draw


def carousel(deco):
    n, k, tones = CAROUSELS[deco]

    def draw(c):
        carousel_base(deco)(c)
        for i in (0, 3, 1, 2):
            with mid(c, n, k, 0, 0):
                with c.at(*RIDERS[i]):
                    horse(c, *HORSES[i], .92)
        carousel_roof(deco)(c)
    return draw


def cabin(c):
    bed(c, 2, mix("lime", "grass", .25))
    ground_shadow(c, [(1.5, .35), (1.95, .5), (1.95, 1.4), (1.5, 1.5)])
    walls(c, .3, .35, 1.55, 1.5, 52, "wood", planks=12, base=6, corner="bark")
    with c.wall_l(.3, 1.5):
        door(c, 50, 0, 24, 40, "navy", "honey")
        window(c, 19, -16, 17, 18, "honey", "butter")
    with c.wall_r(1.55, 1.5):
        window(c, 34, -18, 24, 20, "honey", "butter")
    gable(c, .3, .35, 1.55, 1.5, 52, 50, "plum", "wood", rows=3, patches=(), round_window=False)
    telescope(c, -6, -58, 1.0)
    for x, y in ((1.75, 1.72), (.25, 1.78)):
        flower(c, *iso(x, y), 1.3, "lavender")


def telescope(c, x, y, s):
    with c.at(x, y, s):
        c.line([(0, 0), (0, 18)], "stone", 6)
        c.line([(18, 8), (-26, -22)], "blue", 15)
        c.line([(14, 2), (-24, -24)], "sky", 4)
        c.line([(-24, -20), (-33, -26)], "sun", 19)
        c.line([(18, 8), (25, 13)], "navy", 9)
        c.oval(0, 0, 5, 5, "sun")


def observatory(c):
    bed(c, 3, mix("lime", "grass", .25))
    with mid(c, 3):
        shadow(c, 26, 10, 96, 42)
    drum(c, 1.5, 1.5, 74, 82, "paper", "sand")
    with mid(c, 3):
        c.path([("M", [(-80, 0)]), ("C", [(-78, 54), (78, 54), (80, 0)]), ("L", [(80, 8)]), ("C", [(78, 62), (-78,
                62), (-80, 8)]), ("Z", [])], "mist")
        with c.at(-22, 38):
            door(c, 0, 0, 28, 48, "plum", "honey")
        for x, y in ((-56, 6), (26, 16)):
            c.oval(x, y - 38, 11, 12.5, "honey")
            c.oval(x, y - 38, 8, 9.4, "butter")
        from chara import star
        c.path([("M", [(-82, -80)]), ("C", [(-82, -180), (82, -180), (82, -80)]), ("C", [(80, -26), (-80, -26), (-82,
                -80)]), ("Z", [])], "navy")
        c.path([("M", [(26, -150)]), ("C", [(64, -140), (82, -116), (82, -80)]), ("C", [(81, -54), (46, -42), (8,
                -40)]), ("C", [(44, -66), (50, -112), (26, -150)]), ("Z", [])], "ink", o=.45)
        c.path([("M", [(-52, -130)]), ("C", [(-40, -146), (-24, -154), (-6, -155)]), ("C", [(-22, -126), (-30, -88),
                (-30, -46)]), ("C", [(-44, -50), (-56, -54), (-66, -60)]),
                ("C", [(-66, -88), (-62, -112), (-52, -130)]), ("Z", [])], "ink")
        c.path([("M", [(-82, -80)]), ("C", [(-80, -26), (80, -26), (82, -80)]), ("L", [(82, -70)]), ("C", [(80, -16),
                (-80, -16), (-82, -70)]), ("Z", [])], "honey")
        telescope(c, -42, -92, 1.5)
        for x, y, r in ((14, -124, 7), (44, -96, 6), (6, -84, 5), (58, -70, 5), (32, -62, 4)):
            star(c, x, y, r, "butter")
        star(c, 40, -172, 12, "sun")
        c.curve([(51, -178), (72, -189), (92, -191)], "butter", 5, so=.8)
        c.curve([(50, -170), (68, -176), (82, -176)], "white", 3.5, so=.8)
    bush(c, 96, 104, .9, "dark")
    flower(c, -92, 106, 1.5, "lilac")
    flower(c, -78, 116, 1.5, "white")


# ---------------------------------------------------------------- feasts
def wheel(c, x, y, r, tone="honey", rim="bark"):
    c.oval(x, y, r, r, rim)
    c.oval(x, y, r * .76, r * .76, "sand")
    c.marks([[(x - r * .7 * math.cos(a), y - r * .7 * math.sin(a)), (x + r * .7 * math.cos(a),
            y + r * .7 * math.sin(a))] for a in (0, math.pi / 4, math.pi / 2, math.pi * .75)],
            tone, r * .16)
    c.oval(x, y, r * .24, r * .24, rim)


def tea_wagon(c):
    bed(c, 2)
    shadow(c, 16, 72, 84, 30)
    walls(c, .35, .55, 1.75, 1.4, 50, "mint", z=22)
    with c.wall_l(.35, 1.4, 22):
        c.rect(12, -42, 52, 28, "bark", 4)
        c.rect(8, -16, 60, 6, "honey", 2)
        for x, t in ((20, "white"), (33, "coral"), (46, "white"), (58, "sun")):
            c.rect(x - 4.5, -24, 9, 8, t, (1, 1, 4, 4))
    with c.wall_r(1.75, 1.4, 22):
        c.rect(10, -40, 20, 40, "paper", (10, 10, 1, 1))
        c.rect(13, -37, 14, 37, "coral", (7, 7, 1, 1))
        c.oval(39, -24, 6.4, 6.4, "butter")
    # a barrel roof like a bread tin
    a0, a1 = iso(.25, 1.5, 70), iso(1.85, 1.5, 70)
    b0, b1 = iso(.25, .45, 70), iso(1.85, .45, 70)
    c.path([("M", [a0]), ("L", [a1]), ("C", [(a1[0] + 8, a1[1] - 42), (b1[0] - 14, b1[1] - 40), b1]), ("L", [b0]),
            ("C", [(b0[0] - 16, b0[1] - 36), (a0[0] + 4, a0[1] - 38), a0]), ("Z", [])], "coral")
    c.path([("M", [a1]), ("C", [(a1[0] + 8, a1[1] - 42), (b1[0] - 14, b1[1] - 40), b1]), ("Z", [])], "red")
    c.line([a0, a1], "white", 6)
    c.path([("M", [a1]), ("C", [(a1[0] + 8, a1[1] - 42), (b1[0] - 14, b1[1] - 40), b1])], None, stroke="white", sw=6)
    for i in range(1, 5):
        t = i / 5
        p = (a0[0] + (a1[0] - a0[0]) * t, a0[1] + (a1[1] - a0[1]) * t)
        c.path([("M", [(p[0], p[1] - 3)]), ("C", [(p[0] + 7, p[1] - 38), (p[0] + 30, p[1] - 58), (p[0] + 46,
                p[1] - 60)])], None, stroke="pink", sw=5, so=.7)
    with c.cell(.75, .7, 112):                       # the kettle on the roof
        c.line([(0, 12), (0, -2)], "stone", 8)
        c.oval(0, -14, 17, 15, "sun")
        c.poly([(-13, -16), (-27, -26), (-25, -31), (-10, -24)], "amber", 2)
        c.curve([(-10, -26), (0, -40), (11, -26)], "amber", 4)
        c.oval(-6, -18, 4, 5, "white", o=.7)
        c.oval(0, -29, 5, 2.5, "amber")
        c.curve([(-30, -34), (-36, -44), (-28, -52), (-34, -62)], "white", 5, so=.8)
    for x, y in ((.68, 1.44), (1.5, 1.44)):
        px, py = iso(x, y)
        wheel(c, px, py - 13, 15, "amber", "red")
    px, py = iso(1.79, .85)
    wheel(c, px, py - 13, 13, "amber", "berry")
    bunting(c, iso(.3, 1.55, 62), iso(1.8, 1.55, 62), 7, 6, ("butter", "white", "sky"))


def snowman(c):
    shadow(c, 12, 36, 30, 11)
    c.oval(0, 32, 36, 13, "white")
    c.oval(0, 14, 27, 24, "ice")
    c.oval(-2, 11, 25, 22, "white")
    c.oval(-1, -28, 20, 19, "ice")
    c.oval(-2, -30, 18.5, 17.5, "white")
    c.dots([(-4, 6), (-5, 16)], 2.4, "ink")
    eye(c, -10, -32, 2.5)
    eye(c, 3, -32, 2.5)
    c.poly([(-5, -28), (-20, -23), (-4, -23)], "carrot", 1.5)
    c.curve([(-8, -19), (-3, -17), (2, -19)], "ink", 1.8)
    c.oval(-14, -25, 3.4, 2.2, "pink")
    c.oval(8, -25, 3.4, 2.2, "pink")
    c.line([(-17, -13), (14, -13)], "red", 8)
    c.line([(9, -12), (12, 8)], "berry", 8)
    c.path([("M", [(-18, -42)]), ("C", [(-14, -64), (10, -64), (14, -42)]), ("Z", [])], "teal")
    c.rect(-21, -46, 38, 8, "mint", 4)
    c.oval(-2, -60, 5, 5, "white")
    c.line([(24, 6), (36, -14)], "bark", 4)
    c.line([(36, -14), (36, -8)], "ink", 2)
    c.oval(36, 3, 17, 17, "butter", o=.35)
    c.rect(29, -8, 14, 18, "butter", 3)
    c.rect(31, -5, 4, 11, "white", 1.5)
    c.poly([(26, -8), (36, -15), (46, -8)], "ink", 1.5)
    c.rect(28, 9, 16, 3.4, "ink", 1)


def pumpkin_coach(c):
    bed(c, 2)
    shadow(c, 14, 74, 84, 28)
    wheel(c, 50, 48, 17, "sun", "amber")
    wheel(c, -20, 30, 15, "sun", "amber")
    with c.at(0, 22):
        for x, rx, t in ((-50, 26, "carrot"), (50, 26, mix("carrot", "red", .3)), (-28, 28, "amber"), (30, 28,
                "carrot"), (0, 27, "sun")):
            c.oval(x, 0, rx, 52 - abs(x) * .16, t)
        c.oval(-40, -24, 7, 16, "butter", turn=24, o=.8)
        c.rect(-17, -28, 34, 56, "amber", (17, 17, 5, 5))
        c.rect(-13, -24, 26, 48, "red", (13, 13, 4, 4))
        c.oval(0, -8, 8, 9.5, "butter")
        c.oval(8, 8, 2, 2, "sun")
        for x in (-43, 43):
            c.oval(x, -6, 10, 13, "bark")
            c.oval(x, -6, 7.4, 10.4, "butter")
        c.line([(0, -50), (5, -68)], "leaf", 9)
        c.curve([(5, -66), (20, -74), (30, -64), (24, -56)], "leaf", 3.6)
        c.path([("M", [(-2, -52)]), ("C", [(-12, -70), (-38, -70), (-44, -54)]), ("C", [(-30, -46), (-12, -46), (-2,
                -52)]), ("Z", [])], "grass")
        c.path([("M", [(4, -52)]), ("C", [(14, -66), (36, -66), (42, -50)]), ("C", [(30, -42), (14, -44), (4, -52)]),
                ("Z", [])], "leaf")
    c.curve([(-66, 66), (-20, 84), (46, 82), (70, 60)], "leaf", 6)
    wheel(c, -46, 72, 21, "sun", "amber")
    wheel(c, 40, 78, 19, "sun", "amber")
    c.curve([(-68, 64), (-88, 74), (-96, 64), (-86, 58)], "leaf", 5)


def harvest_arch(c):
    shadow(c, 10, 34, 52, 16)
    a, b = iso(.08, .5), iso(.92, .5)
    for x, y in (a, b):
        c.line([(x, y), (x, y - 84)], "bark", 7)
    top = [(a[0], a[1] - 78), (a[0] + 8, a[1] - 108), (0, a[1] + 15 - 120), (b[0] - 8, b[1] - 108), (b[0], b[1] - 78)]
    c.curve(top, "wood", 8)
    pts = []
    for i in range(23):
        t = i / 22
        if t < .25:
            k = t / .25
            pts.append((a[0], a[1] - 8 - 74 * k))
        elif t > .75:
            k = (1 - t) / .25
            pts.append((b[0], b[1] - 8 - 74 * k))
        else:
            k = (t - .25) / .5
            x = a[0] + (b[0] - a[0]) * k
            pts.append((x, a[1] + (b[1] - a[1]) * k - 82 - 36 * math.sin(k * math.pi)))
    c.dots(pts, 9, "leaf")
    c.dots([(x - 2, y - 3) for x, y in pts[::2]], 7.5, "grass")
    for i, (x, y) in enumerate(pts[1::2]):
        t = ("sun", "carrot", "red", "amber")[i % 4]
        c.oval(x, y, 6.4, 6.4, t)
        c.oval(x - 2, y - 2, 1.8, 1.4, "white", o=.8)
    for (x, y), s in ((a, 1), (b, .9)):
        with c.at(x - 4, y + 4, s):
            from crops import pumpkin
            pumpkin(c, True)
    c.marks([[(-6 + i * 4, -92), (-9 + i * 6, -74)] for i in range(4)], "sun", 3.6)
    c.rect(-7, -94, 16, 5, "red", 2)


def bamboo(c):
    shadow(c, 12, 34, 28, 10)
    tuft(c, -12, 36, 1)
    tuft(c, 12, 37, 1)
    for x, lean, h, t, l in ((-9, -12, 104, "leaf", "pine"), (8, 16, 112, "leaf", "pine"), (0, 4, 134, "grass",
            "leaf")):
        pts = [(x, 32), (x + lean * .3, 32 - h * .5), (x + lean, 32 - h)]
        c.curve(pts, t, 8)
        for k in (.2, .4, .6, .8):
            px, py = x + lean * k * k, 32 - h * k
            c.line([(px - 4, py), (px + 4, py)], l, 2.2)
        for k, side in ((.55, -1), (.7, 1), (.85, -1), (.98, 1), (1, -1)):
            px, py = x + lean * k * k, 32 - h * k
            for d in (8, 26):
                c.oval(px + side * 13, py + d * .4 - 2, 12, 3.6, "grass" if side < 0 else "leaf", turn=side * d)
    for x, y, t, turn in ((-27, -30, "coral", 8), (25, -38, "sky", -8), (-14, -62, "sun", 5), (16, -76, "pink", -6),
            (-30, -2, "lavender", 6), (30, -4, "butter", -5), (2, -30, "mint", 3)):
        c.line([(x, y - 14), (x, y - 8)], "paper", 1.6)
        with c.at(x, y, 1, turn=turn):
            c.rect(-5, -9, 10, 25, t, 1.5)
            c.marks([[(0, -4), (0, 1)], [(0, 4), (0, 10)]], "white", 2, .9)
    from chara import star
    star(c, 5, -108, 9, "sun")


def teapot_fountain(c):
    bed(c, 2)
    with mid(c, 2):
        shadow(c, 14, 10, 86, 36)
        c.path([("M", [(-82, -4)]), ("L", [(-82, 6)]), ("C", [(-80, 56), (80, 56), (82, 6)]), ("L", [(82, -4)]), ("Z",
                [])], "stone")
        c.oval(0, -4, 82, 38, "mist")
        c.oval(0, -4, 72, 32, "blue")
        c.oval(0, -1, 70, 30, "sky")
        c.oval(10, 0, 26, 10, "blue", o=.4)
        c.path([("M", [(-12, -30)]), ("L", [(-17, -4)]), ("Q", [(8, 6), (30, -4)]), ("L", [(25, -30)]), ("Z", [])],
                "mist")
        with c.at(8, -58):
            c.path([("M", [(28, -18)]), ("C", [(60, -26), (58, 18), (26, 14)])], None, stroke="coral", sw=9)
            c.path([("M", [(-28, 12)]), ("C", [(-52, 8), (-46, -16), (-62, -24)]), ("L", [(-50, -30)]), ("C", [(-38,
                    -26), (-36, -10), (-24, -8)]), ("Z", [])], "coral")
            c.oval(0, 0, 36, 31, "coral")
            c.path([("M", [(10, -30)]), ("C", [(30, -24), (36, -12), (36, 0)]), ("C", [(36, 20), (18, 31), (2, 31)]),
                    ("C", [(20, 16), (22, -12), (10, -30)]), ("Z", [])], "red", o=.7)
            c.oval(0, -26, 20, 7.5, "red")
            c.oval(0, -29, 18, 7, "pink")
            c.oval(0, -39, 6, 6, "sun")
            for x, y in ((-10, 4), (4, 12), (-16, -8)):
                c.dots([(x + 4 * math.cos(a * 1.257), y + 4 * math.sin(a * 1.257)) for a in range(5)], 2.8, "white")
                c.oval(x, y, 2, 2, "sun")
            c.oval(-20, -14, 6, 4, "white", turn=-40, o=.7)
        c.path([("M", [(-54, -84)]), ("C", [(-70, -84), (-72, -50), (-66, -6)]), ("L", [(-52, -4)]), ("C", [(-58,
                -44), (-58, -70), (-50, -80)]), ("Z", [])], "ice")
    with c.flowing():
        fountain_water(c, 0)


def fountain_water(c, t):
    """Glints run down the stream, drops leap, rings spread; t runs from 0 to 1."""
    def stream(u):
        return -54 - 30 * u * (1 - u) - 5 * u, -81 + 74 * u ** 1.5
    with mid(c, 2):
        for k in range(3):
            u = (k + t) / 3
            c.curve([stream(min(1, u + d)) for d in (0, .08, .16)], "white", 3.4)
        for k in range(2):
            u = (k + t) / 2
            c.oval(-52 + 12 * u, -2 + 4 * u, 13 + 15 * u, 5 + 8 * u, None, stroke="white", sw=2.4, so=.9 - .8 * u)
        c.oval(-58, -3, 14 + 2 * math.sin(t * 6.28), 6, "white", o=.9)
        for k, side in enumerate((-18, 16, -9, 9)):
            u = (t + k / 4) % 1
            c.oval(-58 + side * (.4 + u), -6 - 64 * u * (1 - u), 3 - u, 3 - u, "white")
        sway = 4 * math.sin(t * 6.28)
        c.marks([[(x + sway * d, y), (x + sway * d + w, y)] for x, y, w, d in ((20, 14, 24, 1), (-8, 20, 16, -1),
                (42, -4, 14, -1))], "white", 3, .8)


def flowing_parts():
    for frame in range(4):
        part(4900005, 2, "water_%d" % (frame + 1), (0, 90), lambda c: fountain_water(c, frame / 4))
    for name, tone, spot in (("blue", "sky", "ice"), ("yellow", "sun", "butter"), ("lilac", "lilac", "lavender")):
        c = Canvas()
        butterfly(c, 0, 0, 1.15, tone, spot)
        c.save("Farm", "butterfly_" + name, pivot=(0, 0))
    c = Canvas()
    c.dots([(0, 0), (-6, 3), (6, 2)], 9, "white")
    c.save("Farm", "smoke", pivot=(0, 0))


DECOS = {
    4001000: (1, daisies(1)), 4001010: (2, daisies(2)), 4002000: (1, first_sunflower), 4002010: (2, sunflower_choir),
    4003000: (1, picket_fence(False)), 4003010: (1, picket_fence(True)), 4004000: (1, stepping_stones), 4004010: (1,
            mosaic),
    4005000: (1, log_bench(False)), 4005010: (1, log_bench(True)), 4006000: (1, hedge(False)), 4006010: (1,
            hedge(True)),
    4007000: (1, milk_can(False)), 4007010: (1, milk_can(True)), 4008000: (1, bricks(False)), 4008010: (1,
            bricks(True)),
    4009000: (1, sapling), 4009010: (2, apple_tree), 4010000: (2, picnic(False)), 4010010: (2, picnic(True)),
    4011000: (1, scarecrow(False)), 4011010: (1, scarecrow(True)), 4012000: (1, lavender_tub), 4012010: (2,
            lavender_bed),
    4013000: (1, street_lantern(False)), 4013010: (1, street_lantern(True)), 4014000: (2, swing(False)), 4014010: (2,
            swing(True)),
    4015000: (1, cherry(1)), 4015010: (2, cherry(2)), 4016000: (1, birdhouse(False)), 4016010: (1, birdhouse(True)),
    4017000: (2, tea_table(False)), 4017010: (2, tea_table(True)), 4018000: (1, stone_wall(False)), 4018010: (1,
            stone_wall(True)),
    4019000: (2, windmill(4019000)), 4019010: (3, windmill(4019010)), 4020000: (1, well(False)), 4020010: (2,
            well(True)),
    4021000: (2, tree_house(False)), 4021010: (3, tree_house(True)), 4022000: (2, hammock_on(False)), 4022010: (2,
            hammock_on(True)),
    4023000: (3, carousel(4023000)), 4023010: (4, carousel(4023010)), 4024000: (2, cabin), 4024010: (3, observatory),
    4900000: (2, tea_wagon), 4900001: (1, snowman), 4900002: (2, pumpkin_coach), 4900003: (1,
            harvest_arch), 4900004: (1, bamboo),
    4900005: (2, teapot_fountain)}


def part(deco, n, name, pivot, draw):
    """A piece that moves; the place of its pivot is told from the pivot of the whole, y up."""
    c = Canvas(deco)
    draw(c)
    c.save("Farm", "deco_%d_%s" % (deco, name), pivot=pivot)
    return "`%s` (%d, %d)" % (name, round(pivot[0]), round(n * 60 - 30 - pivot[1]))


def moving_parts():
    lines = []
    for deco in MILLS:
        n = MILLS[deco][0]
        x, y, k = mill_hub(deco)

        def turning(c):
            with c.at(x, y):
                mill_blades(c, k)
        lines.append((deco, [part(deco, n, "base", (0, n * 60 - 30), mill_base(deco)), part(deco, n, "blades", (x, y),
                turning)]))
    for deco in CAROUSELS:
        n, k, _ = CAROUSELS[deco]
        found = [part(deco, n, "base", (0, n * 60 - 30), carousel_base(deco))]
        for i in (0, 3, 1, 2):
            def riding(c):
                with mid(c, n, k), c.at(*RIDERS[i]):
                    horse(c, *HORSES[i], .92)
            found.append(part(deco, n, "horse_%d" % (i + 1), (RIDERS[i][0] * k, n * 30 + RIDERS[i][1] * k), riding))
        lines.append((deco, found + [part(deco, n, "roof", (0, n * 60 - 30), carousel_roof(deco))]))
    for deco, garlands in ((4014000, False), (4014010, True)):
        def hanging(c):
            with c.at(0, -53):
                swing_seat(c, garlands)
        lines.append((deco, [part(deco, 2, "frame", (0, 90), lambda c: swing_frame(c, garlands)), part(deco, 2,
                "seat", (0, -53), hanging)]))
    return lines


def all_pictures():
    moving_parts()
    flowing_parts()
    for deco, (n, draw) in DECOS.items():
        c = Canvas(deco)
        draw(c)
        save_deco(c, deco, n)


if __name__ == "__main__":
    all_pictures()
    for deco, found in moving_parts():
        print("| `deco_%d` | %s |" % (deco, ", ".join(found)))
