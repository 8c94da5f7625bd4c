"""Parts of buildings: walls, roofs, windows, doors, awnings, barrels. Walls take flat drawings, skewed to the ground."""
import math

from kit import iso, mix
from nature import flower, shadow, tuft

# (lit, shaded) tones of walls and roofs; roofs have a third for the highlight
WALLS = dict(
    cream=("paper", "sand"), wood=("honey", "wood"), red=("red", "berry"), brown=("wood", "bark"), white=("white",
            "mist"),
    pink=("pink", "coral"), mint=("mint", "teal"), sky=("ice", "sky"), butter=("butter", "sun"), lilac=("lavender",
            "lilac"),
    stone=("mist", "stone"))
ROOFS = dict(
    red=("red", "berry", "coral"), teal=("teal", mix("teal", "navy", .45), "mint"), blue=("blue", "navy", "sky"),
    amber=("amber", "wood", "sun"), plum=("lilac", "plum", "lavender"), coral=("coral", "red", "pink"),
    leaf=("leaf", "pine", "grass"), straw=("sun", "amber", "butter"), brown=("wood", "bark", "honey"),
    white=("paper", "sand", "white"), pink=("pink", "coral", "white"))


def walls(c, x0, y0, x1, y1, h, kind="cream", z=0, base=0, planks=0, corner=None):
    """The two visible walls of a box. `planks` is the distance of plank lines, `base` the height of a stone foot."""
    lit, shade = WALLS[kind]
    for wall, lx, ly, cells, tone, line in ((c.wall_l, x0, y1, x1 - x0, lit, shade),
                                            (c.wall_r, x1, y1, y1 - y0, shade, mix(*WALL_LINES.get(kind, ("bark",
                                                    "wood", .5))))):
        w = cells * 60
        with wall(lx, ly, z):
            c.rect(0, -h, w, h, tone, 2)
            if planks:
                n = max(1, round(w / planks))
                for i in range(1, n):
                    c.line([(w * i / n, -h + 3), (w * i / n, -3)], line, 1.6, so=.5)
            if base:
                c.rect(-1, -base, w + 2, base + 1, "mist" if tone == lit else "stone", 3)
                n = max(2, round(w / 22))
                for i in range(n):
                    if i % 2 == 0:
                        c.rect(w * i / n + 2, -base * .85, w / n - 3, base * .55, "white" if tone == lit else "mist",
                                3, o=.45)
            if corner:
                c.rect(0 if wall == c.wall_r else w - 6, -h, 6, h, corner, 1)
                c.rect(w - 6 if wall == c.wall_r else 0, -h, 6, h, corner, 1)


WALL_LINES = dict(cream=("honey", "wood", .2), white=("mist", "stone", .5), pink=("coral", "red", .5), mint=("teal",
        "navy", .2),
                  sky=("sky", "blue", .4), red=("berry", "ink", .3), butter=("sun", "amber", .5), lilac=("lilac",
                          "plum", .5),
                  stone=("stone", "ink", .2))


def _slope(c, a, b, down, tones, rows, scallop=True, patches=()):
    """A roof face from the ridge a-b; `down` is the way from ridge to eave."""
    tone, line, shine = tones
    ux, uy = b[0] - a[0], b[1] - a[1]
    w = max(1, abs(ux))
    hgt = math.hypot(*down)
    with c.matrix(ux / w, uy / w, down[0] / hgt, down[1] / hgt, *a):
        c.rect(0, 0, w, hgt, tone, 3)
        step = hgt / rows
        n = max(3, round(w / 19))
        for r in range(1, rows):
            y = r * step
            off = .5 if r % 2 else 0
            cmds = [("M", [(0, y)])]
            if scallop:
                xs = [max(0, min(w, (i + off) * w / n)) for i in range(0, n + 1)]
                if off:
                    xs = [0] + xs
                cmds = [("M", [(xs[0], y - 3)])]
                for p, q in zip(xs, xs[1:]):
                    cmds.append(("Q", [((p + q) / 2, y + 6), (q, y - 3)]))
            else:
                cmds.append(("L", [(w, y)]))
            c.path(cmds, None, stroke=line, sw=2, so=.55)
        for px, pr in patches:
            c.rect(px * w, (pr + .22) * step, w / n * .9, step * .55, shine, 5, o=.55)
        c.rect(2, 1, w - 4, min(7, step * .4), shine, 3, o=.75)


def gable(c, x0, y0, x1, y1, z, rise, kind="red", wall="cream", axis="x", over=.14, rows=5, trim="cream", scallop=True,
          patches=((.15, 1), (.62, 3), (.4, 2), (.8, 1)), round_window=True):
    """A gable roof. axis x: the big slope looks to the lower left, the gable wall to the lower right; y: turned."""
    tone, line, shine = ROOFS[kind]
    lit, shade = WALLS[wall]
    if axis == "x":
        ym, o = (y0 + y1) / 2, over
        drop = rise * o / ((y1 - y0) / 2)
        a, b = iso(x0 - o, ym, z + rise), iso(x1 + o, ym, z + rise)
        d, e = iso(x0 - o, y1 + o, z - drop), iso(x1 + o, y1 + o, z - drop)
        f = iso(x1 + o, y0 - o, z - drop)
        c.poly([iso(x1, y1, z - 1), iso(x1, ym, z + rise), iso(x1, y0, z - 1)], shade)
        if round_window:
            with c.wall_r(x1, ym, z + rise * .42):
                round_glass(c, 0, 0, min(13, rise * .17))
        under = mix("bark", "ink", .3)
        c.poly([b, f, iso(x1, y0, z - 1), iso(x1, ym, z + rise - 3)], under, o=.55)
        c.poly([(d[0], d[1] + 5), (e[0], e[1] + 5), e, d], line, 2)
        _slope(c, a, b, (d[0] - a[0], d[1] - a[1]), (tone, line, shine), rows, scallop, patches)
        c.line([f, b, e], mix("sand", "honey", .45) if trim == "cream" else trim, 9)
        c.line([(f[0], f[1] - 1.5), (b[0], b[1] - 1.5), (e[0], e[1] - 1.5)], trim, 5.5)
    else:
        xm, o = (x0 + x1) / 2, over
        drop = rise * o / ((x1 - x0) / 2)
        a, b = iso(xm, y1 + o, z + rise), iso(xm, y0 - o, z + rise)
        d, e = iso(x1 + o, y1 + o, z - drop), iso(x1 + o, y0 - o, z - drop)
        f = iso(x0 - o, y1 + o, z - drop)
        c.poly([iso(x0, y1, z - 1), iso(xm, y1, z + rise), iso(x1, y1, z - 1)], lit)
        if round_window:
            with c.wall_l(xm, y1, z + rise * .42):
                round_glass(c, 0, 0, min(13, rise * .17))
        c.poly([a, f, iso(x0, y1, z - 1), iso(xm, y1, z + rise - 3)], mix("bark", "ink", .3), o=.35)
        c.poly([(d[0], d[1] + 5), (e[0], e[1] + 5), e, d], mix("ink", "bark", .5), 2)
        shaded = (mix(tone, line, .45), line, tone)
        _slope(c, a, b, (d[0] - a[0], d[1] - a[1]), shaded, rows, scallop, patches)
        c.line([f, a, d], mix("sand", "honey", .45) if trim == "cream" else trim, 9)
        c.line([(f[0], f[1] - 1.5), (a[0], a[1] - 1.5), (d[0], d[1] - 1.5)], trim, 5.5)


def hip(c, x0, y0, x1, y1, z, rise, kind="teal", over=.16, rows=4, top=0.0):
    """A roof with four slopes, of which two are seen; `top` is the half length of the ridge along x in cells."""
    tone, line, shine = ROOFS[kind]
    o = over
    xm, ym = (x0 + x1) / 2, (y0 + y1) / 2
    l, m, r = iso(x0 - o, y1 + o, z), iso(x1 + o, y1 + o, z), iso(x1 + o, y0 - o, z)
    p, q = iso(xm - top, ym, z + rise), iso(xm + top, ym, z + rise)
    c.poly([(l[0], l[1] + 5), (m[0], m[1] + 6), (r[0], r[1] + 5), r, m, l], line, 2)
    c.poly([q, m, r], line, 4)
    c.poly([q, m, r], mix(tone, line, .45), 3)
    c.poly([p, q, m, l], tone, 4)
    for i in range(1, rows):
        t = i / rows

        def at(u, v):
            return (u[0] + (v[0] - u[0]) * t, u[1] + (v[1] - u[1]) * t)
        c.line([at(p, l), at(q, m), at(q, r)], line, 2, so=.5)
    c.line([q, m], shine, 3, so=.7)
    c.line([(p[0], p[1]), (p[0] + (l[0] - p[0]) * .9, p[1] + (l[1] - p[1]) * .9)], shine, 4, so=.6)


# ---- flat parts, drawn inside wall_l or wall_r; (x, y) is the middle of the foot unless told
def round_glass(c, x, y, r, frame="paper"):
    c.oval(x, y, r + 3, r + 3, frame)
    c.oval(x, y, r, r, "sky")
    c.poly([(x - r * .7, y + r * .1), (x + r * .1, y - r * .75), (x + r * .5, y - r * .6), (x - r * .45, y + r * .5)],
            "white", 2, o=.6)
    c.line([(x - r, y), (x + r, y)], frame, 2)
    c.line([(x, y - r), (x, y + r)], frame, 2)


def window(c, x, y, w=30, h=34, frame="paper", glass="sky", box=None, shutters=None, arch=False, lit=True):
    if shutters:
        for sx in (x - w / 2 - 11, x + w / 2 + 1):
            c.rect(sx, y - h, 10, h, shutters, 2)
            for i in (1, 2, 3):
                c.line([(sx + 2, y - h + h * i / 4), (sx + 8, y - h + h * i / 4)], "ink", 1.2, so=.3)
    r = (w / 2, w / 2, 3, 3) if arch else 4
    c.rect(x - w / 2 - 3.5, y - h - 3.5, w + 7, h + 7, frame, r)
    c.rect(x - w / 2, y - h, w, h, glass, r if arch else 2)
    c.poly([(x - w * .42, y - h * .3), (x + w * .05, y - h * .92), (x + w * .3, y - h * .92), (x - w * .3,
            y - h * .1)], "white", 2, o=.55)
    c.line([(x, y - h), (x, y)], frame, 2.6)
    c.line([(x - w / 2, y - h * .52), (x + w / 2, y - h * .52)], frame, 2.6)
    c.rect(x - w / 2 - 6, y + 1, w + 12, 5, frame, 2)
    if box:
        flower_box(c, x, y + 4, w + 8, box)


def flower_box(c, x, y, w, bloom="red", wood="wood"):
    n = max(3, int(w / 9))
    for i in range(n):
        px = x - w / 2 + (i + .5) * w / n
        c.oval(px, y - 2, 7, 6, "leaf" if i % 2 else "grass")
    for i in range(n):
        px = x - w / 2 + (i + .5) * w / n
        c.oval(px, y - 6 - (i % 2) * 3, 4, 4, bloom if i % 3 else "white")
        c.oval(px, y - 6 - (i % 2) * 3, 1.4, 1.4, "sun")
    c.rect(x - w / 2 - 1, y, w + 2, 10, wood, 3)
    c.rect(x - w / 2 + 1, y + 1, w - 2, 3, "honey", 1, o=.8)


def door(c, x, y, w=36, h=58, tone="teal", frame="paper", arch=True, glass=True):
    r = (w * .45, w * .45, 2, 2) if arch else 3
    c.rect(x - w / 2 - 5, y - h - 5, w + 10, h + 5, frame, r)
    c.rect(x - w / 2, y - h, w, h, tone, r)
    for i in (1, 2):
        c.line([(x - w / 2 + w * i / 3, y - h + (6 if arch else 2)), (x - w / 2 + w * i / 3, y - 1)], "ink", 1.4,
                so=.25)
    if glass:
        c.oval(x, y - h * .68, w * .2, w * .2, "butter")
        c.oval(x, y - h * .68, w * .2, w * .2, None, stroke=frame, sw=2)
    c.oval(x + w * .32, y - h * .4, 2.6, 2.6, "sun")
    c.rect(x - w / 2 - 8, y - 2, w + 16, 6, "mist", 2)


def barn_door(c, x, y, w, h, tone="berry", frame="paper"):
    c.rect(x - w / 2 - 4, y - h - 4, w + 8, h + 4, frame, 3)
    for side in (-1, 1):
        x0 = x + (0 if side > 0 else -w / 2)
        c.rect(x0 + 1, y - h, w / 2 - 2, h, tone, 1)
        c.line([(x0 + 4, y - h + 4), (x0 + w / 2 - 4, y - 4)], frame, 3.4)
        c.line([(x0 + w / 2 - 4, y - h + 4), (x0 + 4, y - 4)], frame, 3.4)
        c.rect(x0 + 2.5, y - h + 2, w / 2 - 5, h - 4, None, 1, stroke=frame, sw=3.4)


def awning(c, x0, x1, y, z, depth=.5, drop=20, tones=("red", "paper"), n=8, side="l"):
    """A striped canopy on a wall, with a scalloped hem. On the right wall x0 and x1 run along y."""
    def at(u, out, h):
        return iso(u, y + out, h) if side == "l" else iso(y + out, u, h)
    a, b = (x0, x1) if side == "l" else (x1, x0)
    for i in range(n):
        u, v = a + (b - a) * i / n, a + (b - a) * (i + 1) / n
        p, q, r, s = at(u, 0, z), at(v, 0, z), at(v, depth, z - drop), at(u, depth, z - drop)
        hem = ((r[0] + s[0]) / 2, (r[1] + s[1]) / 2 + 13)
        tone = tones[i % 2]
        c.path([("M", [p]), ("L", [q]), ("L", [r]), ("L", [(r[0], r[1] + 5)]), ("Q", [hem, (s[0], s[1] + 5)]), ("L",
                [s]), ("Z", [])],
               tone, stroke=tone, sw=.6)
        c.path([("M", [r]), ("L", [(r[0], r[1] + 5)]), ("Q", [hem, (s[0], s[1] + 5)]), ("L", [s]), ("Z", [])], "ink",
                o=.12)
    if side == "r":
        c.poly([at(a, 0, z), at(b, 0, z), at(b, depth, z - drop), at(a, depth, z - drop)], "ink", o=.1)


def chimney(c, x, y, z, h=40, w=.3, kind="stone", smoke=True):
    lit, shade = WALLS[kind]
    with c.cell(x, y, z):
        a = w * 60
        c.poly([(-a, -h - a * .5), (0, -h), (0, 0), (-a, -a * .5)], lit)
        c.poly([(a, -h - a * .5), (0, -h), (0, 0), (a, -a * .5)], shade)
        t = a + 3
        c.poly([(-t, -h - a * .5), (0, -h + 4), (t, -h - a * .5), (t, -h - a * .5 - 7), (-t, -h - a * .5 - 7)], shade,
                1)
        c.poly([(-t, -h - a * .5 - 7), (0, -h - 3), (t, -h - a * .5 - 7), (0, -h - a - 10)], lit, 1)
        c.poly([(-a * .55, -h - a * .5 - 7), (0, -h - 6), (a * .55, -h - a * .5 - 7), (0, -h - a - 5)], "ink", o=.75)
        if smoke:
            with c.flowing():
                for sx, sy, r, o in ((3, -h - 26, 7, .85), (9, -h - 41, 9.5, .7), (4, -h - 58, 12, .5)):
                    c.oval(sx, sy, r, r * .9, "white", o=o)


def barrel(c, x, y, s=1.0, fill=None):
    with c.at(x, y, s):
        shadow(c, 7, 0, 18, 7)
        c.path([("M", [(-12, -30)]), ("Q", [(-17, -15), (-12, 1)]), ("Q", [(0, 8), (12, 1)]), ("Q", [(17, -15), (12,
                -30)]), ("Z", [])], "wood")
        c.path([("M", [(3, -30)]), ("L", [(12, -30)]), ("Q", [(17, -15), (12, 1)]), ("Q", [(8, 4), (3, 5)]), ("Z",
                [])], "bark", o=.6)
        c.curve([(-14.4, -20), (0, -15), (14.4, -20)], "stone", 3)
        c.curve([(-14.4, -8), (0, -3), (14.4, -8)], "stone", 3)
        c.oval(0, -30, 12, 5.5, "honey")
        c.oval(0, -30, 9, 3.8, fill or "bark")


def crate(c, x, y, s=1.0, goods="red", leaf=None):
    """An open crate full of round goods."""
    with c.at(x, y, s):
        shadow(c, 9, -2, 30, 11)
        c.poly([(-24, -18), (0, -30), (24, -18), (0, -6)], "bark", 1)
        for gx, gy in ((0, -26), (-9, -21), (9, -21), (-15, -17), (0, -17), (15, -17), (-7, -13), (7, -13)):
            c.oval(gx, gy, 6, 6, goods)
            c.oval(gx - 1.8, gy - 2, 1.8, 1.5, "white", o=.6)
            if leaf:
                c.oval(gx + 1, gy - 6, 2, 4, leaf, turn=20)
        for sx, tone, low in ((-1, "honey", "wood"), (1, "wood", "bark")):
            c.poly([(sx * 24, -17), (0, -5), (0, 8), (sx * 24, -4)], tone, 1)
            c.line([(sx * 23, -10.5), (0, 1.5)], low, 1.6)


def sack(c, x, y, s=1.0, fill="sand", mark="wood"):
    with c.at(x, y, s):
        shadow(c, 7, 0, 18, 7)
        c.blob([(-13, -2), (-14, -16), (-7, -26), (-8, -34), (7, -34), (7, -26), (14, -15), (13, -2), (0, 4)], fill)
        c.blob([(5, 2), (8, -12), (5, -25), (8, -24), (14, -15), (13, -2)], "honey", o=.7)
        c.line([(-7, -27), (7, -27)], mark, 3)
        c.oval(-2, -12, 4.5, 4.5, mark, o=.8)


def lantern(c, x, y, h=60, s=1.0):
    with c.at(x, y, s):
        shadow(c, 6, 1, 12, 5)
        c.line([(0, 0), (0, -h)], "ink", 4.5)
        c.curve([(0, -h), (3, -h - 8), (11, -h - 6)], "ink", 3.4)
        c.oval(11, -h + 8, 15, 15, "butter", o=.3)
        c.rect(4.5, -h - 1, 13, 17, "butter", 4)
        c.rect(7, -h + 2, 4, 11, "white", 2, o=.8)
        c.poly([(2, -h), (11, -h - 8), (20, -h)], "ink", 1.5)
        c.rect(4, -h + 14, 14, 3.5, "ink", 1)


def picket(c, x0, y0, x1, y1, n, tones=("white", "mist"), h=24):
    """A picket fence between two cell points."""
    a, b = iso(x0, y0), iso(x1, y1)
    for k in (.35, .7):
        c.line([(a[0], a[1] - h * k), (b[0], b[1] - h * k)], tones[1], 3.6)
    for i in range(n + 1):
        t = i / n
        x, y = a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t
        c.poly([(x - 3.6, y), (x - 3.6, y - h + 4), (x, y - h - 1), (x + 3.6, y - h + 4), (x + 3.6, y)], tones[0], 1)
        c.rect(x + 1.2, y - h + 4, 2.4, h - 4, tones[1])


def rail_fence(c, pts, tones=("honey", "wood", "bark"), h=26, step=.9):
    """A ranch fence along cell points: round posts and two rails."""
    for (x0, y0), (x1, y1) in zip(pts, pts[1:]):
        a, b = iso(x0, y0), iso(x1, y1)
        n = max(1, round(math.hypot(x1 - x0, y1 - y0) / step))
        for k in (.38, .76):
            c.line([(a[0], a[1] - h * k + 1.5), (b[0], b[1] - h * k + 1.5)], tones[2], 5)
            c.line([(a[0], a[1] - h * k), (b[0], b[1] - h * k)], tones[0], 4)
        for i in range(n + 1):
            t = i / n
            x, y = a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t
            c.rect(x - 4, y - h - 1, 8, h + 3, tones[1], 2.5)
            c.rect(x + 1, y - h, 3, h + 1, tones[2], 1.5, o=.7)
            c.oval(x, y - h - .5, 4, 2.2, tones[0])


def bunting(c, a, b, n=7, sag=14, tones=("red", "sun", "teal", "paper")):
    pts = []
    for i in range(n + 1):
        t = i / n
        pts.append((a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t + sag * 4 * t * (1 - t)))
    c.curve(pts, "bark", 1.6)
    for i in range(n):
        p, q = pts[i], pts[i + 1]
        mx, my = (p[0] + q[0]) / 2, (p[1] + q[1]) / 2
        c.poly([(p[0] * .85 + mx * .15, p[1] * .85 + my * .15), (q[0] * .85 + mx * .15, q[1] * .85 + my * .15), (mx,
                my + 13)], tones[i % len(tones)], 1)


def flower_row(c, spots, tones=("red", "sun", "white")):
    for i, (x, y) in enumerate(spots):
        px, py = iso(x, y)
        tuft(c, px, py + 1, .8, "leaf")
        flower(c, px, py, .95, tones[i % len(tones)], "sun" if tones[i % len(tones)] != "sun" else "amber")
