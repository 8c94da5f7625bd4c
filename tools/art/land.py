#!/usr/bin/env python3
"""The ground of the farm: the background in four parts, and the land that is for sale.

The background's canvas has the farm's cells, moved so that (0, 0) of the canvas is (0, 0) of the world (y down here).
"""
import math
import random

from farm import cow_barn
from kit import Canvas, iso, mix, smooth
from nature import CROWNS, bush, lily, log, mushroom, pine, reeds, rock, shadow, stump, tree

GRASS = "lime"
LIGHT = mix("lime", "meadow", .28)
DIM = mix("lime", "grass", .3)
THICKET = mix("grass", "leaf", .38)
WOODS = mix("grass", "leaf", .55)
WOODS_DIM = mix("grass", "leaf", .9)
SHADE = mix("leaf", "teal", .35)      # lies over all that is not the player's, so that it keeps quiet
SPLIT = -2100                       # the four parts meet at the world point (0, 2100)
FRAME = (-3066, -3804, 3066, -504)


def blades(c, pts, tone, s=1.0, so=1):
    c.marks([[(x - 7 * s, y - 8 * s), (x - 2 * s, y), (x, y - 12 * s), (x + 2 * s, y), (x + 8 * s, y - 7 * s)] for x,
            y in pts],
            tone, 2.6 * s, so)


def blooms(c, pts, petals, heart="sun", s=1.0):
    c.dots([(x + 3.6 * s * math.cos(a), y + 3.2 * s * math.sin(a)) for x, y in pts for a in (-1.57, -.31, .94, 2.2,
            3.46)], 2.9 * s, petals)
    c.dots(pts, 2.1 * s, heart)


def windmill():
    c = Canvas()
    shadow(c, 26, 2, 78, 20)
    c.poly([(-46, 0), (-30, -150), (30, -150), (46, 0), (0, 12)], "paper", 6)
    c.poly([(10, 10), (12, -150), (30, -150), (46, 0)], "sand", 5)
    c.rect(-15, -44, 30, 48, "bark", (15, 15, 2, 2))
    c.rect(-11, -40, 22, 44, "teal", (11, 11, 1, 1))
    for y in (-74, -116):
        c.oval(-4, y, 11, 12, "wood")
        c.oval(-4, y, 7.5, 8.5, "sky")
    c.path([("M", [(-40, -146)]), ("C", [(-36, -206), (36, -206), (40, -146)]), ("Q", [(0, -134), (-40, -146)]), ("Z",
            [])], "red")
    c.path([("M", [(10, -190)]), ("C", [(34, -182), (38, -164), (40, -146)]), ("Q", [(26, -141), (12, -140)]), ("Z",
            [])], "berry", o=.7)
    c.oval(-16, -172, 8, 4.5, "coral", turn=-40)
    return c


def blades_picture():
    c = Canvas()
    for k in range(4):
        with c.at(0, 0, 1, turn=k * 90 + 12):
            c.line([(0, 0), (0, -112)], "bark", 6)
            c.rect(2, -110, 25, 82, "paper", 3)
            c.rect(2, -110, 25, 82, None, 3, stroke="wood", sw=3.4)
            c.marks([[(2, -110 + i * 16.4), (27, -110 + i * 16.4)] for i in range(1, 5)], "wood", 2.4)
    c.oval(0, 0, 10, 10, "bark")
    c.oval(-2, -2, 5, 5, "honey")
    return c


def patch(c, x, y, w, tone, rnd, o=1):
    """An uneven round piece of ground."""
    c.blob([(x + w * math.cos(a) * k, y + w * .45 * math.sin(a) * k) for a, k in
            [(i * math.pi / 4, rnd.uniform(.75, 1.1)) for i in range(8)]], tone, o=o)


def strip(c, x, y0, y1, step, rnd, wave, far, tone):
    """All land or water on the far side of x, with a wavy border that follows the farm's upper left edge."""
    pts = [iso(x + rnd.uniform(-wave, wave), y0 + i * step) for i in range(int((y1 - y0) / step) + 1)]
    a, b = iso(far, y1), iso(far, y0)
    c.path(smooth(pts, False) + [("L", [a]), ("L", [b]), ("Z", [])], tone)


def crowns(c, pts, r, tones):
    """A far wood: many round crowns in three paths."""
    dark, body, shine = tones
    c.dots([(x, y + r * .2) for x, y in pts], r, dark)
    c.dots([(x - r * .08, y - r * .1) for x, y in pts], r * .86, body)
    c.dots([(x - r * .32, y - r * .42) for x, y in pts], r * .3, shine, .8)


def fence(c, pts, h=30):
    """A long ranch fence through cell points, in few paths."""
    posts = []
    for (x0, y0), (x1, y1) in zip(pts, pts[1:]):
        n = max(1, round(math.hypot(x1 - x0, y1 - y0) / 1.25))
        posts += [iso(x0 + (x1 - x0) * i / n, y0 + (y1 - y0) * i / n) for i in range(n + (pts[-1] == (x1, y1)))]
    line = [iso(*p) for p in pts]
    c.marks([[(x + 3, y + 2), (x + 22, y + 8)] for x, y in posts], "pine", 7, .13)
    for k in (.36, .78):
        c.line([(x, y - h * k + 2) for x, y in line], "wood", 6)
        c.line([(x, y - h * k) for x, y in line], "honey", 4.5)
    c.marks([[(x, y - 2), (x, y - h)] for x, y in posts], "wood", 9)
    c.marks([[(x - 1.5, y - 3), (x - 1.5, y - h)] for x, y in posts], "honey", 3.5)


def far_wood(c):
    """Trees along the far shore; behind them only crowns are seen, up to the corner of the picture."""
    rnd = random.Random(6)

    def row(x, step):
        spots = [iso(x + rnd.uniform(-.35, .35), -4 + i * step + rnd.uniform(-.3, .3)) for i in range(int(42 / step))]
        return [p for p in spots if p[0] > -3150 and p[1] > -900]
    for k in range(15):
        spots = row(-40.5 + k * 1.12, 1)
        crowns(c, spots[::2], 58, CROWNS["deep" if k % 2 else "dark"])
        crowns(c, spots[1::2], 48, CROWNS["oak" if k % 3 == 2 else "dark"])
    for x in (-23.8, -22.6, -21.5):
        for px, py in row(x, 1.5):
            kind = rnd.choice(("oak", "dark", "oak", "lime", "deep"))
            (pine if kind == "deep" else tree)(c, px, py, rnd.uniform(1.25, 1.5), kind)


def lake(c, rnd):
    strip(c, -2.4, -33, 54, 3, rnd, .35, -60, mix("sand", "lime", .35))
    strip(c, -2.9, -33, 54, 3, rnd, .35, -60, mix("sand", "cream", .3))
    strip(c, -4.3, -33, 54, 3, rnd, .3, -60, "white")
    strip(c, -4.6, -33, 54, 3, rnd, .3, -60, mix("ice", "mint", .45))
    strip(c, -6.6, -33, 55, 4, rnd, .7, -60, mix("sky", "mint", .35))
    strip(c, -10.5, -33, 52, 5, rnd, 1, -60, mix("sky", "blue", .12))
    spots = [iso(rnd.uniform(-24, -7), rnd.uniform(-4, 50)) for _ in range(90)]
    c.marks([[(x, y), (x + 26, y)] for x, y in spots[:50]], "white", 4, .6)
    c.marks([[(x, y), (x + 40, y)] for x, y in spots[50:]], mix("sky", "mint", .5), 5, .8)
    # islands and the far shore
    for cx, cy, w in ((-13, 5.5, 190), (-15, 24, 230), (-11.5, 37, 150)):
        x, y = iso(cx, cy)
        patch(c, x, y + 8, w * 1.12, "white", random.Random(w), .55)
        patch(c, x, y, w, mix("sand", "cream", .3), random.Random(w))
        patch(c, x, y - 12, w * .82, "lime", random.Random(w))
        for i, (dx, dy, kind) in enumerate(((-.42, -.06, "oak"), (.1, -.14, "dark"), (.42, 0, "oak"), (-.08, .08,
                "lime"))):
            (pine if i == 1 else tree)(c, x + dx * w, y + dy * w - 8, 1.35, kind)
    strip(c, -19.2, -12, 56, 4, random.Random(4), .8, -70, mix("sand", "cream", .3))
    strip(c, -20, -12, 56, 4, random.Random(4), .8, -70, "grass")
    far_wood(c)
    # the jetty of the fishing boat
    a, b = iso(-2.7, 13), iso(-7.2, 13)
    for t in (.35, .62, .95):
        for off in (-24, 24):
            x, y = a[0] + (b[0] - a[0]) * t + off, a[1] + (b[1] - a[1]) * t - off * .5
            c.line([(x, y + 22), (x, y - 8)], "bark", 11)
    c.poly([(a[0] - 28, a[1] + 18), (b[0] - 28, b[1] + 18), (b[0] + 28, b[1] - 10), (a[0] + 28, a[1] - 10)], "bark", 2)
    c.poly([(a[0] - 28, a[1] + 10), (b[0] - 28, b[1] + 10), (b[0] + 28, b[1] - 18), (a[0] + 28, a[1] - 18)], "honey", 2)
    c.marks([[(a[0] + (b[0] - a[0]) * i / 15 - 27, a[1] + (b[1] - a[1]) * i / 15 + 10),
              (a[0] + (b[0] - a[0]) * i / 15 + 27,
                      a[1] + (b[1] - a[1]) * i / 15 - 17)] for i in range(1, 15)], "wood", 3)
    for x, y, draw in ((-5.2, 3, reeds), (-5.0, 9, reeds), (-5.4, 19.5, reeds), (-5.1, 28, reeds), (-5.2, 34, reeds),
            (-3.8, 6, rock),
                       (-5.6, 22.4, rock), (-3.6, 31, rock)):
        with c.cell(x, y):
            draw(c, 0, 0, 1.5)
    for x, y in ((-6.2, 4.5), (-6.7, 5.6), (-6.4, 20), (-7, 21.2), (-6.2, 29), (-6.8, 30.4)):
        with c.cell(x, y):
            lily(c, 0, 0, 1.9)


def countryside(c, rnd):
    """Beyond the upper right edge: the station's yard, then a quilt of fields and hills."""
    quilt = [("butter", "sun"), ("grass", "leaf"), (mix("lime", "meadow", .5), "lime"), ("honey", "wood"),
            ("lavender", "lilac"),
             ("lime", "grass")]
    n = 0
    for gy in range(7):
        for gx in range(9):
            x0, y1 = 21.7 + gx * 5.6 - (0 if gy < 3 else 0), -3.4 - gy * 5.2
            if x0 > 52 and gy > 3:
                continue
            tone, line = quilt[(gx * 2 + gy * 3 + (gx * gy) % 2) % 6]
            corners = [iso(x0, y1), iso(x0 + 5.2, y1), iso(x0 + 5.2, y1 - 4.8), iso(x0, y1 - 4.8)]
            c.poly([(x, y + 7) for x, y in corners], "leaf", 30, o=.45)
            c.poly(corners, tone, 30)
            if gy < 4:
                c.marks([[iso(x0 + .45, y1 - .5 - k * .62), iso(x0 + 4.75, y1 - .5 - k * .62)] for k in range(7)],
                        line, 9, .38)
            n += 1
    # hedges between the fields
    for x, y, k in ((27.1, -5, 3), (32.7, -3.2, 2), (38.3, -6.5, 3), (43.9, -3.6, 2), (27.1, -13.5, 3), (34, -13.6,
            3), (30, -8.4, 2)):
        px, py = iso(x, y)
        for i in range(k):
            tree(c, px + i * 46, py - i * 20, 1.25, ("oak", "dark", "lime")[i % 3], None, i)
    # the yard between the farm's edge and the tracks
    c.poly([iso(4.6, -2.0), iso(21.4, -2.0), iso(21.4, -60), iso(12.0, -60), iso(12.0, -8.2), iso(4.6, -8.2)],
            PATH_EDGE, 60)
    c.poly([(x, y - 6) for x, y in (iso(4.6, -2.0), iso(21.4, -2.0), iso(21.4, -60), iso(12.0, -60), iso(12.0, -8.2),
            iso(4.6, -8.2))], PATH, 60)
    pebbles = [iso(rnd.uniform(12.4, 21), -2.4 - rnd.random() * 38) for _ in range(130)]
    c.dots(pebbles[:70], 4, PATH_EDGE, .8)
    c.dots(pebbles[70:], 3.4, "white", .8)
    # a miller and a farm out there
    for x, y, k, draw in ((28.7, -10.8, 1.25, windmill), (36.2, -12.6, 1.0, cow_barn)):
        px, py = iso(x, y)
        with c.at(px, py, k):
            c.paste(draw())
            if draw is windmill:
                with c.at(0, -150):
                    c.paste(blades_picture())
    # the top corner: a small wood
    x, y = iso(-1.5, -8)
    patch(c, x + 390, y + 10, 390, DIM, rnd, .6)
    for i, (tx, ty, s, kind) in enumerate(((-2.2, -13, 1.5, "deep"), (-.5, -12.4, 1.6, "dark"), (1.6, -12.2, 1.5,
            "oak"), (3.8, -12.4, 1.5, "dark"),
                                           (6, -12.2, 1.6, "oak"), (8.2, -12, 1.5, "deep"), (10, -11.4, 1.4,
                                                   "oak"), (-2, -9.8, 1.5, "oak"),
                                           (.4, -9.6, 1.4, "blossom"), (2.8, -8.9, 1.4, "oak"), (-1.9, -6.6, 1.4,
                                                   "dark"), (.6, -6, 1.35, "lime"))):
        with c.cell(tx, ty):
            if kind == "deep":
                pine(c, 0, 0, s, kind)
            else:
                tree(c, 0, 0, s, kind, "red" if i in (4, 9) else None, i)
    # groves and flowers along the tracks
    for i, (gx, gy) in enumerate(((6.6, -17.4), (1.2, -18.6), (8.6, -22.8), (2.6, -24.8), (9.4, -29.4), (5.2, -30.6),
            (10, -35.4))):
        px, py = iso(gx, gy)
        patch(c, px, py + 10, 250, DIM, rnd, .5)
        spots = [iso(gx + rnd.uniform(-2.4, 2.4), gy + rnd.uniform(-2.4, 2.4)) for _ in range(22)]
        blades(c, spots[:10], "leaf", 1.4, .8)
        blooms(c, spots[10:16], "white", "sun", 1.6)
        blooms(c, spots[16:], ("coral", "sun", "pink")[i % 3], "butter", 1.6)
        for k, (dx, dy) in enumerate(((-.9, -.7), (.9, -.3), (-.1, .9))[:3 - i % 2]):
            with c.cell(gx + dx, gy + dy):
                tree(c, 0, 0, 1.45 - .1 * k, ("oak", "blossom", "dark", "lime")[(i + k) % 4], "red" if (i + k) % 4 == 0 else None, i + k)


PATH = mix("sand", "cream", .45)
PATH_EDGE = mix("honey", "sand", .55)


def background():
    rnd = random.Random(11)
    c = Canvas()
    x0, y0, x1, y1 = FRAME
    c.rect(x0 - 4, y0 - 4, x1 - x0 + 8, y1 - y0 + 8, GRASS)
    with c.at(0, -2970):
        for _ in range(16):
            x, y = iso(rnd.uniform(0, 44), rnd.uniform(-3, 40))
            patch(c, x, y, rnd.uniform(140, 260), DIM, rnd, .45)
        # mown land: every second block a shade lighter
        for by in range(8):
            for bx in range(8):
                if (bx + by) % 2 == 0:
                    c.poly([iso(bx * 5 + .06, by * 5 + .06), iso(bx * 5 + 4.94, by * 5 + .06), iso(bx * 5 + 4.94,
                            by * 5 + 4.94),
                            iso(bx * 5 + .06, by * 5 + 4.94)], LIGHT, 34, o=.75)
        spots = [iso(rnd.uniform(.4, 39.6), rnd.uniform(.4, 39.6)) for _ in range(330)]
        blades(c, spots[:150], "grass", 1.15, .75)
        blades(c, spots[150:210], mix("lime", "leaf", .35), 1.1, .8)
        c.dots(spots[210:270], 4.5, DIM, .9)
        blooms(c, spots[270:300], "white", "sun", 1.15)
        blooms(c, spots[300:315], "pink", "white", 1.15)
        blooms(c, spots[315:], "butter", "amber", 1.15)
        lake(c, rnd)
        countryside(c, rnd)
        # the verge along the farm's upper edges
        fence(c, [(-.7, 41), (-.7, 14.2)])
        fence(c, [(-.7, 11.8), (-.7, -.7), (7, -.7)])
        fence(c, [(10, -.7), (41, -.7)])
        verge = [iso(-1.3 + rnd.uniform(-.3, .3), rnd.uniform(0, 40)) for _ in range(46)] + \
                [iso(rnd.uniform(22, 40), -1.4 + rnd.uniform(-.3, .3)) for _ in range(26)]
        blades(c, verge, "leaf", 1.4, .85)
        blooms(c, [(x + 9, y - 8) for x, y in verge[::3]], "white", "sun", 1.6)
        blooms(c, [(x + 9, y - 8) for x, y in verge[1::3]], "coral", "butter", 1.6)
        blooms(c, [(x - 7, y - 12) for x, y in verge[2::3]], "sun", "amber", 1.6)
        for x, y, k, b in ((-1.4, 4, "oak", "red"), (-1.4, 17.5, "dark", None), (-1.5, 26, "blossom", None), (-1.4,
                35, "oak", None),
                           (25, -1.6, "oak", None), (31, -1.5, "blossom", None), (37, -1.6, "dark", "red")):
            with c.cell(x, y):
                bush(c, 0, 0, 1.35, k, b)
    for side, sx0, sx1 in (("left", x0, 0), ("right", 0, x1)):
        for level, sy0, sy1 in (("top", y0, SPLIT), ("bottom", SPLIT, y1)):
            corner = (sx1 if side == "left" else sx0, sy1 if level == "top" else sy0)
            c.save("FarmBackground", "background_%s_%s_0" % (side, level), pivot=corner, frame=(sx0, sy0, sx1, sy1),
                    scale=1.5)


# ---------------------------------------------------------------- land for sale
def block(kind):
    """A piece of 5 x 5 cells: the ground reaches its edges, trees may stand out above."""
    rnd = random.Random(40 + kind)
    c = Canvas()
    wild = kind >= 3
    base, dim = (THICKET, mix(THICKET, "leaf", .5)) if wild else (WOODS, WOODS_DIM)
    c.poly([(0, -.8), (301.6, 150), (0, 300.8), (-301.6, 150)], base)
    for _ in range(5):
        x, y = iso(rnd.uniform(1.1, 3.9), rnd.uniform(1.1, 3.9))
        patch(c, x, y, rnd.uniform(50, 76), dim, rnd, .55)
    blades(c, [iso(rnd.uniform(.4, 4.6), rnd.uniform(.4, 4.6)) for _ in range(22)], "leaf", 1, .7)
    spots = []

    def put(x, y, draw, *args):
        spots.append((x + y, x, y, draw, args))
    if kind == 0:      # deep wood
        for i in range(5):
            for j in range(5):
                x, y = .5 + i + rnd.uniform(-.22, .22), .5 + j + rnd.uniform(-.22, .22)
                r = rnd.random()
                if r < .5:
                    put(x, y, pine, rnd.uniform(1, 1.25), "deep" if r < .25 else "dark")
                elif r < .9:
                    put(x, y, tree, rnd.uniform(.95, 1.15), "dark" if r < .7 else "oak", None, int(r * 30))
    elif kind == 1:    # leafy wood
        for i in range(5):
            for j in range(5):
                x, y = .5 + i + rnd.uniform(-.25, .25), .5 + j + rnd.uniform(-.25, .25)
                r = rnd.random()
                if r < .62:
                    put(x, y, tree, rnd.uniform(.95, 1.2), ("oak", "dark", "oak", "lime")[int(r * 99) % 4],
                            "red" if r < .05 else None, int(r * 30))
                elif r < .75:
                    put(x, y, bush, 1, "dark")
                elif r < .85:
                    put(x, y, mushroom, 1.3)
    elif kind == 2:    # firs with a clearing
        for i in range(5):
            for j in range(5):
                x, y = .5 + i + rnd.uniform(-.2, .2), .5 + j + rnd.uniform(-.2, .2)
                if 1 <= i <= 3 and 2 <= j <= 3:
                    continue
                put(x, y, pine, rnd.uniform(.95, 1.3), "dark" if rnd.random() < .6 else "deep")
        for x, y, d, a in ((2.0, 2.6, stump, (1.1,)), (3.1, 2.8, log, (1.1,)), (2.6, 3.5, mushroom, (1.4,)), (2.9,
                3.6, mushroom, (1.0, "amber"))):
            put(x, y, d, *a)
    elif kind == 3:    # meadow with rocks and bushes
        for x, y, d, a in ((.9, 1.0, tree, (1.1, "oak", None, 1)), (4.1, .9, rock, (1.3, True)), (3.4, 1.2, rock,
                (.9,)), (1.0, 3.9, bush, (1.2, "oak", "red")),
                           (2.3, 2.2, stump, (1.1,)), (3.9, 3.1, bush, (1.1, "dark")), (2.9, 3.9, rock, (1.0,)), (1.9,
                                   3.4, mushroom, (1.2,)),
                           (2.6, .8, bush, (1, "oak")), (4.3, 4.2, tree, (.9, "lime", None, 0))):
            put(x, y, d, *a)
    elif kind == 4:    # a pond
        x, y = iso(2.5, 2.6)
        patch(c, x, y + 3, 132, mix("sand", "lime", .3), random.Random(3))
        patch(c, x, y + 3, 118, "sky", random.Random(3))
        patch(c, x, y + 9, 108, mix("sky", "mint", .5), random.Random(3))
        c.marks([[(x - 50, y + 8), (x - 26, y + 8)], [(x + 12, y - 14), (x + 40, y - 14)], [(x + 4, y + 28), (x + 24,
                y + 28)]], "white", 3.4, .8)
        lily(c, x - 20, y - 10, 1.3)
        lily(c, x + 46, y + 14, 1.1, False)
        lily(c, x + 24, y + 20, 1.2)
        for x, y, d, a in ((1.1, 2.9, reeds, (1.1,)), (3.8, 1.6, reeds, (1.2,)), (.9, .9, tree, (1.15, "oak", None,
                2)), (4.2, 4.0, bush, (1.1, "oak")),
                           (1.6, 4.3, tree, (1, "dark", None, 0)), (4.3, 1.0, tree, (1, "lime", None, 1)), (3.2, 4.2,
                                   rock, (.9, True)), (2.6, .8, pine, (1, "dark"))):
            put(x, y, d, *a)
    elif kind == 5:    # an old orchard
        for i, (x, y) in enumerate(((.9, .9), (2.5, .9), (4.1, .9), (.9, 2.5), (4.1, 2.5), (.9, 4.1), (2.5, 4.1),
                (4.1, 4.1))):
            put(x, y, tree, 1.05, "oak" if i % 3 else "lime", "red" if i in (1, 6) else None, i)
        put(2.4, 2.5, log, 1.2)
        put(3.1, 2.2, bush, .9, "oak", "red")
    elif kind == 6:    # blossoms
        for x, y, d, a in ((1.0, 1.0, tree, (1.2, "blossom", None, 0)), (3.4, .9, tree, (1.1, "oak", None, 1)),
                (1.1, 3.3, tree, (1.05, "dark", None, 2)),
                           (4.1, 3.2, tree, (1.15, "oak", None, 0)), (2.6, 2.5, rock, (1.1, True)), (2.4, 4.2,
                                   bush, (1, "blossom")), (4.2, 1.8, bush, (.9, "oak"))):
            put(x, y, d, *a)
    if wild:
        blooms(c, [iso(rnd.uniform(.5, 4.5), rnd.uniform(.5, 4.5)) for _ in range(4)], "white", "sun", 1.2)
        blooms(c, [iso(rnd.uniform(.5, 4.5), rnd.uniform(.5, 4.5)) for _ in range(3)],
                "pink" if kind == 6 else "butter", "amber", 1.2)
    for _, x, y, draw, args in sorted(spots, key=lambda s: s[0]):
        with c.cell(x, y):
            draw(c, 0, 0, *args)
    c.veil(SHADE, .26)
    return c


def block_fence():
    """Stakes and a rope along one side of a block, around the side's middle."""
    c = Canvas()
    stakes = [iso(i * 5 / 6 - 2.5, 0) for i in range(7)]
    for (x0, y0), (x1, y1) in zip(stakes, stakes[1:]):
        for drop, tone, width in ((2, "wood", 5), (0, "cream", 4)):
            c.path([("M", [(x0, y0 - 25 + drop)]), ("Q", [((x0 + x1) / 2, (y0 + y1) / 2 - 9 + drop), (x1, y1 - 25 + drop)])],
                    None, stroke=tone, sw=width)
    c.marks([[(x, y - 2), (x, y - 30)] for x, y in stakes], "bark", 9)
    c.marks([[(x - 1, y - 3), (x - 1, y - 30)] for x, y in stakes], "honey", 4)
    return c


def cloud_shadow():
    c = Canvas()
    rnd = random.Random(8)
    rim = [(math.cos(i * math.pi / 9) * 560 * k, math.sin(i * math.pi / 9) * 200 * k)
           for i, k in enumerate(rnd.uniform(.92, 1) if i % 2 else rnd.uniform(.7, .84) for i in range(18))]
    for k in (1, .94, .88, .82):
        c.blob([(x * k, y * k) for x, y in rim], "#4A5FA5", o=.03)
    return c


# ---------------------------------------------------------------- where those live who join the farm with their land
def acorn_house(c, x, y):
    with c.at(x, y, 1.25):
        shadow(c, 16, 4, 58, 22)
        c.path([("M", [(-40, -46)]), ("C", [(-44, -8), (-20, 12), (0, 14)]), ("C", [(20, 12), (44, -8), (40, -46)]),
                ("Z", [])], "honey")
        c.path([("M", [(14, -46)]), ("C", [(20, -14), (12, 4), (2, 14)]), ("C", [(22, 11), (44, -8), (40, -46)]),
                ("Z", [])], "wood")
        c.path([("M", [(-50, -42)]), ("C", [(-48, -94), (48, -94), (50, -42)]), ("Q", [(0, -22), (-50, -42)]), ("Z",
                [])], "bark")
        c.marks([[(px - 7, py - 4), (px, py + 1), (px + 7, py - 4)] for px, py in ((-30, -46), (-12, -40), (8, -39),
                (28, -44), (-22, -59), (-2, -55), (18, -57), (-11, -71), (8, -70))],
                "wood", 3)
        c.curve([(0, -81), (2, -92), (11, -99)], "bark", 7)
        c.rect(-21, -28, 23, 36, "bark", (11, 11, 2, 2))
        c.rect(-18, -25, 17, 32, "red", (8, 8, 1, 1))
        c.oval(-5, -9, 1.8, 1.8, "sun")
        c.oval(19, -20, 8.5, 8.5, "bark")
        c.oval(19, -20, 6, 6, "butter")


def tea_tent(c, x, y):
    with c.at(x, y, 1.25):
        shadow(c, 18, 6, 66, 24)
        c.poly([(-58, -2), (-8, -86), (6, 22)], "red", 4)
        c.poly([(6, 22), (-8, -86), (60, -16)], "berry", 4)
        c.marks([[(-40, -6), (-9, -76)], [(-17, 6), (-8, -70)]], "coral", 7, .8)
        c.poly([(-30, 7), (-10, -50), (-4, 18)], "bark", 3)
        c.line([(-8, -86), (-8, -98)], "wood", 4)
        c.poly([(-7, -98), (10, -93), (-7, -87)], "sun", 2)


def campfire(c, x, y):
    with c.at(x, y, 1.2):
        c.oval(0, 0, 34, 15, "butter", o=.4)
        c.dots([(-18, 2), (-10, 8), (2, 10), (14, 6), (19, -1), (-14, -6), (10, -7)], 5, "stone")
        c.marks([[(-12, 4), (12, -4)], [(-12, -4), (12, 4)]], "bark", 6)
        c.path([("M", [(0, -30)]), ("C", [(13, -14), (12, 2), (0, 2)]), ("C", [(-12, 2), (-13, -12), (0, -30)]), ("Z",
                [])], "carrot")
        c.path([("M", [(0, -17)]), ("C", [(7, -8), (6, 1), (0, 1)]), ("C", [(-6, 1), (-7, -7), (0, -17)]), ("Z", [])],
                "sun")
        c.marks([[(-26, 6), (-18, -46)], [(26, 2), (18, -46)], [(-20, -46), (20, -46)]], "wood", 4)
        c.line([(0, -46), (0, -38)], "ink", 2)
        c.oval(0, -31, 10, 8, "teal")
        c.poly([(-8, -33), (-16, -39), (-14, -42), (-6, -37)], "teal", 1)
        c.curve([(3, -52), (8, -60), (2, -68), (7, -77)], "white", 4, so=.8)


def raft(c, x, y):
    with c.at(x, y, 1.2):
        for i in range(5):
            a, b = (-40 + i * 11, -2 + i * 5.5), (0 + i * 11, -22 + i * 5.5)
            c.line([(a[0], a[1] + 3), (b[0], b[1] + 3)], "bark", 11)
            c.line([a, b], "honey", 9)
        c.line([(0, -2), (0, -74)], "bark", 5)
        c.path([("M", [(4, -72)]), ("Q", [(42, -54), (40, -24)]), ("Q", [(22, -18), (4, -18)]), ("Z", [])], "paper")
        c.marks([[(8, -52), (31, -46)], [(8, -34), (38, -32)]], "coral", 6)


def owl_tower(c, x, y):
    with c.at(x, y, 1.25):
        shadow(c, 18, 6, 46, 18)
        c.path([("M", [(-30, -96)]), ("L", [(-34, 0)]), ("C", [(-30, 20), (30, 20), (34, 0)]), ("L", [(30, -96)]),
                ("Z", [])], "mist")
        c.path([("M", [(8, -96)]), ("L", [(9, 14.6)]), ("C", [(22, 13), (32, 8), (34, 0)]), ("L", [(30, -96)]), ("Z",
                [])], "stone")
        c.marks([[(-24, -20), (-12, -17)], [(-8, -36), (2, -35)], [(-26, -56), (-16, -53)], [(14, -30), (24, -33)],
                [(13, -70), (22, -73)]], "white", 5, .6)
        c.path([("M", [(-42, -92)]), ("Q", [(0, -70), (42, -92)]), ("L", [(2, -146)]), ("Z", [])], "plum",
                stroke="plum", sw=5)
        c.path([("M", [(12, -82)]), ("Q", [(30, -84), (42, -92)]), ("L", [(2, -146)]), ("Z", [])], "navy",
                stroke="navy", sw=4)
        c.oval(-8, -62, 12, 13, "bark")
        c.oval(-8, -62, 9, 10, "butter")
        c.oval(-8, -62, 21, 22, "butter", o=.25)
        c.rect(-21, -20, 22, 34, "bark", (11, 11, 1, 1))
        c.rect(-18, -17, 16, 31, "navy", (8, 8, 1, 1))
        c.blob([(-36, -2), (-30, -30), (-22, -48), (-26, -22), (-22, 4)], "leaf")
        c.line([(2, -146), (2, -158)], "ink", 3)
        c.path([("M", [(9, -172)]), ("C", [(-7, -170), (-7, -154), (8, -153)]), ("C", [(1, -158), (1, -167), (9,
                -172)]), ("Z", [])], "butter")


HOMES = {6: ((2.1, 1.9, acorn_house), (.8, .9, tree, 1.15, "oak", None, 0), (4.1, 1.0, tree, 1.1, "autumn", None, 2),
        (1.0, 4.0, bush, 1.1, "oak", "red"), (4.2, 3.9, tree, .85, "lime", None, 1)),
         7: ((1.9, 1.9, tea_tent), (3.6, 2.3, campfire), (.8, .8, pine, 1.2, "dark"), (3.6, .8, pine, 1.1, "dark"),
                 (.8, 3.6, log, 1.2), (4.2, 4.2, bush, 1.0, "oak")),
         8: ((2.2, 1.7, raft), (.9, 2.6, reeds, 1.2), (3.7, 1.0, reeds, 1.2), (.5, .6, tree, 1.1, "oak", None, 1),
                 (4.2, 3.9, rock, 1.0, True), (1.4, 4.2, bush, 1.0, "blossom")),
         9: ((2.0, 2.0, owl_tower), (.8, .8, pine, 1.25, "deep"), (3.9, .9, pine, 1.15, "deep"), (1.0, 3.9, rock, 1.2,
                 True), (4.1, 4.0, bush, 1.0, "dark"), (3.9, 2.3, mushroom, 1.4, "amber"))}


def home(chara):
    """The newcomer's own land, without the newcomer, who stands on (2.9, 3.5) of it."""
    c = block(10 + chara)
    if chara == 8:
        x, y = iso(2.2, 1.75)
        patch(c, x, y + 3, 130, mix("sand", "lime", .3), random.Random(3))
        patch(c, x, y + 3, 116, "sky", random.Random(3))
        patch(c, x, y + 9, 104, mix("sky", "mint", .5), random.Random(3))
        c.marks([[(x - 70, y + 8), (x - 46, y + 8)], [(x + 52, y - 14), (x + 76, y - 14)], [(x + 4, y + 38), (x + 24,
                y + 38)]], "white", 3.4, .8)
        lily(c, x + 62, y + 14, 1.2)
    for x, y, draw, *args in sorted(HOMES[chara], key=lambda s: s[0] + s[1]):
        with c.cell(x, y):
            draw(c, 0, 0, *args)
    return c


def all_pictures():
    background()
    for kind in range(7):
        block(kind).save("Farm", "expansion_area_%d_0" % kind, pivot=(0, 270))
    block_fence().save("Farm", "expansion_fence", pivot=(0, 0))
    cloud_shadow().save("FarmBackground", "cloud_shadow", scale=1.5)
    for chara in HOMES:
        home(chara).save("Farm", "expansion_home_%d_0" % chara, pivot=(0, 270))


if __name__ == "__main__":
    all_pictures()
