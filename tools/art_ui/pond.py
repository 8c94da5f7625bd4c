#!/usr/bin/env python3
"""The place where the fishing game is played, and the look at it in its popup."""
import random

from kit import *
from icons import DARKWOOD, PAPER, RED, SKY, WOOD

WATER = mix("sky", "blue", 0.3)
DEEP = mix("sky", "blue", 0.48)
MEADOW = mix("grass", "lime", 0.55)  # FishingScene.xml goes on with it beyond the picture
PAD = (mix("leaf", "teal", 0.3), mix("grass", "mint", 0.3), "lime")
STONE = (mix("stone", "mist", 0.4), "mist", "white")
CELL = 78 * 0.94


def reeds(p, x, y, s=1):
    for dx, lean, height in ((-12, -16, 52), (12, 20, 46), (-4, -26, 36), (5, 8, 60)):
        blade = [(x + dx * s, y), (x + (dx + lean / 3) * s, y - height * s * 0.6), (x + (dx + lean) * s, y - height * s)]
        p.flat(stroke(blade, 7 * s, 1.5), "leaf" if lean > 0 else mix("leaf", "pine", 0.5))
    for dx, height in ((-5, 74), (9, 62)):
        p.flat(stroke([(x + dx * s / 2, y), (x + dx * s, y - (height + 8) * s)], 3 * s), "pine")
        p.solid(stroke([(x + dx * s * 0.85, y - (height - 20) * s), (x + dx * s, y - height * s)], 10 * s), DARKWOOD, 3)


def lily(p, x, y, r, angle, blooms=False):
    notch = turn(poly([(x, y), (x + 2 * r, y - r * 0.7), (x + 2 * r, y + r * 0.7)]), angle, (x, y))
    pad = soften(size(circle(x, y, r).difference(notch), 1, 0.75, (x, y)), 1.5)
    p.flat(move(pad, 2, 4), "blue", 0.3)
    p.solid(pad, PAD, 3)
    if blooms:
        p.solid(star(x - 2, y - 5, r * 0.7, r * 0.36, 7, 1.5), ("pink", "white", "white"), 2.5)
        p.flat(circle(x - 2, y - 5, r * 0.18), "sun")


def bush(p, x, y, r):
    p.flat(ellipse(x + r * 0.25, y + r * 0.5, r * 1.5, r * 0.45), "pine", 0.18)
    crown = join(circle(x - r * 0.75, y + r * 0.05, r * 0.6), circle(x, y - r * 0.2, r * 0.85), circle(x + r * 0.75, y + r * 0.1, r * 0.55))
    p.solid(crown, ("leaf", mix("leaf", "grass", 0.7), "lime"), r * 0.22, r * 0.12)


def tuft(p, x, y):
    p.flat(join(*(stroke([(x + d * 4, y), (x + d * 8, y - 12 + abs(d) * 3)], 3.5) for d in (-1, 0, 1))), "grass")


def daisy(p, x, y, colour):
    p.flat(star(x, y, 9, 4.5, 5, 1.8), colour)
    p.flat(circle(x, y, 2.6), "sun")


def pebble(p, x, y, r):
    p.flat(ellipse(x + 3, y + 4, r * 1.2, r * 0.8), "bark", 0.2)
    p.solid(ellipse(x, y, r * 1.2, r * 0.85), STONE, r * 0.3, r * 0.18)


def wave(p, x, y, width, alpha):
    p.flat(stroke([(x + width * i / 4, y + 2.5 * (-1) ** i) for i in range(5)], 3.5), "white", alpha)


def jetty(p, x, y, planks, depth):
    p.flat(rect(x + 5, y + 12, planks * 26, depth, 6), "navy", 0.18)
    for at in (x + 16, x + planks * 26 - 30):
        p.solid(rect(at, y + depth - 10, 15, 30, 6), DARKWOOD, 4)
    for i in range(planks):
        p.solid(rect(x + i * 26, y + 2 * (i % 2), 24.5, depth, 5), WOOD, 4)
        for top in (9, depth - 12):
            p.flat(circle(x + i * 26 + 11, y + top, 1.7), "wood")


def pond():
    """Its pivot is the middle of the board. A dot marks each cell, also those of the rim that a line may use."""
    width, height, x0, y0 = 1800, 1060, 988, 530
    p = Picture(width, height, pivot=(x0, height - y0))
    rng = random.Random(3)
    edge = rect(x0 - 536, y0 - 386, 1072, 772, 96).exterior
    points = [edge.interpolate(i / 34, True) for i in range(34)]
    water = blob(*((q.x + rng.uniform(-7, 7), q.y + rng.uniform(-9, 9)) for q in points))
    for _ in range(230):
        x, y = rng.uniform(30, width - 30), rng.uniform(30, height - 30)
        if water.distance(Point(x, y)) < 40:
            continue
        roll = rng.random()
        if roll < 0.7:
            tuft(p, x, y)
        else:
            daisy(p, x, y, "white" if roll < 0.9 else "pink")
    p.flat(water.buffer(26), mix(MEADOW, "leaf", 0.22))
    p.flat(water.buffer(18), "sand")
    p.flat(water.buffer(6), "honey")
    p.flat(water, mix("sky", "ice", 0.45))
    p.flat(water.buffer(-9), mix("sky", "blue", 0.1))
    p.flat(water.buffer(-30), WATER)
    p.flat(rect(x0 - 6 * CELL - 8, y0 - 4 * CELL - 8, 12 * CELL + 16, 8 * CELL + 16, 30), DEEP)
    for row in range(10):
        for column in range(14):
            p.flat(circle(x0 + (column - 6.5) * CELL, y0 + (row - 4.5) * CELL, 3), "white", 0.22)
    for _ in range(26):
        column, row = rng.randrange(12), rng.randrange(9)
        wave(p, x0 + (column - 6) * CELL - 20, y0 + (row - 4) * CELL, 40, 0.14)
    for x, y, r, angle, blooms in (
        (505, 215, 24, 40, True), (516, 160, 16, 200, False), (512, -150, 18, 120, False), (-505, -235, 22, 300, True),
        (-512, -190, 14, 80, False), (-250, 362, 20, 10, False), (-205, 368, 14, 150, False), (300, -362, 20, 220, True),
    ):
        lily(p, x0 + x, y0 + y, r, angle, blooms)
    for x, y, r in ((-548, 226, 12), (-556, 250, 8), (545, 40, 14), (540, 66, 9), (120, 400, 16), (150, 408, 10), (-160, -402, 15)):
        pebble(p, x0 + x, y0 + y, r)
    for x, y, r in (
        (-850, -300, 52), (-800, 250, 44), (-890, 20, 38), (680, -180, 50), (700, 230, 56), (-420, -462, 44), (330, -466, 50),
        (20, -470, 34), (-330, 468, 46), (420, 470, 42), (-680, 440, 40), (-690, -440, 46),
    ):
        bush(p, x0 + x, y0 + y, r)
    for x, y, s in ((525, 352, 1.1), (-512, 366, 1), (-530, -318, 0.8), (540, -50, 0.8), (-40, 440, 0.9), (130, -385, 0.9)):
        reeds(p, x0 + x, y0 + y, s)
    jetty(p, x0 - 706, y0 + 70, 8, 78)
    p.save("Pond", "fishing_pond")


def bobber(p, x, y, r):
    ball = circle(x, y, r)
    p.flat(ball.buffer(r * 0.2), "ink")
    p.solid(ball, PAPER, r * 0.25)
    p.solid(ball.intersection(rect(x - r, y - r, 2 * r, r)), RED, 0, r * 0.2)


def view():
    p = Picture(680, 240)
    frame = rect(0, 0, 680, 240, 26)
    inside = frame.buffer(-5)
    p.flat(frame, "honey")
    p.flat(inside, "ice")
    for x, y in ((120, 40), (420, 30)):
        p.flat(join(ellipse(x, y + 6, 46, 12), circle(x - 12, y - 2, 15), circle(x + 14, y, 12)), "white")
    p.flat(join(ellipse(90, 130, 220, 62), ellipse(560, 130, 260, 70)), mix("lime", "mint", 0.4), inside=inside)
    p.flat(ellipse(330, 140, 420, 48), MEADOW, inside=inside)
    for x, r in ((250, 20), (290, 14), (630, 22)):
        bush(p, x, 96, r)
    water = ellipse(380, 200, 460, 86)
    p.flat(water.buffer(7), "sand", inside=inside)
    p.flat(water, "sky", inside=inside)
    p.flat(ellipse(400, 226, 380, 76), WATER, inside=inside)
    for x, y in ((230, 160), (330, 210), (400, 138), (600, 214)):
        wave(p, x, y, 44, 0.6)
    lily(p, 250, 212, 19, 30, True)
    lily(p, 440, 220, 14, 190)
    jetty(p, 14, 168, 7, 40)
    reeds(p, 646, 226, 0.8)
    p.save("Fishing", "pond_view")


def small_things():
    p = Picture(108, 108)
    ring = rect(6, 6, 96, 96, 24)
    p.flat(ring, "sun", 0.22)
    p.flat(ring.buffer(5).difference(ring), "white")
    p.flat(ring.difference(ring.buffer(-12)), "red")
    p.flat(ring.buffer(-2.5).difference(ring.buffer(-9.5)), "sun")
    p.save("Fishing", "tile_marker")

    p = Picture(40, 40)
    bobber(p, 20, 20, 14)
    p.save("Fishing", "line_float")

    p = Picture(110, 104)
    p.solid(arc(55, 42, 36, 180, 360, 5), STONE, 0)
    body = poly([(12, 40), (98, 40), (87, 96), (23, 96)], 7)
    p.solid(body, WOOD, 8, 4)
    for y in (58, 82):
        p.flat(rect(0, y, 110, 7), "bark", inside=body)
    p.solid(ellipse(55, 40, 45, 13), DARKWOOD, 0)
    p.solid(ellipse(55, 41, 38, 8.5), SKY, 0)
    p.rim(3, shadow=4)
    p.save("Fishing", "fishing_bucket")

    p = Picture(96, 48)
    p.flat(join(ellipse(38, 24, 34, 14), poly([(62, 24), (92, 8), (85, 24), (92, 40)], 2)), "navy", 0.16)
    p.save("Fishing", "fish_shadow")

    # The rule in a picture: around a stone, with two bends.
    p = Picture(140, 84)
    p.flat(rect(0, 0, 140, 84, 14), DEEP)
    line = stroke([(26, 58), (26, 17), (114, 17), (114, 58)], 4, smooth=False)
    p.flat(line.buffer(2), "navy")
    p.flat(line, "white")
    for x, name in ((26, "tile_100"), (70, "tile_block"), (114, "tile_100")):
        p.load("Fishing", name, (x, 57), 0.52)
    for x in (26, 114):
        bobber(p, x, 17, 7.5)
    p.save("Fishing", "fishing_rule")


if __name__ == "__main__":
    pond()
    view()
    small_things()
