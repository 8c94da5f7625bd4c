#!/usr/bin/env python3
"""Fields and the three growth pictures of every crop. Plants stand on the field of two by two cells."""
from kit import Canvas, iso, mix
from nature import CROWNS, puffs

SPOTS = [(x, y) for x in (.38, 1.0, 1.62) for y in (.38, 1.0, 1.62)]


def field(soil="wood", furrow="bark", ridge=mix("wood", "honey", .35), shine="honey"):
    c = Canvas()
    edge = [iso(.04, .04), iso(1.96, .04), iso(1.96, 1.96), iso(.04, 1.96)]
    c.poly(edge, mix("bark", "wood", .35), 13)
    c.poly([(x, y - 4) for x, y in edge], soil, 13)
    for i in range(3):
        y = .38 + i * .62
        a, b = iso(.2, y), iso(1.8, y)
        c.line([a, b], furrow, 21, so=.5)
        c.line([(a[0], a[1] - 4), (b[0], b[1] - 4)], ridge, 16)
        c.line([(a[0], a[1] - 9), (b[0] - 4, b[1] - 11)], shine, 3, so=.7)
    return c


def sprout(c, tone="grass"):
    c.oval(1, 0, 7, 3, "ink", o=.16)
    c.line([(0, 0), (0, -8)], "leaf", 2.4)
    c.path([("M", [(0, -7)]), ("Q", [(-11, -8), (-11, -16)]), ("Q", [(-2, -15), (0, -7)]), ("Z", [])], tone)
    c.path([("M", [(0, -7)]), ("Q", [(11, -9), (10, -18)]), ("Q", [(2, -16), (0, -7)]), ("Z", [])], "leaf")


def leafy(c, n=5, h=20, w=13, dark="leaf", light="grass"):
    """A rosette of leaves."""
    c.oval(2, 0, w, 4, "ink", o=.16)
    for i in range(n):
        t = i / (n - 1) * 2 - 1
        tip = (t * w, -h * (1 - abs(t) * .45))
        side = 4.5
        c.path([("M", [(0, 0)]), ("Q", [(tip[0] * .3 - side, tip[1] * .6), tip]), ("Q", [(tip[0] * .5 + side,
                tip[1] * .4), (0, 0)]), ("Z", [])],
               light if i % 2 == 0 else dark)


def ball(c, x, y, r, tone, shine="white"):
    c.oval(x, y, r, r, tone)
    c.oval(x - r * .32, y - r * .36, r * .28, r * .24, shine, o=.75)


def wheat(c, ripe):
    tone, low = ("sun", "amber") if ripe else ("grass", "leaf")
    c.oval(2, 0, 13, 4, "ink", o=.16)
    for x, lean, h in ((-7, -6, 32), (0, 0, 40), (7, 6, 33)):
        c.curve([(x * .5, 0), (x, -h * .5), (x + lean * .6, -h * .8)], low, 2)
        hx, hy = x + lean * .7, -h
        for k in range(3):
            c.oval(hx - 3.2, hy + k * 5.4, 3, 4.2, tone)
            c.oval(hx + 3.2, hy + k * 5.4 + 1, 3, 4.2, low)
        c.oval(hx, hy - 4, 2.6, 4.6, "butter" if ripe else tone)


def corn(c, ripe):
    c.oval(2, 0, 12, 4, "ink", o=.16)
    h = 52 if ripe else 38
    c.line([(0, 0), (0, -h + 6)], "leaf", 4)
    for side, y in ((-1, -.22), (1, -.34), (-1, -.55), (1, -.66)):
        c.path([("M", [(0, y * h + 4)]), ("Q", [(side * 9, y * h - 12), (side * 19, y * h + 1)]), ("Q", [(side * 8,
                y * h - 3), (0, y * h + 4)]), ("Z", [])],
               "grass" if side < 0 else "leaf")
    if ripe:
        for x, y, turn in ((-5, -30, -14), (6, -24, 14)):
            c.oval(x, y, 5.2, 10.5, "sun", turn=turn)
            c.oval(x - 1.4, y - 2, 1.7, 6, "butter", turn=turn)
            c.path([("M", [(x - 6, y + 1)]), ("Q", [(x, y + 16), (x + 6, y + 1)]), ("Q", [(x, y + 7), (x - 6,
                    y + 1)]), ("Z", [])], "grass")
    for dx in (-5, 0, 5):
        c.line([(0, -h + 7), (dx, -h - 3)], "honey" if ripe else "lime", 2.2)


def carrot(c, ripe):
    if ripe:
        c.oval(3, 1, 11, 4, "ink", o=.16)
        c.path([("M", [(-8, -9)]), ("C", [(-8, -15), (8, -15), (8, -9)]), ("Q", [(6, 2), (0, 4)]), ("Q", [(-6, 2),
                (-8, -9)]), ("Z", [])], "carrot")
        c.line([(-5, -6), (-1, -6)], "sun", 2)
        c.line([(1, -2), (4, -2)], "amber", 2)
        with c.at(0, -11):
            leafy(c, 5, 23, 12)
    else:
        leafy(c, 5, 20, 12)


def beet(c, ripe):
    if ripe:
        c.oval(3, 1, 12, 4, "ink", o=.16)
        c.oval(0, -6, 10.5, 9.5, "berry")
        c.oval(-3.4, -9.5, 3, 2.4, "coral", o=.9)
    with c.at(0, -13 if ripe else 0):
        leafy(c, 5, 22, 14, "leaf", "grass")
        if ripe:
            for dx in (-6, 0, 6):
                c.line([(0, 0), (dx, -14)], "berry", 1.8)


def strawberry(c, ripe):
    c.oval(2, 0, 17, 5, "ink", o=.16)
    puffs(c, [(-9, -8, 9), (9, -8, 9), (0, -14, 10)], CROWNS["oak"])
    for x, y in ((-11, -5), (1, -3), (12, -7), (-3, -15)):
        if ripe:
            c.path([("M", [(x - 5, y - 4)]), ("C", [(x - 3, y - 8), (x + 3, y - 8), (x + 5, y - 4)]), ("Q", [(x + 4,
                    y + 3), (x, y + 6)]), ("Q", [(x - 4, y + 3), (x - 5, y - 4)]), ("Z", [])], "red")
            c.oval(x - 1.5, y - 1.5, .9, 1.1, "butter")
            c.oval(x + 1.7, y + .6, .9, 1.1, "butter")
            c.line([(x - 3, y - 5.6), (x + 3, y - 5.6)], "leaf", 2)
        elif y < -4:
            c.oval(x, y, 3.2, 3.2, "white")
            c.oval(x, y, 1.2, 1.2, "sun")


def staked(c, h):
    c.oval(2, 0, 12, 4, "ink", o=.16)
    c.line([(0, 1), (0, -h)], "honey", 3.4)


def tomato(c, ripe):
    h = 48 if ripe else 36
    staked(c, h)
    puffs(c, [(-7, -h * .32, 9), (7, -h * .42, 9), (-4, -h * .68, 9.5), (5, -h * .82, 8)], CROWNS["oak"])
    if ripe:
        for x, y in ((-9, -14), (8, -18), (-5, -31), (8, -36)):
            ball(c, x, y, 5.4, "red")
            c.line([(x - 2, y - 5), (x + 2, y - 5)], "leaf", 2)


def potato(c, ripe):
    leafy(c, 7, 24 if ripe else 18, 15)
    if ripe:
        for x, y in ((-5, -22), (6, -19)):
            for dx, dy in ((-2.4, 0), (2.4, 0), (0, -2.4), (0, 2.4)):
                c.oval(x + dx, y + dy, 2.2, 2.2, "lavender")
            c.oval(x, y, 1.6, 1.6, "sun")
        for x, y, r in ((-10, 1, 6.5), (2, 3, 7), (12, 0, 6)):
            c.oval(x, y, r * 1.2, r * .85, "honey", turn=-12)
            c.oval(x - 2, y - 2, r * .4, r * .25, "sand")


def grape(c, ripe):
    h = 50 if ripe else 38
    staked(c, h)
    c.line([(-13, -h + 8), (13, -h + 2)], "honey", 3)
    puffs(c, [(-9, -h + 8, 9), (9, -h + 4, 9), (0, -h + 1, 10)], CROWNS["oak"])
    if ripe:
        for gx, gy in ((-8, -30), (8, -32)):
            for i, (dx, dy) in enumerate(((-4.4, 0), (0, 0), (4.4, 0), (-2.2, 4.6), (2.2, 4.6), (0, 9.4))):
                ball(c, gx + dx, gy + dy, 3.5, "plum" if i % 2 else "lilac", "lavender")


def pumpkin(c, ripe):
    if not ripe:
        leafy(c, 5, 15, 15)
        c.oval(6, -9, 4, 4, "sun")
        return
    c.curve([(-15, 0), (-11, -9), (0, -12)], "leaf", 3)
    c.oval(3, 1, 16, 5, "ink", o=.16)
    for x, rx in ((-8, 7), (8, 7)):
        c.oval(x, -8, rx, 10, "carrot")
    c.oval(0, -8, 8, 11, "amber")
    c.oval(-3, -12, 2.2, 4, "butter", o=.8)
    c.line([(0, -17), (2, -22)], "leaf", 4)
    c.path([("M", [(-2, -18)]), ("Q", [(-14, -24), (-17, -14)]), ("Q", [(-8, -13), (-2, -18)]), ("Z", [])], "grass")


def little_tree(c, ripe, crown, fruit):
    c.oval(3, 0, 15, 5, "ink", o=.16)
    c.line([(0, 0), (0, -18)], "bark", 5)
    k = 1 if ripe else .75
    puffs(c, [(-9 * k, -24, 10 * k), (9 * k, -24, 10 * k), (0, -24 - 12 * k, 12 * k)], crown)
    if ripe:
        fruit()


def lemon(c, ripe):
    def fruit():
        for x, y in ((-10, -20), (6, -19), (-3, -33), (11, -31)):
            c.oval(x, y, 5, 4.2, "sun", turn=-25)
            c.oval(x - 1.3, y - 1.3, 1.6, 1, "white", o=.8)
    little_tree(c, ripe, CROWNS["oak"], fruit)


def cocoa(c, ripe):
    def fruit():
        for x, y in ((-9, -18), (8, -19), (0, -29)):
            c.oval(x, y, 4, 6.6, "wood", turn=8)
            c.line([(x, y - 4.5), (x - .6, y + 4.5)], "bark", 1.5)
            c.oval(x - 1.8, y - 2, 1, 2, "sand", o=.8)
    little_tree(c, ripe, CROWNS["dark"], fruit)


def lavender(c, ripe):
    c.oval(2, 0, 14, 4, "ink", o=.16)
    for x, lean, h in ((-8, -7, 25), (-3, -2, 33), (4, 3, 31), (9, 8, 24)):
        c.curve([(x * .3, 0), (x * .7, -h * .5), (x + lean * .4, -h * .75)], "leaf", 2)
        if ripe:
            for k in range(4):
                c.oval(x + lean * .5 + (k % 2) * 2 - 1, -h + k * 4.4, 3.2, 2.8, "lilac" if k % 2 else "plum")
            c.oval(x + lean * .5, -h - 3.5, 2, 2.6, "lavender")
        else:
            c.oval(x + lean * .5, -h * .86, 2, 4, "grass")


CROPS = [wheat, corn, carrot, beet, strawberry, tomato, potato, grape, pumpkin, lemon, cocoa, lavender]


LOW = {carrot: 1.4, beet: 1.3, strawberry: 1.25, potato: 1.25, pumpkin: 1.3, lavender: 1.15}


def crop(plant, stage):
    c = Canvas()
    for x, y in sorted(SPOTS, key=sum):
        with c.cell(x, y, 8, 1.2 if stage == 1 else LOW.get(plant, 1)):
            if stage == 1:
                sprout(c)
            else:
                plant(c, stage == 3)
    return c


def all_pictures():
    f = field()
    f.save("Farm", "deco_1010000", pivot=(0, 90), frame=(-121, -4, 121, 121))
    for i, plant in enumerate(CROPS):
        for stage in (1, 2, 3):
            c = crop(plant, stage)
            x0, y0, x1, _ = c.bounds()
            half = max(-x0, x1) + 2
            c.save("Farm", "crop_%d_%d" % (100000 + i, stage), pivot=(0, 90), frame=(-round(half), round(y0) - 2,
                    round(half), 120))


if __name__ == "__main__":
    all_pictures()
