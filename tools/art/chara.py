#!/usr/bin/env python3
"""The characters. All share one skeleton, so that one template and one set of movements fit every look.

A look is written as parts, each with its pivot at its joint. Joints, in units from the point between the feet (y up):
legs (-8, 19) and (8, 19), arms (-15, 41) and (18, 40), head (0, 45), tail (12, 22). The figure looks to the lower left.
"""
import math

from kit import Canvas, mix
from nature import shadow

JOINTS = dict(tail=(12, 22), arm_back=(18, 40), leg_back=(8, 19), leg=(-8, 19), body=(0, 0), head=(0, 45), arm=(-15,
        41))


# ---------------------------------------------------------------- faces
def eyes(c, mood, x1=-15, x2=6, y=-21, r=4.1, tone="ink"):
    for x in (x1, x2):
        if mood == "blink":
            c.curve([(x - r, y), (x, y + 2.6), (x + r, y)], tone, 2.6)
        elif mood == "smile":
            c.curve([(x - r, y + 1.5), (x, y - 3), (x + r, y + 1.5)], tone, 2.8)
        else:
            c.oval(x, y, r, r * 1.28, tone)
            c.oval(x - r * .28, y - r * .5, r * .42, r * .46, "white")
            c.oval(x + r * .3, y + r * .5, r * .2, r * .2, "white", o=.8)


def cheeks(c, x1=-24, x2=16, y=-13, tone="coral", o=.55):
    c.oval(x1, y, 4.6, 3.2, tone, o=o)
    c.oval(x2, y, 5.4, 3.2, tone, o=o)


def smile(c, x=-6, y=-9, w=5, mood="", tone="ink"):
    if mood == "smile":
        c.path([("M", [(x - w, y)]), ("Q", [(x, y + 1.5), (x + w, y)]), ("C", [(x + w, y + 8), (x - w, y + 8), (x - w,
                y)]), ("Z", [])], "berry")
        c.oval(x, y + 4.4, w * .5, 1.7, "coral")
    else:
        c.curve([(x - w, y - 1), (x - w * .5, y + 1.4), (x, y), (x + w * .5, y + 1.4), (x + w, y - 1)], tone, 2)


def fox(c, mood, hat):
    for pts, inner in (([(-30, -32), (-27, -67), (-5, -45)], [(-25, -38), (-24, -58), (-12, -46)]),
                       ([(3, -45), (24, -68), (28, -32)], [(10, -45), (22, -59), (23, -38)])):
        c.poly(pts, "carrot", 7)
        c.poly(inner, "ink", 5, o=.85)
    hat("back")
    c.blob([(-35, -15), (-28, -35), (-3, -47), (24, -36), (33, -15), (15, -2), (-4, 1), (-22, -2)], "carrot")
    c.blob([(24, -36), (33, -15), (15, -2), (-4, 1), (14, -8), (24, -20)], "amber", o=.0)
    c.blob([(-35, -15), (-23, -17), (-9, -14), (-6, -18), (0, -14), (16, -16), (33, -15), (15, -2), (-4, 2), (-22,
            -2)], "paper")
    c.blob([(-20, -40), (-8, -45), (-4, -42), (-16, -36)], "coral", o=.7)
    eyes(c, mood, y=-22)
    cheeks(c, -25, 17, -11)
    c.oval(-7, -14, 4.4, 3.2, "ink")
    c.oval(-8.2, -15, 1.3, .9, "white", o=.8)
    smile(c, -7, -7.5, 4.6, mood)
    hat("front")


RABBIT_FUR = mix("cream", "sand", .5)     # white would be lost on paper


def rabbit(c, mood, hat):
    for x, turn in ((-13, -9), (12, 13)):
        c.oval(x, -66, 8.6, 25, RABBIT_FUR, turn=turn)
        c.oval(x - 1, -64, 4.4, 18, "pink", turn=turn)
    c.oval(15, -63, 4, 21, "honey", turn=13, o=.4)
    hat("back")
    c.blob([(-32, -18), (-26, -38), (-2, -47), (23, -38), (30, -18), (18, -3), (-2, 1), (-22, -3)], RABBIT_FUR)
    c.blob([(27, -32), (30, -18), (18, -3), (-2, 1), (14, -6), (23, -18)], "honey", o=.5)
    eyes(c, mood)
    cheeks(c, -24, 17, -12)
    c.poly([(-9.5, -15), (-2.5, -15), (-6, -11)], "coral", 1.8)
    smile(c, -6, -8, 4.2, mood)
    hat("front")


def bear(c, mood, hat):
    for x in (-25, 22):
        c.oval(x, -42, 11, 11, "bark" if x > 0 else "wood")
        c.oval(x - 1, -41, 6, 6, "honey")
    hat("back")
    c.blob([(-35, -18), (-28, -38), (-2, -47), (25, -38), (33, -18), (20, -2), (-2, 2), (-24, -2)], "wood")
    c.blob([(28, -32), (33, -18), (20, -2), (-2, 2), (16, -6), (25, -18)], "bark", o=.55)
    c.oval(-7, -11, 14, 10.5, "sand")
    eyes(c, mood, -18, 6, -24, 3.7)
    cheeks(c, -28, 17, -14)
    c.oval(-8, -16.5, 5.4, 3.8, "ink")
    c.oval(-9.6, -17.6, 1.6, 1, "white", o=.8)
    smile(c, -8, -7.5, 4.6, mood)
    hat("front")


def hedgehog(c, mood, hat):
    n = 15
    pts = []
    for i in range(n * 2 + 1):
        a = math.pi * (1.08 - 1.36 * i / (n * 2))
        r = 43 if i % 2 else 33
        pts.append((3 + r * math.cos(a), -21 - r * .98 * math.sin(a)))
    c.poly(pts + [(14, 0), (-20, -2)], "bark", 3)
    c.poly([(3 + (x - 3) * .84, -21 + (y + 21) * .84) for x, y in pts[:19]] + [(-6, -20)], "wood", 3)
    hat("back")
    c.oval(-24, -33, 6.5, 6.5, "honey")
    c.oval(19, -33, 6.5, 6.5, "honey")
    c.blob([(-32, -14), (-25, -31), (-13, -35), (-5, -31), (6, -36), (19, -30), (26, -14), (15, -2), (-5, 1), (-23,
            -2)], "sand")
    c.blob([(23, -22), (26, -14), (15, -2), (-5, 1), (10, -6)], "honey", o=.6)
    eyes(c, mood, -16, 4, -19, 3.7)
    if not mood:
        c.line([(-20.5, -26.6), (-12.5, -25.6)], "bark", 3)
        c.line([(0.5, -25.6), (8.5, -26.6)], "bark", 3)
    cheeks(c, -26, 14, -9)
    c.oval(-7, -11.5, 4.2, 3.3, "ink")
    c.oval(-8.2, -12.4, 1.3, .9, "white", o=.8)
    smile(c, -7, -5, 3.8, mood)
    hat("front")


def cat(c, mood, hat):
    fur, low = "mist", "stone"
    for pts, inner in (([(-30, -30), (-28, -60), (-6, -45)], [(-25, -37), (-25, -52), (-13, -44)]),
                       ([(3, -45), (23, -61), (27, -30)], [(10, -44), (21, -53), (22, -38)])):
        c.poly(pts, fur, 6)
        c.poly(inner, "pink", 4)
    hat("back")
    c.blob([(-35, -16), (-27, -37), (-2, -46), (24, -37), (32, -16), (18, -2), (-3, 1), (-23, -2)], fur)
    c.blob([(28, -31), (32, -16), (18, -2), (-3, 1), (14, -6), (24, -18)], low, o=.5)
    for x, y, w in ((-12, -44, 0), (-4, -45, 0), (4, -45, 0)):
        c.line([(x, y), (x * .8 - 1, y + 9)], low, 3.6)
    for x in (29, 27):
        c.line([(x, -20 + (29 - x) * 3), (x - 7, -19 + (29 - x) * 3)], low, 3)
    c.oval(-7, -9, 11, 7.5, "white")
    eyes(c, mood, -16, 6, -21, 4.3)
    if not mood:
        for x, k in ((-16, 1), (6, -1)):          # half asleep
            c.poly([(x - 6, -29), (x + 6, -29), (x + 6, -22 - k), (x - 6, -22 + k)], fur)
            c.curve([(x - 5.4, -21.4 + k), (x, -22.4), (x + 5.4, -21.4 - k)], "ink", 2.2)
    cheeks(c, -26, 17, -12)
    c.poly([(-10.5, -14), (-3.5, -14), (-7, -10)], "coral", 1.6)
    smile(c, -7, -7, 4.4, mood)
    c.marks([[(-24, -9), (-36, -11)], [(-24, -6), (-35, -4)], [(13, -9), (24, -11)], [(13, -6), (23, -4)]], "white",
            1.5, .9)
    hat("front")


def raccoon(c, mood, hat):
    for x in (-25, 21):
        c.oval(x, -40, 9.5, 10, "stone")
        c.oval(x - .6, -39, 5.4, 6, "white")
    hat("back")
    c.blob([(-36, -14), (-27, -36), (-2, -46), (24, -36), (33, -14), (17, -2), (-3, 1), (-22, -2)], "mist")
    c.blob([(28, -30), (33, -14), (17, -2), (-3, 1), (14, -6), (24, -18)], "stone", o=.5)
    c.blob([(-35, -13), (-26, -29), (-11, -28), (-7, -22), (0, -28), (16, -29), (32, -13), (16, -10), (2, -13), (-7,
            -16), (-14, -12), (-24, -9)], "ink", o=.88)
    c.blob([(-22, -6), (-10, -16), (-6, -18), (0, -16), (13, -6), (-3, 1)], "white")
    c.blob([(-29, -30), (-14, -34), (-10, -30), (-22, -27)], "white")
    c.blob([(0, -31), (10, -34), (22, -30), (12, -27)], "white")
    if mood:
        eyes(c, mood, -17, 6, -20, 4, "white")
    else:
        for x in (-17, 6):
            c.oval(x, -20, 5, 6, "white")
            c.oval(x - .5, -19.6, 3.5, 4.6, "ink")
            c.oval(x - 1.8, -22, 1.5, 1.7, "white")
    c.oval(-7, -12.5, 4.6, 3.4, "ink")
    c.oval(-8.4, -13.5, 1.4, .9, "white", o=.8)
    smile(c, -7, -6, 4, mood)
    hat("front")


def squirrel(c, mood, hat):
    for x, turn in ((-22, -16), (18, 18)):
        c.oval(x, -45, 8, 15, "amber", turn=turn)
        c.oval(x - .5, -43, 4, 9, "sand", turn=turn)
        c.blob([(x + turn * .16 - 4, -55), (x + turn * .34, -68), (x + turn * .16 + 4, -55), (x + turn * .13, -51)],
                "wood")
    hat("back")
    c.blob([(-34, -14), (-26, -36), (-2, -45), (23, -36), (31, -14), (17, -1), (-3, 1), (-22, -1)], "amber")
    c.blob([(27, -30), (31, -14), (17, -1), (-3, 1), (14, -6), (23, -18)], "wood", o=.5)
    c.blob([(-33, -11), (-22, -16), (-7, -14), (8, -16), (25, -11), (13, -1), (-4, 1), (-21, -1)], "cream")
    eyes(c, mood, -16, 5, -22, 4.2)
    cheeks(c, -26, 15, -10)
    c.oval(-7, -14, 3.6, 2.7, "bark")
    smile(c, -7, -8, 4, mood)
    if not mood:
        c.rect(-9.5, -7, 5, 4.6, "white", 1)
    hat("front")


def badger(c, mood, hat):
    for x in (-26, 22):
        c.oval(x, -39, 9, 9, "ink")
        c.oval(x, -41, 5.6, 4.6, "white")
    hat("back")
    c.blob([(-36, -15), (-27, -37), (-2, -46), (24, -37), (33, -15), (17, -2), (-3, 1), (-22, -2)], "mist")
    c.blob([(-26, -8), (-16, -40), (-6, -46), (6, -45), (15, -38), (20, -8), (-3, 1)], "white")
    c.blob([(-27, -10), (-28, -24), (-18, -41), (-11, -43), (-11, -26), (-14, -12)], "ink", o=.9)
    c.blob([(18, -10), (20, -24), (13, -41), (5, -44), (2, -26), (5, -12)], "ink", o=.9)
    for x in (-17.5, 8):
        if mood:
            eyes(c, mood, x, x, -20, 3.6, "white")
        else:
            c.oval(x, -20, 3.7, 4.6, "white")
            c.oval(x - .3, -19.4, 2.5, 3.4, "ink")
            c.oval(x - 1.2, -21.2, 1, 1.1, "white")
    cheeks(c, -28, 20, -9)
    c.oval(-6, -12, 5, 3.6, "ink")
    c.oval(-7.4, -13, 1.5, 1, "white", o=.8)
    smile(c, -6, -5.6, 4, mood)
    hat("front")


def otter(c, mood, hat):
    for x in (-28, 24):
        c.oval(x, -34, 7, 7, "bark")
        c.oval(x, -33.5, 3.6, 3.6, "honey")
    hat("back")
    c.blob([(-36, -15), (-29, -34), (-2, -44), (26, -34), (33, -15), (19, -2), (-3, 1), (-24, -2)], "bark")
    c.blob([(-15, -41), (-4, -43), (4, -41), (-4, -37)], "wood")
    c.blob([(-34, -12), (-22, -20), (-7, -17), (8, -20), (27, -12), (15, -1), (-4, 2), (-22, -1)], "sand")
    eyes(c, mood, -17, 6, -23, 4)
    cheeks(c, -28, 18, -11)
    c.oval(-7, -15.5, 5.2, 3.7, "ink")
    c.oval(-8.6, -16.6, 1.6, 1, "white", o=.8)
    smile(c, -7, -7.5, 4.6, mood)
    c.dots([(-17, -9), (-14, -6), (3, -9), (0, -6)], .9, "wood")
    c.marks([[(-22, -9), (-33, -8)], [(-21, -6), (-31, -2)], [(10, -9), (21, -8)], [(9, -6), (19, -2)]], "white", 1.4,
            .9)
    hat("front")


def owl(c, mood, hat):
    c.poly([(-31, -28), (-31, -58), (-8, -44)], "wood", 6)
    c.poly([(5, -44), (28, -58), (28, -28)], "bark", 6)
    hat("back")
    c.blob([(-34, -18), (-27, -38), (-2, -46), (24, -38), (31, -18), (18, -2), (-2, 1), (-22, -2)], "wood")
    c.blob([(27, -32), (31, -18), (18, -2), (-2, 1), (16, -8), (24, -20)], "bark", o=.6)
    c.marks([[(-12, -42), (-9, -39), (-6, -42)], [(-2, -43), (1, -40), (4, -43)], [(-7, -37), (-4, -34), (-1, -37)]],
            "honey", 2.2)
    c.oval(-18, -20, 13.5, 14, "cream")
    c.oval(8, -20, 14, 14, "cream")
    if mood:
        eyes(c, mood, -17, 7, -20, 5.4)
    else:
        for x in (-16.5, 6.5):
            c.oval(x, -20, 8, 8.6, "amber")
            c.oval(x, -20, 5.6, 6.4, "ink")
            c.oval(x - 1.8, -22.6, 2, 2.1, "white")
    cheeks(c, -28, 18, -9)
    c.path([("M", [(-10, -17)]), ("Q", [(-5, -21), (0, -17)]), ("Q", [(-2, -10), (-6, -7)]), ("Q", [(-9, -11), (-10,
            -17)]), ("Z", [])], "sun")
    c.line([(-5, -16), (-5.6, -9.5)], "amber", 1.6)
    hat("front")


def mouse(c, mood, hat):
    for x, k in ((-29, 1), (26, 1)):
        c.oval(x, -41, 17, 17, "stone" if x > 0 else "mist")
        c.oval(x - 1, -41, 14.6, 14.6, "mist")
        c.oval(x - .5, -40, 10.5, 10.5, "pink")
    hat("back")
    c.blob([(-32, -15), (-25, -34), (-2, -42), (22, -34), (29, -15), (15, -2), (-5, 2), (-22, -2)], "mist")
    c.blob([(25, -28), (29, -15), (15, -2), (-5, 2), (12, -6), (21, -16)], "stone", o=.5)
    c.blob([(-25, -6), (-15, -13), (-7, -14), (2, -13), (11, -6), (-5, 2)], "white")
    eyes(c, mood, -17, 5, -20, 4.3)
    cheeks(c, -26, 15, -10)
    c.oval(-8, -12.5, 3.8, 3, "coral")
    c.oval(-9, -13.4, 1.2, .8, "white", o=.8)
    smile(c, -8, -6.4, 3.8, mood)
    c.marks([[(-19, -8), (-31, -9)], [(-18, -5.5), (-29, -3)], [(5, -8), (17, -9)], [(4, -5.5), (15, -3)]], "stone",
            1.3, .9)
    hat("front")


def penguin(c, mood, hat):
    hat("back")
    c.blob([(-32, -18), (-26, -39), (-2, -48), (23, -39), (30, -18), (18, -2), (-2, 1), (-22, -2)], "navy")
    c.blob([(-12, -45), (-2, -47), (6, -45), (-4, -40)], "blue", o=.8)
    c.blob([(-31, -14), (-26, -31), (-14, -33), (-6, -25), (4, -33), (17, -31), (23, -14), (13, -2), (-4, 1), (-20,
            -2)], "white")
    eyes(c, mood, -17, 6, -21, 4.1)
    cheeks(c, -25, 15, -11)
    c.path([("M", [(-13, -14)]), ("Q", [(-6, -20), (1, -14)]), ("Q", [(-6, -6), (-13, -14)]), ("Z", [])], "amber")
    c.line([(-11, -13.6), (-1, -13.6)], "carrot", 1.8)
    hat("front")


# ---------------------------------------------------------------- hats: drawn behind and in front of the face
def brim_hat(c, when, tone, low, band, ears=True):
    """A broad hat that sits between the ears."""
    if when == "front":
        c.oval(-1, -39, 36, 9.5, low)
        c.oval(-1, -41, 36, 9, tone)
        c.path([("M", [(-19, -42)]), ("C", [(-18, -66), (15, -66), (17, -42)]), ("Q", [(0, -36), (-19, -42)]), ("Z",
                [])], tone)
        c.path([("M", [(6, -58.2)]), ("C", [(13, -55.5), (16.5, -50), (17, -42)]), ("Q", [(12, -39), (6, -39)]), ("Z",
                [])], low, o=.7)
        c.path([("M", [(-19, -46)]), ("Q", [(-1, -39), (17, -46)]), ("L", [(17, -41)]), ("Q", [(-1, -34), (-19,
                -41)]), ("Z", [])], band)


def cap(c, when, tone, low, badge="sun"):
    if when == "front":
        c.path([("M", [(-25, -36)]), ("C", [(-24, -58), (18, -60), (22, -38)]), ("Q", [(0, -30), (-25, -36)]), ("Z",
                [])], tone)
        c.path([("M", [(7, -51.8)]), ("C", [(15, -49.5), (20.5, -45.5), (22, -38)]), ("Q", [(15, -35), (8, -34)]),
                ("Z", [])], low, o=.7)
        c.path([("M", [(-25, -37)]), ("C", [(-38, -37), (-40, -30), (-36, -28)]), ("C", [(-24, -34), (-12, -33), (-2,
                -33)]), ("Z", [])], low)
        c.oval(-10, -44, 4.6, 4.6, badge)


def crown(c, when, tones):
    """A wreath."""
    if when == "front":
        for i, (x, y) in enumerate(((-27, -32), (-21, -39), (-12, -44), (-2, -46), (8, -45), (17, -41), (24, -34))):
            c.oval(x, y, 7, 3.6, "leaf" if i % 2 else "grass", turn=(i - 3) * 24)
        for i, (x, y) in enumerate(((-24, -35), (-11, -44), (2, -46.5), (14, -43), (23, -36))):
            c.oval(x, y, 4.4, 4.4, tones[i % len(tones)])
            c.oval(x, y, 1.6, 1.6, "sun")


def star(c, x, y, r, tone):
    c.poly([(x + (r if i % 2 == 0 else r * .46) * math.sin(i * math.pi / 5),
            y - (r if i % 2 == 0 else r * .46) * math.cos(i * math.pi / 5))
            for i in range(10)], tone, r * .12)


def hood(c, when, tone, low):
    if when == "back":
        c.blob([(-36, -18), (-31, -42), (-2, -54), (28, -42), (36, -18), (22, 3), (-24, 3)], low)
    else:
        c.path([("M", [(-36, -22)]), ("C", [(-34, -58), (30, -60), (35, -22)]), ("C", [(27, -44), (-26, -44), (-36,
                -22)]), ("Z", [])], tone)
        c.path([("M", [(12, -47)]), ("C", [(26, -44), (34, -34), (35, -22)]), ("C", [(31, -33), (22, -38), (12,
                -39)]), ("Z", [])], low, o=.7)


def night(c, when, tone, low):
    if when == "front":
        c.path([("M", [(-25, -36)]), ("C", [(-20, -64), (20, -74), (38, -44)]), ("C", [(32, -52), (24, -50), (23,
                -37)]), ("Z", [])], tone)
        c.path([("M", [(10, -37)]), ("C", [(14, -56), (26, -60), (38, -44)]), ("C", [(32, -52), (24, -50), (23,
                -37)]), ("Z", [])], low, o=.7)
        c.rect(-28, -41, 54, 9, "white", 4.5)
        c.oval(38, -40, 6, 6, "white")


def acorn(c, when, tone="bark", low="wood"):
    if when == "front":
        c.path([("M", [(-24, -37)]), ("C", [(-22, -60), (16, -61), (20, -38)]), ("Q", [(0, -31), (-24, -37)]), ("Z",
                [])], tone)
        c.marks([[(x - 4, y - 3), (x, y), (x + 4, y - 3)] for x, y in ((-14, -42), (-3, -40), (8, -41), (-9, -49), (2,
                -48))], low, 2.4)
        c.curve([(-2, -54), (-1, -60), (3, -64)], low, 4.5)


def baker_cap(c, when):
    if when == "front":
        c.dots([(-14, -51), (10, -52)], 10, "mist")
        c.dots([(-15, -53), (-2, -57), (9, -54)], 10.5, "white")
        c.rect(-21, -49, 39, 12, "white", 5)
        c.marks([[(x, -46), (x, -40)] for x in (-12, -2, 8)], "mist", 2)


def spectacles(c, when, tone="navy"):
    if when == "front":
        for x in (-16.5, 6.5):
            c.oval(x, -20, 10.4, 10.6, None, stroke=tone, sw=2.6)
        c.line([(-6.4, -22), (-3.6, -22)], tone, 2.6)
        c.line([(17, -22), (28, -26)], tone, 2.4)


def moon_hood(c, when):
    hood(c, when, "navy", "ink")
    if when == "front":
        c.path([("M", [(-4, -56)]), ("C", [(-14, -52), (-12, -40), (-1, -41)]), ("C", [(-8, -44), (-8, -51), (-4,
                -56)]), ("Z", [])], "butter")
        star(c, 11, -47, 4.2, "butter")


def station_cap(c, when):
    cap(c, when, "navy", "ink", "sun")
    if when == "front":
        c.curve([(-25, -37), (-2, -33), (21, -38)], "red", 3.6)


def beanie(c, when, tone, low, pom="white"):
    if when == "front":
        c.path([("M", [(-26, -35)]), ("C", [(-24, -62), (19, -62), (23, -36)]), ("Z", [])], tone)
        c.path([("M", [(6, -54)]), ("C", [(14, -52), (21.5, -46), (23, -36)]), ("L", [(8, -36)]), ("Z", [])], low, o=.7)
        c.rect(-29, -40, 55, 10, low, 5)
        c.marks([[(x, -37), (x, -33)] for x in range(-22, 23, 7)], tone, 2.4)
        c.dots([(-2, -60), (3, -58), (-7, -58), (-1, -55)], 5, pom)


def tea_ribbon(c, when):
    """A ribbon with a bow between the ears."""
    if when == "front":
        c.curve([(-25, -33), (-3, -42), (22, -33)], "red", 4.5)
        c.poly([(-4, -42), (-17, -50), (-16, -34)], "red", 4)
        c.poly([(-4, -42), (9, -51), (9, -34)], "berry", 4)
        c.oval(-4, -42, 4.2, 4.2, "red")


# ---------------------------------------------------------------- bodies
def torso(c, tone, low, wide=1.0):
    w = wide
    c.blob([(-13 * w, -46), (0, -48), (13 * w, -46), (19 * w, -30), (17 * w, -14), (0, -10), (-17 * w, -14), (-19 * w,
            -30)], tone)
    c.blob([(9 * w, -46), (13 * w, -45), (19 * w, -30), (17 * w, -14), (2, -10.5), (10 * w, -18), (12 * w, -32)], low,
            o=.55)


def overalls(c, shirt, shirt_low, tone, low, wide=1.0):
    torso(c, shirt, shirt_low, wide)
    w = wide
    c.blob([(-18.6 * w, -27), (-8, -30), (8, -30), (18.6 * w, -27), (17.2 * w, -13), (0, -9), (-17.2 * w, -13)], tone)
    c.rect(-13, -39, 22, 14, tone, 3)
    c.blob([(10 * w, -28), (18.6 * w, -27), (17.2 * w, -13), (2, -9), (11 * w, -17)], low, o=.6)
    c.line([(-11, -38), (-13, -46)], tone, 4)
    c.line([(7, -38), (10, -46)], tone, 4)
    c.dots([(-10.5, -36.5), (6.5, -36.5)], 2, "butter")
    c.rect(-7, -33, 10, 7, low, 2, o=.8)


def apron(c, dress, dress_low, tone="white", low="mist"):
    c.blob([(-12, -46), (0, -48), (12, -46), (18, -28), (23, -10), (0, -6), (-23, -10), (-18, -28)], dress)
    c.blob([(9, -46), (12, -45), (18, -28), (23, -10), (4, -6), (12, -18), (12, -32)], dress_low, o=.6)
    c.blob([(-13, -38), (5, -38), (10, -26), (11, -11), (-3, -9), (-18, -11), (-16, -26)], tone)
    c.line([(-16, -27), (11, -27)], low, 2.6)
    c.path([("M", [(-4, -14)]), ("C", [(-13, -20), (-6, -26), (-4, -21)]), ("C", [(-2, -26), (5, -20), (-4, -14)]),
            ("Z", [])], "coral")


def coat(c, tone, low, button="butter", collar=None):
    c.blob([(-13, -46), (0, -48), (13, -46), (19, -28), (21, -10), (0, -6), (-21, -10), (-19, -28)], tone)
    c.blob([(9, -46), (13, -45), (19, -28), (21, -10), (4, -6), (12, -18), (12, -32)], low, o=.6)
    c.line([(-5, -44), (-6, -8)], low, 2)
    c.dots([(-1, -36), (-1.5, -27), (-2, -18)], 2.3, button)
    if collar:
        c.poly([(-15, -47), (-5, -40), (-5, -33), (-17, -41)], collar, 3)
        c.poly([(-5, -40), (12, -47), (14, -41), (-4, -33)], collar, 3)


def sweater(c, tone, low, stripe=None):
    torso(c, tone, low)
    if stripe:
        c.curve([(-18, -34), (0, -30.5), (18, -34)], stripe, 4)
        c.curve([(-19, -25), (0, -21.5), (19, -25)], stripe, 4)
    c.rect(-15, -49, 28, 7, tone, 3.5)
    c.line([(-11, -44), (9, -44)], low, 2)


def neckerchief(c, tone, low):
    c.path([("M", [(-17, -45)]), ("Q", [(0, -37), (16, -45)]), ("L", [(15, -41)]), ("Q", [(4, -35), (-4, -28)]), ("Q",
            [(-10, -36), (-17, -41)]), ("Z", [])], tone)
    c.oval(-5, -37.5, 3.2, 2.8, low)


def long_scarf(c, tone, low):
    c.rect(-18, -50, 35, 10, tone, 5)
    c.rect(5, -46, 9, 24, low, 3)
    c.marks([[(-12, -48), (-12, -42)], [(-3, -48), (-3, -42)], [(6, -48), (6, -42)]], low, 2.4)


def vest(c, shirt, shirt_low, tone, low):
    torso(c, shirt, shirt_low)
    c.blob([(-15, -45), (-6, -36), (-4, -12), (-17, -14), (-19, -28)], tone)
    c.blob([(14, -45), (-2, -36), (-3, -11), (17, -14), (19, -28)], low)
    c.marks([[(-14, -30), (-11, -27), (-8, -30)], [(-14, -22), (-11, -19), (-8, -22)], [(3, -30), (6, -27), (9, -30)],
            [(3, -22), (6, -19), (9, -22)]],
            "butter", 2)
    c.dots([(-3.5, -30), (-3.6, -22)], 1.9, "bark")


def bow_tie(c, tone, low):
    c.poly([(-5, -41), (-17, -48), (-17, -34)], tone, 3)
    c.poly([(-5, -41), (7, -48), (7, -34)], low, 3)
    c.oval(-5, -41, 3.6, 3.6, tone)


def satchel(c):
    c.line([(12, -46), (-14, -24)], "bark", 4)
    c.rect(-26, -28, 20, 16, "wood", 4)
    c.rect(-26, -28, 20, 8, "honey", (4, 4, 2, 2))
    c.oval(-16, -20, 2, 2, "sun")
    c.rect(-22, -34, 9, 8, "white", 1)


def cape(c, tone, low):
    c.path([("M", [(-17, -46)]), ("Q", [(0, -40), (16, -46)]), ("C", [(27, -30), (27, -20), (25, -12)]), ("Q", [(12,
            -19), (2, -16)]),
            ("C", [(0, -26), (-4, -34), (-8, -39)]), ("C", [(-12, -32), (-18, -28), (-24, -26)]), ("Q", [(-20, -38),
                    (-17, -46)]), ("Z", [])], tone)
    c.curve([(25, -14), (12, -20), (3, -17)], low, 3)
    c.oval(-8, -41, 3.6, 3.6, "sun")


def pearls(c):
    c.dots([(-16, -42), (-12, -37.5), (-6, -35), (0, -35), (6, -37), (11, -41)], 3.2, "white")
    c.dots([(-17, -43), (-13, -38.5), (-7, -36), (-1, -36), (5, -38), (10, -42)], 1, "pink")
    c.oval(-3, -30, 4, 4, "sky")


def night_stars(c, tone="butter"):
    for x, y, r in ((-12, -30, 3.6), (3, -22, 3.2), (10, -34, 2.8), (-8, -17, 2.8)):
        star(c, x, y, r, tone)


def arm(c, sleeve, paw, back=False, low=None, bare=False):
    """Hangs from the shoulder at the origin."""
    lean = 2 if back else -3
    c.line([(0, 1), (lean, 15)], paw, 9)
    if not bare:
        c.line([(0, 1), (lean * .7, 11)], sleeve, 11)
        if low:
            c.line([(lean * .8 - 4, 13), (lean * .8 + 4, 13.6)], low, 3)
    c.oval(lean * 1.1, 18, 5.6, 5.4, paw)


def leg(c, trousers, shoe, back=False, bare=False):
    c.line([(0, -1), (0, 8)], trousers, 12)
    c.path([("M", [(-10, 19)]), ("C", [(-11, 11), (-5, 9), (0, 9)]), ("C", [(5, 9), (7, 12), (7, 19)]), ("Z", [])],
            shoe)
    c.line([(-9, 18.5), (6, 18.5)], "ink", 1.6, so=.3)


# ---------------------------------------------------------------- tails, from the joint at the back
def tail_fox(c):
    c.blob([(0, 0), (10, 4), (24, -2), (36, -20), (34, -40), (24, -50), (14, -36), (8, -18)], "carrot")
    c.blob([(24, -2), (36, -20), (34, -40), (28, -46), (28, -26), (14, 3)], "amber", o=.8)
    c.blob([(24, -50), (34, -40), (33, -30), (26, -34), (18, -32), (16, -39)], "paper")


def tail_squirrel(c):
    c.blob([(0, 2), (14, 4), (32, -6), (40, -28), (36, -54), (20, -64), (6, -56), (8, -46), (16, -44), (15, -30), (6,
            -14)], "amber")
    c.blob([(24, 0), (36, -14), (40, -32), (36, -54), (28, -61), (31, -40), (26, -18)], "wood", o=.65)
    c.curve([(12, -8), (22, -22), (23, -42), (15, -53)], "butter", 4, so=.75)


def tail_cat(c):
    c.curve([(0, 0), (14, 2), (23, -8), (23, -24), (30, -36)], "mist", 9)
    c.curve([(25, -29), (27, -33), (30, -36)], "stone", 9)
    c.line([(19, -18), (27, -19)], "stone", 3)
    c.line([(18, -8), (26, -5)], "stone", 3)


def tail_puff(c, tone="white", r=8):
    c.oval(6, 2, r, r, tone)


def pack(c):
    """The pedlar's huge backpack."""
    c.oval(20, 0, 24, 28, "bark")
    c.oval(17, -2, 23, 27, "leaf")
    c.rect(4, 2, 26, 20, "pine", 7)
    c.rect(4, 2, 26, 8, "grass", 4)
    c.rect(-8, -42, 50, 17, "red", 8)
    c.oval(40, -33.5, 6, 8.5, "coral")
    c.oval(40, -33.5, 2.6, 4, "berry")
    c.marks([[(4, -42), (4, -26)], [(26, -42), (26, -26)]], "honey", 3.5)
    c.line([(38, -18), (44, -10)], "bark", 2.4)
    c.oval(46, 0, 8.5, 8.5, "ink")
    c.oval(45, -1, 6, 6, "stone")
    c.line([(10, -42), (17, -58)], "wood", 4)
    c.poly([(12, -57), (22, -52), (26, -64), (15, -67)], "sun", 3)


def tail_fisher(c):
    c.line([(4, 12), (52, -72)], "bark", 3.6)
    c.line([(4, 12), (17, -11)], "honey", 5)
    c.curve([(52, -72), (58, -50), (55, -34)], "white", 1.4)
    c.oval(55, -31, 3.4, 4.4, "red")
    c.oval(55, -33, 3.4, 2.2, "white")
    tail_fox(c)


def tail_otter(c):
    c.blob([(0, -3), (14, 2), (30, -2), (38, -12), (40, -8), (30, 9), (12, 13), (0, 9)], "bark")


def tail_mouse(c):
    c.curve([(0, 4), (14, 8), (24, 0), (22, -12), (30, -18)], "pink", 3.4)


def tail_owl(c):
    c.poly([(0, 0), (16, 2), (20, 12), (8, 13), (-2, 10)], "bark", 4)


# ---------------------------------------------------------------- the looks
def look(head, hat=None, body=None, extra=None, sleeve="white", cuff=None, paw="white", legs="navy", shoe="bark",
        tail=None):
    return dict(head=head, hat=hat, body=body, extra=extra, sleeve=sleeve, cuff=cuff, paw=paw, legs=legs, shoe=shoe,
            tail=tail)


LOOKS = {
    # the main five: the bear farms, the rabbit delivers, the cat bakes, the hedgehog mends, the fox fishes
    "chara_00001": look(bear, lambda c, w: brim_hat(c, w, "butter", "honey", "red"), lambda c: overalls(c, "red",
            "berry", "blue", "navy", 1.1),
                        None, "red", "berry", "wood", "blue", "bark", lambda c: tail_puff(c, "bark", 6)),
    "chara_00002": look(rabbit, lambda c, w: cap(c, w, "teal", "pine"), lambda c: coat(c, "teal", "pine", "butter",
            "white"), satchel,
                        "teal", "butter", RABBIT_FUR, RABBIT_FUR, "red", tail_puff),
    "chara_00003": look(cat, lambda c, w: baker_cap(c, w), lambda c: apron(c, "coral", "red"), None,
                        "coral", "white", "mist", "mist", "bark", tail_cat),
    "chara_00004": look(hedgehog, None, lambda c: overalls(c, "butter", "sun", "leaf", "pine"), None, "butter", "sun",
            "sand", "leaf", "bark"),
    "chara_00005": look(fox, None, lambda c: coat(c, "sand", "honey", "bark"), lambda c: long_scarf(c, "teal", "pine"),
                        "sand", "honey", "carrot", "bark", "ink", tail_fisher),
    # those who join with new land
    "chara_00006": look(squirrel, lambda c, w: acorn(c, w), lambda c: apron(c, "grass", "leaf", "cream", "sand"), None,
                        "grass", "cream", "amber", "cream", "bark", tail_squirrel),
    "chara_00007": look(badger, None, lambda c: vest(c, "white", "mist", "red", "berry"), None, "white", "mist",
            "stone", "navy", "bark",
                        lambda c: tail_puff(c, "stone", 7)),
    "chara_00008": look(otter, None, lambda c: sweater(c, "white", "mist", "blue"), lambda c: neckerchief(c, "red",
            "berry"),
                        "white", "blue", "bark", "blue", "bark", tail_otter),
    "chara_00009": look(owl, spectacles, lambda c: sweater(c, "lavender", "lilac", "plum"), None, "wood", None,
            "bark", "honey", "amber", tail_owl),
    # guests, and the mouse of the tea wagon
    "chara_00010": look(raccoon, lambda c, w: brim_hat(c, w, "leaf", "pine", "sun"), lambda c: coat(c, "honey",
            "wood", "bark", "sand"), None,
                        "honey", "wood", "stone", "bark", "ink", pack),
    "chara_00011": look(penguin, lambda c, w: beanie(c, w, "red", "berry"), lambda c: torso(c, "white", "mist"),
            lambda c: long_scarf(c, "red", "berry"),
                        "navy", None, "navy", "white", "amber"),
    "chara_00012": look(mouse, tea_ribbon, lambda c: apron(c, "red", "berry"), None, "red", "white", "mist", "mist",
            "red", tail_mouse),
    # second costumes
    "costume_101": look(bear, lambda c, w: hood(c, w, "sun", "amber"), lambda c: coat(c, "sun", "amber", "white"), None,
                        "sun", "amber", "wood", "navy", "red", lambda c: tail_puff(c, "bark", 6)),
    "costume_201": look(rabbit, lambda c, w: crown(c, w, ("pink", "white", "coral")), lambda c: apron(c, "paper",
            "sand", "pink", "coral"),
                        lambda c: cape(c, "mint", "teal"), "mint", "teal", RABBIT_FUR, RABBIT_FUR, "coral", tail_puff),
    "costume_301": look(cat, lambda c, w: night(c, w, "sky", "blue"), lambda c: sweater(c, "ice", "sky", "white"), None,
                        "ice", "white", "mist", "sky", "white", tail_cat),
    "costume_401": look(hedgehog, station_cap, lambda c: coat(c, "navy", "ink", "sun", "red"), None, "navy", "sun",
            "sand", "navy", "ink"),
    "costume_501": look(fox, lambda c, w: brim_hat(c, w, "plum", "navy", "butter"), lambda c: coat(c, "plum", "navy",
            "butter", "lilac"),
                        night_stars, "plum", "butter", "carrot", "navy", "ink", tail_fox),
    "costume_601": look(squirrel, lambda c, w: crown(c, w, ("red", "white", "coral")), lambda c: apron(c, "coral",
            "red", "cream", "sand"), None,
                        "coral", "cream", "amber", "cream", "bark", tail_squirrel),
    "costume_701": look(badger, None, lambda c: coat(c, "ink", "ink", "sun", "white"), lambda c: bow_tie(c, "red",
            "berry"),
                        "ink", "white", "stone", "ink", "bark", lambda c: tail_puff(c, "stone", 7)),
    "costume_801": look(otter, lambda c, w: crown(c, w, ("sky", "white", "ice")), lambda c: apron(c, "sky", "blue",
            "ice", "white"), pearls,
                        "sky", "white", "bark", "bark", "blue", tail_otter),
    "costume_901": look(owl, moon_hood, lambda c: coat(c, "navy", "ink", "butter"), night_stars, "navy", "butter",
            "bark", "navy", "amber", tail_owl)}


def part(c, looks, name, mood=""):
    if name == "tail":
        if looks["tail"]:
            looks["tail"](c)
    elif name == "body":
        looks["body"](c)
        if looks["extra"]:
            looks["extra"](c)
    elif name == "head":
        looks["head"](c, mood, lambda when: looks["hat"] and looks["hat"](c, when))
    elif name.startswith("arm"):
        arm(c, looks["sleeve"], looks["paw"], name == "arm_back", looks["cuff"])
    else:
        leg(c, looks["legs"], looks["shoe"], name == "leg_back")


def figure(c, looks, mood="", pose=None):
    """The whole character standing at the origin; pose turns parts: {"arm": 40}."""
    for name, (x, y) in JOINTS.items():
        with c.at(x, -y, 1, turn=(pose or {}).get(name, 0)):
            part(c, looks, name, mood)


BACKS = ("lime", "mint", "butter", "sand", "ice", "meadow", "pink", "sky", "lavender", "honey", "ice", "butter")


def medal(looks, size, back, mood=""):
    """A round portrait; ears and hats may reach over the rim."""
    c = Canvas()
    r = size / 2
    c.oval(0, 0, r, r, "paper")
    c.oval(0, 0, r * .9, r * .9, back)
    c.oval(-r * .25, -r * .3, r * .5, r * .42, "white", o=.35)
    k = r / 47
    a = math.radians(40)
    rim = [(r * .9 * math.cos(a + (math.pi - 2 * a) * i / 10),
            r * .9 * math.sin(a + (math.pi - 2 * a) * i / 10)) for i in range(11)]
    top = [(-r * .62, r * .44), (-r * .3, r * .34), (r * .3, r * .34), (r * .62, r * .44)]
    c.path([("M", [rim[0]])] + [("L", [p]) for p in rim[1:]] + [("C", [top[0], top[1], (0, r * .36)]), ("C", [top[2],
            top[3], rim[0]]), ("Z", [])],
           looks["sleeve"])
    if looks["extra"]:
        with c.at(0, r * .48 + 46 * k * .8, k * .8):
            looks["extra"](c)
    with c.at(r * .03, r * .5, k):
        part(c, looks, "head", mood)
    return c


def talk_pictures():
    """The large pictures of a talk: everybody greets with a raised arm."""
    for i in range(12):
        looks = LOOKS["chara_%05d" % (i + 1)]
        c = Canvas()
        with c.at(0, 0, 4.4):
            shadow(c, 4, 0, 27, 7)
            figure(c, looks, "smile", {"arm": 82, "head": -4})
        c.save("Talk", "chara_talk_%d" % (i + 1))


def watering_can():
    c = Canvas()
    c.path([("M", [(2, 2)]), ("C", [(4, -12), (22, -12), (24, 4)])], None, stroke="navy", sw=4)
    c.poly([(-2, 8), (-20, -6), (-24, -3), (-3, 20)], "blue", 2)
    c.oval(-22, -5, 4, 6.5, "sky", turn=-38)
    c.poly([(-3, 2), (22, 2), (24, 24), (-5, 24)], "blue", 4)
    c.poly([(12, 2), (22, 2), (24, 24), (13, 24)], "navy", 3, o=.55)
    c.oval(9.5, 3, 12.5, 3.6, "sky")
    c.oval(2, 13, 2.6, 6, "ice", o=.7)
    c.save("Characters", "prop_watering_can", pivot=(6, -6))
    c = Canvas()
    for i, (x, y) in enumerate(((0, 0), (-8, 7), (4, 10), (-4, 17), (8, 20), (-10, 24))):
        c.path([("M", [(x, y - 5)]), ("C", [(x + 5, y + 2), (x + 2, y + 5), (x, y + 5)]), ("C", [(x - 2, y + 5),
                (x - 5, y + 2), (x, y - 5)]), ("Z", [])],
               "sky" if i % 2 else "blue")
    c.save("Characters", "prop_water_drops", pivot=(0, -6))
    c = Canvas()
    shadow(c, 0, 0, 25, 9)
    c.save("Characters", "chara_shadow")


def portraits():
    for i in range(12):
        looks = LOOKS["chara_%05d" % (i + 1)]
        for name, size, mood in (("common_icon_chara", 104, ""), ("talk_icon_chara", 168, "smile")):
            c = medal(looks, size * .84, BACKS[i], mood)
            half = size / 2
            c.save("Ui", "%s_%02d" % (name, i + 1), frame=(-half, -half * 1.16, half, half * .84))


def all_pictures():
    for name, looks in LOOKS.items():
        for p in JOINTS:
            for mood in ("", "blink", "smile") if p == "head" else ("",):
                c = Canvas()
                part(c, looks, p, mood)
                if c.items:
                    c.save("Characters", "%s_%s" % (name, p + ("_" + mood if mood else "")), pivot=(0, 0))
    portraits()
    talk_pictures()
    watering_can()


if __name__ == "__main__":
    all_pictures()
