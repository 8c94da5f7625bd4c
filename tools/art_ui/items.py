#!/usr/bin/env python3
"""Pictures of all items, on a canvas of 96 x 96."""
from kit import *
from icons import BLUE, DARKWOOD, GOLD, GREY, LEAF, LILAC, ORANGE, PAPER, RED, SKY, TEAL, WOOD, fish_shape

CRUST = (mix("wood", "amber", 0.35), mix("honey", "sun", 0.35), "sand")
CAKE = ("honey", "sand", "cream")
CREAM = ("sand", "paper", "white")
GLASS = ("sky", "ice", "white")
CHOCOLATE = ("ink", mix("ink", "bark", 0.8), "wood")
COCOA = ("bark", "wood", "honey")
HONEY = ("amber", "sun", "butter")
GRAPE = ("plum", mix("plum", "lilac", 0.6), "lavender")
YELLOW = mix("butter", "sun", 0.3)
LEMON = ("sun", "butter", "white")
PLATE = ("mist", "white", "white")
BLUEPLATE = ("sky", "ice", "white")

ITEMS = {}


def item(number):
    def keep(function):
        ITEMS[number] = function
        return function

    return keep


# ---- parts that several dishes share


def leaf(p, x, y, length, angle, tones=LEAF, width=0.36, line=0):
    shape = blob_path("M0 0 C.3 -.36 .75 -.34 1 0 C.75 .34 .3 .36 0 0 Z", 0, 0, length)
    shape = move(turn(size(shape, 1, width / 0.27, (0, 0)), angle, (0, 0)), x, y)
    p.solid(shape, tones, length * 0.09, line=line)
    a = math.radians(angle)
    p.flat(
        stroke(
            [
                (x + length * 0.15 * math.cos(a), y + length * 0.15 * math.sin(a)),
                (x + length * 0.75 * math.cos(a), y + length * 0.75 * math.sin(a)),
            ],
            max(1.4, length * 0.05),
        ),
        tones[0],
    )


def plate(p, y=74, rx=42, ry=12, tones=PLATE):
    p.solid(join(ellipse(48, y + 4, rx * 0.7, ry * 0.85), ellipse(48, y, rx, ry)), tones, 0)
    p.flat(
        join(ellipse(48, y + 4, rx * 0.7, ry * 0.85), ellipse(48, y, rx, ry)).difference(ellipse(48, y - 2, rx, ry)),
        tones[0],
    )
    p.flat(ellipse(48, y - 0.5, rx * 0.78, ry * 0.66), tones[0], 0.45)


def drip(points, top, shape):
    """Icing over the upper part of a shape: runs down to each (x, y)."""
    drops = [stroke([(x, top), (x, y)], w) for x, y, w in points]
    return soften(join(*drops, rect(0, 0, 96, top)), 2).intersection(shape)


def strawberry(p):
    body = blob((48, 88), (26, 68), (12, 42), (24, 24), (48, 25), (72, 24), (84, 42), (70, 68))
    p.solid(body, ("berry", "red", "coral"), 7, 6)
    for x, y in ((30, 42), (48, 46), (66, 42), (38, 58), (58, 58), (48, 72), (24, 52), (73, 54)):
        p.flat(ellipse(x, y, 2.2, 3.3), "butter", inside=body)
    cap = join(
        *[turn(blob((48, 26), (42, 15), (30, 10), (24, 14), (32, 27)), a, (48, 25)) for a in (-25, 15, 60, 118, 160)],
        ellipse(48, 25, 17, 7),
    )
    p.solid(cap, LEAF, 3)
    p.solid(stroke([(48, 22), (51, 9)], 6), LEAF, 2)


def tomato(p):
    p.solid(
        blob((48, 86), (20, 80), (9, 56), (18, 32), (40, 26), (56, 26), (78, 32), (87, 56), (76, 80)),
        ("berry", "red", "coral"),
        7,
        7,
    )
    cap = join(
        *[turn(blob((48, 31), (41, 24), (28, 21), (22, 25), (34, 33)), a, (48, 30)) for a in (-10, 55, 118, 180, 250)]
    )
    p.solid(cap, LEAF, 3)
    p.solid(stroke([(48, 28), (53, 13)], 6), LEAF, 2)


def lemon(p):
    body = blob(
        (6, 52),
        (14, 46),
        (24, 30),
        (48, 23),
        (72, 32),
        (83, 48),
        (91, 55),
        (82, 62),
        (70, 76),
        (46, 81),
        (24, 72),
        (13, 58),
    )
    p.solid(body, ("sun", YELLOW, "white"), 7, 6)
    for x, y in ((60, 42), (68, 54), (54, 62), (40, 70), (62, 68)):
        p.flat(circle(x, y, 1.7), "sun")


def lemon_slice(p):
    p.solid(circle(48, 48, 40), ("sun", YELLOW, "white"), 4)
    p.flat(circle(48, 48, 33), "white")
    wedge = soften(poly([(48, 43), (37, 20), (48, 17.5), (59, 20)]), 1.5)
    for a in range(0, 360, 45):
        p.flat(turn(wedge, a, (48, 48)), YELLOW)


def grape_bunch(p, tones=GRAPE):
    spots = [(24, 38), (42, 35), (60, 35), (74, 40), (32, 53), (50, 52), (67, 54), (41, 67), (58, 68), (49, 81)]
    for x, y in spots:
        p.solid(circle(x, y, 11), tones, 3.5, 0, line=1.6, edge=mix("plum", "ink", 0.55))
        p.flat(ellipse(x - 3.5, y - 4, 2.8, 1.9, -35), tones[2])


def lavender_sprig(p):
    p.solid(stroke([(48, 92), (48, 40)], 4), ("pine", "leaf", "grass"), 0)
    for i, y in enumerate((56, 45, 34, 24)):
        for dx in (-1, 1):
            p.solid(ellipse(48 + dx * (10.5 - i * 1.4), y, 8.6 - i * 0.7, 5.6, dx * -38), LILAC, 2.4)
    p.solid(ellipse(48, 12, 6, 9), LILAC, 2.4)


def cube(p, x, y, s, tones):
    """A lump seen from above its left corner."""
    top = poly([(x, y - s * 0.95), (x + s, y - s * 0.5), (x, y - s * 0.05), (x - s, y - s * 0.5)], 1)
    left = poly([(x - s, y - s * 0.5), (x, y - s * 0.05), (x, y + s * 0.95), (x - s, y + s * 0.5)], 1)
    whole = soften(join(top, left, mirror(left, x)), 1.2)
    p.solid(whole, (tones[0], tones[1], tones[2]), 0, line=2)
    p.flat(mirror(left, x), tones[0])
    p.flat(top, tones[2])


def jar(p, fill, lid, label=True):
    body = soften(join(rect(16, 30, 64, 58, 15), rect(24, 22, 48, 16)), 2)
    p.solid(body, GLASS, 0)
    p.solid(rect(20.5, 37, 55, 47, 11), fill, 5)
    p.flat(stroke([(27, 45), (27, 70)], 4.6), "white", 0.75)
    p.solid(rect(20, 10, 56, 17, 6), lid, 4, 2.5)
    if label:
        p.solid(rect(33, 47, 36, 27, 6), PAPER, 0)


def cloth(p, tones, dots="white"):
    """A cloth cap with a ribbon over a jar."""
    cap = blob(
        (48, 6),
        (70, 8),
        (82, 22),
        (86, 35),
        (74, 32),
        (62, 36),
        (48, 33),
        (34, 36),
        (22, 32),
        (10, 35),
        (14, 22),
        (26, 8),
    )
    p.solid(cap, tones, 4)
    for x, y in ((28, 16), (48, 13), (67, 16), (22, 27), (74, 27), (39, 22), (57, 22)):
        p.flat(circle(x, y, 2.7), dots, inside=cap)
    p.solid(rect(18, 26, 60, 5.5, 2.7), GOLD, 0)


def tumbler(p, fill, top=26, level=34):
    """A tall glass; returns the shape of its content."""
    p.solid(soften(poly([(20, top), (76, top), (69, 90), (27, 90)]), 4), GLASS, 0)
    inner = soften(poly([(25.5 - 0, level), (70.5, level), (64.6, 85), (31.4, 85)]), 3)
    p.solid(inner, fill, 5)
    p.flat(stroke([(32, level + 8), (35, 72)], 4.4), "white", 0.6)
    return inner


def straw(p, colour="red", x=58, tilt=12, top=4, low=30):
    tube = stroke([(x, low), (x + tilt, top)], 7)
    p.solid(tube, ("mist", "white", "white"), 0)
    for i in range(4):
        t = (i + 0.3) / 4
        p.flat(
            stroke(
                [(x + tilt * t - 6, low + (top - low) * t + 2.5), (x + tilt * t + 6, low + (top - low) * t - 2.5)], 3.2
            ),
            colour,
            inside=tube,
        )


def cone(p, top=50):
    shape = soften(poly([(23, top), (73, top), (48, 96)]), 2.5)
    p.solid(shape, ("wood", "honey", "sand"), 0)
    for i in range(-3, 8):
        p.flat(stroke([(18 + 11 * i, top), (46 + 11 * i, top + 50)], 2.2), "wood", inside=shape)
        p.flat(stroke([(82 - 11 * i, top), (54 - 11 * i, top + 50)], 2.2), "wood", inside=shape)
    p.solid(rect(19, top - 5, 58, 11, 5), ("wood", "honey", "sand"), 2.5)


def scoop(p, x, y, r, tones):
    skirt = [circle(x + dx * r, y + r * 0.62, r * 0.3) for dx in (-0.82, -0.42, 0, 0.42, 0.82)]
    p.solid(join(circle(x, y, r), *skirt), tones, r * 0.22, r * 0.22, line=1.8, edge=mix(tones[0], "ink", 0.5))


def cream_swirl(p, x, y, s=1, tones=CREAM):
    for w, dy in ((17, 0), (12.5, -8), (7.5, -15)):
        p.solid(ellipse(x, y + dy * s, w * s, 6.6 * s), tones, 2.4 * s, line=1.2, edge="honey")
    p.solid(blob((x - 5 * s, y - 17 * s), (x + 1 * s, y - 28 * s), (x + 5 * s, y - 17 * s)), tones, 1.5 * s)


def bowl(p, tones, fill, y=44):
    body = blob_path(
        f"M6 {y} L90 {y} C90 {y + 26} 74 {y + 42} 60 {y + 43} L36 {y + 43} C22 {y + 42} 6 {y + 26} 6 {y} Z"
    )
    p.solid(body, tones, 6)
    p.solid(ellipse(48, y, 43, 14), tones, 0)
    p.flat(ellipse(48, y, 43, 14).difference(ellipse(48, y + 2, 41, 13)), tones[2])
    p.flat(ellipse(48, y + 1.5, 37, 10.6), fill[0])
    inner = ellipse(48, y + 3, 36, 9.5)
    p.flat(inner, fill[1])
    return inner


# ---- crops


def wheat_ear(p):
    p.solid(stroke([(48, 94), (48, 40)], 4.4), ("amber", "sun", "butter"), 0)
    for i, y in enumerate((58, 46, 34, 23)):
        for dx in (-1, 1):
            p.solid(ellipse(48 + dx * 8.6, y, 5.4, 9.6, dx * 32), GOLD, 2.6, line=1.3, edge=mix("amber", "bark", 0.6))
    p.solid(ellipse(48, 11, 5.4, 10), GOLD, 2.6, line=1.3, edge=mix("amber", "bark", 0.6))


@item(100000)
def wheat(p):
    for x, a in ((26, -24), (70, 24), (48, 0)):
        p.place(wheat_ear, x, 44 if a else 42, 0.92, a)
    p.solid(rect(34, 66, 28, 10, 4), ("berry", "red", "coral"), 3)


@item(100001)
def corn(p):
    cob = blob((48, 4), (62, 14), (68, 40), (66, 70), (48, 88), (30, 70), (28, 40), (34, 14))
    p.solid(cob, GOLD, 0)
    for row in range(9):
        for col in range(-3, 4):
            p.flat(
                rect(44 + col * 8.6, 8 + row * 8.8, 7.2, 7.2, 2.8),
                "butter" if (row + col) % 3 else "sun",
                inside=cob.buffer(-1.5),
            )
    p.flat(soft_cut(cob.difference(move(cob, -8, -2)), 0.5), "amber", 0.55)
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(blob((48, 92), (32, 92), (14, 72), (8, 40), (20, 46), (32, 62), (44, 78))), LEAF, 5, line=2)
    p.solid(blob((48, 95), (38, 84), (48, 60), (58, 84)), LEAF, 4, line=2)


@item(100002)
def carrot(p):
    for a, l in ((-112, 30), (-62, 30), (-88, 36)):
        leaf(p, 65, 33, l, a + 42, LEAF, 0.34)
    root = blob((10, 90), (20, 62), (38, 34), (56, 24), (70, 28), (74, 42), (64, 58), (36, 78))
    p.solid(root, ("red", "carrot", "sun"), 7, 6)
    for a, b in (((40, 42), (50, 49)), ((30, 58), (37, 63)), ((60, 56), (52, 50)), ((42, 72), (36, 67))):
        p.flat(stroke([a, b], 3), "red", inside=root)


@item(100003)
def beet(p):
    for a, l in ((-130, 30), (-50, 30), (-90, 34)):
        leaf(p, 48, 36, l, a, LEAF, 0.42)
    root = blob((48, 94), (43, 82), (24, 74), (13, 54), (22, 37), (48, 33), (74, 37), (83, 54), (72, 74), (53, 82))
    p.solid(root, ("honey", "cream", "white"), 7)
    p.flat(blob((8, 30), (48, 24), (88, 30), (86, 49), (68, 44), (48, 49), (30, 44), (10, 50)), "coral", inside=root)
    p.flat(blob((8, 30), (48, 24), (80, 30), (78, 45), (64, 41), (48, 45), (30, 40), (10, 46)), "pink", inside=root)
    p.flat(
        join(stroke([(30, 66), (42, 70)], 2.6), stroke([(56, 62), (68, 60)], 2.6), stroke([(48, 80), (54, 79)], 2.4)),
        "honey",
    )


ITEMS[100004] = strawberry
ITEMS[100005] = tomato


@item(100006)
def potato(p):
    tones = ("wood", "honey", "sand")
    p.solid(blob((44, 34), (62, 14), (84, 20), (90, 42), (76, 60), (54, 56)), tones, 5, 4)
    p.solid(blob((6, 60), (16, 38), (38, 34), (62, 42), (74, 62), (64, 82), (38, 88), (14, 80)), tones, 7, 6, line=2.6)
    for x, y in ((30, 58), (50, 70), (44, 50), (26, 74), (72, 32)):
        p.flat(stroke([(x - 3, y), (x + 3, y + 1.5)], 3.2), "wood")


@item(100007)
def grapes(p):
    p.solid(stroke([(50, 30), (48, 6)], 6), DARKWOOD, 2)
    leaf(p, 48, 20, 36, -4, LEAF, 0.48)
    leaf(p, 48, 22, 32, 186, LEAF, 0.48)
    grape_bunch(p)


@item(100008)
def pumpkin(p):
    tones = ("carrot", mix("carrot", "sun", 0.45), "sun")
    p.solid(soften(poly([(42, 30), (38, 8), (54, 5), (56, 30)]), 3), LEAF, 4)
    for x, w in ((22, 17), (74, 17), (33, 17), (63, 17), (48, 17)):
        p.solid(ellipse(x, 57, w, 31), tones, 5, line=1.8, edge=mix("carrot", "berry", 0.5))
    p.flat(ellipse(36, 42, 3, 8, 12), "butter")
    p.flat(ellipse(19, 46, 2.6, 7, 16), "butter")
    p.solid(soften(poly([(36, 31), (42, 24), (54, 24), (61, 31), (48, 35)]), 1.5), LEAF, 3)


@item(100009)
def lemons(p):
    leaf(p, 56, 26, 34, -38, LEAF, 0.42)
    p.place(lemon, 42, 44, 0.86, -14)
    p.place(lemon_slice, 67, 68, 0.54, 10, line=2.6)


def cocoa_bean(p):
    p.solid(ellipse(48, 48, 34, 46), COCOA, 8, 8)
    p.flat(stroke([(48, 16), (43, 48), (48, 80)], 6), "bark")


@item(100010)
def cocoa(p):
    leaf(p, 62, 18, 30, -14, LEAF, 0.44)
    pod = blob((70, 10), (80, 26), (74, 52), (52, 76), (24, 86), (14, 78), (20, 52), (38, 26), (58, 12))
    tones = (mix("berry", "bark", 0.5), mix("carrot", "wood", 0.45), "honey")
    p.solid(pod, tones, 7, 5)
    for d in (-9, 3, 14):
        p.flat(stroke([(68 + d * 0.15, 14), (46 + d, 46 + d * 0.9), (20 + d * 0.3, 80)], 3), tones[0], inside=pod)
    p.place(cocoa_bean, 64, 76, 0.34, 40, line=2.4)
    p.place(cocoa_bean, 82, 62, 0.34, 20, line=2.4)


@item(100011)
def lavender(p):
    for x, a in ((28, -22), (68, 22), (48, 0)):
        p.place(lavender_sprig, x, 46, 0.98, a)
    p.solid(rect(35, 68, 26, 9, 4), GOLD, 3)


# ---- from the animals


@item(300000)
def milk(p):
    body = soften(join(rect(24, 36, 48, 56, 11), poly([(36, 12), (60, 12), (60, 28), (72, 44), (24, 44), (36, 28)])), 3)
    p.solid(body, ("sky", "white", "white"), 6)
    p.flat(rect(24, 50, 48, 27), "blue", inside=body)
    p.flat(rect(66, 50, 8, 27), "navy", inside=body)
    drop = blob_path("M48 53 C54 61 56 64 56 67 C56 71.5 52.5 74 48 74 C43.5 74 40 71.5 40 67 C40 64 42 61 48 53 Z")
    p.flat(drop, "white")
    p.solid(rect(32, 5, 32, 13, 5), ("berry", "red", "coral"), 3, 2)


@item(300010)
def egg(p):
    tones = ("honey", "cream", "white")
    shape = blob((48, 8), (68, 26), (78, 56), (68, 80), (48, 88), (28, 80), (18, 56), (28, 26))
    p.solid(move(turn(size(shape, 0.74), 16), 18, 3), ("wood", "sand", "cream"), 5)
    p.solid(move(turn(size(shape, 0.9), -6), -9, 2), tones, 7, 6, line=2.6)


@item(300020)
def honey(p):
    jar(p, HONEY, WOOD, False)
    p.solid(soften(poly([(48, 46), (63, 54.5), (63, 70.5), (48, 79), (33, 70.5), (33, 54.5)]), 2), PAPER, 0)
    p.solid(ellipse(48, 63, 9.5, 7.5), GOLD, 0)
    p.flat(join(rect(43.2, 53, 3.2, 20), rect(49.8, 53, 3.2, 20)), "ink", inside=ellipse(48, 63, 9.5, 7.5))
    p.flat(join(ellipse(43.5, 54.5, 4.6, 3.2, 30), ellipse(52.5, 54.5, 4.6, 3.2, -30)), "sky")
    p.solid(drip([(28, 38, 9), (41, 32, 8), (66, 42, 9)], 24, rect(20, 24, 56, 40)), HONEY, 0)


@item(300030)
def wool(p):
    ball = circle(44, 44, 36)
    p.solid(stroke([(58, 74), (70, 84), (84, 82), (88, 70)], 7), ("sand", "paper", "white"), 2)
    p.solid(ball, ("sand", "paper", "white"), 7)
    edge = mix("sand", "honey", 0.5)
    for r in (30, 42, 54, 66):
        p.flat(arc(6, 84, r, -100, 10, 2.8), edge, inside=ball.buffer(-2))
    upper = ball.buffer(-1).intersection(poly([(4, 2), (90, 0), (90, 50), (62, 44)]))
    p.flat(upper, "paper")
    for r in (28, 40, 52):
        p.flat(arc(94, 6, r, 60, 215, 2.8), edge, inside=upper)
    p.flat(arc(44, 44, 29, -170, -120, 4.5), "white")


# ---- bakery


@item(400000)
def bread(p):
    loaf = blob((8, 62), (12, 44), (30, 30), (56, 24), (80, 32), (90, 50), (84, 68), (58, 78), (26, 78))
    p.solid(loaf, CRUST, 8, 6)
    for x in (30, 47, 64):
        cut = stroke([(x - 5, 57), (x, 46), (x + 9, 36)], 8.5)
        p.flat(cut, "wood")
        p.flat(move(cut, 1.2, 2), "cream", inside=cut)


@item(400001)
def corn_bread(p):
    top = poly([(48, 16), (90, 38), (48, 60), (6, 38)], 3)
    low = poly([(6, 38), (48, 60), (90, 38), (90, 58), (48, 82), (6, 58)], 3)
    p.solid(soften(join(top, low), 2), CRUST, 0)
    p.flat(poly([(48, 60), (90, 38), (90, 58), (48, 82)], 1), mix("wood", "amber", 0.35))
    p.flat(top, "sun")
    p.flat(move(top, 0, -2.5), "butter", inside=top)
    p.flat(join(stroke([(27, 27), (69, 49)], 2.6), stroke([(69, 27), (27, 49)], 2.6)), "amber")
    for x, y in ((48, 24), (28, 38), (68, 38), (48, 50), (20, 37), (56, 53)):
        p.flat(rect(x - 3.4, y - 2.4, 7, 5, 2.3), "sun")
    slab = poly([(34, 31), (48, 24), (62, 31), (48, 38)], 2)
    p.solid(join(slab, move(slab, 0, 6)), ("amber", "sun", "butter"), 0, line=1.8, edge="bark")
    p.flat(slab, "paper")


@item(400002)
def carrot_cake(p):
    side = soften(poly([(10, 44), (88, 38), (88, 78), (10, 82)]), 3)
    top = soften(poly([(10, 46), (52, 22), (88, 40)]), 3)
    p.solid(join(side, top), ("wood", mix("carrot", "honey", 0.5), "sand"), 0)
    p.flat(rect(0, 61, 96, 5.5), "paper", inside=side)
    for x, y in ((22, 56), (38, 54), (56, 53), (72, 54), (30, 73), (48, 72), (66, 71), (80, 70)):
        p.flat(rect(x, y, 6, 2.8, 1.4), "carrot", inside=side)
    icing = join(
        top, rect(8, 42, 82, 7, 3), drip([(18, 54, 9), (33, 51, 8), (50, 55, 9), (68, 50, 8), (82, 54, 8)], 46, side)
    ).intersection(join(side, top).buffer(1))
    p.solid(icing, CREAM, 0)
    p.flat(soft_cut(icing.difference(move(icing, 0, -3)), 0.4), "sand")
    p.place(carrot, 52, 26, 0.42, 20, line=2.2)


@item(400003)
def focaccia(p):
    disc = ellipse(48, 52, 43, 31)
    p.solid(join(disc, move(disc, 0, 8)), CRUST, 0)
    p.flat(join(disc, move(disc, 0, 8)).difference(move(disc, 0, 2)), "wood")
    p.flat(disc, "honey")
    p.flat(ellipse(48, 50, 36, 24.5), "sand")
    for x, y in ((32, 42), (60, 38), (46, 58), (70, 56), (24, 58)):
        p.solid(ellipse(x, y, 10, 7.4), ("berry", "red", "coral"), 0)
        p.flat(ellipse(x, y, 7, 5), "coral")
        p.flat(join(circle(x - 2.4, y, 1.3), circle(x + 2.4, y + 0.6, 1.3), circle(x, y - 1.8, 1.2)), "butter")
    for x, y, a in ((46, 44, 20), (56, 62, 160), (32, 52, 60), (72, 44, -30)):
        leaf(p, x, y, 11, a, LEAF, 0.5)


@item(400004)
def pumpkin_pie(p):
    dish = soften(poly([(6, 52), (90, 52), (78, 80), (18, 80)]), 4)
    p.solid(dish, BLUE, 5)
    for x in range(22, 80, 10):
        p.flat(stroke([(x, 62), (x + (48 - x) * 0.08, 76)], 3), "navy")
    edge = join(
        *[circle(48 + 41 * math.cos(a / 10 * math.pi), 46 + 15 * math.sin(a / 10 * math.pi), 7) for a in range(20)],
        ellipse(48, 46, 41, 15),
    )
    p.solid(edge, CRUST, 4)
    p.flat(ellipse(48, 45, 36, 12), "red")
    p.flat(ellipse(48, 46, 35, 11), "carrot")
    p.flat(ellipse(36, 42, 12, 3), "sun")
    cream_swirl(p, 50, 40, 0.95)


# ---- sweet shop


@item(401000)
def jam_tart(p):
    shell = soften(poly([(8, 46), (88, 46), (74, 80), (22, 80)]), 4)
    p.solid(shell, CRUST, 5)
    for x in range(20, 82, 11):
        p.flat(stroke([(x, 58), (x + (48 - x) * 0.14, 76)], 3.6), mix("wood", "amber", 0.35))
    rim = join(
        *[circle(48 + 39 * math.cos(a / 10 * math.pi), 44 + 14 * math.sin(a / 10 * math.pi), 6.4) for a in range(20)],
        ellipse(48, 44, 39, 14),
    )
    p.solid(rim, CRUST, 3)
    p.flat(ellipse(48, 43, 35, 11), "berry")
    p.flat(ellipse(48, 44.5, 34, 10), "red")
    p.flat(ellipse(32, 41, 9, 2.6, -8), "coral")
    p.place(strawberry, 40, 32, 0.44, -14, line=2.2)
    p.place(strawberry, 62, 34, 0.38, 16, line=2.2)


@item(401001)
def honey_cake(p):
    for y, h, t in ((62, 20, CAKE), (44, 20, CAKE)):
        p.solid(join(rect(12, y, 72, h, 7), ellipse(48, y + h - 2, 36, 7)), ("wood", "honey", "sand"), 4)
    p.flat(rect(12, 60, 72, 5.5, 2), "paper")
    body = join(ellipse(48, 42, 38, 12), rect(10, 42, 76, 40))
    glaze = join(
        ellipse(48, 42, 38, 12),
        drip([(17, 58, 11), (31, 52, 10), (46, 62, 11), (62, 54, 10), (78, 61, 11)], 44, body).difference(
            rect(0, 0, 96, 42)
        ),
    )
    p.solid(glaze, HONEY, 0)
    p.flat(soft_cut(glaze.difference(move(glaze, -1, -3.5)), 0.4), "amber")
    p.flat(ellipse(36, 38, 14, 3), "butter")
    # a honey dipper's comb on top
    p.solid(stroke([(56, 36), (80, 8)], 5), DARKWOOD, 0)
    for i in range(4):
        p.solid(
            turn(ellipse(54 + i * 4, 37 - i * 4.6, 9.5 - abs(i - 1.5) * 1.6, 3), 41, "center"),
            WOOD,
            1,
            line=1.2,
            edge="bark",
        )


@item(401002)
def cream_puffs(p):
    def puff(q):
        q.solid(blob((8, 60), (30, 52), (66, 52), (88, 60), (78, 82), (48, 88), (18, 82)), CRUST, 6)
        q.solid(join(*[circle(x, 56, 10) for x in (18, 33, 48, 63, 78)]), CREAM, 4)
        q.solid(
            blob((8, 48), (16, 24), (34, 12), (48, 14), (64, 11), (82, 26), (88, 48), (68, 54), (48, 50), (28, 54)),
            CRUST,
            7,
            6,
        )
        for x, y in ((36, 28), (52, 22), (64, 34), (46, 38), (28, 40), (74, 44)):
            q.flat(circle(x, y, 2.6), "white")

    p.place(puff, 26, 64, 0.55, 0)
    p.place(puff, 70, 64, 0.55, 0)
    p.place(puff, 48, 32, 0.6, 0, line=2.4)


@item(401003)
def roll_cake(p):
    back = rect(34, 22, 56, 52, 20)
    p.solid(back, CRUST, 6)
    p.solid(circle(36, 50, 30), CRUST, 0)
    p.flat(circle(36, 50, 26.5), "cream")
    spiral = [
        (36 + (4 + a * 0.0315) * math.cos(math.radians(a)), 50 + (4 + a * 0.0315) * math.sin(math.radians(a)))
        for a in range(0, 640, 14)
    ]
    p.flat(stroke(spiral, 6.4, smooth=False), "lavender")
    for a in (60, 190, 300, 420, 530):
        r = 4 + a * 0.0315
        p.solid(circle(36 + r * math.cos(math.radians(a)), 50 + r * math.sin(math.radians(a)), 4.4), GRAPE, 1.5)
    for x, y in ((62, 24), (74, 22)):
        p.solid(circle(x, y, 8.5), GRAPE, 2.6, line=2)
        p.flat(ellipse(x - 2.6, y - 3, 2.2, 1.5, -35), "lavender")
    leaf(p, 68, 14, 17, -50, LEAF, 0.5, line=1.6)


@item(401004)
def torte(p):
    plate(p, 76, 45, 11, BLUEPLATE)
    body = join(rect(12, 42, 72, 32), ellipse(48, 74, 36, 9), ellipse(48, 42, 36, 11))
    p.solid(body, CHOCOLATE, 0)
    p.flat(rect(70, 40, 20, 45), "ink", 0.5, inside=body)
    p.flat(ellipse(48, 42, 36, 11), "bark")
    p.flat(join(ellipse(48, 58, 36, 9).difference(ellipse(48, 54, 37, 9))).intersection(body), "sun")
    for x in (20, 34, 62, 76):
        y = 42 - 5 * (1 - abs(x - 48) / 30) + (6 if x in (34, 62) else 0)
        p.solid(ellipse(x, y - 2, 6, 4.6), CREAM, 1.5, line=1.4)
    p.solid(star(48, 27, 15, 7, 5, 1.5), GOLD, 3, 2, line=2.2)


# ---- milk shop


@item(402000)
def butter(p):
    plate(p, 72, 44, 13, BLUEPLATE)
    top = poly([(18, 38), (54, 22), (82, 36), (46, 54)], 2)
    front = poly([(18, 38), (46, 54), (46, 76), (18, 60)], 1)
    side = poly([(46, 54), (82, 36), (82, 58), (46, 76)], 1)
    p.solid(soften(join(top, front, side), 2), LEMON, 0)
    p.flat(side, "sun")
    p.flat(front, "butter")
    p.flat(top, mix("butter", "white", 0.6))
    for t in (0.36, 0.68):
        x, y = 46 + 36 * t, 54 - 18 * t
        p.flat(stroke([(x, y), (x, y + 20)], 2), "amber")
        p.flat(stroke([(x, y), (x - 28, y - 16)], 2), "butter")
    slab = move(soften(poly([(8, 62), (30, 74), (30, 82), (8, 70)]), 1.5), 2, 0)
    p.solid(slab, LEMON, 2, line=2)


@item(402001)
def cheese(p):
    wheel = join(ellipse(48, 32, 42, 17), rect(6, 32, 84, 26), ellipse(48, 58, 42, 17))
    p.solid(wheel, ("amber", "sun", "butter"), 0)
    p.flat(soft_cut(wheel.difference(move(wheel, -9, -4)), 0.5), "amber")
    p.flat(ellipse(48, 32, 42, 17), "butter")
    p.flat(ellipse(48, 32, 34, 13), mix("butter", "sun", 0.5))
    p.flat(ellipse(30, 26, 8, 2.4, -16), "white")
    top = poly([(26, 66), (82, 52), (92, 68)], 1.5)
    front = poly([(26, 66), (92, 68), (92, 90), (26, 88)], 1.5)
    wedge = soften(join(top, front), 2)
    p.solid(wedge, ("sun", "butter", "white"), 0, line=2.8)
    p.flat(top, "cream", inside=wedge)
    p.flat(rect(20, 84, 80, 10), "sun", inside=wedge)
    for x, y, r in ((44, 76, 4), (62, 80, 3), (76, 75, 5), (74, 61.5, 2.6)):
        p.flat(ellipse(x, y, r, r * 0.9), "amber")


@item(402002)
def yogurt(p):
    cup = soften(poly([(16, 36), (80, 36), (72, 90), (24, 90)]), 5)
    p.solid(cup, GLASS, 0)
    inner = soften(poly([(21, 44), (75, 44), (68, 85), (28, 85)]), 4)
    p.solid(inner, ("coral", "pink", "white"), 5)
    p.flat(blob((18, 64), (34, 60), (48, 66), (64, 60), (80, 66), (76, 92), (22, 92)), "red", inside=inner)
    p.flat(stroke([(30, 52), (33, 76)], 4.4), "white", 0.7)
    p.solid(join(*[ellipse(x, 38, 12, 8) for x in (26, 41, 56, 70)]), CREAM, 3)
    p.place(strawberry, 40, 23, 0.42, -12, line=2.2)
    leaf(p, 56, 30, 18, -28, LEAF, 0.5, line=1.8)


@item(402003)
def pudding(p):
    plate(p, 78, 44, 11, BLUEPLATE)
    body = soften(poly([(27, 26), (69, 26), (80, 76), (16, 76)]), 6)
    p.solid(body, ("amber", mix("sun", "butter", 0.6), "cream"), 7, 0)
    sauce = drip([(24, 44, 11), (38, 39, 10), (52, 48, 11), (68, 42, 11)], 33, body)
    p.solid(sauce, COCOA, 0)
    p.flat(ellipse(48, 28, 20, 4.5), "honey")
    p.flat(stroke([(29, 54), (26, 66)], 4.5), "cream")
    p.place(lambda q: q.solid(circle(48, 48, 30), RED, 8, 8), 50, 18, 0.3, 0, line=2.2)
    p.flat(stroke([(51, 10), (58, 3)], 2.6), "leaf")


@item(402004)
def ricotta(p):
    bowl(p, TEAL, CREAM, 52)
    heap = join(circle(28, 42, 14), circle(48, 33, 18), circle(68, 42, 14), ellipse(48, 50, 34, 10))
    p.solid(heap, ("sand", "white", "white"), 6)
    p.flat(join(arc(40, 36, 7, 100, 260, 2.6), arc(64, 42, 6, 60, 230, 2.6)), "sand")
    p.place(lemon_slice, 62, 25, 0.42, 10, line=2.2)
    leaf(p, 32, 32, 17, 215, LEAF, 0.5, line=1.8)


# ---- cafe


@item(403000)
def soup(p):
    inner = bowl(p, ("carrot", mix("carrot", "sun", 0.5), "sun"), ("honey", "cream"), 46)
    for x, y in ((34, 47), (52, 51), (62, 45)):
        p.flat(rect(x - 5, y - 3, 11, 7, 2.5), "sand", inside=inner.buffer(2))
        p.flat(rect(x - 5, y - 3.8, 11, 5, 2.2), "butter", inside=inner.buffer(2))
    for x, y in ((44, 44), (28, 51), (70, 51), (56, 56)):
        p.flat(circle(x, y, 1.9), "leaf")
    p.flat(ellipse(48, 74, 9, 6), "paper")
    p.flat(heart(48, 74.5, 4.4), "red")


@item(403001)
def pancakes(p):
    plate(p, 78, 45, 11, BLUEPLATE)
    for y, w in ((70, 35), (59, 34), (48, 35)):
        p.solid(rect(48 - w, y - 7, 2 * w, 14, 7), ("wood", "honey", "cream"), 0, line=1.6, edge="bark")
        p.flat(rect(48 - w, y - 2, 2 * w, 5), "cream", inside=rect(48 - w, y - 7, 2 * w, 14, 7))
    top = ellipse(48, 43, 35, 10)
    p.solid(top, ("wood", mix("wood", "honey", 0.6), "sand"), 0)
    syrup = join(
        ellipse(48, 42, 27, 7),
        stroke([(26, 43), (24, 62)], 9),
        stroke([(50, 46), (50, 70)], 9),
        stroke([(68, 44), (70, 56)], 8),
    )
    p.solid(soften(syrup, 1.5), ("carrot", "amber", "sun"), 2.5)
    cube(p, 48, 34, 11, ("sun", "butter", "white"))


@item(403002)
def omelette(p):
    plate(p, 68, 46, 18, BLUEPLATE)
    body = blob((8, 62), (14, 44), (34, 32), (60, 31), (80, 42), (88, 60), (70, 70), (48, 73), (26, 71))
    p.solid(body, ("amber", "sun", "butter"), 7, 6)
    p.flat(stroke([(20, 62), (48, 66), (78, 60)], 3), "amber")
    wave = stroke([(26, 48), (35, 40), (42, 50), (51, 39), (59, 49), (68, 41), (73, 49)], 6)
    p.flat(move(wave, 0.8, 1.6), "berry")
    p.flat(wave, "red")
    p.place(tomato, 78, 74, 0.3, 10, line=2)
    leaf(p, 18, 76, 18, -12, LEAF, 0.5, line=1.8)


@item(403003)
def gratin(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(rect(0, 46, 20, 12, 5)), ("berry", "red", "coral"), 3)
    body = blob_path("M8 48 L88 48 C88 66 80 82 66 83 L30 83 C16 82 8 66 8 48 Z")
    p.solid(body, ("berry", "red", "coral"), 6)
    p.solid(ellipse(48, 48, 40, 15), ("berry", "coral", "coral"), 0)
    crust = join(
        *[ellipse(x, y, 13, 8) for x, y in ((24, 46), (38, 40), (56, 39), (72, 46), (34, 51), (50, 53), (64, 51))]
    )
    p.solid(crust, ("amber", "butter", "white"), 4)
    for x, y, r in ((34, 42, 4.5), (58, 48, 5.5), (42, 51, 3), (66, 42, 3)):
        p.flat(ellipse(x, y, r * 1.3, r * 0.8), "amber")
    for x, y in ((48, 43), (26, 48), (70, 50)):
        p.flat(rect(x - 4.5, y - 3, 9, 6, 2), "carrot")


@item(403004)
def hot_cocoa(p):
    p.solid(arc(74, 58, 14, -90, 90, 8), TEAL, 3)
    p.solid(soften(poly([(12, 36), (76, 36), (71, 88), (17, 88)]), 7), TEAL, 7)
    p.solid(ellipse(44, 37, 32, 11), TEAL, 0)
    p.flat(ellipse(44, 38, 27, 8), "ink")
    p.flat(ellipse(44, 39.5, 26, 7), "wood")
    for x, y in ((33, 36), (47, 33), (56, 39)):
        p.solid(rect(x - 7, y - 6, 14, 11, 4), ("pink", "white", "white"), 2.4, line=1.4, edge="bark")
    p.flat(heart(44, 65, 10), "white")


# ---- sugar shop


@item(404000)
def sugar(p):
    tones = ("sky", "ice", "white")
    cube(p, 26, 66, 20, tones)
    cube(p, 70, 66, 20, tones)
    cube(p, 48, 36, 21, tones)
    for x, y in ((48, 22), (24, 55), (72, 55)):
        p.flat(star(x, y, 4.5, 1.4, 4), "white")


@item(404001)
def syrup(p):
    p.solid(arc(68, 50, 14, -100, 90, 7), HONEY, 2.5)
    body = soften(join(circle(44, 62, 28), rect(34, 14, 20, 40), rect(22, 66, 44, 24, 8)), 4)
    p.solid(body, ("carrot", "amber", "sun"), 7, 0)
    p.flat(arc(44, 62, 20, 150, 230, 5), "butter")
    p.solid(rect(29, 6, 30, 14, 5), ("berry", "red", "coral"), 3, 2)
    p.solid(circle(46, 64, 15), PAPER, 0)
    leaf(p, 37, 72, 21, -42, ("carrot", "sun", "butter"), 0.55)


@item(404002)
def jam(p):
    jar(p, ("berry", "red", "coral"), PAPER)
    cloth(p, ("coral", "pink", "white"), "red")
    p.place(strawberry, 51, 60, 0.25)


@item(404003)
def caramel(p):
    tones = (mix("wood", "carrot", 0.3), mix("amber", "honey", 0.4), "sand")
    cube(p, 28, 64, 21, tones)
    cube(p, 69, 64, 21, tones)
    cube(p, 48, 33, 22, tones)
    for x, y in ((43, 20), (22, 52), (63, 52)):
        p.flat(ellipse(x, y, 5, 2.2, -26), "white", 0.85)


@item(404004)
def lavender_sugar(p):
    jar(p, ("lilac", "lavender", "white"), LILAC, False)
    for i in range(14):
        p.flat(circle(30 + (i * 17) % 41, 42 + (i * 11) % 38, 1.5), "white" if i % 3 else "lilac")
    p.place(lavender_sprig, 54, 60, 0.62, 16, line=1.8)


# ---- ice shop


@item(405000)
def honey_ice(p):
    cone(p)
    scoop(p, 48, 32, 25, ("sand", "paper", "white"))
    sauce = soften(
        join(
            circle(48, 24, 18).intersection(rect(20, 0, 60, 26)),
            stroke([(34, 22), (33, 36)], 8),
            stroke([(47, 22), (47, 42)], 8),
            stroke([(61, 22), (61, 33)], 8),
        ),
        1.5,
    )
    p.solid(sauce, HONEY, 3, 2.2)


@item(405001)
def sorbet(p):
    p.solid(soften(poly([(44, 62), (52, 62), (54, 82), (68, 90), (28, 90), (42, 82)]), 1.5), GLASS, 2)
    scoop(p, 34, 34, 17, LEMON)
    scoop(p, 62, 34, 17, LEMON)
    scoop(p, 48, 22, 17, LEMON)
    p.solid(blob_path("M8 42 L88 42 C86 62 68 70 48 70 C28 70 10 62 8 42 Z"), GLASS, 5)
    p.flat(arc(48, 36, 28, 110, 155, 4), "white")
    p.place(lemon_slice, 76, 30, 0.42, 20, line=2.2)


@item(405002)
def sundae(p):
    p.solid(soften(poly([(42, 70), (54, 70), (55, 84), (68, 92), (28, 92), (41, 84)]), 1.5), GLASS, 2)
    glass = soften(poly([(18, 38), (78, 38), (62, 78), (34, 78)]), 4)
    p.solid(glass, GLASS, 0)
    inner = soften(poly([(23, 40), (73, 40), (59, 74), (37, 74)]), 3)
    for y, c in ((40, "pink"), (52, "white"), (61, "red"), (69, "pink")):
        p.flat(rect(0, y, 96, 14), c, inside=inner)
    p.flat(stroke([(31, 46), (39, 66)], 4), "white", 0.7)
    scoop(p, 36, 30, 14, ("coral", "pink", "white"))
    scoop(p, 60, 30, 14, CREAM)
    p.place(strawberry, 48, 14, 0.32, -8, line=2)
    p.solid(turn(rect(70, 4, 7, 34, 3), 22), CRUST, 2)


@item(405003)
def chocolate_ice(p):
    p.solid(rect(43, 62, 11, 34, 5), ("honey", "sand", "cream"), 3)
    body = rect(22, 4, 52, 68, 24)
    p.solid(body, CHOCOLATE, 7, 0)
    p.flat(stroke([(32, 24), (32, 48)], 5), "honey", 0.8)
    bite = join(circle(74, 10, 11), circle(62, 3, 9))
    p.flat(bite.buffer(4), "cream", inside=body)
    p.flat(bite.buffer(0.8), "sand", inside=body)
    for x, y in ((46, 30), (60, 40), (44, 52), (60, 58), (50, 16)):
        p.flat(turn(rect(x - 2.6, y - 1.3, 5.2, 2.6, 1.3), x * 9), "sun")


@item(405004)
def lavender_ice(p):
    cone(p, 54)
    scoop(p, 48, 40, 25, LILAC)
    scoop(p, 48, 14, 20, ("lilac", "lavender", "white"))
    p.place(lavender_sprig, 77, 14, 0.44, 28, line=1.8)


# ---- candy shop


def wrapped(p, tones, paper, angle=-20):
    def sweet(q):
        for side in (lambda s: s, lambda s: mirror(s, 48)):
            q.solid(side(soften(poly([(26, 48), (2, 28), (6, 48), (2, 68)]), 2.5)), paper, 3)
            q.flat(side(stroke([(22, 48), (8, 42)], 2)), paper[0])
            q.flat(side(stroke([(22, 48), (8, 54)], 2)), paper[0])
        q.solid(rect(20, 26, 56, 44, 16), tones, 6, 5)
        q.flat(join(stroke([(40, 28), (34, 68)], 5), stroke([(58, 28), (52, 68)], 5)), paper[1], 0.85)

    return sweet


@item(406000)
def toffee(p):
    p.place(wrapped(p, HONEY, ("carrot", "butter", "white")), 56, 30, 0.66, 18)
    p.place(wrapped(p, ("carrot", "amber", "sun"), ("amber", "cream", "white")), 42, 62, 0.86, -16, line=2.6)


@item(406001)
def chocolate(p):
    def bar(q):
        q.solid(rect(18, 2, 60, 92, 5), CHOCOLATE, 0)
        for i in range(3):
            for j in range(3):
                q.solid(rect(21 + 18.5 * i, 5 + 16 * j, 16.5, 14, 2.5), ("ink", "bark", "wood"), 2.5, 1.8)
        wrapper = poly(
            [
                (14, 50),
                (23, 44),
                (32, 50),
                (41, 44),
                (50, 50),
                (59, 44),
                (68, 50),
                (77, 44),
                (82, 50),
                (82, 96),
                (14, 96),
            ]
        )
        q.solid(wrapper, ("berry", "red", "coral"), 5)
        q.flat(rect(14, 62, 68, 20), "paper")
        q.flat(star(48, 72, 9, 4.2, 5, 1), "sun")

    p.place(bar, 48, 48, 0.92, 14)


@item(406002)
def fruit_drops(p):
    jar(p, GLASS, ("berry", "red", "coral"), False)
    inside = rect(20, 34, 56, 51, 11)
    tones = (RED, GOLD, LEAF, LILAC, ORANGE, BLUE)
    for i, (x, y) in enumerate(
        ((29, 77), (44, 78), (59, 77), (70, 73), (25, 63), (38, 64), (53, 63), (67, 60), (32, 50), (47, 50), (61, 47))
    ):
        p.solid(circle(x, y, 8), tones[i * 5 % 6], 2.4, inside=inside)
        p.flat(ellipse(x - 2.6, y - 3, 2.2, 1.4, -35), "white", 0.9)
    p.flat(stroke([(25, 42), (25, 60)], 4), "white", 0.8)


@item(406003)
def marshmallows(p):
    def puff(tones):
        def draw(q):
            q.solid(soften(join(rect(12, 28, 72, 46, 18), ellipse(48, 30, 36, 15)), 2), tones, 8)
            q.flat(ellipse(48, 31, 30, 11), tones[2])

        return draw

    white, purple, pink = ("lavender", "white", "white"), ("lilac", "lavender", "white"), ("coral", "pink", "white")
    p.place(puff(purple), 27, 68, 0.56)
    p.place(puff(white), 69, 68, 0.56)
    p.place(puff(pink), 48, 38, 0.58, -6, line=2.4)
    p.place(lavender_sprig, 74, 30, 0.5, 26, line=1.8)


@item(406004)
def bonbons(p):
    p.solid(soften(poly([(4, 52), (92, 52), (86, 88), (10, 88)]), 4), BLUE, 5)
    p.solid(rect(2, 46, 92, 10, 4), BLUE, 0)
    for x, y, tones in ((22, 40, CHOCOLATE), (74, 40, CHOCOLATE), (48, 38, ("navy", "blue", "sky"))):
        p.solid(circle(x, y, 15).difference(rect(0, 50, 96, 20)), tones, 4, 3.4, line=2)
        p.flat(star(x, y - 1, 8, 3.6, 5, 0.8), "butter")
    p.solid(star(48, 12, 11, 5, 5, 1.2), GOLD, 2.2)
    p.solid(rect(2, 49, 92, 8, 4), BLUE, 2)
    for x, y in ((24, 72), (48, 76), (72, 72)):
        p.flat(star(x, y, 5.5, 2.4, 5, 0.5), "butter")


# ---- fruit shop


@item(407000)
def smoothie(p):
    straw(p, "red", 54, 16, 2, 40)
    tumbler(p, ("coral", "pink", "white"), 28, 38)
    p.solid(join(*[ellipse(x, 32, 10, 7) for x in (30, 42, 54, 66)]), ("coral", "pink", "white"), 2.5)
    p.place(strawberry, 28, 24, 0.4, -18, line=2.2)


@item(407001)
def tomato_juice(p):
    leaf(p, 52, 32, 32, -68, LEAF, 0.36)
    leaf(p, 44, 32, 28, -98, LEAF, 0.36)
    tumbler(p, ("berry", "red", "coral"), 26, 36)
    p.place(tomato, 74, 32, 0.38, 12, line=2.2)


@item(407002)
def grape_juice(p):
    straw(p, "lilac", 40, -14, 4, 40)
    tumbler(p, GRAPE, 26, 36)
    p.place(lambda q: grape_bunch(q), 70, 42, 0.46, 0, line=2.4)
    leaf(p, 68, 26, 17, -24, LEAF, 0.5, line=1.8)


@item(407003)
def lemonade(p):
    straw(p, "leaf", 52, 16, 2, 40)
    p.solid(arc(74, 58, 14, -90, 90, 7), GLASS, 2)
    p.solid(rect(14, 26, 62, 64, 11), GLASS, 0)
    inner = rect(19, 36, 52, 49, 8)
    p.solid(inner, ("sun", "butter", "white"), 5)
    for x, y, a in ((30, 44, 10), (58, 68, 30)):
        p.flat(turn(rect(x - 7, y - 7, 14, 14, 3), a), "white", 0.75)
    p.place(lemon_slice, 44, 60, 0.36)
    p.place(lemon_slice, 24, 26, 0.44, 20, line=2.2)
    p.flat(stroke([(25, 48), (25, 74)], 4), "white", 0.8)


@item(407004)
def fruit_basket(p):
    p.solid(arc(48, 46, 34, -180, 0, 7), DARKWOOD, 2)
    p.place(grape_bunch, 26, 38, 0.5, 0, line=2.2)
    p.place(lemon, 66, 36, 0.46, -30, line=2.2)
    p.place(strawberry, 48, 36, 0.44, 6, line=2.2)
    body = soften(poly([(8, 52), (88, 52), (78, 90), (18, 90)]), 5)
    p.solid(body, WOOD, 5)
    for i in range(6):
        for j in range(3):
            p.flat(rect(12 + 13 * i + 6 * (j % 2), 62 + 9 * j, 8, 4.6, 2), "wood", inside=body.buffer(-3))
    p.solid(rect(5, 48, 86, 11, 5.5), WOOD, 3, 2.5, line=2)
    p.solid(soften(poly([(48, 56), (30, 46), (30, 66)]), 3), RED, 2, line=2)
    p.solid(soften(poly([(48, 56), (66, 46), (66, 66)]), 3), RED, 2, line=2)
    p.solid(circle(48, 56, 5.5), RED, 2, line=2)


# ---- tools and helpers


@item(91001)
def spade(p):
    def draw(q):
        q.solid(rect(43, 14, 10, 48, 4), WOOD, 3)
        q.solid(rect(30, 2, 36, 12, 6), ("berry", "red", "coral"), 3, 2)
        q.solid(
            blob_path("M26 52 L70 52 L70 72 C70 86 58 92 48 98 C38 92 26 86 26 72 Z"), ("stone", "mist", "white"), 6, 5
        )
        q.flat(stroke([(48, 60), (48, 84)], 4), "stone")

    p.place(draw, 48, 47, 0.98, 35)


@item(91002)
def hammer(p):
    def draw(q):
        q.solid(rect(42, 26, 13, 70, 5), WOOD, 3.5, 2.5)
        q.solid(
            soften(join(rect(20, 8, 48, 26, 5), poly([(62, 10), (88, 18), (90, 30), (62, 32)])), 2),
            ("stone", "mist", "white"),
            5,
            4,
        )
        q.solid(rect(10, 5, 16, 32, 5), ("navy", "blue", "sky"), 4, 3)

    p.place(draw, 48, 48, 0.94, 28)


@item(92001)
def sunny_can(p):
    tones = ("amber", "sun", "butter")
    p.solid(arc(62, 42, 21, -170, 60, 7), ORANGE, 2)
    p.solid(stroke([(34, 64), (14, 32)], 9), tones, 3)
    p.solid(turn(rect(1, 23, 26, 9, 4), -30), ORANGE, 2)
    p.solid(soften(poly([(30, 36), (78, 36), (82, 86), (26, 86)]), 6), tones, 6, 5)
    for a in range(0, 360, 45):
        p.flat(turn(stroke([(54, 47), (54, 51)], 3.4), a, (54, 62)), "carrot")
    p.flat(circle(54, 62, 8.5), "carrot")
    for x, y in ((10, 46), (4, 56), (16, 56)):
        p.solid(ellipse(x, y, 2.6, 4), SKY, 0)


@item(92002)
def brush(p):
    def draw(q):
        for i in range(9):
            q.solid(rect(10 + 8.6 * i, 52, 6.8, 26, 3), ("amber", "sun", "butter"), 2)
        q.solid(soften(rect(6, 30, 84, 28, 13), 1), WOOD, 5, 4)
        q.solid(arc(48, 36, 25, -180, 0, 8), ("berry", "red", "coral"), 2.5)
        q.flat(heart(48, 45, 7.5), "red")

    p.place(draw, 48, 48, 0.94, -16)
    p.solid(star(82, 14, 10, 3.6, 4, 0.8), GOLD, 0)


@item(92003)
def apron(p):
    p.solid(arc(48, 20, 14, -200, 20, 5), TEAL, 0)
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(stroke([(24, 48), (12, 52), (6, 64)], 5)), TEAL, 0)
    body = soften(poly([(34, 20), (62, 20), (66, 42), (78, 48), (80, 90), (16, 90), (18, 48), (30, 42)]), 5)
    p.solid(body, TEAL, 6, 4)
    p.solid(blob_path("M30 58 L66 58 L66 70 C66 80 58 82 48 82 C38 82 30 80 30 70 Z"), PAPER, 3)
    bee = ellipse(48, 36, 9, 7)
    p.flat(join(ellipse(44, 28.5, 4.4, 3.2, 30), ellipse(52, 28.5, 4.4, 3.2, -30)), "white")
    p.flat(bee, "sun")
    p.flat(join(rect(43.4, 28, 3, 16), rect(49.4, 28, 3, 16)), "ink", inside=bee)


@item(92004)
def notebook(p):
    p.solid(rect(16, 8, 66, 82, 8), LILAC, 5)
    p.flat(rect(16, 8, 12, 82, 6), "plum")
    for y in (22, 40, 58, 76):
        p.solid(rect(9, y - 3.5, 15, 7, 3.5), GREY, 2)
    bulb = soften(join(circle(55, 43, 17), rect(47, 52, 16, 14, 3)), 2)
    p.solid(bulb, GOLD, 4, 3.4, line=2)
    p.solid(rect(47, 64, 16, 10, 4), GREY, 2, line=1.6)
    p.flat(stroke([(50, 44), (55, 49), (60, 44)], 2.6), "carrot")


@item(93001)
def coupon(p):
    def draw(q):
        ticket = rect(2, 22, 92, 52, 7).difference(join(circle(2, 48, 8), circle(94, 48, 8)))
        q.solid(ticket, ("leaf", "grass", "lime"), 5)
        q.flat(rect(9, 29, 78, 38, 4).difference(join(circle(2, 48, 12), circle(94, 48, 12))), "paper")
        for y in (32, 41, 50, 59):
            q.flat(rect(68, y, 3, 5.5, 1.5), "grass")
        q.flat(
            join(rect(26, 50, 32, 8, 2), rect(42, 35, 16, 18, 2), rect(29, 40, 7, 12, 1.5), rect(39.5, 33, 21, 4.5, 2)),
            "berry",
        )
        q.flat(rect(46, 40, 8, 6, 1), "ice")
        for x in (31, 42, 53):
            q.flat(circle(x, 60, 4.4), "ink")
            q.flat(circle(x, 60, 1.7), "sun")

    p.place(draw, 48, 48, 0.98, -14)


@item(94001)
def fish_point(p):
    p.solid(circle(48, 48, 41), SKY, 6)
    p.flat(circle(48, 48, 32.5), "blue")
    p.flat(circle(48, 49, 31.5), mix("sky", "blue", 0.45))
    fish = move(size(fish_shape(0, 0, 1), 0.82, about=(0, 0)), 44, 48)
    p.flat(move(fish, 0.8, 2.4), "navy", 0.6)
    p.flat(fish, "white")
    p.flat(circle(31, 45, 2.8), "navy")
    p.flat(arc(27, 48, 13, -42, 42, 2.4), "sky")
    p.flat(arc(48, 48, 36.8, -165, -110, 4), "white")


def finish(p, shadow=3, colour="ink", width=3.4):
    p.fit(104, width, shadow)
    p.rim(width, colour, shadow)
    return p


def main():
    for number, draw in ITEMS.items():
        p = Picture(96, 96, 104)
        draw(p)
        finish(p).save("Ui", f"item_{number}", off=True)


if __name__ == "__main__":
    main()
