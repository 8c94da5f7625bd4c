#!/usr/bin/env python3
"""Pages of the album and the login bonus headers: scenes with the neighbours."""
from kit import *
from icons import LEAF, present, station
from items import bread, corn_bread, cream_puffs, hot_cocoa, jam_tart, milk, pancakes, pumpkin_pie, strawberry, torte

W, H = 720, 440
JOINTS = (
    ("tail", 12, 22),
    ("arm_back", 18, 40),
    ("leg_back", 8, 19),
    ("leg", -8, 19),
    ("body", 0, 0),
    ("head", 0, 45),
    ("arm", -15, 41),
)


def figure(p, look, x, y, scale=1.0, mood="", flip=False, inside=None, shadow=True, **angles):
    """A neighbour with its feet at x, y; angles turn the parts: arm=-60 lifts the arm."""
    look = f"chara_{look:05d}" if look < 100 else f"costume_{look}"
    side = -1 if flip else 1
    if shadow:
        p.flat(ellipse(x + 4 * scale, y, 30 * scale, 7 * scale), "ink", 0.16, inside=inside)
    for part, jx, jy in JOINTS:
        name = f"{look}_{part}" + (f"_{mood}" if part == "head" and mood else "")
        if os.path.exists(os.path.join(PICTURES, "Characters", name + ".svg")):
            p.load(
                "Characters",
                name,
                (x + side * jx * scale, y - jy * scale),
                scale,
                side * -angles.get(part, 0),
                flip,
                inside,
            )


def sky(p, top, low, rows=5):
    for i in range(rows):
        p.flat(rect(0, H * 0.72 * i / rows, W, H * 0.72 / rows + 2), mix(top, low, i / (rows - 1)))


def hill(p, points, tones, light=True):
    """Points of the ridge from left to right."""
    shape = Polygon([(-60, H + 40)] + list(spline(points, False)) + [(W + 60, H + 40)]).buffer(0)
    p.flat(shape, tones[1], inside=FRAME)
    if light:
        p.flat(shape.difference(move(shape, 0, 7)), tones[2], inside=FRAME)
    return shape


def cloud(p, x, y, s, colour="white", alpha=1.0):
    shape = join(
        circle(x, y, 22 * s),
        circle(x + 26 * s, y - 10 * s, 26 * s),
        circle(x + 54 * s, y, 20 * s),
        rect(x - 20 * s, y, 92 * s, 20 * s, 10 * s),
    )
    p.flat(shape, colour, alpha, inside=FRAME)


def glow(p, x, y, radii, colour, alpha=0.16):
    for r in radii:
        p.flat(circle(x, y, r), colour, alpha, inside=FRAME)


def tuft(p, x, y, colour="leaf", s=1.0):
    p.flat(
        join(*[stroke([(x, y), (x + d * 5 * s, y - (13 - abs(d) * 3) * s)], 3.4 * s, 1.4 * s) for d in (-1, 0, 1)]),
        colour,
    )


def blossom(p, x, y, colour="white", r=5):
    p.flat(stroke([(x, y), (x + 1, y + 13)], 2), "leaf")
    p.flat(
        join(*[circle(x + r * math.cos(a * 1.257), y + r * math.sin(a * 1.257), r * 0.62) for a in range(5)]), colour
    )
    p.flat(circle(x, y, r * 0.5), "sun")


def meadow(p, seed, low, count, colours=("white", "pink", "butter")):
    import random

    dice = random.Random(seed)
    for i in range(count):
        x, y = dice.uniform(10, W - 10), dice.uniform(low, H - 8)
        if i % 3:
            tuft(p, x, y, "leaf", 0.9)
        else:
            blossom(p, x, y - 8, colours[i % len(colours)], 4.5)


def far_tree(p, x, y, s, tones=LEAF):
    p.flat(rect(x - 4 * s, y - 26 * s, 8 * s, 28 * s, 2), "wood")
    crown = join(
        circle(x, y - 52 * s, 22 * s), circle(x - 15 * s, y - 36 * s, 16 * s), circle(x + 15 * s, y - 36 * s, 16 * s)
    )
    p.flat(crown, tones[0])
    p.flat(move(crown, -5 * s, -5 * s), tones[1], inside=crown)


FRAME = rect(0, 0, W, H)


def first_morning(p):
    sky(p, "sky", "butter", 7)
    glow(p, 540, 190, (190, 140, 96), "white", 0.28)
    p.flat(circle(540, 190, 56), "sun")
    p.flat(circle(540, 190, 46), "butter")
    cloud(p, 70, 80, 1.1, "white", 0.85)
    cloud(p, 330, 52, 0.8, "white", 0.7)
    cloud(p, 610, 84, 0.7, "white", 0.75)
    hill(p, [(-40, 250), (140, 214), (330, 250), (520, 226), (760, 262)], ("leaf", mix("grass", "sky", 0.35), "lime"))
    for x, y, s in ((40, 250, 0.9), (88, 240, 1.1), (668, 262, 1.1), (626, 254, 0.8)):
        far_tree(p, x, y, s)
    hill(p, [(-40, 300), (200, 276), (460, 292), (760, 270)], ("leaf", "grass", "lime"))
    p.load("Farm", "deco_1000000", (214, 330), 0.86)
    for x, y in ((520, 330), (640, 380)):
        p.load("Farm", "deco_1010000", (x, y), 0.95)
        p.load("Farm", "crop_100000_3", (x, y), 0.95)
    meadow(p, 4, 396, 22)
    figure(p, 1, 404, 408, 1.75, "smile", flip=True, arm=-50)
    p.load("Characters", "prop_watering_can", (461, 326), 1.5, 8, True)


def fresh_bread(p):
    p.flat(FRAME, mix("sand", "honey", 0.25))
    for y in range(0, 300, 36):
        for x in range(-20, W, 74):
            p.flat(rect(x + (37 if y // 36 % 2 else 0), y, 68, 30, 6), mix("sand", "cream", 0.35), 0.6, inside=FRAME)
    # window to a blue morning
    p.flat(rect(66, 50, 168, 150, 16), "bark")
    glass = rect(76, 60, 148, 130, 9)
    p.flat(glass, "sky")
    p.flat(join(ellipse(110, 196, 80, 40), ellipse(210, 200, 60, 34)), "grass", inside=glass)
    p.flat(circle(188, 92, 17), "butter", inside=glass)
    p.flat(join(rect(146, 60, 8, 130), rect(76, 120, 148, 8)), "bark")
    for x in (58, 182):
        p.flat(blob((x, 44), (x + 62, 44), (x + 52, 110), (x + 10, 100)), "coral")
        p.flat(join(*[stroke([(x + 16 + 13 * i, 50), (x + 15 + 11 * i, 98)], 3) for i in range(3)]), "red", 0.6)
    # oven
    oven = join(rect(452, 110, 236, 230, 20), circle(570, 130, 112))
    p.flat(oven, mix("carrot", "bark", 0.45), inside=FRAME)
    for y in range(14, 340, 26):
        for x in range(440, 700, 48):
            p.flat(
                rect(x + (24 if y // 26 % 2 else 0), y, 43, 21, 5), mix("carrot", "wood", 0.55), inside=oven.buffer(-6)
            )
    mouth = join(rect(500, 200, 140, 92), circle(570, 202, 70))
    p.flat(mouth.buffer(13), "bark")
    p.flat(mouth, "ink")
    glow(p, 570, 286, (74, 58, 42), "carrot", 0.4)
    for x, h, c in ((536, 62, "carrot"), (570, 84, "carrot"), (606, 58, "carrot"), (552, 44, "sun"), (586, 50, "sun")):
        p.flat(
            blob((x - 17, 290), (x - 12, 290 - h * 0.5), (x, 290 - h), (x + 13, 290 - h * 0.5), (x + 17, 290)),
            c,
            inside=mouth,
        )
    p.flat(rect(486, 286, 168, 16, 6), "mist")
    # shelf
    p.flat(rect(262, 150, 176, 13, 5), "wood")
    for x, d in ((296, bread), (352, pumpkin_pie), (406, corn_bread)):
        p.place(d, x, 126, 0.56)
    figure(p, 3, 410, 372, 2.25, "smile", arm=-58)
    figure(p, 2, 182, 372, 2.05, "smile", flip=True, arm=-35)
    # the table in front
    p.flat(rect(-10, 336, 740, 120), "wood")
    p.flat(rect(-10, 330, 740, 26), "honey")
    p.flat(rect(-10, 330, 740, 6), "sand")
    for x, y, s, d in (
        (80, 312, 1.0, jam_tart),
        (292, 310, 1.35, bread),
        (530, 314, 1.0, cream_puffs),
        (640, 308, 1.05, milk),
    ):
        p.flat(ellipse(x + 4, y + 40 * s, 46 * s, 9 * s), "ink", 0.2)
        p.place(d, x, y, s)
    for x in (258, 292, 326):
        p.flat(stroke([(x, 262), (x + 8, 244), (x - 4, 226), (x + 6, 206)], 7, 2), "white", 0.75)
    for x in range(40, 720, 120):
        p.flat(rect(x, 372, 70, 5, 2), "bark", 0.4)


def lamp(p, x, y, s=1.0):
    glow(p, x, y - 120 * s, (78 * s, 54 * s, 34 * s), "butter", 0.22)
    p.flat(rect(x - 3.5 * s, y - 104 * s, 7 * s, 106 * s, 3), "ink")
    p.flat(rect(x - 12 * s, y - 6 * s, 24 * s, 8 * s, 3), "ink")
    p.flat(
        poly(
            [(x - 14 * s, y - 134 * s), (x + 14 * s, y - 134 * s), (x + 9 * s, y - 104 * s), (x - 9 * s, y - 104 * s)],
            2,
        ),
        "butter",
    )
    p.flat(poly([(x - 19 * s, y - 132 * s), (x, y - 148 * s), (x + 19 * s, y - 132 * s)], 2), "ink")


def station_lights(p):
    sky(p, "navy", mix("navy", "lilac", 0.6), 7)
    for i in range(46):
        x, y = (i * 137) % W, (i * 71) % 210
        p.flat(star(x, y, 2.4 + i % 3 * 1.3, 1, 4), "butter", 0.9)
    p.flat(circle(600, 78, 40), "butter")
    glow(p, 600, 78, (84, 62), "butter", 0.14)
    p.flat(circle(618, 66, 34), mix("navy", "lilac", 0.08))
    hill(
        p,
        [(-40, 240), (160, 196), (380, 240), (560, 208), (760, 246)],
        ("navy", mix("navy", "teal", 0.4), mix("navy", "teal", 0.6)),
    )
    hill(p, [(-40, 290), (240, 262), (760, 284)], ("navy", mix("navy", "pine", 0.7), mix("pine", "leaf", 0.4)))
    # the station house
    p.flat(rect(66, 118, 250, 204, 6), mix("honey", "plum", 0.35))
    p.flat(rect(290, 118, 26, 204), mix("wood", "plum", 0.5))
    p.flat(poly([(32, 126), (92, 44), (290, 44), (350, 126)], 5), mix("berry", "plum", 0.4))
    p.flat(poly([(34, 126), (92, 46), (290, 46), (297, 57), (102, 59), (54, 126)], 3), mix("red", "plum", 0.3))
    for x in (84, 168, 252):
        glow(p, x + 24, 170, (46,), "butter", 0.16)
        p.flat(rect(x, 142, 48, 56, 8), "bark")
        p.flat(rect(x + 5, 147, 38, 46, 5), "butter")
        p.flat(join(rect(x + 22, 147, 4, 46), rect(x + 5, 168, 38, 4)), "bark")
    p.flat(join(rect(164, 232, 56, 90), circle(192, 234, 28)), "bark")
    p.flat(join(rect(169, 236, 46, 86), circle(192, 236, 23)), mix("amber", "butter", 0.4))
    p.flat(circle(192, 88, 23), "bark")
    p.flat(circle(192, 88, 19), "paper")
    p.flat(join(stroke([(192, 88), (192, 75)], 3.4), stroke([(192, 88), (201, 92)], 3.4)), "ink")
    # platform and rails
    p.flat(rect(-10, 318, 740, 40), mix("stone", "plum", 0.25))
    p.flat(rect(-10, 318, 740, 9), mix("mist", "plum", 0.15))
    p.flat(rect(-10, 356, 740, 100), mix("bark", "navy", 0.45))
    for x in range(-10, 730, 44):
        p.flat(rect(x, 394, 26, 17, 3), mix("bark", "ink", 0.4))
    p.flat(join(rect(-10, 392, 740, 6), rect(-10, 408, 740, 6)), "mist")
    p.place(station, 560, 308, 2.65)
    glow(p, 444, 326, (44, 28), "butter", 0.28)
    p.flat(circle(444, 326, 11), "white")
    for x, y, r in ((468, 118, 18), (448, 92, 24), (414, 66, 30)):
        p.flat(circle(x, y + 46, r), "white", 0.5)
    lamp(p, 30, 322, 1.05)
    lamp(p, 366, 322, 1.05)
    figure(p, 4, 268, 346, 1.4, "smile", flip=True, arm=-70)
    figure(p, 5, 112, 346, 1.4, "smile", flip=True)


def sheep(p, x, y, s=1.0, flip=False):
    def draw(q):
        for dx in (30, 40, 58, 68):
            q.flat(rect(dx, 64, 6, 20, 3), "bark")
        wool = join(
            *[
                circle(a, b, r)
                for a, b, r in ((32, 46, 16), (48, 38, 18), (66, 44, 17), (72, 58, 13), (50, 60, 18), (32, 60, 13))
            ]
        )
        q.flat(wool, "mist")
        q.flat(move(wool, -3, -4), "white", inside=wool)
        q.flat(ellipse(18, 46, 12, 14, 10), "honey")
        q.flat(turn(ellipse(31, 40, 9, 5), 30), "honey")
        q.flat(circle(20, 34, 10), "white")
        q.flat(circle(14, 45, 2.2), "ink")

    p.flat(ellipse(x + 4, y + 36 * s, 32 * s, 6 * s), "pine", 0.3)
    p.place(draw, x, y, s, flip=flip)


def sheep_hill(p):
    sky(p, mix("blue", "sky", 0.6), "ice", 7)
    # clouds that look like sheep
    for x, y, s in ((420, 110, 1.25), (96, 76, 0.8), (610, 62, 0.62)):
        cloud(p, x, y, s, "white")
        cloud(p, x + 4 * s, y + 6 * s, s * 0.9, "ice", 0.5)
        p.flat(ellipse(x - 24 * s, y + 2 * s, 14 * s, 16 * s, 12), "white")
        p.flat(turn(ellipse(x - 10 * s, y - 10 * s, 9 * s, 5 * s), 30), "ice")
        p.flat(
            join(rect(x + 4 * s, y + 18 * s, 7 * s, 15 * s, 3 * s), rect(x + 44 * s, y + 18 * s, 7 * s, 15 * s, 3 * s)),
            "white",
        )
        p.flat(circle(x - 28 * s, y, 2.4 * s), "sky")
    hill(p, [(-40, 300), (110, 262), (300, 300), (760, 330)], ("leaf", mix("grass", "sky", 0.3), "lime"))
    far_tree(p, 60, 286, 1.2)
    far_tree(p, 120, 278, 0.9)
    hill(p, [(-40, 400), (200, 330), (460, 232), (600, 226), (760, 290)], ("leaf", "grass", "lime"))
    p.load("Farm", "deco_1030030", (590, 320), 0.5)
    for x, y, s, f in (
        (330, 296, 0.9, False),
        (420, 330, 1.15, True),
        (258, 354, 1.2, False),
        (640, 336, 1.25, True),
        (520, 366, 1.3, False),
    ):
        sheep(p, x, y, s, f)
    meadow(p, 9, 392, 22)
    figure(p, 6, 120, 410, 1.75, "smile", flip=True, arm=-120)
    figure(p, 8, 404, 424, 1.6, "smile")


def tea_party(p):
    sky(p, "sky", "ice", 6)
    cloud(p, 90, 60, 0.9)
    cloud(p, 520, 46, 1.1)
    hill(p, [(-40, 210), (180, 176), (420, 206), (760, 170)], ("leaf", mix("grass", "sky", 0.3), "lime"))
    for x, s in ((34, 1.5), (686, 1.6), (630, 1.1), (92, 1.0)):
        far_tree(p, x, 236, s, ("coral", "pink", "white") if x in (34, 686) else LEAF)
    hill(p, [(-40, 240), (360, 226), (760, 240)], ("leaf", "grass", "lime"))
    # bunting
    line = [(0, 40), (180, 92), (360, 104), (540, 92), (720, 40)]
    curve = spline(line, False)
    p.flat(LineString(curve).buffer(1.8), "paper")
    for i, c in zip(range(3, len(curve) - 2, 4), ("red", "sun", "blue", "grass", "lilac", "carrot") * 3):
        x, y = curve[i]
        p.flat(poly([(x - 14, y), (x + 14, y), (x, y + 27)], 1), c)
    for look, x, y, f in (
        (4, 106, 318, True),
        (9, 208, 312, True),
        (7, 360, 310, False),
        (3, 506, 312, False),
        (5, 612, 318, False),
    ):
        figure(p, look, x, y, 1.5, "smile", f)
    # the long table
    cloth = poly([(70, 292), (650, 292), (704, 356), (16, 356)], 6)
    drop = join(rect(16, 350, 688, 38), *[circle(38 + 46 * i, 386, 23) for i in range(15)])
    p.flat(ellipse(360, 416, 350, 20), "pine", 0.3)
    p.flat(drop, mix("coral", "pink", 0.4), inside=rect(14, 300, 692, 200))
    for i in range(0, 15, 2):
        p.flat(join(rect(15 + 46 * i, 350, 46, 38), circle(38 + 46 * i, 386, 23)), "pink", inside=drop)
    p.flat(cloth, "paper")
    p.flat(cloth.difference(move(cloth, 0, -4)), "sand")
    for x, y, s, d in (
        (92, 310, 0.62, hot_cocoa),
        (170, 312, 0.85, jam_tart),
        (360, 288, 1.2, torte),
        (562, 308, 0.9, pancakes),
        (638, 312, 0.62, hot_cocoa),
        (316, 332, 0.5, cream_puffs),
        (404, 334, 0.4, strawberry),
    ):
        p.flat(ellipse(x + 3, y + 38 * s, 42 * s, 8 * s), "ink", 0.14)
        p.place(d, x, y, s)
    figure(p, 1, 250, 432, 1.45, "", True, arm=-90)
    figure(p, 2, 470, 432, 1.45, "", False, arm=-60)


def next_notebook(p):
    sky(p, mix("lilac", "coral", 0.5), "butter", 8)
    glow(p, 360, 236, (230, 170, 118), "butter", 0.24)
    p.flat(circle(360, 236, 76), "sun")
    p.flat(circle(360, 236, 62), "butter")
    cloud(p, 80, 90, 1.0, "pink", 0.8)
    cloud(p, 540, 64, 1.2, "pink", 0.8)
    hill(
        p,
        [(-40, 240), (150, 214), (360, 240), (570, 212), (760, 240)],
        ("pine", mix("leaf", "coral", 0.35), mix("grass", "sun", 0.5)),
    )
    far_tree(p, 70, 246, 1.3, ("pine", mix("leaf", "carrot", 0.3)))
    far_tree(p, 654, 246, 1.5, ("pine", mix("leaf", "carrot", 0.3)))
    hill(p, [(-40, 290), (360, 266), (760, 290)], ("pine", mix("leaf", "sun", 0.2), mix("grass", "sun", 0.45)))
    for look, x, y, s, f in (
        (6, 76, 322, 1.25, True),
        (8, 640, 322, 1.25, False),
        (4, 158, 330, 1.4, True),
        (5, 566, 330, 1.4, False),
        (2, 252, 338, 1.5, True),
        (3, 470, 338, 1.5, False),
    ):
        figure(p, look, x, y, s, "smile", f)
    figure(p, 1, 360, 350, 1.75, "smile", False, arm=-100)
    # the notebook, open at an empty page
    p.flat(ellipse(366, 420, 210, 20), "ink", 0.25)
    cover = poly([(156, 366), (564, 366), (606, 436), (114, 436)], 8)
    p.flat(cover, "berry")
    p.flat(cover.difference(move(cover, 0, -5)), mix("berry", "ink", 0.4))
    left = blob_path("M360 372 C310 352 220 354 172 362 L134 424 C210 412 300 412 360 430 Z")
    for side in (lambda s: s, lambda s: mirror(s, 360)):
        p.flat(move(side(left), 0, 4), "sand")
        p.flat(side(left), "paper")
    p.flat(stroke([(360, 372), (360, 430)], 4), "sand")
    for i in range(4):
        p.flat(
            stroke([(186 - 9 * i, 374 + 11 * i), (262 - 7 * i, 369 + 11 * i), (338, 377 + 12 * i)], 2.4), "honey", 0.7
        )
    p.flat(join(*[turn(ellipse(460, 383, 6, 10), a, (460, 392)) for a in range(0, 360, 60)]), "coral")
    p.flat(circle(460, 392, 6), "sun")
    pencil = turn(rect(492, 396, 92, 11, 3), -16)
    p.flat(pencil, "sun")
    p.flat(turn(rect(492, 403, 92, 4), -16, pencil.centroid), "amber")


ALBUM = (first_morning, fresh_bread, station_lights, sheep_hill, tea_party, next_notebook)


def scene(draw, width):
    """The drawn page, cut to a frame with round corners."""
    p = Picture(width, round(width * H / W), W)
    draw(p)
    frame = rect(0, 0, W, H, 26)
    p.layers = [(s.intersection(frame), c, a) for s, c, a in p.layers if s.intersects(frame)]
    return p


def gold_star(x, y, r):
    return star(x, y, r, r * 0.52, 5, 2), ("amber", "sun", "butter")


def bonus_header(p, looks=(2, 1, 3, 5), sign=gold_star):
    """Four neighbours and an arch of signs; the middle of the ribbon is left to the title."""
    p.flat(ellipse(450, 196, 420, 12), "ink", 0.14)
    for look, x in zip(looks, (118, 206, 700, 786)):
        figure(p, look, x, 160, 1.3, "smile", x < 450, shadow=False, arm=-75)
    edge = mix("berry", "ink", 0.35)
    for side in (lambda s: s, lambda s: mirror(s, 450)):
        tail = side(soften(poly([(52, 122), (190, 122), (190, 196), (52, 196), (76, 159)]), 3))
        p.flat(tail.buffer(3.5), edge)
        p.flat(tail, "berry")
    band = rect(128, 104, 644, 76, 16)
    p.flat(move(band.buffer(3.5), 0, 5), "ink", 0.2)
    p.flat(band.buffer(3.5), edge)
    p.flat(band, "red")
    p.flat(band.difference(move(band, 0, -6)), "berry")
    p.flat(band.difference(move(band, 0, 5)), "coral")
    for y in (114, 166):
        p.flat(rect(140, y, 620, 2, 1), "coral", 0.7)
    for x, y, s, d in ((40, 160, 0.78, present), (862, 160, 0.78, present)):
        part = Picture(96, 96)
        d(part)
        part.fit(100, 3, 0, s)
        p.flat(move(unary_union(part.silhouette).buffer(3), x - 50, y - 50), "ink")
        part.shift(x - 50, y - 50)
        p.layers += part.layers
    for i, (x, y, r) in enumerate(((300, 60, 15), (372, 34, 20), (450, 22, 27), (528, 34, 20), (600, 60, 15))):
        shape, (dark, middle, light) = sign(x, y + 8, r)
        p.flat(shape.buffer(3), mix(dark, "ink", 0.55))
        p.flat(shape, middle)
        p.flat(soft_cut(shape.difference(move(shape, -3, -3)), 0.4), dark)
        p.flat(soft_cut(shape.buffer(-3).difference(move(shape.buffer(-3), 2, 2)), 0.4), light)


def main():
    for number, draw in enumerate(ALBUM, 1):
        scene(draw, W).save("Album", f"album_{number}")
        scene(draw, 216).save("Ui", f"album_{number}_thumb")
    p = Picture(900, 240)
    bonus_header(p)
    p.shift(0, 28)
    p.save_languages("LoginBonus", "loginbonus_header")


if __name__ == "__main__":
    main()
