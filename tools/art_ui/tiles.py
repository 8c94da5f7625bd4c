#!/usr/bin/env python3
"""The fishing game: 36 tiles that differ in colour and outline at a glance, and what lies around them."""
from kit import *
from icons import BLUE, DARKWOOD, GOLD, GREY, LEAF, LILAC, ORANGE, PAPER, PINK, RED, SKY, TEAL, WOOD
from items import corn, finish, lemon_slice, strawberry

FOLDER = "Fishing"
SAND = ("honey", "sand", "cream")
MOTIFS = []


def motif(function):
    MOTIFS.append(function)
    return function


def eye(p, x, y, r=5):
    p.flat(circle(x, y, r), "white")
    p.flat(circle(x - r * 0.1, y + r * 0.1, r * 0.62), "ink")


def smile(p, x, y, r=5):
    p.flat(arc(x, y, r, 25, 155, 2.8), "ink")


def swimmer(p, body, tail, height=22):
    p.solid(blob((36, 34), (50, 48 - height * 1.5), (66, 50 - height * 1.3), (62, 40)), tail, 3)
    p.solid(blob((64, 48), (92, 26), (86, 48), (92, 70)), tail, 4)
    shape = blob(
        (4, 50),
        (20, 50 - height * 0.85),
        (44, 50 - height),
        (70, 44),
        (70, 54),
        (44, 50 + height),
        (20, 50 + height * 0.85),
    )
    p.solid(shape, body, 7, 5)
    eye(p, 20, 45, 5.5)


@motif
def goldfish(p):
    swimmer(p, ORANGE, ("carrot", "sun", "butter"))


@motif
def angelfish(p):
    p.solid(poly([(58, 48), (92, 30), (84, 48), (92, 66)], 2), GOLD, 4)
    body = soften(poly([(4, 48), (36, 20), (74, 0), (60, 30), (70, 48), (60, 66), (74, 96), (36, 76)]), 2.5)
    p.solid(body, BLUE, 7, 4)
    for x in (36, 51):
        p.flat(stroke([(x + 8, 4), (x, 48), (x + 8, 92)], 6), "white", inside=body)
    eye(p, 22, 45, 5.5)


@motif
def puffer(p):
    for a in range(0, 360, 36):
        p.solid(turn(poly([(42, 18), (54, 18), (48, 4)], 1), a, (48, 50)), TEAL, 0)
    p.solid(circle(48, 50, 34), TEAL, 7, 5)
    p.flat(blob((18, 58), (48, 62), (78, 58), (66, 84), (30, 84)), "paper", inside=circle(48, 50, 31))
    eye(p, 34, 44, 6.5)
    eye(p, 62, 44, 6.5)
    p.flat(ellipse(48, 57, 5, 4), "red")


@motif
def crab(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        for y in (62, 70, 78):
            p.solid(side(stroke([(30, y - 4), (12, y), (6, y + 8)], 6)), RED, 0)
        p.solid(side(stroke([(26, 54), (12, 42)], 8)), RED, 0)
        p.solid(side(circle(14, 28, 13).difference(poly([(14, 28), (4, 8), (22, 8)]))), RED, 3, 2.5)
        p.solid(side(stroke([(39, 46), (37, 30)], 6)), RED, 0)
    p.solid(ellipse(48, 62, 31, 21), RED, 6, 5)
    eye(p, 37, 28, 6.5)
    eye(p, 59, 28, 6.5)
    smile(p, 48, 62, 8)


@motif
def octopus(p):
    legs = [
        stroke([(48 + d * 9, 60), (48 + d * 13, 78), (48 + d * 15 + (6 if d > 0 else -6), 88)], 11)
        for d in (-2.4, -1, 1, 2.4)
    ]
    p.solid(join(*legs), LILAC, 4)
    p.solid(blob((48, 6), (76, 18), (80, 46), (66, 68), (30, 68), (16, 46), (20, 18)), LILAC, 7, 6)
    eye(p, 36, 44, 6.5)
    eye(p, 60, 44, 6.5)
    smile(p, 48, 50, 7)
    p.flat(join(ellipse(27, 53, 4.5, 3), ellipse(69, 53, 4.5, 3)), "pink")


@motif
def starfish(p):
    p.solid(star(48, 52, 46, 24, 5, 7), ("coral", "pink", "white"), 7, 5)
    for a in range(0, 360, 72):
        p.flat(turn(join(circle(48, 24, 3.2), circle(48, 34, 2.4)), a, (48, 52)), "coral")
    p.flat(join(circle(41, 50, 3), circle(55, 50, 3)), "ink")
    smile(p, 48, 53, 6)


@motif
def scallop(p):
    shell = soften(
        join(
            *[
                circle(48 + 35 * math.cos(math.radians(a)), 52 + 35 * math.sin(math.radians(a)), 11)
                for a in range(-180, 1, 30)
            ],
            circle(48, 52, 34),
            poly([(6, 50), (90, 50), (60, 84), (36, 84)]),
        ),
        2,
    )
    p.solid(rect(30, 76, 36, 13, 5), ("coral", "coral", "white"), 2)
    p.solid(shell, ("coral", "coral", "pink"), 6, 5)
    for a in (-62, -32, 0, 32, 62):
        p.flat(turn(stroke([(48, 76), (48, 24)], 3.2), a * 0.8, (48, 82)), "paper", inside=shell.buffer(-4))


@motif
def turtle(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(ellipse(18, 36, 13, 8, 35)), LEAF, 3)
        p.solid(side(ellipse(24, 78, 10, 7, -40)), LEAF, 3)
    p.solid(ellipse(48, 17, 12, 13), LEAF, 3)
    p.solid(ellipse(48, 56, 32, 31), TEAL, 6)
    hexagon = poly([(48, 42), (60, 49), (60, 63), (48, 70), (36, 63), (36, 49)], 1)
    p.flat(hexagon, "ice")
    for a in range(0, 360, 60):
        p.flat(turn(stroke([(48, 40), (48, 28)], 3.4), a, (48, 56)), "teal")
    p.flat(join(circle(43, 14, 2.5), circle(53, 14, 2.5)), "ink")


@motif
def frog(p):
    p.solid(join(circle(26, 26, 16), circle(70, 26, 16)), ("leaf", "grass", "lime"), 4)
    p.solid(
        blob((48, 20), (80, 34), (90, 58), (74, 82), (48, 86), (22, 82), (6, 58), (16, 34)),
        ("leaf", "grass", "lime"),
        7,
    )
    for x in (26, 70):
        p.flat(circle(x, 25, 10), "white")
        p.flat(circle(x, 26, 6), "ink")
    p.flat(arc(48, 44, 24, 25, 155, 4), "pine")
    p.flat(join(ellipse(20, 58, 6, 4), ellipse(76, 58, 6, 4)), "pink")


@motif
def duck(p):
    p.solid(soften(poly([(6, 34), (22, 26), (24, 42), (8, 42)]), 3), ("red", "carrot", "sun"), 2)
    p.solid(
        blob((24, 60), (44, 54), (70, 56), (92, 42), (88, 72), (66, 88), (36, 86), (20, 74)),
        ("sun", "butter", "white"),
        7,
    )
    p.solid(circle(36, 32, 21), ("sun", "butter", "white"), 5, 4)
    p.flat(arc(62, 64, 14, 10, 140, 4), "sun")
    p.flat(circle(30, 29, 4), "ink")


@motif
def jellyfish(p):
    for x, s in ((26, 1), (40, -1), (56, 1), (70, -1)):
        p.solid(stroke([(x, 50), (x + 4 * s, 64), (x - 4 * s, 78), (x + 2 * s, 90)], 6), PINK, 0)
    bell = blob_path(
        "M10 54 C8 22 28 6 48 6 C68 6 88 22 86 54 C78 60 72 50 62 56 C54 60 44 60 36 56 C26 50 18 60 10 54 Z"
    )
    p.solid(bell, ("coral", "pink", "white"), 7, 6)
    p.flat(join(circle(38, 38, 3.6), circle(58, 38, 3.6)), "ink")
    smile(p, 48, 40, 6)


@motif
def whale(p):
    p.solid(join(stroke([(40, 26), (38, 12), (28, 8)], 6), stroke([(40, 26), (42, 12), (52, 8)], 6)), SKY, 0)
    body = join(
        blob((6, 56), (14, 34), (40, 26), (62, 38), (78, 46), (82, 58), (66, 80), (30, 84)),
        blob((74, 54), (72, 30), (84, 34), (94, 26), (92, 44), (84, 58)),
    )
    p.solid(body, ("navy", "blue", "sky"), 7, 5)
    p.flat(blob((4, 64), (30, 68), (62, 64), (60, 90), (24, 92)), "ice", inside=body.buffer(-1))
    eye(p, 24, 52, 5)


@motif
def shrimp(p):
    p.solid(join(stroke([(26, 24), (14, 8)], 3.4), stroke([(30, 22), (30, 4)], 3.4)), RED, 0)
    body = arc(40, 50, 24, -120, 110, 21)
    p.solid(body, ("red", "coral", "pink"), 6)
    for a in (-60, -20, 20, 60):
        r = math.radians(a)
        p.flat(
            stroke([(40 + 14 * math.cos(r), 50 + 14 * math.sin(r)), (40 + 34 * math.cos(r), 50 + 34 * math.sin(r))], 3),
            "red",
            inside=body,
        )
    p.solid(blob((34, 66), (12, 62), (20, 76), (10, 90), (36, 84)), RED, 3)
    p.flat(circle(30, 28, 4), "ink")


@motif
def seahorse(p):
    body = join(
        stroke([(40, 26), (58, 34), (60, 52), (46, 66), (44, 80), (56, 88), (64, 80), (56, 76)], 24, 6),
        circle(44, 24, 16),
        rect(12, 22, 28, 10, 5),
    )
    p.solid(blob((66, 36), (82, 36), (80, 56), (66, 56)), ("amber", "butter", "white"), 2)
    p.solid(body, ("amber", "sun", "butter"), 5)
    p.solid(star(50, 7, 10, 5, 5, 1), ORANGE, 0)
    eye(p, 40, 22, 5)


@motif
def snail(p):
    p.solid(blob((4, 84), (10, 72), (50, 74), (92, 78), (92, 88), (48, 90)), SAND, 3)
    p.solid(
        join(stroke([(16, 78), (14, 44)], 13), stroke([(12, 44), (6, 28)], 4.5), stroke([(18, 44), (24, 28)], 4.5)),
        SAND,
        3,
    )
    p.solid(circle(58, 50, 31), ("berry", "coral", "pink"), 6)
    spiral = [
        (58 + (2 + a * 0.036) * math.cos(math.radians(a)), 50 + (2 + a * 0.036) * math.sin(math.radians(a)))
        for a in range(0, 620, 14)
    ]
    p.flat(stroke(spiral, 4.5, smooth=False), "berry")
    p.flat(circle(13, 50, 2.6), "ink")


@motif
def lily(p):
    pad = ellipse(48, 66, 44, 24).difference(poly([(48, 66), (90, 44), (96, 62)]))
    p.solid(pad, ("pine", "leaf", "grass"), 5)
    for a, w in ((-62, 9), (62, 9), (-34, 10), (34, 10), (0, 11)):
        p.solid(turn(ellipse(46, 32, w, 23), a, (46, 54)), ("coral", "pink", "white"), 3, line=1.8, edge="berry")
    p.solid(circle(46, 55, 7), GOLD, 0)


@motif
def dragonfly(p):
    for a in (-28, 12):
        for side in (lambda s: s, lambda s: mirror(s, 48)):
            p.solid(side(turn(ellipse(22, 40, 24, 8.5), -a, (48, 40))), ("sky", "ice", "white"), 3)
    p.solid(stroke([(48, 34), (48, 90)], 12, 6), TEAL, 2.5)
    for y in (56, 66, 76):
        p.flat(rect(40, y, 16, 3), "teal", inside=rect(43, 50, 10, 40))
    p.solid(circle(48, 24, 13), TEAL, 3)
    p.flat(join(circle(41, 20, 4.6), circle(55, 20, 4.6)), "ink")


@motif
def boot(p):
    shape = soften(poly([(26, 6), (62, 6), (62, 52), (88, 60), (92, 82), (24, 82)]), 6)
    p.solid(rect(18, 78, 76, 12, 5), DARKWOOD, 3)
    p.solid(shape, ("amber", "sun", "butter"), 7, 5)
    p.solid(rect(22, 5, 44, 12, 5), ORANGE, 3)


@motif
def anchor(p):
    ring = circle(48, 16, 11).difference(circle(48, 16, 5))
    hook = join(
        arc(48, 52, 32, 15, 165, 11), poly([(4, 54), (28, 56), (12, 74)], 1), poly([(92, 54), (68, 56), (84, 74)], 1)
    )
    p.solid(join(rect(42, 24, 12, 62, 5), rect(26, 32, 44, 10, 5), hook, ring), ("ink", "navy", "blue"), 3)


@motif
def bobber(p):
    p.solid(rect(44, 2, 8, 24, 3), DARKWOOD, 0)
    ball = circle(48, 54, 33)
    p.solid(ball, ("mist", "white", "white"), 7)
    top = ball.intersection(rect(0, 0, 96, 54))
    p.solid(top, RED, 0, 5)
    p.flat(ball.difference(move(ball, -7, -7)).intersection(top), "berry")
    p.flat(rect(14, 51, 68, 6), "ink", inside=ball)


@motif
def hook(p):
    shape = join(
        stroke([(58, 20), (58, 58), (52, 78), (32, 80), (22, 62)], 10),
        poly([(12, 66), (22, 46), (34, 62)], 1),
        circle(58, 15, 10).difference(circle(58, 15, 4)),
    )
    p.solid(shape, GREY, 4)
    p.solid(stroke([(30, 84), (18, 76), (8, 86)], 9), PINK, 2, line=2)
    p.solid(stroke([(60, 30), (76, 36), (84, 26)], 6), RED, 0)


@motif
def rod(p):
    p.solid(stroke([(12, 90), (88, 8)], 10, 4), WOOD, 2)
    p.solid(stroke([(10, 92), (30, 70)], 13), BLUE, 3)
    p.solid(circle(46, 66, 13), RED, 3, line=2)
    p.flat(circle(46, 66, 4.5), "white")
    p.flat(stroke([(88, 8), (88, 50)], 3), "ink", rim=True)
    p.solid(circle(87, 60, 9), GOLD, 2)


@motif
def bucket(p):
    p.solid(arc(48, 38, 34, -180, 0, 6), GREY, 0)
    p.solid(soften(poly([(10, 36), (86, 36), (76, 90), (20, 90)]), 4), SKY, 7)
    p.solid(rect(6, 32, 84, 12, 5), BLUE, 3, 2)
    p.flat(heart(48, 66, 12), "white")


@motif
def boat(p):
    p.solid(rect(44, 4, 6, 62, 2), DARKWOOD, 0)
    p.solid(soften(poly([(54, 8), (88, 56), (54, 56)]), 2), PAPER, 4)
    p.solid(soften(poly([(40, 18), (40, 56), (12, 56)]), 2), RED, 3)
    p.solid(blob_path("M4 62 L92 62 C88 80 78 88 66 88 L30 88 C18 88 8 80 4 62 Z"), WOOD, 5)
    p.flat(rect(8, 66, 80, 5), "white", 0.7)


@motif
def ring_buoy(p):
    ring = circle(48, 48, 42).difference(circle(48, 48, 18))
    p.solid(ring, ("mist", "white", "white"), 6)
    for a in (0, 90, 180, 270):
        p.solid(turn(rect(36, 2, 24, 32), a + 45, (48, 48)).intersection(ring), RED, 3)


@motif
def lighthouse(p):
    tower = soften(poly([(34, 34), (62, 34), (70, 92), (26, 92)]), 2)
    p.solid(tower, ("mist", "white", "white"), 0)
    for y in (46, 72):
        p.flat(rect(20, y, 60, 12), "red", inside=tower)
    p.flat(tower.difference(move(tower, -7, 0)), "ink", 0.2)
    p.solid(rect(36, 18, 24, 18, 2), GOLD, 3)
    p.solid(soften(poly([(30, 20), (48, 2), (66, 20)]), 2), BLUE, 3)
    p.solid(rect(28, 34, 40, 7, 3), BLUE, 2)
    p.solid(
        join(poly([(64, 26), (94, 14), (94, 38)], 1), poly([(32, 26), (2, 14), (2, 38)], 1)),
        ("sun", "butter", "white"),
        0,
    )


@motif
def pearl(p):
    p.solid(blob((6, 48), (24, 14), (48, 6), (72, 14), (90, 48), (48, 54)), LILAC, 5, 4)
    for x in (28, 48, 68):
        p.flat(stroke([(48 + (x - 48) * 0.7, 46), (x, 18)], 3.4), "plum")
    p.solid(blob((6, 56), (48, 48), (90, 56), (74, 82), (48, 90), (22, 82)), LILAC, 5)
    p.flat(ellipse(48, 56, 36, 8), "plum")
    p.solid(circle(48, 50, 16), ("lavender", "white", "white"), 5, line=2)


@motif
def cat(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(soften(poly([(12, 46), (12, 6), (46, 26)]), 4)), GREY, 3)
        p.flat(side(poly([(18, 34), (18, 17), (33, 26)], 1)), "pink")
    p.solid(ellipse(48, 54, 41, 34), GREY, 6, 5)
    p.flat(join(ellipse(31, 50, 4.6, 6.4), ellipse(65, 50, 4.6, 6.4)), "ink")
    p.flat(poly([(43, 58), (53, 58), (48, 64)], 0.6), "coral")
    p.flat(join(arc(42.5, 64, 5.5, 10, 160, 2.8), arc(53.5, 64, 5.5, 20, 170, 2.8)), "ink")
    for y in (60, 68):
        p.flat(join(stroke([(4, y), (18, y - 1)], 2.4), stroke([(92, y), (78, y - 1)], 2.4)), "stone")


@motif
def drop(p):
    shape = blob_path("M48 4 C62 28 78 44 78 62 C78 80 64 92 48 92 C32 92 18 80 18 62 C18 44 34 28 48 4 Z")
    p.solid(shape, SKY, 8, 6)


@motif
def sun(p):
    for a in range(0, 360, 45):
        p.solid(turn(soften(poly([(39, 20), (57, 20), (48, 2)]), 1.5), a, (48, 48)), ORANGE, 0)
    p.solid(circle(48, 48, 27), GOLD, 5, 4)
    p.flat(join(circle(39, 46, 3.2), circle(57, 46, 3.2)), "ink")
    smile(p, 48, 49, 7)


@motif
def moon(p):
    p.solid(circle(46, 48, 42).difference(circle(66, 34, 34)), ("navy", mix("blue", "navy", 0.35), "sky"), 6)
    p.solid(star(72, 34, 18, 8, 5, 1.5), GOLD, 3)


@motif
def clover(p):
    p.solid(stroke([(48, 50), (54, 76), (66, 90)], 7), ("pine", "leaf", "grass"), 0)
    for a in (0, 90, 180, 270):
        p.solid(turn(heart(48, 24, 21), a + 180 + 180, (48, 46)), ("pine", "leaf", "grass"), 4, 3.4)


@motif
def mushroom(p):
    p.solid(rect(32, 46, 32, 44, 12), PAPER, 5)
    cap = blob_path("M4 54 C4 22 26 6 48 6 C70 6 92 22 92 54 C80 60 16 60 4 54 Z")
    p.solid(cap, RED, 6)
    for x, y, r in ((30, 30, 8), (56, 22, 7), (72, 42, 7), (46, 46, 6), (16, 46, 5)):
        p.flat(circle(x, y, r), "white", inside=cap)


MOTIFS += [strawberry, lemon_slice, corn]


def tile(draw, ground):
    """A wooden chip with a raised face."""
    p = Picture(78, 78)
    p.flat(rect(1, 2, 76, 76, 14), mix("bark", "ink", 0.5))
    p.flat(rect(3, 4, 72, 72, 12), "wood")
    p.flat(rect(3, 3, 72, 66, 12), "sand")
    face = rect(5.5, 5.5, 67, 61, 10)
    p.flat(face, ground)
    p.flat(face.difference(move(face, 2.4, 2.4)), "white")
    part = Picture(96, 96)
    draw(part)
    part.fit(54, 2, 0, 0.62)
    x, y = 12, 9
    whole = unary_union(part.silhouette)
    p.flat(move(whole.buffer(2, 8), x, y), "ink")
    part.shift(x, y)
    p.layers += part.layers
    return p


def main():
    assert len(MOTIFS) == 36
    for i, draw in enumerate(MOTIFS):
        tile(draw, "paper").save(FOLDER, f"tile_{100 + i}")
    # a rock that cannot be taken
    p = Picture(78, 78)
    rock = soften(poly([(6, 30), (24, 6), (56, 5), (73, 26), (74, 60), (58, 74), (18, 74), (4, 58)]), 5)
    p.flat(rock, "ink")
    p.solid(rock.buffer(-2.6), GREY, 9, 5)
    p.flat(join(stroke([(30, 34), (38, 42), (34, 52)], 3, smooth=False), stroke([(52, 26), (46, 34)], 3)), "stone")
    p.solid(join(ellipse(24, 68, 16, 6), ellipse(12, 60, 7, 6)).intersection(rock.buffer(-2.6)), LEAF, 2)
    p.save(FOLDER, "tile_block")
    p = Picture(90, 90)
    ring = rect(2, 2, 86, 86, 20)
    p.flat(ring.difference(rect(10, 10, 70, 70, 13)), mix("carrot", "ink", 0.3))
    p.flat(ring.buffer(-2).difference(rect(8, 8, 74, 74, 15)), "sun")
    p.flat(rect(5, 5, 80, 80, 17).difference(rect(7, 7, 76, 76, 16)), "white", 0.8)
    p.save(FOLDER, "tile_selected")
    for name, draw in (("fish", goldfish), ("splash", drop)):
        p = Picture(72, 72, 104)
        draw(p)
        finish(p).save(FOLDER, name)
    p = Picture(48, 48)
    p.flat(circle(24, 24, 22), "ice", 0.55)
    p.flat(circle(24, 24, 22).difference(circle(24, 24, 19)), "white", 0.9)
    p.flat(ellipse(16, 15, 5, 3.4, -40), "white")
    p.save(FOLDER, "water_bubble")
    p = Picture(64, 64)
    p.flat(star(32, 32, 30, 7, 4, 1), "white")
    p.flat(star(32, 32, 20, 5, 4, 1), "butter")
    p.save(FOLDER, "sparkle")


if __name__ == "__main__":
    main()
