"""The farm's animals, each standing at the canvas origin and looking to the lower left."""
from nature import shadow


def eye(c, x, y, r=2.6):
    c.oval(x, y, r, r * 1.15, "ink")
    c.oval(x - r * .3, y - r * .4, r * .38, r * .38, "white")


def cow(c, x=0, y=0, s=1.0, flip=False, patch="ink"):
    with c.at(x, y, s, flip):
        shadow(c, 8, 1, 38, 12)
        for lx, tone in ((-14, "mist"), (24, "mist"), (-21, "white"), (17, "white")):
            c.rect(lx - 4.5, -18, 9, 19, tone, 3)
            c.rect(lx - 4.5, -4, 9, 5.5, "bark", 2)
        c.curve([(30, -38), (38, -30), (36, -16)], "white", 3)
        c.oval(36, -14, 3.4, 5, patch)
        c.blob([(-26, -40), (0, -47), (27, -44), (33, -28), (26, -13), (0, -10), (-24, -13), (-31, -28)], "white")
        c.blob([(31, -32), (26, -13), (0, -10), (-22, -13), (0, -16), (24, -20)], "mist", o=.8)
        c.blob([(2, -46), (18, -45), (20, -33), (8, -29), (0, -36)], patch)
        c.blob([(20, -26), (31, -30), (29, -18), (21, -16)], patch)
        c.blob([(-14, -24), (-6, -26), (-3, -17), (-12, -14)], patch)
        c.oval(10, -11, 7, 4.5, "pink")
        with c.at(-28, -44):
            c.oval(-16, -8, 7.5, 4.2, patch, turn=-24)
            c.oval(16, -8, 7.5, 4.2, "white", turn=24)
            c.oval(15, -8, 4, 2.2, "pink", turn=24)
            c.curve([(-8, -15), (-11, -20), (-8, -24)], "sand", 4)
            c.curve([(8, -15), (11, -20), (8, -24)], "sand", 4)
            c.blob([(-12, -14), (0, -18), (12, -14), (13, 0), (8, 12), (-8, 12), (-13, 0)], "white")
            c.blob([(-12.5, -13), (-4, -17), (-3, -6), (-8, 1), (-13, -1)], patch)
            c.oval(0, 8, 13.5, 8.5, "pink")
            c.oval(-3, 5.5, 8, 3.6, "white", o=.35)
            c.oval(-5, 8, 1.8, 2.4, "coral")
            c.oval(5, 8, 1.8, 2.4, "coral")
            eye(c, -6.5, -4, 2.8)
            eye(c, 6.5, -4, 2.8)
            c.line([(-7, 18), (7, 18)], "red", 3.6)
            c.oval(0, 21, 4, 4, "sun")
            c.oval(-1.2, 20, 1.2, 1.2, "white")


def hen(c, x=0, y=0, s=1.0, flip=False, body="white", shade="mist"):
    with c.at(x, y, s, flip):
        shadow(c, 4, 0, 18, 6)
        for lx in (-3, 5):
            c.line([(lx, -8), (lx, 0)], "amber", 2.4)
            c.line([(lx - 4, 1), (lx + 3, 1)], "amber", 2.2)
        c.path([("M", [(-14, -34)]), ("C", [(-6, -40), (-1, -32), (0, -26)]), ("C", [(6, -22), (12, -24), (17, -33)]),
                ("C", [(22, -18), (15, -5), (1, -5)]), ("C", [(-13, -5), (-17, -18), (-14, -34)]), ("Z", [])], body)
        c.path([("M", [(20, -24)]), ("C", [(18, -10), (10, -5), (1, -5)]), ("C", [(-6, -5), (-11, -9), (-13.5, -15)]),
                ("C", [(-4, -6), (14, -8), (20, -24)]), ("Z", [])], shade)
        c.blob([(-1, -20), (8, -21), (12, -15), (5, -10), (-2, -13)], shade)
        for hx, hy in ((-12, -37), (-8, -39.5), (-4.5, -36.5)):
            c.oval(hx, hy, 3, 3.4, "red")
        c.oval(-15, -24, 2.4, 3.6, "red")
        c.poly([(-14, -31), (-21, -27.5), (-14, -25)], "amber", 1.5)
        eye(c, -9.5, -30, 2)


def chick(c, x=0, y=0, s=1.0, flip=False):
    with c.at(x, y, s, flip):
        c.oval(3, 0, 9, 3.4, "pine", o=.16)
        c.oval(0, -7, 8, 7.5, "butter")
        c.oval(2, -5, 5, 4, "sun", o=.7)
        c.poly([(-7, -9), (-12, -7), (-7, -5.5)], "amber", 1)
        eye(c, -4, -9, 1.4)


def sheep(c, x=0, y=0, s=1.0, flip=False):
    with c.at(x, y, s, flip):
        shadow(c, 7, 1, 32, 11)
        for lx in (-13, 15, -7, 21):
            c.rect(lx - 3, -14, 6, 15, "bark" if lx in (-13, 15) else "ink", 2)
        spots = [(-18, -20, 11), (-16, -33, 11), (-3, -40, 12), (12, -38, 12), (23, -30, 11), (22, -18, 10), (8, -14,
                11), (-6, -14, 10)]
        for px, py, r in spots:
            c.oval(px, py, r, r, "sand")
        for px, py, r in spots + [(3, -27, 17)]:
            c.oval(px - 1.5, py - 2.5, r * .9, r * .88, "paper")
        for px, py in ((0, -34), (12, -28), (4, -20), (18, -22)):
            c.curve([(px - 4, py), (px, py + 3), (px + 4, py)], "sand", 2)
        with c.at(-24, -32):
            c.oval(-11, -1, 7, 3.6, "bark", turn=18)
            c.oval(11, -1, 7, 3.6, "bark", turn=-18)
            c.blob([(-9, -8), (0, -10), (9, -8), (9, 3), (4, 11), (-4, 11), (-9, 3)], "wood")
            c.blob([(-6, -8), (0, -9), (2, -4), (-3, 2), (-8, 0)], "honey", o=.6)
            for px, py, r in ((-5, -10, 6), (4, -11, 6.5), (0, -14, 6)):
                c.oval(px, py, r, r * .9, "paper")
            eye(c, -4.5, -1, 2)
            eye(c, 4.5, -1, 2)
            c.curve([(-2.5, 6), (0, 7.6), (2.5, 6)], "ink", 1.5)


def bee(c, x=0, y=0, s=1.0, flip=False):
    with c.at(x, y, s, flip):
        c.oval(1, -9, 4, 7, "ice", turn=-18, o=.9)
        c.oval(6, -8, 4, 6.5, "white", turn=22, o=.9)
        c.oval(1, 0, 10, 7.5, "sun")
        c.oval(-1, -3, 6, 2.4, "butter")
        c.curve([(0, -7), (2, 0), (0, 7)], "ink", 3)
        c.curve([(5.4, -6), (7.4, 0), (5.4, 6)], "ink", 3)
        eye(c, -5.5, -1, 1.7)
        c.curve([(-6, -6), (-9, -10), (-11, -10)], "ink", 1.4)


def butterfly(c, x=0, y=0, s=1.0, tone="lilac", spot="lavender"):
    with c.at(x, y, s):
        for side in (-1, 1):
            c.oval(side * 6, -4, 6.5, 5, tone, turn=side * -35)
            c.oval(side * 5, 4, 4.4, 3.6, tone, turn=side * 30)
            c.oval(side * 6.5, -4.5, 2.6, 2, spot, turn=side * -35)
        c.line([(0, -6), (0, 6)], "ink", 2.2)
