"""Ground, plants, stones and shadows. Each function draws at the canvas origin, standing on the ground there."""
import math

from kit import iso, mix

CROWNS = dict(
    oak=("leaf", "grass", "lime"), lime=("grass", "lime", "meadow"), dark=("pine", "leaf", "grass"),
    deep=(mix("pine", "navy", .45), "pine", "leaf"), blossom=("coral", "pink", "white"), autumn=("amber", "sun",
            "butter"))


PETALS = [i * 2 * math.pi / 5 - math.pi / 2 for i in range(5)]


def shadow(c, x, y, rx, ry=None, o=.2):
    ry = rx * .45 if ry is None else ry
    c.oval(x, y, rx, ry, "pine", o=o * .45)
    c.oval(x - rx * .04, y - ry * .04, rx * .88, ry * .86, "pine", o=o * .7)


def ground_shadow(c, cells, o=.2):
    """A cast shadow on the ground, given by its corners in cells."""
    c.poly([iso(*p) for p in cells], "pine", r=14, o=o)


def pad(c, x0, y0, x1, y1, fill, edge=None, r=26, o=1):
    """A painted piece of ground with soft corners."""
    pts = [iso(x0, y0), iso(x1, y0), iso(x1, y1), iso(x0, y1)]
    if edge:
        c.poly([(x, y + 4) for x, y in pts], edge, r, o=o)
    c.poly(pts, fill, r, o=o)


def puffs(c, spots, tones, light=(-.22, -.26)):
    """A round crown of foliage: the same puffs in shade, in body colour and one highlight."""
    dark, body, shine = tones
    for x, y, r in spots:
        c.oval(x, y, r, r, dark)
    for x, y, r in spots:
        c.oval(x + light[0] * r * .55, y + light[1] * r * .75, r * .86, r * .84, body)
    big = sorted(spots, key=lambda s: s[0] * .7 + s[1])[:max(1, len(spots) // 3)]
    for x, y, r in big:
        c.oval(x - r * .34, y - r * .42, r * .4, r * .27, shine, turn=-32, o=.8)


def tree(c, x=0, y=0, s=1.0, kind="oak", fruit=None, sway=0):
    with c.at(x, y, s):
        shadow(c, 15, 4, 40, 16)
        c.poly([(-7, -44), (7, -44), (8, -6), (13, 1), (0, 5), (-13, 1), (-8, -6)], "bark", 4)
        c.poly([(1, -44), (7, -44), (8, -6), (13, 1), (0, 5), (3, -8)], "ink", 3, o=.45)
        shape = [[(-22, -52, 20), (22, -52, 21), (0, -46, 18), (-15, -76, 20), (16, -78, 21), (0, -96, 19),
                  (0, -68, 24)],
                 [(-26, -56, 19), (4, -48, 19), (27, -60, 18), (-12, -80, 22), (14, -82, 20), (0, -64, 22)],
                 [(-17, -54, 20), (17, -54, 20), (0, -72, 25), (-8, -96, 19), (9, -92, 18), (0, -112, 13)]][sway % 3]
        puffs(c, shape, CROWNS[kind])
        if fruit:
            for fx, fy in ((-24, -56), (8, -52), (22, -70), (-6, -78), (12, -94)):
                c.oval(fx, fy, 5.2, 5.2, fruit)
                c.oval(fx - 1.6, fy - 1.8, 1.6, 1.3, "white", o=.8)


def pine(c, x=0, y=0, s=1.0, kind="pine"):
    dark, body, shine = CROWNS[kind]
    with c.at(x, y, s):
        shadow(c, 14, 3, 34, 13)
        c.poly([(-5, -20), (5, -20), (7, 2), (-7, 2)], "bark", 3)
        for i, (w, y0, h) in enumerate(((36, -12, 50), (29, -44, 44), (21, -72, 42))):
            c.poly([(0, y0 - h), (w, y0 - 2), (w * .45, y0 + 5), (-w * .45, y0 + 5), (-w, y0 - 2)], dark, 9)
            c.poly([(-1, y0 - h + 3), (w * .32, y0 - 9), (-w * .2, y0 - 1), (-w + 3, y0 - 4)], body, 8)
        c.poly([(-2, -104), (2, -84), (-11, -80)], shine, 5)
        c.poly([(-14, -62), (-4, -60), (-20, -50)], shine, 4)


def bush(c, x=0, y=0, s=1.0, kind="oak", berries=None):
    with c.at(x, y, s):
        shadow(c, 8, 1, 30, 11)
        puffs(c, [(-16, -11, 13), (15, -11, 13), (0, -9, 12), (-4, -22, 15), (8, -20, 12)], CROWNS[kind])
        if berries:
            for bx, by in ((-18, -10), (-4, -13), (9, -9), (16, -18), (0, -28), (-11, -23)):
                c.oval(bx, by, 3.4, 3.4, berries)
                c.oval(bx - 1, by - 1.1, 1.1, 1, "white", o=.8)


def tuft(c, x, y, s=1.0, fill="grass"):
    with c.at(x, y, s):
        c.path([("M", [(-8, 0)]), ("Q", [(-7, -8), (-11, -12)]), ("Q", [(-4, -9), (-3, -3)]), ("Q", [(-2, -12), (1,
                -17)]),
                ("Q", [(3, -10), (3, -3)]), ("Q", [(5, -9), (11, -11)]), ("Q", [(7, -7), (8, 0)]),
                ("Q", [(0, 3), (-8, 0)]), ("Z", [])], fill)


def flower(c, x, y, s=1.0, petals="white", heart="sun", stem=True):
    with c.at(x, y, s):
        if stem:
            c.line([(0, 0), (0, -9)], "leaf", 2)
        c.dots([(3.5 * math.cos(a), -11 + 3.3 * math.sin(a)) for a in PETALS], 2.8, petals)
        c.oval(0, -11, 2.3, 2.1, heart)


def rock(c, x, y, s=1.0, moss=False):
    with c.at(x, y, s):
        shadow(c, 8, 0, 26, 9)
        c.poly([(-24, 0), (-20, -17), (-5, -27), (12, -24), (24, -9), (22, 2), (0, 7)], "stone", 8)
        c.poly([(-22, -2), (-19, -17), (-5, -26), (9, -23), (5, -8), (-8, 0)], "mist", 7)
        c.poly([(-15, -15), (-5, -22), (2, -21), (-6, -15)], "white", 3, o=.6)
        if moss:
            c.poly([(-4, -27), (12, -24), (20, -14), (10, -15), (4, -20)], "grass", 5)


def stump(c, x, y, s=1.0):
    with c.at(x, y, s):
        shadow(c, 8, 1, 22, 8)
        c.poly([(-14, -16), (14, -16), (15, -3), (20, 2), (0, 7), (-19, 2), (-15, -3)], "bark", 4)
        c.oval(0, -16, 14, 7, "honey")
        c.oval(0, -16, 8.5, 4, None, stroke="wood", sw=1.6)
        c.oval(0, -16, 3, 1.4, "wood")


def log(c, x, y, s=1.0, flip=False):
    with c.at(x, y, s, flip):
        shadow(c, 6, 3, 34, 11)
        c.poly([(-26, -22), (20, 1), (26, -13), (-20, -36)], "bark", 5)
        c.poly([(-24, -30), (-20, -36), (26, -13), (24, -6)], "wood", 4)
        c.oval(22, -6, 7, 9, "honey", turn=20)
        c.oval(22, -6, 3.5, 5, None, stroke="wood", sw=1.4, turn=20)


def mushroom(c, x, y, s=1.0, cap="red"):
    with c.at(x, y, s):
        c.oval(3, 0, 9, 3.4, "pine", o=.18)
        c.poly([(-3.5, -9), (3.5, -9), (4.5, 1), (-4.5, 1)], "cream", 3)
        c.path([("M", [(-10, -8)]), ("C", [(-9, -21), (9, -21), (10, -8)]), ("Q", [(0, -4), (-10, -8)]), ("Z", [])],
                cap)
        c.oval(-3.5, -13, 2.1, 1.7, "white")
        c.oval(3.4, -10.5, 1.6, 1.3, "white")


def reeds(c, x, y, s=1.0):
    with c.at(x, y, s):
        for dx, h, lean in ((-7, 26, -4), (0, 36, 1), (7, 29, 5)):
            c.curve([(dx * .6, 0), (dx, -h * .5), (dx + lean, -h)], "leaf", 2.4)
            c.line([(dx + lean * .9, -h + 2), (dx + lean * 1.1, -h - 8)], "bark", 5)
        tuft(c, 0, 2, 1.1, "leaf")


def lily(c, x, y, s=1.0, bloom=True):
    with c.at(x, y, s):
        c.path([("M", [(0, 0)]), ("L", [(13, -4)]), ("C", [(16, 6), (-16, 10), (-15, -1)]), ("C", [(-14, -9), (5, -9),
                (9, -6)]),
                ("Z", [])], "grass")
        if bloom:
            for a in (-60, -30, 0, 30, 60):
                c.oval(-2 + a * .07, -5 - (60 - abs(a)) * .03, 2.2, 5, "pink", turn=a)
            c.oval(-2, -4, 2.2, 1.6, "sun")
