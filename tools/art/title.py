#!/usr/bin/env python3
"""The title screen: its landscape, what moves in it, and the game's name in drawn letters.

The landscape is 1600 x 960; a 1280 x 720 screen shows its middle.
"""
import math
import random

import chara
import farm
from animals import bee, butterfly, sheep
from kit import Canvas, mix, smooth
from land import blades, blades_picture, blooms, crowns, windmill
from nature import bush, flower, pine, reeds, shadow, tree

W, H = 1600, 960


def ridge(c, pts, tone, o=1):
    """Land below a soft line of hills."""
    c.path(smooth(pts, False) + [("L", [(W + 20, H + 20)]), ("L", [(-20, H + 20)]), ("Z", [])], tone, o=o)


def cloud(c, x, y, s=1.0, o=1):
    with c.at(x, y, s):
        spots = [(-62, 0, 26), (-32, -18, 32), (6, -28, 40), (44, -12, 32), (72, 4, 22)]
        for px, py, r in spots:
            c.oval(px + 3, py + 8, r, r, mix("ice", "sky", .3), o=o)
        c.rect(-86, 6, 180, 30, mix("ice", "sky", .3), 15, o=o)
        for px, py, r in spots:
            c.oval(px, py, r, r * .96, "white", o=o)
        c.rect(-84, -2, 172, 28, "white", 14, o=o)


def field_rows(c, corners, n, tone, line):
    """A field in perspective: corners upper left, upper right, lower right, lower left."""
    a, b, d, e = corners
    c.poly([(x, y + 6) for x, y in corners], mix("bark", "wood", .4), 12)
    c.poly(corners, tone, 12)

    def at(p, q, t):
        return (p[0] + (q[0] - p[0]) * t, p[1] + (q[1] - p[1]) * t)
    for i in range(n):
        t = (i + .5) / n
        c.line([at(at(a, b, t), at(e, d, t), .05), at(at(a, b, t), at(e, d, t), .95)], line, 7, so=.6)


def landscape():
    rnd = random.Random(21)
    c = Canvas()
    c.rect(-10, -10, W + 20, H + 20, mix("sky", "ice", .08))
    for i in range(1, 9):          # the sky grows lighter towards the horizon
        c.rect(-10, i * 48, W + 20, H, mix("sky", "ice", .08 + i * .11))
    c.rect(-10, 430, W + 20, 200, mix("ice", "paper", .45))
    for r, o in ((330, .16), (240, .2), (160, .28)):
        c.oval(1180, 330, r, r, "paper", o=o)
    c.oval(1180, 330, 84, 84, "butter")
    c.oval(1180, 330, 72, 72, mix("butter", "paper", .45))
    # mountains, far hills, the lake
    ridge(c, [(-20, 430), (120, 372), (250, 408), (390, 330), (560, 420), (700, 384), (860, 430), (1040, 392), (1230,
            440), (1420, 380), (1620, 432)],
          mix("ice", "lavender", .55))
    c.blob([(340, 352), (390, 330), (440, 358), (412, 366), (392, 356), (368, 368)], "white", o=.8)
    ridge(c, [(-20, 452), (200, 420), (420, 462), (640, 430), (900, 470), (1150, 440), (1400, 470), (1620, 430)],
            mix("mint", "ice", .35))
    ridge(c, [(-20, 486), (240, 462), (520, 500), (800, 470), (1100, 500), (1380, 462), (1620, 492)], mix("lime",
            "mint", .45))
    crowns(c, [(x, 488 + 14 * math.sin(x / 90) + rnd.uniform(-5, 5)) for x in range(-10, 520, 26)], 19, ("leaf",
            "grass", "lime"))
    crowns(c, [(x, 486 + 10 * math.sin(x / 70) + rnd.uniform(-5, 5)) for x in range(930, 1620, 27)], 20, ("leaf",
            "grass", "lime"))
    ridge(c, [(-20, 512), (300, 500), (640, 516), (1000, 496), (1300, 516), (1620, 500)], "lime")
    c.path(smooth([(-20, 520), (140, 512), (330, 520), (470, 540), (520, 566), (430, 596), (250, 604), (90, 622),
            (-20, 640)], False)
           + [("Z", [])], mix("sand", "cream", .4))
    c.path(smooth([(-20, 526), (140, 519), (326, 527), (454, 546), (494, 566), (410, 588), (240, 594), (80, 610),
            (-20, 628)], False)
           + [("Z", [])], "sky")
    c.path(smooth([(-20, 534), (140, 527), (316, 534), (430, 552), (456, 566), (380, 580), (230, 586), (70, 600),
            (-20, 616)], False)
           + [("Z", [])], mix("sky", "mint", .3))
    c.marks([[(x, y), (x + 34, y)] for x, y in ((60, 548), (170, 566), (280, 548), (350, 570), (110, 590), (232, 574),
            (30, 572))], "white", 4, .75)
    # the farm's own hills
    hill = mix("lime", "grass", .22)
    ridge(c, [(-20, 650), (160, 612), (380, 606), (620, 580), (860, 560), (1120, 540), (1320, 552), (1620, 590)], hill)
    ridge(c, [(-20, 690), (260, 650), (560, 626), (900, 600), (1250, 620), (1620, 680)], "lime")
    field_rows(c, [(880, 566), (1010, 556), (1060, 598), (900, 612)], 7, "butter", "sun")
    field_rows(c, [(1030, 554), (1140, 548), (1220, 590), (1080, 598)], 6, "lavender", "lilac")
    field_rows(c, [(480, 612), (610, 594), (600, 640), (430, 662)], 7, "wood", "bark")
    for i in range(6):
        for j in range(3):
            x, y = 486 + i * 19 - j * 12, 618 - i * 2.6 + j * 15
            c.oval(x, y, 6, 5, "grass")
            c.oval(x - 1, y - 2, 3, 2.4, "red")
    # the way to the door
    way = [(800, 980), (770, 900), (850, 820), (960, 762), (930, 716), (842, 690)]
    c.curve([(x, y + 4) for x, y in way], farm.PATH_EDGE, 92)
    for pts, w in ((way, 86),):
        c.curve(pts, mix("sand", "cream", .45), w)
    for x, y, s, k in ((1500, 640, 1.5, "oak"), (1452, 604, 1.15, "dark"), (1560, 700, 1.8, "blossom"), (60, 700, 1.7,
            "oak"), (150, 664, 1.3, "dark"),
                       (1300, 604, 1.1, "oak"), (356, 634, 1.0, "lime"), (20, 640, 1.2, "dark")):
        tree(c, x, y, s, k, "red" if k == "oak" and x > 1400 else None, int(x) % 3)
    for x, y, s in ((250, 640, 1.0), (300, 648, 1.15)):
        pine(c, x, y, s, "dark")
    for draw, x, y, s in ((farm.cow_barn, 1130, 590, .86), (farm.main_house, 772, 522, .98), (farm.chicken_coop, 415,
            640, .74)):
        with c.at(x, y, s):
            c.paste(draw().still())
    sheep(c, 1010, 620, .62)
    sheep(c, 960, 604, .52, True)
    reeds(c, 500, 584, 1.1)
    reeds(c, 60, 620, 1.3)
    # the meadow in front
    spots = [(rnd.uniform(0, W), rnd.uniform(740, 940)) for _ in range(150)]
    spots = [p for p in spots if not 640 < p[0] < 1000]
    blades(c, spots[:60], "grass", 1.7)
    blades(c, spots[60:90], "leaf", 1.5, .7)
    blooms(c, spots[90:104], "white", "sun", 2.2)
    blooms(c, spots[104:114], "pink", "white", 2.2)
    blooms(c, spots[114:], "butter", "amber", 2.2)
    return c


def front():
    """Flowers and leaves along the lower edge, in front of the neighbours."""
    rnd = random.Random(5)
    c = Canvas()
    for x in list(range(-20, 440, 74)) + list(range(1170, 1640, 74)):
        edge = abs(x - 800) / 800
        bush(c, x, 982 + rnd.uniform(-8, 8) - edge * 20, 2.4 + edge * .9, rnd.choice(("oak", "dark", "oak")))
    for i, x in enumerate(list(range(10, 450, 42)) + list(range(1160, 1610, 42))):
        edge = abs(x - 800) / 800
        y = 944 - edge * 34 + rnd.uniform(-14, 18)
        c.line([(x, y + 30), (x, y - 14)], "leaf", 5)
        flower(c, x, y + 18, 3.5 + edge, ("white", "coral", "sun", "pink", "lilac")[i % 5],
                "sun" if i % 5 != 2 else "amber", False)
    return c


def neighbours():
    """The main five, ready to greet."""
    c = Canvas()
    for i, x, y, flip, mood, pose in ((5, -238, -16, True, "smile", {"arm": 20}), (2, -122, 0, True, "smile",
            {"arm": 84}), (1, 0, 10, False, "smile", {"arm": 82, "head": -3}),
                                      (3, 122, 0, False, "smile", {}), (4, 236, -14, False, "smile", {"arm": 30})):
        with c.at(x, y, 1.75, flip):
            shadow(c, 3, 0, 25, 8)
            chara.figure(c, chara.LOOKS["chara_%05d" % i], mood, pose)
    return c


# ---------------------------------------------------------------- the name
def arc(cx, cy, rx, ry, a0, a1, n=9):
    return [(cx + rx * math.cos(math.radians(a0 + (a1 - a0) * i / n)),
            cy + ry * math.sin(math.radians(a0 + (a1 - a0) * i / n))) for i in range(n + 1)]


# strokes on a base line at y = 0; low letters are 100 high
LETTERS = {
    "C": (150, [arc(78, -72, 62, 70, -48, -312)]), "l": (44, [[(22, -146), (22, -2)]]), "o": (112, [arc(56, -50, 44,
            48, 170, 530, 14)]),
    "v": (104, [[(10, -96), (51, -4), (94, -96)]]), "e": (106, [[(12, -52), (90, -52)] + arc(52, -50, 41, 48, -4,
            -318, 10)[1:]]),
    "r": (78, [[(18, -96), (18, -2)], [(18, -54), (36, -88), (70, -94)]]), "b": (112, [[(18, -146), (18, -4)], arc(58,
            -48, 40, 45, 180, 540, 14)]),
    "y": (104, [[(10, -96), (52, -12)], [(94, -96), (52, -12), (34, 34), (8, 42)]])}
KANA = {
    "ク": [[(44, 6), (32, 32), (10, 54)], [(38, 24), (86, 24), (70, 62), (34, 96)]], "ロ": [[(16, 20), (84, 20), (84,
            88), (16, 88), (16, 20)]],
    "ー": [[(10, 52), (90, 52)]], "バ": [[(32, 28), (26, 58), (8, 88)], [(58, 28), (76, 56), (90, 88)], [(74, 8), (82,
            20)], [(90, 3), (98, 15)]],
    "ビ": [[(24, 14), (24, 72), (36, 86), (84, 86)], [(78, 34), (54, 44), (26, 50)], [(74, 8), (82, 20)], [(90, 3),
            (98, 15)]],
    "三": [[(18, 16), (82, 16)], [(24, 50), (76, 50)], [(8, 88), (92, 88)]],
    "葉": [[(6, 14), (94, 14)], [(34, 4), (34, 24)], [(66, 4), (66, 24)], [(8, 38), (92, 38)], [(28, 28), (28, 56),
            (84, 56)], [(50, 28), (50, 55)], [(72, 28), (72, 55)],
          [(6, 70), (94, 70)], [(50, 58), (50, 100)], [(46, 72), (30, 88), (8, 97)], [(54, 72), (70, 88), (92, 97)]],
    "村": [[(6, 30), (48, 30)], [(28, 6), (28, 98)], [(27, 34), (18, 58), (4, 74)], [(30, 42), (42, 58)], [(54, 32),
            (98, 32)], [(80, 6), (80, 92), (66, 88)], [(58, 50), (68, 66)]]}


def clover(c, x, y, s=1.0, turn=0):
    with c.at(x, y, s, turn=turn):
        c.curve([(0, 0), (3, 14), (-4, 26)], "leaf", 4.5)
        for k in range(4):
            with c.at(0, 0, 1, turn=45 + k * 90):
                c.path([("M", [(0, 0)]), ("C", [(-21, -7), (-17, -27), (0, -20)]), ("C", [(17, -27), (21, -7), (0,
                        0)]), ("Z", [])], "grass" if k in (0, 3) else "leaf")
                c.line([(0, -4), (0, -13)], "lime", 2.2)


def word(c, text, tones):
    """Fat round letters: edge, rim, body and a light along the upper left."""
    glyphs = []
    x = 0
    for i, ch in enumerate(text):
        w, strokes = LETTERS[ch]
        glyphs.append((x, (0, -7, 4, -5, 5, -4, 3, -2)[i % 8], (-4, 2, 0, 3, -3, 2, -2, 4)[i % 8], w, strokes,
                tones[i % len(tones)], ch))
        x += w + 13

    def layer(width, tone, dx=0, dy=0, so=1):
        for gx, gy, turn, w, strokes, own, ch in glyphs:
            with c.at(gx + w / 2 + dx, gy + dy, 1, turn=turn), c.at(-w / 2, 0):
                for s in strokes:
                    (c.curve if len(s) > 4 else c.line)(s, tone or own[0], width, so=so)
    layer(62, "bark", 0, 9)
    layer(62, "bark")
    layer(49, "paper")
    for gx, gy, turn, w, strokes, own, ch in glyphs:
        with c.at(gx + w / 2, gy, 1, turn=turn), c.at(-w / 2, 0):
            for s in strokes:
                draw = c.curve if len(s) > 4 else c.line
                draw(s, own[1], 33)
            for s in strokes:
                draw = c.curve if len(s) > 4 else c.line
                draw([(px - 1.5, py - 3) for px, py in s], own[0], 27)
            for s in strokes:
                draw = c.curve if len(s) > 4 else c.line
                draw([(px - 6, py - 7) for px, py in s[:max(2, len(s) // 2)]], "white", 5, so=.55)
    return x - 13


def ribbon(c, x, y, text):
    n = len(text)
    step = 46
    half = n * step / 2 + 26
    for side in (-1, 1):
        c.poly([(x + side * (half - 16), y - 22), (x + side * (half + 34), y - 18), (x + side * (half + 16), y + 6),
                (x + side * (half + 34), y + 30),
                (x + side * (half - 16), y + 28)], "berry", 4)
    c.rect(x - half, y - 32, half * 2, 62, "bark", 14)
    c.rect(x - half + 4, y - 30, half * 2 - 8, 54, "red", 11)
    c.rect(x - half + 12, y - 26, half * 2 - 24, 6, "coral", 3)
    for i, ch in enumerate(text):
        with c.at(x + (i - (n - 1) / 2) * step - 17, y - 19, .34):
            for s in KANA[ch]:
                c.line(s, "paper", 12 if ch in "葉村" else 15)


def logo(sub=None):
    c = Canvas()
    tones = [("leaf", "pine"), ("amber", "carrot"), ("red", "berry"), ("sun", "amber"), ("teal", "pine"), ("carrot",
            "red"), ("blue", "navy"), ("grass", "leaf")]
    w = word(c, "Cloverby", tones)
    with c.at(150 + 13 + 44 + 13 + 56, 4 - 50):
        c.oval(0, 0, 27, 30, "paper")
        clover(c, 0, -1, .92, 8)
    clover(c, -28, -142, 1.5, -24)
    clover(c, w + 30, 10, 1.25, 24)
    bee(c, w - 40, -168, 1.7, True)
    c.curve([(w - 64, -172), (w - 92, -188), (w - 116, -172), (w - 140, -184)], "paper", 4, so=.9)
    if sub:
        ribbon(c, w / 2, 84, sub)
    return c


def all_pictures():
    landscape().save("Title", "title_landscape", frame=(0, 0, W, H))
    front().save("Title", "title_front", pivot=(800, 960), frame=(0, 826, W, H))
    neighbours().save("Title", "title_neighbours", pivot=(0, 0))
    for i, s in enumerate((1.0, 1.5, .7)):
        c = Canvas()
        cloud(c, 0, 0, s)
        c.save("Title", "title_cloud_%d" % (i + 1))
    windmill().save("Title", "title_windmill", pivot=(0, 0))
    blades_picture().save("Title", "title_windmill_blades", pivot=(0, 0))
    for i, (a, b) in enumerate((("lilac", "lavender"), ("sun", "butter"), ("coral", "pink"))):
        c = Canvas()
        butterfly(c, 0, 0, 1.6, a, b)
        c.save("Title", "title_butterfly_%d" % (i + 1))
    logo().save("Title", "logo_en")
    logo("クローバービー").save("Title", "logo_ja")
    logo("三葉村").save("Title", "logo_zh_tw")


if __name__ == "__main__":
    all_pictures()
