#!/usr/bin/env python3
"""What stands beside the farm's grid: the station, its tracks and trains, the fishing boat, the advert; and building sites."""
import math
import random

from build import barrel, crate, door, gable, hip, lantern, walls, window
from farm import yard
from kit import Canvas, iso, mix
from nature import bush, flower, ground_shadow, shadow, tuft

# A car runs along the cells' y axis, to the upper right. Its middle is the origin; LENGTH and WIDTH are in cells.
LENGTH, WIDTH = 1.9, .86
LAMPS = ((-17, -14), (17, 3))


def car_box(c, l, w, z0, z1, lit, shade, top, y=0.0, r=3):
    """A box on rails: the long side looks to the lower right, the end to the lower left."""
    x0, x1, y0, y1 = -w / 2, w / 2, y - l / 2, y + l / 2
    c.poly([iso(x0, y1, z0), iso(x1, y1, z0), iso(x1, y1, z1), iso(x0, y1, z1)], lit, r)
    c.poly([iso(x1, y1, z0), iso(x1, y0, z0), iso(x1, y0, z1), iso(x1, y1, z1)], shade, r)
    c.poly([iso(x0, y0, z1), iso(x1, y0, z1), iso(x1, y1, z1), iso(x0, y1, z1)], top, r)


def side(c, w, y=0.0, z=0.0):
    """The long side that looks to the lower right: local x runs along the track, from the middle."""
    return c.matrix(1, -.5, 0, 1, *iso(w / 2, y, z))


def end(c, l, y=0.0, z=0.0):
    return c.matrix(1, .5, 0, 1, *iso(0, y + l / 2, z))


def wheels(c, w, spots, r=11, y=0.0):
    with side(c, w, y, 9):
        for x in spots:
            c.oval(x, 0, r, r, "ink")
            c.oval(x, 0, r * .68, r * .68, "stone")
            c.oval(x, 0, r * .28, r * .28, "mist")


def container(shade, lit, light):
    """A goods car, open and waiting."""
    c = Canvas()
    l, w = LENGTH, WIDTH
    c.poly([iso(-w / 2, l / 2), iso(w / 2 + .2, l / 2), iso(w / 2 + .2, -l / 2), iso(-w / 2, -l / 2)], "pine", 6, o=.2)
    car_box(c, l, w, 12, 22, "bark", "ink", "wood")
    wheels(c, w, (-36, 36), 10)
    car_box(c, l * .94, w, 22, 62, lit, shade, light)
    with side(c, w, 0, 22):
        for x in (-38, 0, 38):
            c.rect(x - 2.5, -39, 5, 38, "ink", 1.5, o=.3)
        c.rect(-55, -41, 110, 6, lit, 2)
    with end(c, l * .94, 0, 22):
        c.rect(-25, -41, 50, 6, light, 2)
        c.oval(0, -19, 10, 10, light)
        c.oval(0, -19, 5, 5, "sun")
    top = [iso(-w / 2 + .09, -l * .47 + .09, 62), iso(w / 2 - .09, -l * .47 + .09, 62), iso(w / 2 - .09,
            l * .47 - .09, 62), iso(-w / 2 + .09, l * .47 - .09, 62)]
    c.poly(top, mix(shade, "ink", .6), 3)
    far_left, _, near_right, near_left = top
    c.poly([near_left, far_left, (far_left[0], far_left[1] + 20), (near_right[0] - 20, near_right[1] - 10)],
           mix(shade, "ink", .35), 2)
    return c


def lid():
    """Lies over an open car once it is loaded; its place is the car's."""
    c = Canvas()
    l, w = LENGTH, WIDTH
    car_box(c, l * .98, w + .06, 60, 67, "sun", "amber", "butter", r=4)
    with c.matrix(1, .5, -1, .5, *iso(0, 0, 67)):
        c.rect(-19, -5, 38, 10, "sun", 3)
        c.rect(-5, -44, 10, 88, "sun", 3)
        c.oval(0, 0, 10, 10, "red")
        c.oval(-2, -2, 4, 4, "coral")
    return c


def locomotive(back):
    """The engines at both ends; the one at the far end looks away, to the upper right."""
    c = Canvas()
    w = .9
    c.poly([iso(-w / 2, 1.2), iso(w / 2 + .24, 1.2), iso(w / 2 + .24, -1.15), iso(-w / 2, -1.15)], "pine", 6, o=.2)
    car_box(c, 2.3, w, 12, 24, "red", "berry", "wood")

    def cab(y):
        car_box(c, .85, w, 24, 92, "red", "berry", "red", y)
        with side(c, w, y, 24):
            c.rect(-15, -56, 30, 28, "sun", 5)
            c.rect(-12, -53, 24, 22, "sky", 4)
            c.poly([(-9, -36), (2, -52), (9, -52), (-3, -33)], "white", 2, o=.6)
            c.line([(-22, -16), (22, -16)], "sun", 3.4)
        with end(c, .85, y, 24):
            c.rect(-19, -56, 38, 26, "sun", 5)
            c.rect(-16, -53, 32, 20, "sky", 4)
            c.poly([(-11, -38), (0, -52), (8, -52), (-4, -35)], "white", 2, o=.6)
        car_box(c, 1.08, w + .2, 92, 99, "navy", "ink", "blue", y, 5)

    def boiler(y, front):
        # a round boiler, seen as a soft box with a disc at its end
        car_box(c, 1.35, .66, 26, 66, "leaf", "pine", "grass", y, 12)
        with side(c, .66, y, 26):
            for x in (-30, 4, 32):
                c.rect(x - 2, -40, 4.5, 40, "sun", 1.5)
        if front:
            with end(c, 1.35, y, 46):
                c.oval(0, 0, 22, 22, "pine")
                c.oval(0, 0, 18.5, 18.5, "leaf")
                for x in (-7, 7):                       # asleep until it is under steam
                    c.curve([(x - 4, -4), (x, -1), (x + 4, -4)], "ink", 2.2)
                c.curve([(-4, 6), (0, 8.5), (4, 6)], "ink", 2.2)
                c.oval(-12, 3, 3, 2, "coral", o=.8)
                c.oval(12, 3, 3, 2, "coral", o=.8)

    def chimney(y):
        with c.cell(0, y, 64):
            c.poly([(-7, 0), (7, 0), (8, -22), (-8, -22)], "ink", 2)
            c.path([("M", [(-8, -20)]), ("L", [(-17, -40)]), ("L", [(17, -40)]), ("L", [(8, -20)]), ("Z", [])], "ink")
            c.oval(0, -40, 17, 7, "sun")
            c.oval(0, -40, 12, 4.6, "ink")
    if back:
        boiler(-.42, False)
        chimney(-.78)
        cab(.7)
    else:
        cab(-.68)
        boiler(.45, True)
        chimney(.78)
        with c.cell(0, 1.2, 14):
            c.poly([(-26, -13), (26, 13), (18, 24), (-14, 8), (-30, 0)], "ink", 3)
            for x, y in LAMPS:
                c.oval(x, y, 5, 5.4, "mist")
    with side(c, w, 0, 10):
        c.line([(-60, -3), (60, -3)], "sun", 2.6)
    return c


def under_steam(back):
    """Lies over an engine whose turn it is: light in the cab, and the near one wakes up."""
    c = Canvas()
    with side(c, .9, .7 if back else -.68, 24):
        c.rect(-12, -53, 24, 22, "butter", 4)
        c.poly([(-9, -36), (2, -52), (9, -52), (-3, -33)], "white", 2, o=.7)
    if back:
        return c
    with end(c, 1.35, .45, 46):
        c.oval(0, 0, 18.5, 18.5, "leaf")
        for x in (-7, 7):
            c.oval(x, -4, 5, 6, "white")
            c.oval(x - .6, -3.4, 3, 3.8, "ink")
            c.oval(x - 1.5, -5, 1, 1.2, "white")
            c.oval(x * 1.8, 5, 3, 2, "coral")
        c.path([("M", [(-6, 5)]), ("Q", [(0, 17), (6, 5)]), ("Z", [])], "ink")
    with c.cell(0, 1.2, 14):
        for x, y in LAMPS:
            c.oval(x, y, 11, 11, "butter", o=.35)
            c.oval(x, y, 5.4, 5.8, "butter")
            c.oval(x - 1, y - 1, 2.6, 2.8, "white")
    return c


def loco_wheel(step):
    """Four pictures lead from one of six spokes to the next; skewed like the engine's side."""
    c = Canvas()
    with c.matrix(1, -.5, 0, 1, 0, 0):
        c.oval(0, 0, 18, 18, "ink")
        c.oval(0, 0, 15.5, 15.5, "mist")
        c.oval(0, 0, 13, 13, "berry")
        c.marks([[(12 * math.cos(a), 12 * math.sin(a)), (-12 * math.cos(a), -12 * math.sin(a))]
                 for a in (math.radians(15 * step + 60 * k) for k in range(3))], "sun", 2.8)
        c.oval(0, 0, 4, 4, "sun")
    return c


def crank():
    c = Canvas()
    with c.matrix(1, -.5, 0, 1, 0, 0):
        c.line([(-35, 0), (35, 0)], "ink", 8)
        c.line([(-35, 0), (35, 0)], "white", 4.4)
        for x in (-35, 35):
            c.oval(x, 0, 5.4, 5.4, "ink")
            c.oval(x, 0, 3.4, 3.4, "mist")
    return c


BALLAST = mix("mist", "sand", .5)


def rail_bed(seed):
    """Gravel under a piece of track. Where no rails lie yet, it shows where they will."""
    c, dice = Canvas(), random.Random(seed)
    c.poly([iso(-.85, 1.52), iso(.85, 1.52), iso(.85, -1.52), iso(-.85, -1.52)], BALLAST)
    stones = [iso(dice.uniform(-.78, .78), dice.uniform(-1.4, 1.4)) for _ in range(34)]
    c.dots(stones[:20], 2.6, "stone", .4)
    c.dots(stones[20:], 2.4, "white", .7)
    tuft(c, *iso(.95, dice.uniform(-1.2, 1.2)), .9)
    return c


def rail_bed_end():
    c = Canvas()
    c.poly([iso(-.85, 2.1), iso(.85, 2.1), iso(.85, 1.1), iso(-.85, 1.1)], BALLAST, 14)
    return c


def signal():
    c = Canvas()
    shadow(c, 8, 2, 18, 7)
    c.line([(0, 0), (0, -112)], "stone", 7)
    c.line([(-1.5, 0), (-1.5, -112)], "white", 3.4)
    c.line([(0, 0), (0, -18)], "ink", 9)
    with c.at(0, -104, turn=-32):
        c.rect(-10, -7, 56, 14, "red", 4)
        c.rect(28, -7, 8, 14, "white")
    c.oval(0, -104, 10, 10, "ink")
    c.oval(0, -104, 6, 6, "grass")
    c.oval(-2, -106, 2, 2, "white")
    return c


def water_tower():
    c = Canvas()
    shadow(c, 16, 4, 58, 22)
    c.marks([[(-32, -8), (4, -66)], [(-30, -70), (4, 6)], [(4, 6), (32, -72)], [(4, -66), (34, -8)]], "bark", 4)
    for x, y in ((-33, -4), (35, -4), (4, 12)):
        c.line([(x, y), (x * .9, y - 80)], "wood", 8)
    c.oval(0, -82, 46, 20, "wood")
    c.rect(-46, -140, 92, 58, "wood")
    c.path([("M", [(-46, -140)]), ("L", [(-46, -82)]), ("Q", [(-40, -60), (14, -63)]), ("L", [(14, -140)]), ("Z", [])],
           "honey")
    for y in (-112, -90):
        c.curve([(-45, y), (-26, y + 14), (0, y + 18), (26, y + 14), (45, y)], "bark", 4)
    c.oval(0, -140, 54, 22, "berry")
    c.poly([(-53, -144), (0, -186), (53, -144)], "berry", 3)
    c.path([("M", [(0, -186)]), ("L", [(-53, -144)]), ("Q", [(-54, -116), (18, -119)]), ("Z", [])], "red")
    c.oval(0, -187, 5, 5, "sun")
    c.line([(40, -84), (70, -72), (70, -58)], "teal", 9)
    return c


def bubble():
    c = Canvas()
    for grow, tone in ((5, "honey"), (0, "paper")):
        c.oval(0, 0, 52 + grow, 50 + grow, tone)
        c.poly([(-16 - grow, 42), (16 + grow, 42), (0, 70 + grow * 1.6)], tone, 3)
    return c


def exclamation():
    c = Canvas()
    for dx, tone in ((2, "berry"), (0, "red")):
        c.poly([(dx - 12, dx - 34), (dx + 12, dx - 34), (dx + 6, dx + 12), (dx - 6, dx + 12)], tone, 7)
        c.oval(dx, dx + 26, 8.5, 8.5, tone)
    return c


def rail():
    """One piece of track: the next one lies (180, 90) further to the upper right."""
    c = Canvas()
    n = 3
    for k in range(6):
        y = n / 2 - (k + .5) * n / 6
        a, b = iso(-.62, y), iso(.62, y)
        c.line([(a[0], a[1] + 3), (b[0], b[1] + 3)], "bark", 13)
        c.line([a, b], "wood", 11)
    for x in (-.36, .36):
        a, b = iso(x, n / 2), iso(x, -n / 2)
        for dy, tone, w in ((-2, "stone", 7), (-5, "mist", 4.4)):
            c.poly([(a[0] - .5, a[1] + dy - w / 2), (b[0] + .5, b[1] + dy - w / 2 - .5), (b[0] + .5,
                    b[1] + dy + w / 2 - .5), (a[0] - .5, a[1] + dy + w / 2)], tone)
    return c


def buffer_stop():
    c = Canvas()
    shadow(c, 8, 2, 46, 16)
    for x in (-.36, .36):
        with c.cell(x, 0):
            c.line([(0, 2), (0, -34)], "bark", 8)
            c.line([(16, -8), (0, -30)], "bark", 6)
    a, b = iso(-.52, 0, 30), iso(.52, 0, 30)
    c.line([a, b], "berry", 15)
    c.line([(a[0], a[1] - 2), (b[0], b[1] - 2)], "red", 12)
    c.marks([[(a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t - 6), (a[0] + (b[0] - a[0]) * (t + .06),
            a[1] + (b[1] - a[1]) * (t + .06) + 3)] for t in (.1, .36, .62, .86)],
            "white", 5)
    return c


def clock(c, x, y, r):
    c.oval(x, y, r + 4, r + 4, "honey")
    c.oval(x, y, r, r, "white")
    c.line([(x, y), (x, y - r * .65)], "ink", 2.8)
    c.line([(x, y), (x + r * .45, y + r * .1)], "ink", 2.8)
    c.oval(x, y, 2, 2, "red")


def station(state):
    """The station on 5 x 4 cells: old and shut, under repair, or working."""
    c = Canvas(60)
    old, site = state == "old", state == "repair"
    base = mix("sand", "lime", .35) if old else "mist"
    pts = [iso(.1, .1), iso(4.9, .1), iso(4.9, 3.9), iso(.1, 3.9)]
    c.poly([(x, y + 12) for x, y in pts], "stone" if not old else "wood", 14)
    c.poly(pts, base, 14)
    if not old:
        with c.floor(0, 0):
            for i in range(7):
                c.line([(14 + i * 40, 12), (14 + i * 40, 228)], "white", 2.4, so=.5)
            c.line([(18, 222), (284, 222)], "sun", 6)
            c.line([(288, 16), (288, 222)], "sun", 6)
    ground_shadow(c, [(3.7, .6), (4.7, .8), (4.7, 2.4), (3.7, 2.6)])
    wall, roof, trim = ("sand", "wood", "sand") if old else ("cream", "red", "cream")
    kind = "wood" if old else "cream"
    roofs = "brown" if old else "teal"
    # the clock tower behind
    walls(c, .75, .75, 1.75, 1.75, 150, kind, base=12, corner="wood")
    with c.wall_l(.75, 1.75, 118):
        clock(c, 30, 0, 17)
    with c.wall_r(1.75, 1.75, 118):
        clock(c, 30, 0, 15)
    hip(c, .75, .75, 1.75, 1.75, 150, 62, "brown" if old else "red", rows=3)
    with c.cell(1.25, 1.25, 212):
        c.line([(0, 6), (0, -20)], "ink", 3)
        if not old:
            c.path([("M", [(1, -20)]), ("Q", [(14, -27), (28, -17)]), ("Q", [(14, -14), (1, -7)]), ("Z", [])], "sun")
    walls(c, .9, 1.0, 3.9, 2.6, 78, kind, base=14, corner="wood" if not old else "bark")
    with c.wall_l(.9, 2.6):
        for x in (30, 150):
            if old:
                c.rect(x - 15, -56, 30, 32, "bark", 2)
                c.marks([[(x - 15, -50), (x + 15, -32)], [(x - 15, -32), (x + 15, -50)]], "honey", 6)
            else:
                window(c, x, -24, 28, 32, box="red", arch=True)
        if old:
            c.rect(70, -60, 40, 60, "bark", (18, 18, 1, 1))
            c.marks([[(66, -42), (114, -30)], [(66, -18), (114, -28)]], "honey", 8)
        else:
            door(c, 90, 0, 40, 62, "teal", "paper")
    with c.wall_r(3.9, 2.6):
        if old:
            c.rect(32, -56, 30, 32, "ink", 2, o=.8)
            c.marks([[(30, -50), (64, -34)]], "honey", 6)
        else:
            window(c, 48, -24, 40, 32, box="coral")
    gable(c, .9, 1.0, 3.9, 2.6, 78, 66, roofs, kind, rows=4, round_window=not old)
    if old:
        for x, y, w in ((.2, .5, 30), (.55, .35, 24)):
            px, py = iso(1.3 + x * 2.2, 2.3, 118 - y * 30)
            c.blob([(px - w, py), (px - 4, py - 12), (px + w, py + 6), (px + 4, py + 14)], "ink", o=.75)
        for x, y in ((.6, 3.3), (1.9, 3.5), (3.3, 3.4), (4.4, 2.9), (4.5, 1.4), (.4, 2.3), (2.7, 3.0)):
            tuft(c, *iso(x, y), 1.5, "leaf")
        bush(c, *iso(4.35, 3.4), 1.0, "dark")
        c.curve([iso(.95, 2.62, 4), iso(1.02, 2.62, 40), iso(1.2, 2.64, 66)], "leaf", 5)
        c.curve([iso(3.7, 2.62, 2), iso(3.6, 2.62, 36), iso(3.8, 2.64, 64)], "leaf", 5)
    else:
        # the canopy over the platform
        for x in (1.0, 2.4, 3.8):
            with c.cell(x, 3.35):
                c.line([(0, 0), (0, -66)], "ink", 5)
                c.curve([(0, -50), (8, -62), (20, -64)], "ink", 3)
        a, b, d, e = iso(.8, 2.62, 76), iso(4.0, 2.62, 76), iso(4.0, 3.6, 62), iso(.8, 3.6, 62)
        for i in range(12):
            def at(p, q, t):
                return (p[0] + (q[0] - p[0]) * t, p[1] + (q[1] - p[1]) * t)
            u, v = i / 12, (i + 1) / 12
            c.poly([at(a, b, u), at(a, b, v), at(e, d, v), at(e, d, u)], ("red", "paper")[i % 2], stroke=("red",
                    "paper")[i % 2], sw=.6)
        c.poly([e, d, (d[0], d[1] + 8), (e[0], e[1] + 8)], "berry", 2)
        with c.cell(4.4, 1.4):
            shadow(c, 8, 2, 26, 10)
            c.poly([(-22, -28), (0, -17), (0, 8), (-22, -3)], "wood", 2)
            c.poly([(22, -28), (0, -17), (0, 8), (22, -3)], "bark", 2)
            c.poly([(-22, -28), (0, -39), (22, -28), (0, -17)], "honey", 2)
        crate(c, *iso(4.45, 2.1), 1.05, "red", "leaf")
        barrel(c, *iso(4.5, 2.75), 1.0)
        lantern(c, *iso(.45, 3.5), 74, 1.1)
        lantern(c, *iso(4.4, 3.55), 74, 1.1)
        for x in (1.6, 3.0):
            with c.cell(x, 3.1):
                pass
    if site:
        scaffold(c, .8, 2.85, 4.1, 2.85, 118)
        scaffold(c, 4.15, 2.8, 4.15, .95, 118)
    return c


def scaffold(c, x0, y0, x1, y1, h, n=4):
    """Poles, planks and a ladder before a wall."""
    a, b = iso(x0, y0), iso(x1, y1)

    def at(t, z):
        return (a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t - z)
    for z in (h * .4, h * .82):
        p, q = at(-.03, z), at(1.03, z)
        c.line([(p[0], p[1] + 4), (q[0], q[1] + 4)], "wood", 9)
        c.line([p, q], "honey", 8)
    for i in range(n + 1):
        c.line([at(i / n, -2), at(i / n, h)], "bark", 5)
        c.line([(at(i / n, 0)[0] - 1, at(i / n, 0)[1]), (at(i / n, 0)[0] - 1, at(i / n, h)[1])], "wood", 2)
    c.line([at(0, 0), at(1 / n, h * .4)], "wood", 4)
    c.line([at(1 - 1 / n, h * .4), at(1, h * .82)], "wood", 4)


def building_site(n):
    """A house to be: foundation, frame, bricks and planks."""
    c = Canvas(70 + n)
    yard(c, n, mix("lime", "sand", .55))
    k = n - .6
    c.poly([iso(.4, .4), iso(k, .4), iso(k, k), iso(.4, k)], "stone", 6)
    c.poly([(x, y - 8) for x, y in (iso(.4, .4), iso(k, .4), iso(k, k), iso(.4, k))], "mist", 6)
    h = 66
    posts = [(.55, .55), (k - .15, .55), (.55, k - .15), (k - .15, k - .15)]
    m = (k + .4) / 2

    def beam(p, q, z0, z1, w=8):
        u, v = iso(*p, z0), iso(*q, z1)
        c.line([(u[0], u[1] + 2), (v[0], v[1] + 2)], "wood", w)
        c.line([u, v], "honey", w - 2.4)
    beam(posts[0], posts[0], 8, h)
    beam(posts[0], posts[1], h, h)
    beam(posts[0], posts[2], h, h)
    beam(posts[1], posts[1], 8, h)
    beam(posts[2], posts[2], 8, h)
    beam((posts[0][0], m), (posts[1][0], m), h + 48, h + 48)
    walls(c, .55, k - .6, k - .15, k - .15, 26, "butter", z=8, planks=14)
    beam(posts[3], posts[3], 8, h)
    beam(posts[2], posts[3], h, h)
    beam(posts[1], posts[3], h, h)
    for x in (posts[0][0], posts[1][0]):
        beam((x, posts[0][1]), (x, m), h, h + 48)
        beam((x, posts[2][1]), (x, m), h, h + 48)
    with c.cell(n - .35, n * .5):
        shadow(c, 8, 2, 28, 10)
        for i in range(3):
            for j in range(3 - i):
                x, y = -14 + j * 15 + i * 7.5, -j * 7.5 - i * 3.75 - i * 9 + 4
                c.poly([(x - 9, y - 9), (x, y - 4.5), (x, y + 4), (x - 9, y)], "coral", 1)
                c.poly([(x + 9, y - 9), (x, y - 4.5), (x, y + 4), (x + 9, y)], "red", 1)
                c.poly([(x - 9, y - 9), (x, y - 13.5), (x + 9, y - 9), (x, y - 4.5)], "pink", 1)
    with c.cell(n * .45, n - .3):
        shadow(c, 6, 3, 38, 12)
        for i in range(3):
            c.line([(-30 + i * 3, -14 - i * 6), (22 + i * 3, 12 - i * 6)], "wood", 8)
            c.line([(-30 + i * 3, -16 - i * 6), (22 + i * 3, 10 - i * 6)], "honey", 5)
    with c.cell(.4, n - .6):
        c.line([(0, 4), (0, -36)], "bark", 5)
        c.poly([(-24, -56), (22, -56), (22, -28), (-24, -28)], "sun", 4)
        c.line([(-9, -34), (7, -49)], "bark", 4)
        c.poly([(0, -53), (5, -48), (14, -52), (8, -43)], "stone", 2)
        c.line([(8, -34), (-8, -49)], "ink", 4)
    return c


def boat():
    c = Canvas()
    c.oval(8, 12, 96, 30, "blue", o=.3)
    c.path([("M", [(-92, -22)]), ("C", [(-78, 16), (-42, 34), (6, 34)]), ("C", [(50, 34), (82, 12), (96, -30)]), ("Q",
            [(0, 6), (-92, -22)]), ("Z", [])], "red")
    c.path([("M", [(20, 33.4)]), ("C", [(56, 30), (84, 10), (96, -30)]), ("Q", [(70, -15), (40, -9)]), ("C", [(42,
            10), (34, 24), (20, 33.4)]), ("Z", [])], "berry")
    c.path([("M", [(-92, -22)]), ("Q", [(0, 6), (96, -30)]), ("Q", [(0, -44), (-92, -22)]), ("Z", [])], "bark")
    c.path([("M", [(-80, -22)]), ("Q", [(0, 1), (84, -28)]), ("Q", [(0, -34), (-80, -22)]), ("Z", [])], "wood")
    c.path([("M", [(-92, -22)]), ("Q", [(0, 6), (96, -30)])], None, stroke="paper", sw=7)
    c.line([(-4, -16), (-4, -150)], "bark", 7)
    c.path([("M", [(4, -146)]), ("C", [(50, -120), (66, -78), (64, -44)]), ("Q", [(34, -34), (4, -40)]), ("Z", [])],
            "paper")
    c.path([("M", [(24, -131)]), ("C", [(52, -108), (66, -76), (64, -44)]), ("Q", [(54, -40), (42, -39)]), ("C", [(46,
            -74), (40, -106), (24, -131)]), ("Z", [])], "sand")
    c.path([("M", [(-12, -138)]), ("C", [(-40, -112), (-52, -76), (-54, -46)]), ("Q", [(-34, -38), (-12, -40)]), ("Z",
            [])], "sky")
    with c.at(30, -80):                       # a fish on the sail
        c.oval(0, 0, 17, 10, "coral")
        c.poly([(13, 0), (26, -10), (26, 10)], "coral", 3)
        c.oval(-8, -2, 2.4, 2.8, "ink")
        c.curve([(-2, -8), (2, 0), (-2, 8)], "red", 2.4)
    c.path([("M", [(-2, -148)]), ("Q", [(-18, -156), (-30, -144)]), ("Q", [(-16, -142), (-2, -136)]), ("Z", [])], "red")
    c.curve([(-58, -24), (-70, -60), (-96, -74), (-112, -40)], "bark", 3)
    c.line([(-112, -40), (-112, -6)], "white", 1.5)
    c.oval(-112, -2, 4, 5, "red")
    c.oval(60, -24, 13, 9, "honey")
    c.oval(60, -28, 11, 6, "sand")
    c.oval(56, -30, 8, 3.6, "sky", turn=-12)
    c.oval(64, -31, 8, 3.6, "blue", turn=14)
    c.marks([[(-104, 20), (-70, 30)], [(92, 8), (112, 0)], [(-30, 44), (20, 46)]], "white", 4, .85)
    return c


def advert():
    """A little cinema cart beside the farm."""
    c = Canvas()
    shadow(c, 14, 6, 62, 22)
    for x in (-34, 34):
        c.line([(x, 6), (x, -50)], "bark", 8)
        c.line([(x - 2, 4), (x - 2, -48)], "wood", 3)
    c.rect(-62, -128, 124, 88, "berry", 14)
    c.rect(-62, -131, 124, 86, "red", 14)
    c.rect(-51, -120, 102, 64, "ink", 8)
    c.rect(-49, -118, 98, 60, "sky", 7)
    c.poly([(-40, -66), (-8, -116), (14, -116), (-20, -62)], "white", 3, o=.45)
    c.oval(0, -88, 22, 22, "white")
    c.poly([(-7, -100), (-7, -76), (13, -88)], "coral", 4)
    c.dots([(-56 + i * 16, -126) for i in range(8)], 3.4, "butter")
    c.dots([(-56 + i * 16, -50) for i in range(8)], 3.4, "butter")
    with c.at(44, -34):
        c.oval(0, 0, 20, 20, "amber")
        c.oval(-1, -2, 19, 19, "sun")
        c.oval(-1, -2, 12.5, 12.5, None, stroke="amber", sw=3)
        c.oval(-7, -9, 4.4, 3, "white", turn=-35, o=.9)
    flower(c, -52, 12, 1.5, "coral")
    tuft(c, -40, 12, 1.1)
    return c


def sale_sign():
    """Stands on land that can be bought."""
    c = Canvas()
    shadow(c, 8, 2, 34, 12)
    c.line([(0, 4), (0, -46)], "bark", 9)
    c.line([(-2, 2), (-2, -44)], "wood", 3)
    c.rect(-50, -100, 100, 58, "wood", 10)
    c.rect(-50, -103, 100, 56, "honey", 10)
    c.rect(-43, -97, 86, 44, "cream", 7)
    with c.at(0, -74):
        c.line([(-16, 13), (8, -7)], "wood", 6)
        c.poly([(2, -10), (12, 0), (24, -6), (22, -18), (10, -20)], "stone", 4)
        c.poly([(4, -10), (11, -3), (20, -8), (19, -16), (10, -17)], "mist", 3)
        c.line([(-23, 8), (-12, 19)], "bark", 5)
    c.oval(46, -102, 14, 14, "leaf")
    c.line([(46, -109), (46, -95)], "white", 4.4)
    c.line([(39, -102), (53, -102)], "white", 4.4)
    return c


def puff(balls):
    c = Canvas()
    for x, y, r in balls:
        c.oval(x + 1, y + 3, r, r, "ice")
    for x, y, r in balls:
        c.oval(x - 1, y - 1, r * .93, r * .92, "white")
    return c


def all_pictures():
    for state in ("old", "repair", "open"):
        station(state).save("Farm", "station_" + state, pivot=(0, 135))
    rail().save("Farm", "rail", pivot=(0, 0))
    buffer_stop().save("Farm", "rail_end", pivot=(0, 0))
    for n in (1, 2):
        rail_bed(n).save("Farm", "rail_bed_%d" % n, pivot=(0, 0))
    rail_bed_end().save("Farm", "rail_bed_end", pivot=(0, 0))
    signal().save("Farm", "rail_signal", pivot=(0, 0))
    water_tower().save("Farm", "station_water_tower", pivot=(0, 0))
    bubble().save("Farm", "station_bubble", pivot=(0, 0))
    exclamation().save("Farm", "station_exclamation", pivot=(0, 0))
    for n, tones in enumerate((("blue", "sky", "ice"), ("carrot", "coral", "pink"), ("teal", "mint", "ice")), 1):
        container(*tones).save("Farm", "train_container_%d" % n, pivot=(0, 0))
    under_steam(False).save("Farm", "train_front_lit", pivot=(0, 0))
    under_steam(True).save("Farm", "train_back_lit", pivot=(0, 0))
    lid().save("Farm", "train_container_lid", pivot=(0, 0))
    locomotive(False).save("Farm", "train_front", pivot=(0, 0))
    locomotive(True).save("Farm", "train_back", pivot=(0, 0))
    for i in range(4):
        loco_wheel(i).save("Farm", "train_wheel_%d" % (i + 1), pivot=(0, 0))
    crank().save("Farm", "train_bar", pivot=(0, 0))
    puff(((-14, 4, 15), (12, 6, 14), (0, -9, 18))).save("Farm", "train_steam")
    puff(((-28, 8, 28), (26, 11, 26), (0, -17, 34), (0, 16, 25))).save("Farm", "train_vapor")
    boat().save("Farm", "boat", pivot=(0, 0))
    advert().save("Farm", "farm_advert", pivot=(0, 0))
    sale_sign().save("Farm", "expansion_signboard", pivot=(0, 0))
    for n in (3, 4):
        building_site(n).save("Farm", "building_site_%d" % n, pivot=(0, n * 60 - 30))


if __name__ == "__main__":
    all_pictures()
