#!/usr/bin/env python3
"""The workshops beside the bakery: each has its product as its silhouette."""
from build import awning, bunting, crate, door, flower_row, gable, hip, round_glass, sack, walls, window
from farm import PATH, save_deco, trodden, yard
from kit import Canvas, iso
from nature import ground_shadow, shadow


def drum(c, x, y, r, h, tone, shade, top=None, z=0, line=None):
    """A round tower on the cell point: r is half its width."""
    with c.cell(x, y, z):
        k = r * .5
        c.path([("M", [(-r, -h)]), ("L", [(-r, 0)]), ("C", [(-r, k * 1.33), (r, k * 1.33), (r, 0)]), ("L", [(r, -h)]),
                ("Z", [])], tone)
        c.path([("M", [(r * .25, -h)]), ("L", [(r * .25, k * .97)]), ("C", [(r * .7, k * .88), (r, k * .5), (r, 0)]),
                ("L", [(r, -h)]), ("Z", [])], shade)
        if line:
            for i in (1, 2, 3):
                y0 = -h * i / 4
                c.path([("M", [(-r, y0)]), ("C", [(-r, y0 + k * 1.33), (r, y0 + k * 1.33), (r, y0)])], None,
                        stroke=line, sw=2, so=.5)
        if top:
            c.oval(0, -h, r, k, top)


def icing(c, x, y, z, r, tone, drop=15, n=9):
    """A layer of icing that runs down a drum's edge."""
    import math
    with c.cell(x, y, z):
        k = r * .5
        pts = [(r * math.cos(math.pi * i / n), k * math.sin(math.pi * i / n)) for i in range(n + 1)]
        cmds = [("M", [(r, 0)])]
        for i in range(n):
            a, b = pts[i], pts[i + 1]
            d = drop * (1.25 if i % 2 else .65)
            cmds.append(("C", [(a[0], a[1] + d * 1.35), (b[0], b[1] + d * 1.35), b]))
        cmds += [("C", [(-r, -k * 1.33), (r, -k * 1.33), (r, 0)]), ("Z", [])]
        c.path(cmds, tone)


def sweet_shop():
    c = Canvas(11)
    yard(c, 3)
    trodden(c, [(1.5, 2.3), (1.75, 2.85)])
    ground_shadow(c, [(2.0, .5), (2.8, .8), (2.95, 1.9), (2.2, 2.3)])
    drum(c, 1.45, 1.45, 104, 64, "cream", "sand")
    with c.cell(1.45, 1.45):
        c.path([("M", [(-104, -10)]), ("C", [(-104, 59), (104, 59), (104, -10)]), ("L", [(104, 0)]), ("C", [(104, 69),
                (-104, 69), (-104, 0)]), ("Z", [])], "coral")
        with c.at(-26, 48):
            door(c, 0, 0, 32, 54, "red", "white")
        with c.at(-74, 22):
            window(c, 0, -8, 22, 26, "white", "butter", arch=True)
        with c.at(38, 38):
            window(c, 0, -16, 30, 26, "white", "butter", box="coral")
    icing(c, 1.45, 1.45, 64, 110, "pink", 17, 11)
    icing(c, 1.45, 1.45, 70, 106, "white", 0, 11)
    drum(c, 1.45, 1.45, 66, 38, "coral", "red", z=74)
    icing(c, 1.45, 1.45, 110, 70, "white", 14, 9)
    with c.cell(1.45, 1.45, 74):
        c.dots([(-88, 4), (-66, 22), (-34, 34), (34, 34), (66, 22), (88, 4)], 9, "red")
        c.dots([(-91, 1), (-69, 19), (-37, 31), (31, 31), (63, 19), (85, 1)], 2.6, "pink")
    with c.cell(1.45, 1.45, 116):
        c.path([("M", [(-27, -22)]), ("C", [(-28, -46), (-8, -50), (0, -44)]), ("C", [(8, -50), (28, -46), (27,
                -22)]), ("C", [(25, 2), (10, 12), (0, 14)]),
                ("C", [(-10, 12), (-25, 2), (-27, -22)]), ("Z", [])], "red")
        c.path([("M", [(10, -47)]), ("C", [(24, -46), (28, -36), (27, -22)]), ("C", [(25, 2), (10, 12), (2, 13.6)]),
                ("C", [(14, -2), (18, -22), (10, -47)]), ("Z", [])], "berry", o=.7)
        c.dots([(-14, -26), (-2, -14), (-8, -4), (4, -30), (12, -16), (-16, -12)], 1.9, "butter")
        for dx, turn in ((-14, -62), (-5, -24), (6, 24), (15, 62)):
            c.oval(dx, -45, 5, 11, "grass", turn=turn)
        c.line([(0, -46), (3, -58)], "leaf", 4.5)
    flower_row(c, [(.55, 2.45), (.8, 2.6), (2.3, 2.65), (2.6, 2.4)], ("white", "coral"))
    return c


def milk_shop():
    c = Canvas(12)
    yard(c, 3)
    trodden(c, [(1.05, 2.4), (1.15, 2.85)])
    ground_shadow(c, [(2.2, .5), (2.95, .6), (2.95, 2.15), (2.2, 2.3)])
    walls(c, .35, .4, 2.2, 2.3, 66, "white", base=10)
    with c.wall_l(.35, 2.3):
        door(c, 45, 0, 32, 52, "blue", "ice")
        window(c, 86, -22, 26, 26, "ice", box="white")
    with c.wall_r(2.2, 2.3):
        for pts in ([(8, -52), (26, -58), (34, -44), (20, -36)], [(52, -28), (70, -34), (78, -20), (60, -14)], [(88,
                -58), (106, -60), (110, -46), (94, -44)]):
            c.blob(pts, "ink", o=.85)
        round_glass(c, 52, -46, 10, "ice")
    gable(c, .35, .4, 2.2, 2.3, 66, 84, "blue", "white", "y", rows=4, round_window=False)
    with c.wall_l(1.27, 2.3, 96):
        c.oval(0, 0, 17, 17, "blue")
        c.path([("M", [(0, -12)]), ("C", [(12, 0), (8, 11), (0, 11)]), ("C", [(-8, 11), (-12, 0), (0, -12)]), ("Z",
                [])], "white")
    # the bottle
    with c.cell(2.62, 2.1):
        shadow(c, 14, 2, 38, 14)
        c.path([("M", [(-13, -116)]), ("L", [(-13, -92)]), ("C", [(-15, -80), (-29, -78), (-29, -58)]), ("L", [(-29,
                -4)]), ("C", [(-29, 14), (29, 14), (29, -4)]),
                ("L", [(29, -58)]), ("C", [(29, -78), (15, -80), (13, -92)]), ("L", [(13, -116)]), ("Z", [])], "ice")
        c.path([("M", [(-25, -62)]), ("Q", [(0, -52), (25, -62)]), ("L", [(25, -5)]), ("C", [(25, 9), (-25, 9), (-25,
                -5)]), ("Z", [])], "white")
        c.path([("M", [(9, -57)]), ("L", [(25, -62)]), ("L", [(25, -5)]), ("C", [(25, 4), (16, 6), (8, 6.6)]), ("Z",
                [])], "mist", o=.7)
        c.oval(0, -60, 25, 6.5, "paper")
        c.rect(-17, -126, 34, 16, "blue", 5)
        c.rect(-13, -123, 12, 4, "sky", 2)
        c.oval(-1, -28, 13, 13, "blue")
        c.path([("M", [(-1, -37)]), ("C", [(8, -27), (5, -19), (-1, -19)]), ("C", [(-7, -19), (-10, -27), (-1, -37)]),
                ("Z", [])], "white")
        c.rect(-22, -72, 6, 50, "white", 3, o=.9)
    with c.cell(.55, 2.72):
        for x, y in ((0, 0), (24, 8)):
            can(c, x, y, .8)
    return c


def can(c, x, y, s=1.0, lid=True):
    """A milk can."""
    with c.at(x, y, s):
        shadow(c, 6, 0, 17, 6)
        c.path([("M", [(-9, -36)]), ("C", [(-9, -28), (-15, -28), (-15, -20)]), ("L", [(-14, -1)]), ("Q", [(0, 6),
                (14, -1)]), ("L", [(15, -20)]),
                ("C", [(15, -28), (9, -28), (9, -36)]), ("Z", [])], "mist")
        c.path([("M", [(3, -36)]), ("L", [(9, -36)]), ("C", [(9, -28), (15, -28), (15, -20)]), ("L", [(14, -1)]),
                ("Q", [(8, 2), (4, 2.6)]), ("Z", [])], "stone", o=.7)
        c.curve([(-15, -17), (0, -12.5), (15, -17)], "stone", 2)
        c.rect(-11, -18, 4, 13, "white", 2, o=.9)
        if lid:
            c.oval(0, -37, 11, 4.6, "stone")
            c.oval(-1, -38.6, 10, 3.8, "mist")
            c.curve([(-5, -40), (0, -45), (5, -40)], "stone", 2.6)


def cafe():
    c = Canvas(13)
    yard(c, 3)
    c.poly([iso(.2, 2.1), iso(2.85, 2.1), iso(2.85, 2.85), iso(.2, 2.85)], PATH, 18)
    ground_shadow(c, [(2.2, .45), (2.9, .55), (2.9, 1.8), (2.2, 1.95)])
    walls(c, .35, .35, 2.25, 1.95, 84, "wood", planks=0, base=14, corner="bark")
    with c.wall_l(.35, 1.95):
        door(c, 92, 0, 32, 56, "teal", "cream")
        window(c, 38, -18, 48, 38, "cream", "butter")
    with c.wall_r(2.25, 1.95):
        window(c, 48, -22, 44, 34, "cream", "butter", box="coral")
    # flat roof with a rail, and the cup
    a = [iso(.25, .25, 84), iso(2.35, .25, 84), iso(2.35, 2.05, 84), iso(.25, 2.05, 84)]
    c.poly([(x, y + 7) for x, y in a], "pine", 4)
    c.poly(a, "teal", 4)
    c.poly([iso(.42, .42, 84), iso(2.18, .42, 84), iso(2.18, 1.88, 84), iso(.42, 1.88, 84)], "mint", 4, o=.5)
    awning(c, .4, 1.35, 1.95, 74, .42, 15, ("teal", "cream"), 6)
    with c.cell(1.3, 1.15, 86):
        c.oval(8, 4, 58, 22, "pine", o=.35)
        c.oval(0, 0, 56, 21, "white")
        c.oval(0, -2, 44, 15, "mist")
        c.path([("M", [(34, -44)]), ("C", [(66, -48), (62, -8), (26, -14)])], None, stroke="red", sw=9)
        c.path([("M", [(-40, -54)]), ("C", [(-40, -14), (-22, 4), (0, 4)]), ("C", [(22, 4), (40, -14), (40, -54)]),
                ("Z", [])], "red")
        c.path([("M", [(14, -54)]), ("L", [(40, -54)]), ("C", [(40, -14), (22, 4), (2, 4)]), ("C", [(16, -8), (18,
                -30), (14, -54)]), ("Z", [])], "berry", o=.7)
        c.oval(0, -54, 40, 14, "paper")
        c.oval(0, -53, 34, 11, "bark")
        c.oval(-4, -52, 22, 7, "wood")
        c.path([("M", [(-4, -47)]), ("C", [(-18, -53), (-8, -58), (-4, -54)]), ("C", [(0, -58), (10, -53), (-4,
                -47)]), ("Z", [])], "cream")
        c.oval(-27, -34, 4.5, 10, "coral", turn=-14)
        for x in (-12, 10):
            c.curve([(x, -66), (x + 6, -76), (x - 2, -86), (x + 4, -98)], "white", 5, so=.8)
    for x, y, tone in ((2.55, 2.35, "coral"),):
        with c.cell(x, y):
            shadow(c, 8, 2, 34, 12)
            for sx in (-30, 28):
                c.rect(sx - 7, -16, 14, 5, "wood", 2)
                c.line([(sx, -12), (sx, 1)], "bark", 3)
            c.line([(0, 2), (0, -70)], "bark", 4)
            c.oval(0, -20, 21, 8, "honey")
            c.oval(0, -22, 21, 8, "cream")
            c.oval(-8, -25, 5, 3.6, "white")
            c.oval(8, -24, 6, 2.6, "amber")
            for i, t in enumerate(("coral", "paper", "coral", "paper")):
                x0 = -38 + i * 19
                c.path([("M", [(0, -84)]), ("Q", [(x0 * .7, -74), (x0, -56)]), ("Q", [(x0 + 9.5, -49), (x0 + 19,
                        -56)]), ("Q", [((x0 + 19) * .7, -74), (0, -84)]), ("Z", [])], t)
            c.oval(0, -85, 3, 3, "red")
    return c


def sugar_shop():
    c = Canvas(14)
    yard(c, 3)
    trodden(c, [(1.75, 2.3), (1.85, 2.85)])
    ground_shadow(c, [(2.25, .5), (2.95, .6), (2.95, 2.0), (2.25, 2.2)])
    # the tower
    drum(c, .85, .95, 48, 128, "paper", "sand", line="honey")
    with c.cell(.85, .95, 128):
        c.path([("M", [(-56, 2)]), ("Q", [(0, 36), (56, 2)]), ("L", [(0, -62)]), ("Z", [])], "coral", stroke="coral",
                sw=4)
        c.path([("M", [(12, 17)]), ("Q", [(40, 14), (56, 2)]), ("L", [(0, -62)]), ("Z", [])], "red", o=.75)
        c.line([(-6, -50), (-38, -4)], "pink", 5, so=.8)
        c.oval(0, -66, 6, 6, "white")
    with c.cell(.85, .95, 92):
        c.oval(-8, 22, 12, 13, "wood")
        c.oval(-8, 22, 8.5, 9.5, "sky")
    walls(c, .95, .95, 2.4, 2.25, 62, "mint", planks=15, base=10, corner="paper")
    with c.wall_l(.95, 2.25):
        door(c, 56, 0, 32, 50, "coral")
        window(c, 19, -18, 18, 24)
    with c.wall_r(2.4, 2.25):
        window(c, 39, -20, 30, 24, box="white")
    gable(c, .95, .95, 2.4, 2.25, 62, 60, "coral", "mint", rows=3, patches=((.3, 1), (.7, 2)), round_window=False)
    # sugar cubes
    for x, y, z in ((.35, 2.2, 0), (.62, 2.45, 0), (.32, 2.55, 0), (.43, 2.42, 24)):
        with c.cell(x, y, z):
            if not z:
                shadow(c, 10, -4, 22, 9)
            c.poly([(-18, -22), (0, -31), (18, -22), (0, -13)], "white", 2)
            c.poly([(-18, -22), (0, -13), (0, 6), (-18, -3)], "paper", 2)
            c.poly([(18, -22), (0, -13), (0, 6), (18, -3)], "sand", 2)
    sack(c, *iso(2.7, 2.1), .9, "white", "coral")
    sack(c, *iso(2.72, 1.7), .8, "white", "coral")
    return c


def ice_shop():
    c = Canvas(15)
    yard(c, 3)
    trodden(c, [(1.85, 2.3), (1.9, 2.85)])
    ground_shadow(c, [(2.25, .5), (2.95, .6), (2.95, 2.1), (2.25, 2.3)])
    walls(c, .4, .45, 2.3, 2.3, 68, "sky", base=10, corner="white")
    with c.wall_l(.4, 2.3):
        door(c, 88, 0, 30, 52, "coral", "white")
        window(c, 36, -18, 44, 30, "white", "ice")
        for i, t in enumerate(("pink", "mint", "butter")):
            c.oval(24 + i * 13, -25, 5.6, 5.6, t)
    with c.wall_r(2.3, 2.3):
        window(c, 56, -20, 40, 30, "white", "ice", box="pink")
    hip(c, .4, .45, 2.3, 2.3, 68, 34, "white", over=.16, rows=3, top=.3)
    awning(c, .45, 1.35, 2.3, 60, .42, 14, ("coral", "white"), 6)
    # icicles of icing under the eave
    with c.cell(1.35, 1.38, 96):
        c.oval(6, 2, 40, 14, "blue", o=.2)
        c.poly([(-34, -56), (34, -56), (0, 6)], "honey", 6)
        c.poly([(6, -56), (34, -56), (0, 6)], "wood", 5, o=.5)
        for k in (-1, 1):
            c.marks([[(k * 20, -52), (k * -8, -15)], [(k * 4, -53), (k * -16, -29)], [(k * 27, -46), (k * -1, -3)]],
                    "wood", 2.2, .8)
        for x, y, r, t, l in ((-20, -70, 25, "pink", "coral"), (21, -70, 25, "mint", "teal"), (0, -98, 26, "paper",
                "sand")):
            c.oval(x, y, r, r, l)
            c.oval(x - 2.5, y - 3, r * .9, r * .88, t)
            c.oval(x - r * .35, y - r * .42, r * .3, r * .2, "white", turn=-30, o=.9)
        c.rect(-40, -60, 80, 9, "wood", 4.5)
        c.oval(4, -128, 9.5, 9.5, "red")
        c.oval(1, -131, 2.8, 2.2, "white", o=.8)
        c.curve([(5, -136), (9, -146), (17, -149)], "leaf", 3)
        c.line([(22, -104), (42, -132)], "amber", 7)
    bunting(c, iso(.3, 2.85, 46), iso(1.4, 2.85, 46), 5, 8, ("coral", "sky", "butter"))
    for x in (.3, 1.4):
        px, py = iso(x, 2.85)
        c.line([(px, py), (px, py - 48)], "white", 4)
    return c


def lolly(c, x, y, h, r, tone, swirl, s=1.0):
    with c.at(x, y, s):
        c.oval(6, 1, r * .7, r * .25, "pine", o=.2)
        c.line([(0, 0), (0, -h)], "white", 5)
        c.oval(0, -h - r * .7, r, r, tone)
        pts = []
        import math
        for i in range(17):
            a = i * .72
            pts.append((r * .88 * i / 16 * math.cos(a), -h - r * .7 + r * .88 * i / 16 * math.sin(a)))
        c.curve(pts, swirl, r * .17)
        c.oval(-r * .4, -h - r * 1.15, r * .22, r * .14, "white", turn=-35, o=.9)


def candy_shop():
    c = Canvas(16)
    yard(c, 3)
    trodden(c, [(1.2, 2.3), (1.3, 2.85)])
    ground_shadow(c, [(2.25, .5), (2.95, .6), (2.95, 2.1), (2.25, 2.3)])
    lolly(c, *iso(.35, 1.6), 116, 32, "sun", "carrot")
    walls(c, .45, .5, 2.3, 2.25, 72, "lilac", base=10)
    with c.wall_l(.45, 2.25):
        door(c, 46, 0, 32, 54, "coral", "white")
        window(c, 88, -20, 28, 30, "white", "butter")
    with c.wall_r(2.3, 2.25):
        for x, t in ((26, "coral"), (52, "sun"), (78, "mint")):
            c.oval(x, -38, 14, 14, "white")
            c.oval(x, -38, 10.5, 10.5, "ice")
            c.oval(x - 3, -34, 4, 4, t)
            c.oval(x + 4, -34, 4, 4, "lilac")
    # a roof of striped sugar
    xm, ym, z, rise = 1.375, 1.375, 72, 76
    top = iso(xm, ym, z + rise)
    corners = [iso(.25, 2.45, z), iso(2.5, 2.45, z), iso(2.5, .3, z)]
    for (p, q), tones in zip(zip(corners, corners[1:]), (("coral", "white"), ("red", "mist"))):
        n = 7
        for i in range(n):
            u = (p[0] + (q[0] - p[0]) * i / n, p[1] + (q[1] - p[1]) * i / n)
            v = (p[0] + (q[0] - p[0]) * (i + 1) / n, p[1] + (q[1] - p[1]) * (i + 1) / n)
            m = ((u[0] + v[0]) / 2, (u[1] + v[1]) / 2 + 16)
            c.path([("M", [top]), ("L", [v]), ("Q", [m, u]), ("Z", [])], tones[i % 2], stroke=tones[i % 2], sw=.8)
    c.oval(top[0], top[1] - 2, 17, 14, "sun")
    for k in (-1, 1):
        c.poly([(top[0] + k * 13, top[1] - 2), (top[0] + k * 36, top[1] - 15), (top[0] + k * 36, top[1] + 11)],
                "amber", 4)
    c.oval(top[0] - 5, top[1] - 7, 4.5, 3, "white", o=.8)
    # candy canes at the door
    for x, y in ((.72, 2.62), (1.72, 2.62)):
        with c.cell(x, y):
            c.oval(5, 1, 12, 5, "pine", o=.2)
            path = [(0, 0), (0, -46), (5, -58), (15, -58), (18, -48)]
            c.curve(path, "white", 9)
            c.marks([[(-4, -8), (4, -13)], [(-4, -21), (4, -26)], [(-4, -34), (4, -39)], [(-2, -49), (6, -50)], [(9,
                    -63), (11, -54)]], "red", 4.4)
    lolly(c, *iso(2.68, 2.3), 46, 18, "mint", "teal")
    lolly(c, *iso(2.72, 1.9), 60, 20, "pink", "coral")
    lolly(c, *iso(2.5, 2.68), 36, 16, "sky", "blue")
    return c


def fruit_shop():
    c = Canvas(17)
    yard(c, 3)
    trodden(c, [(1.5, 2.2), (1.7, 2.85)])
    ground_shadow(c, [(2.0, .5), (2.8, .8), (2.95, 1.8), (2.2, 2.2)])
    drum(c, 1.35, 1.35, 92, 62, "butter", "sun")
    with c.cell(1.35, 1.35):
        with c.at(-14, 46):
            c.rect(-34, -58, 72, 58, "wood", (10, 10, 2, 2))
            c.rect(-29, -53, 62, 53, "bark", (7, 7, 1, 1))
            c.rect(-40, -22, 84, 24, "honey", 4)
            c.rect(-40, -22, 84, 8, "sand", 3)
            for i, t in enumerate(("red", "amber", "grass", "plum", "red", "sun")):
                c.oval(-28 + i * 12.4, -25, 7, 7, t)
                c.oval(-30 + i * 12.4, -28, 2, 1.6, "white", o=.7)
        with c.at(64, 22):
            window(c, 0, -14, 24, 24, "paper", "sky", arch=True)
    # half an orange as the roof
    with c.cell(1.35, 1.35, 62):
        r = 106
        c.path([("M", [(-r, 0)]), ("C", [(-r, -112), (r, -112), (r, 0)]), ("C", [(r, 70), (-r, 70), (-r, 0)]), ("Z",
                [])], "amber")
        c.path([("M", [(30, -82)]), ("C", [(84, -70), (r, -34), (r, 0)]), ("C", [(r, 36), (56, 52), (6, 52.6)]), ("C",
                [(48, 20), (54, -36), (30, -82)]), ("Z", [])], "carrot", o=.75)
        c.dots([(-70, -14), (-44, -38), (-20, -8), (-58, 18), (-10, -52), (-28, 30), (20, 10), (8, -28), (52, 18),
                (64, -20), (38, -50)], 2.4, "sun")
        c.oval(-48, -48, 24, 11, "butter", turn=-36, o=.85)
        c.oval(2, -84, 12, 6, "leaf")
        c.line([(2, -86), (5, -104)], "bark", 6)
        c.path([("M", [(5, -98)]), ("C", [(14, -126), (46, -124), (54, -106)]), ("C", [(40, -90), (18, -88), (5,
                -98)]), ("Z", [])], "grass")
        c.curve([(8, -99), (28, -107), (46, -107)], "leaf", 2.6)
    crate(c, *iso(.5, 2.45), 1.0, "red", "leaf")
    crate(c, *iso(.95, 2.68), .95, "grass")
    crate(c, *iso(2.55, 2.2), 1.0, "plum")
    return c


SHOPS = {1040010: sweet_shop, 1040020: milk_shop, 1040030: cafe, 1040040: sugar_shop, 1040050: ice_shop,
        1040060: candy_shop, 1040070: fruit_shop}


def all_pictures():
    for deco, draw in SHOPS.items():
        save_deco(draw(), deco, 3)


if __name__ == "__main__":
    all_pictures()
