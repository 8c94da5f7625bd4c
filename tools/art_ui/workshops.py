#!/usr/bin/env python3
"""What stands behind the production popups: rooms of the workshops, pens of the huts with their animals and feed."""
import random

from kit import *
from cards import flower, sunflower
from icons import BLUE, DARKWOOD, GOLD, ORANGE, PAPER, PINK, RED, WOOD
from items import *
from scenes import blossom, tuft

FOLDER = "Production"
W, H = 1040, 580
ROOM = rect(0, 0, W, H, 26)


# ---- rooms. They are drawn around the places of templates/popups/work: a board under the finished goods, an oven and a
# table under the queue, a floor under the pens, and nothing behind the cards

BOARD = 134  # the top of the board
PENS = [(196 + 216 * column, 296 + 134 * row) for row in range(2) for column in range(4)]  # between the feet


def wall(p, tone, stripe, rail, low=392):
    p.flat(rect(0, 0, W, low), tone, inside=ROOM)
    for x in range(0, W, 80):
        p.flat(rect(x, 0, 40, low), stripe, 0.5, inside=ROOM)
    p.flat(rect(0, low - 86, W, 86), rail)
    p.flat(rect(0, low - 90, W, 8), "white", 0.55)


def board(p, posts=False):
    """With a doily for each of the nine places."""
    for x in (92, W - 106):
        if posts:
            p.solid(rect(x, BOARD, 14, 56, 3), WOOD, 4)
    p.flat(rect(74, BOARD + 10, W - 140, 12, 6), "ink", 0.12)
    p.flat(rect(68, BOARD - 9, W - 136, 23, 7), "bark")
    p.flat(rect(70, BOARD - 7, W - 140, 19, 5), "wood")
    p.flat(rect(70, BOARD - 7, W - 140, 11, 5), "honey")
    for i in range(9):
        p.flat(ellipse(136 + 96 * i, BOARD - 2.5, 36, 4.5), "paper")


def oven(p, tone):
    """The milk shop's and the ice shop's cool instead."""
    cools = tone in ("blue", "lilac")
    body = soften(join(rect(40, 240, 204, 190), ellipse(142, 244, 102, 84)), 8)
    p.flat(ellipse(150, 430, 118, 12), "ink", 0.14)
    p.solid(body, (mix(tone, "ink", 0.25), tone, mix(tone, "white", 0.4)), 12, 7, line=3, edge=mix(tone, "ink", 0.6))
    mouth = soften(join(rect(66, 262, 152, 80), ellipse(142, 264, 76, 66)), 6)
    p.flat(mouth.buffer(8), "cream")
    p.flat(mouth, "navy" if cools else mix("bark", "ink", 0.5))
    for r, glow in zip((92, 66), ("sky", "ice") if cools else ("carrot", "sun")):
        p.flat(ellipse(142, 322, r, r * 0.9), glow, 0.35, inside=mouth)
    p.solid(rect(52, 334, 180, 16, 6), ("stone", "mist", "white"), 4, line=2)
    for x in (92, 142, 192):
        p.solid(circle(x, 388, 14), PAPER, 3, line=2)
        p.flat(turn(rect(x - 2, 377, 4, 12, 2), x - 142, (x, 388)), "bark")


def worktable(p, cloth):
    left, width = 266, 760
    p.flat(ellipse(left + width / 2, 432, width / 2, 10), "ink", 0.12)
    for x in (left + 22, left + width - 46):
        p.solid(rect(x, 390, 24, 44, 4), DARKWOOD, 6, line=2)
    top = soften(poly([(left + 16, 336), (left + width - 16, 336), (left + width, 388), (left, 388)]), 5)
    edge = rect(left, 380, width, 26, 7)
    p.flat(join(top, edge).buffer(2.5), "bark")
    p.flat(edge, "wood")
    p.flat(top, "sand")
    runner = rect(left, 346, width, 34)
    p.flat(runner, mix(cloth, "white", 0.55), inside=top)
    for x in range(left, left + width, 40):
        p.flat(rect(x, 346, 20, 34), cloth, 0.2, inside=top)


def queue_plate():
    p = Picture(84, 84)
    p.flat(ellipse(43, 72, 39, 11), "ink", 0.15)
    p.flat(ellipse(42, 69, 39, 12.5), "stone")
    p.flat(ellipse(42, 68.5, 37.5, 11), "white")
    p.flat(ellipse(42, 68.5, 26, 6.5), "ice")
    return p


def drop_glow():
    p = Picture(96, 96, border=(36, 36, 36, 36))
    inner = rect(4, 4, 88, 88, 26)
    p.flat(inner, "butter", 0.22)
    p.flat(inner.buffer(4).difference(inner.buffer(-4)), "sun")
    p.flat(inner.buffer(1.5).difference(inner.buffer(-1.5)), "white")
    return p


def pens(p, tone):
    for x, y in PENS:
        p.flat(ellipse(x, y - 4, 92, 19), tone)
        p.flat(ellipse(x + 4, y - 1, 56, 9), "ink", 0.1)


def floor(p, tone, line, low=392):
    p.flat(rect(0, low, W, H - low), tone, inside=ROOM)
    p.flat(rect(0, low, W, 9), "ink", 0.1)
    for i, y in enumerate(range(low + 46, H, 48)):
        p.flat(rect(0, y, W, 3), line, inside=ROOM)
        for x in range(40 + 90 * (i % 2), W, 230):
            p.flat(rect(x, y - 46, 3, 46), line, inside=ROOM)


def window(p, x, y, frame="paper", w=130, h=132):
    p.flat(rect(x - 8, y - 8, w + 16, h + 16, 16), frame)
    pane = rect(x, y, w, h, 9)
    p.flat(pane, "ice")
    p.flat(join(ellipse(x + 26, y + h, 66, 36), ellipse(x + w - 10, y + h + 4, 62, 34)), "lime", inside=pane)
    p.flat(circle(x + w - 30, y + 30, 14), "butter")
    p.flat(join(rect(x + w / 2 - 4, y, 8, h), rect(x, y + h / 2 - 4, w, 8)), frame)
    p.flat(rect(x - 16, y + h + 6, w + 32, 12, 5), "honey")


def sack(p):
    p.solid(blob((48, 22), (72, 34), (86, 66), (76, 90), (20, 90), (10, 66), (24, 34)), ("honey", "sand", "cream"), 7)
    p.solid(blob((32, 8), (48, 14), (64, 8), (62, 26), (34, 26)), ("honey", "sand", "cream"), 3)
    p.solid(rect(30, 22, 36, 8, 4), RED, 2)
    p.place(wheat_ear, 48, 62, 0.42)


def pot(p):
    p.solid(rect(4, 42, 88, 12, 6), ("ink", "stone", "mist"), 3)
    p.solid(rect(14, 40, 68, 48, 12), ("stone", "mist", "white"), 7, 5)
    p.solid(rect(10, 32, 76, 12, 6), ("stone", "mist", "white"), 3)
    p.solid(circle(48, 27, 6), ("ink", "bark", "wood"), 0)


def churn(p):
    p.solid(rect(44, 2, 8, 40, 3), DARKWOOD, 2)
    p.solid(soften(poly([(30, 30), (66, 30), (76, 90), (20, 90)]), 3), WOOD, 6)
    for y in (46, 72):
        p.flat(rect(16, y, 64, 6), "stone", inside=soften(poly([(30, 30), (66, 30), (76, 90), (20, 90)]), 3))
    p.solid(rect(26, 25, 44, 10, 4), DARKWOOD, 2)


def crate_of(fruit):
    def draw(p):
        for x in (24, 48, 72):
            p.place(fruit, x, 36, 0.36)
        p.solid(rect(6, 44, 84, 44, 5), WOOD, 5)
        p.flat(join(rect(10, 56, 76, 4), rect(10, 71, 76, 4)), "wood")

    return draw


ROOMS = {  # wall, stripe, rail, floor, line, oven, on the floor
    1040000: (
        "cream",
        "sand",
        mix("honey", "cream", 0.3),
        mix("honey", "sand", 0.4),
        "honey",
        "red",
        (sack, sack),
    ),
    1040010: (
        mix("pink", "white", 0.45),
        mix("pink", "white", 0.1),
        mix("coral", "pink", 0.5),
        mix("pink", "cream", 0.5),
        "pink",
        "coral",
        (churn, sack),
    ),
    1040020: (
        mix("ice", "white", 0.3),
        "ice",
        mix("sky", "ice", 0.5),
        mix("ice", "cream", 0.4),
        "sky",
        "blue",
        (churn, churn),
    ),
    1040030: (
        mix("mint", "white", 0.55),
        mix("mint", "white", 0.3),
        mix("mint", "teal", 0.25),
        mix("honey", "sand", 0.3),
        "honey",
        "teal",
        (pot, sack),
    ),
    1040040: (
        mix("butter", "white", 0.55),
        mix("butter", "white", 0.25),
        mix("sun", "butter", 0.6),
        mix("honey", "sand", 0.5),
        "honey",
        "amber",
        (pot, crate_of(beet)),
    ),
    1040050: (
        mix("sky", "white", 0.6),
        mix("sky", "white", 0.35),
        mix("sky", "ice", 0.2),
        mix("ice", "white", 0.4),
        "ice",
        "lilac",
        (churn, crate_of(lemon)),
    ),
    1040060: (
        mix("lavender", "white", 0.45),
        mix("lavender", "white", 0.15),
        mix("lilac", "lavender", 0.5),
        mix("lavender", "cream", 0.5),
        "lavender",
        "plum",
        (pot, sack),
    ),
    1040070: (
        mix("lime", "white", 0.55),
        mix("lime", "white", 0.3),
        mix("grass", "lime", 0.5),
        mix("honey", "sand", 0.4),
        "honey",
        "leaf",
        (crate_of(tomato), crate_of(strawberry)),
    ),
}


def room(p, tone, stripe, rail, ground, line, shade, low):
    wall(p, tone, stripe, rail)
    floor(p, ground, line)
    board(p)
    window(p, 824, 180, w=150, h=88)
    oven(p, shade)
    worktable(p, shade)
    for x, thing in ((76, low[0]), (W - 76, low[1])):
        p.flat(ellipse(x + 6, 550, 52, 10), "ink", 0.14)
        p.place(thing, x, 506, 1.02)


# ---- pens


def barn_inside(p, plank=("honey", "sand"), straw=("sun", "butter"), low=190):
    p.flat(ROOM, mix(*plank, 0.4))
    for x in range(0, W, 65):
        p.flat(rect(x, 0, 3, low), mix(*plank, 0.1), inside=ROOM)
        p.flat(rect(x + 3, 0, 10, low), "white", 0.14, inside=ROOM)
    p.flat(rect(0, low, W, H), mix(*straw, 0.75), inside=ROOM)
    p.flat(rect(0, low - 16, W, 16), "wood")
    p.flat(rect(0, low, W, 8), "ink", 0.1)
    dice = random.Random(5)
    for i in range(170):
        x, y, a = dice.uniform(8, W - 30), dice.uniform(low + 16, H - 10), dice.uniform(-40, 40)
        p.flat(turn(rect(x, y, 24, 3, 1.5), a), straw[0] if i % 2 else "white", 0.55)
    pens(p, mix(*straw, 0.25))
    board(p)


def hay(p):
    p.solid(rect(6, 28, 84, 58, 12), ("amber", "sun", "butter"), 7)
    for i in range(9):
        p.flat(stroke([(14 + i * 9, 36 + i % 3 * 12), (22 + i * 8, 40 + i % 3 * 12)], 2.6), "amber")
    p.flat(join(rect(28, 28, 6, 58), rect(62, 28, 6, 58)), "carrot")


def cow_barn(p):
    barn_inside(p)
    p.place(hay, 76, 526, 1.05)
    p.place(hay, 168, 530, 0.95)
    p.place(hay, 120, 474, 0.8)
    p.place(churn, 270, 520, 0.95)


def coop(p):
    barn_inside(p, ("wood", "honey"))
    p.place(sack, 72, 516, 1.05)
    for x, eggs in ((140, 3), (260, 2)):
        for dx in (30, 50, 70)[:eggs]:
            p.solid(ellipse(x + dx, 520, 11, 14), ("sand", "paper", "white"), 3)
        p.solid(rect(x, 524, 100, 30, 13), ("wood", "amber", "sun"), 5)
        p.flat(join(*[rect(x + 10 + 20 * k, 531 + k % 2 * 8, 15, 3, 1.5) for k in range(4)]), "butter")


def outside(p, seed):
    p.flat(ROOM, mix("sky", "ice", 0.6))
    p.flat(join(ellipse(180, 200, 330, 56), ellipse(820, 200, 380, 62)), mix("lime", "meadow", 0.4), inside=ROOM)
    p.flat(rect(0, 182, W, H), "lime", inside=ROOM)
    dice = random.Random(seed)
    for i in range(60):
        x, y = dice.uniform(14, W - 14), dice.uniform(220, H - 10)
        if i % 3 == 0:
            blossom(p, x, y - 10, ("white", "pink", "butter", "lavender")[i // 3 % 4], 5)
        else:
            tuft(p, x, y, "grass", 0.9)
    pens(p, mix("lime", "grass", 0.55))
    board(p, posts=True)


def bee_garden(p):
    outside(p, 3)
    for x, s in ((60, 1.2), (140, 1.0)):
        p.place(sunflower, x, 506, s)
    for x, c in ((230, "coral"), (300, "lilac")):
        p.flat(stroke([(x, 560), (x + 3, 512)], 5), "leaf")
        flower(p, x + 3, 506, 26, ("berry" if c == "coral" else "plum", c, "white"), n=6)


def sheep_meadow(p):
    outside(p, 8)
    for y in (504, 532):
        p.solid(rect(20, y, 300, 12, 4), ("sand", "cream", "white"), 4)
    for x in range(34, 320, 84):
        p.solid(soften(poly([(x, 492), (x + 11, 480), (x + 22, 492), (x + 22, 562), (x, 562)]), 2), ("sand", "white", "white"), 5)


# ---- animals in their pens, with a scarf in one of three colours; head and body move apart

SCARVES = {"yellow": GOLD, "red": RED, "blue": BLUE}


def cow_body(p, scarf):
    body = blob((12, 60), (30, 36), (70, 30), (108, 38), (118, 66), (112, 96), (64, 102), (20, 96))
    p.solid(stroke([(114, 52), (126, 66), (122, 84)], 6), ("mist", "white", "white"), 0)
    for x in (30, 46, 86, 102):
        p.solid(rect(x - 7, 84, 15, 32, 5), ("mist", "white", "white"), 3)
        p.flat(rect(x - 7, 108, 15, 8, 3), "ink")
    p.solid(body, ("mist", "white", "white"), 8)
    p.flat(
        join(blob((60, 26), (86, 26), (90, 50), (70, 60), (56, 46)), blob((100, 70), (124, 60), (120, 94), (100, 92))),
        "ink",
        inside=body,
    )
    p.solid(ellipse(84, 100, 13, 9), PINK, 2)
    p.solid(rect(16, 56, 42, 13, 6), scarf, 3, 2)
    p.solid(circle(38, 74, 8), GOLD, 2.4)


def cow_head(p, eating):
    from faces import cow

    part = Picture(96, 96)
    cow(part)
    p.layers += part.layers
    p.silhouette += part.silhouette
    if eating:
        p.flat(join(ellipse(34, 42, 6.5, 8), ellipse(62, 42, 6.5, 8)), "white")
        p.flat(ellipse(62, 42, 8, 9), "ink")
        p.flat(arc(34, 44, 5.5, 190, 350, 3), "ink")
        p.flat(arc(62, 44, 5.5, 190, 350, 3), "white")
        p.solid(stroke([(40, 82), (26, 88), (14, 84)], 5), GOLD, 0)
        p.solid(stroke([(44, 84), (32, 94)], 5), GOLD, 0)


def hen_body(p, scarf):
    p.solid(
        join(rect(52, 104, 7, 16, 3), rect(74, 104, 7, 16, 3), rect(44, 114, 17, 6, 3), rect(66, 114, 17, 6, 3)),
        ORANGE,
        0,
    )
    p.solid(blob((92, 34), (122, 18), (126, 40), (112, 70)), ("sand", "white", "white"), 4)
    p.solid(
        blob((16, 76), (26, 44), (60, 40), (98, 48), (118, 62), (104, 100), (58, 112), (24, 102)),
        ("sand", "white", "white"),
        8,
    )
    p.solid(blob((60, 70), (88, 62), (102, 74), (86, 92), (64, 90)), ("honey", "cream", "white"), 4)
    p.solid(stroke([(40, 72), (58, 66), (66, 56)], 11), scarf, 3, 2)
    p.solid(turn(rect(56, 62, 12, 20, 4), -20), scarf, 3)


def hen_head(p, eating):
    from faces import hen

    part = Picture(96, 96)
    hen(part)
    p.layers += part.layers
    p.silhouette += part.silhouette
    if eating:
        p.flat(join(ellipse(31, 43, 7, 9), ellipse(65, 43, 7, 9)), "white")
        p.flat(join(arc(31, 46, 6, 190, 350, 3.2), arc(65, 46, 6, 190, 350, 3.2)), "ink")


def sheep_body(p, scarf):
    for x in (34, 50, 86, 100):
        p.solid(rect(x - 6, 86, 12, 30, 5), ("bark", "wood", "honey"), 2)
    p.solid(
        join(
            *[
                circle(x, y, r)
                for x, y, r in (
                    (26, 64, 17),
                    (44, 48, 19),
                    (70, 42, 20),
                    (96, 50, 18),
                    (110, 70, 16),
                    (98, 88, 17),
                    (72, 92, 19),
                    (44, 90, 18),
                    (68, 68, 30),
                )
            ]
        ),
        ("mist", "white", "white"),
        7,
    )
    for x, y, a in ((60, 62, 0), (86, 64, 120), (72, 82, 200), (98, 76, 40)):
        p.flat(arc(x, y, 7, a, a + 230, 3), "mist")
    p.solid(rect(16, 60, 42, 12, 6), scarf, 3, 2)


def sheep_head(p, eating):
    from faces import sheep

    part = Picture(96, 96)
    sheep(part)
    p.layers += part.layers
    p.silhouette += part.silhouette
    if eating:
        p.flat(join(ellipse(35, 55, 6.4, 8.4), ellipse(61, 55, 6.4, 8.4)), "sand")
        p.flat(join(arc(35, 58, 5.4, 190, 350, 3), arc(61, 58, 5.4, 190, 350, 3)), "ink")


def hive_body(p, scarf):
    for y, w in ((96, 46), (76, 44), (56, 36), (38, 24)):
        p.solid(rect(64 - w, y - 11, 2 * w, 23, 11), GOLD, 4, 3)
    p.flat(join(circle(64, 92, 12)), "ink")
    p.solid(rect(24, 104, 80, 12, 5), WOOD, 3)
    p.solid(rect(30, 62, 68, 9, 4), scarf, 3, 2)
    p.solid(circle(64, 66, 8), scarf, 2)


def bee_head(p, eating):
    from faces import bee

    part = Picture(96, 96)
    bee(part)
    p.layers += part.layers
    p.silhouette += part.silhouette
    if eating:
        p.flat(join(ellipse(35, 45, 6.6, 8.6), ellipse(61, 45, 6.6, 8.6)), "sun")
        p.flat(join(arc(35, 48, 5.6, 190, 350, 3), arc(61, 48, 5.6, 190, 350, 3)), "ink")


ANIMALS = {
    1030000: (cow_body, cow_head),
    1030010: (hen_body, hen_head),
    1030020: (hive_body, bee_head),
    1030030: (sheep_body, sheep_head),
}


# ---- feed and closed pens


def trough(food):
    def draw(p):
        food(p)
        p.solid(soften(poly([(2, 52), (94, 52), (84, 88), (12, 88)]), 4), WOOD, 5)
        p.solid(rect(0, 48, 96, 11, 5), WOOD, 3, 2)
        p.flat(rect(14, 70, 68, 4, 2), "wood")

    return draw


def feed_cow(p):
    for x, a in ((20, -30), (76, 30), (36, -12), (60, 12), (48, 0)):
        p.place(wheat_ear, x, 32, 0.6, a)


def feed_hen(p):
    p.solid(blob((4, 56), (26, 34), (48, 24), (70, 34), (92, 56), (48, 62)), GOLD, 4)
    for i in range(15):
        p.flat(ellipse(20 + i * 29 % 58, 36 + i * 13 % 20, 4, 3, i * 40), "butter" if i % 2 else "amber")
    p.place(corn, 66, 26, 0.4, 24, line=2)


def feed_bee(p):
    for x, y, r, t in (
        (26, 34, 21, ("coral", "pink", "white")),
        (70, 34, 21, ("mist", "white", "white")),
        (48, 24, 22, ("plum", "lilac", "lavender")),
    ):
        flower(p, x, y, r, t, n=6, line=1.8)


def feed_sheep(p):
    for x, a in ((24, -20), (72, 20), (48, 0)):
        p.place(beet, x, 32, 0.52, a, line=2)


BAITS = {1030000: feed_cow, 1030010: feed_hen, 1030020: feed_bee, 1030030: feed_sheep}


def closed(tones, sign):
    """A boarded-up pen with a padlock."""
    p = Picture(150, 130, 150)
    frame = rect(8, 8, 134, 110, 14)
    p.solid(frame, DARKWOOD, 5)
    for i in range(5):
        p.solid(rect(15 + 24.4 * i, 15, 22, 96, 4), tones, 4)
    p.solid(
        turn(rect(4, 54, 142, 17, 5), -24, (75, 63)).intersection(frame.buffer(-4)),
        tones,
        4,
        line=1.5,
        edge=mix(tones[0], "ink", 0.4),
    )
    p.solid(
        turn(rect(4, 54, 142, 17, 5), 24, (75, 63)).intersection(frame.buffer(-4)),
        tones,
        4,
        line=1.5,
        edge=mix(tones[0], "ink", 0.4),
    )
    p.solid(circle(75, 63, 27), PAPER, 4, line=3)
    part = Picture(96, 96)
    sign(part)
    part.fit(40, 1, 0, 0.5)
    p.flat(move(unary_union(part.silhouette).buffer(1.6), 55, 43), "ink")
    part.shift(55, 43)
    p.layers += part.layers
    p.rim(3.4, "ink", 3)
    return p


def main():
    from faces import bee, cow, hen, sheep

    for deco, look in ROOMS.items():
        p = Picture(W, H)
        room(p, *look)
        p.layers = [(s.intersection(ROOM), c, a) for s, c, a in p.layers]
        p.save(FOLDER, f"farm_production_background_{deco}")
    for deco, draw in ((1030000, cow_barn), (1030010, coop), (1030020, bee_garden), (1030030, sheep_meadow)):
        p = Picture(W, H)
        draw(p)
        p.layers = [(s.intersection(ROOM), c, a) for s, c, a in p.layers]
        p.save(FOLDER, f"farm_production_background_{deco}")
    queue_plate().save("Ui", "queue_plate")
    drop_glow().save("Ui", "drop_glow")
    for deco, draw in BAITS.items():
        p = Picture(96, 96, 104)
        trough(draw)(p)
        finish(p).save("Ui", f"farm_production_bait_{deco}")
    for deco, tones, sign in (
        (1030000, ("berry", "red", "coral"), cow),
        (1030010, ("teal", "mint", "ice"), hen),
        (1030020, ("amber", "sun", "butter"), bee),
        (1030030, WOOD, sheep),
    ):
        closed(tones, sign).save("Ui", f"farm_production_{deco}_closed")
    for deco, (body, head) in ANIMALS.items():
        for colour, tones in SCARVES.items():
            p = Picture(132, 126, 136, pivot=(64, 6))
            body(p, tones)
            p.shift(1, 2)
            p.rim(3, "ink", 0)
            p.save("Ui", f"pen_{deco}_body_{colour}")
        for name, eating in (("head", False), ("head_work", True)):
            p = Picture(84, 84, 116, pivot=(42, 18))
            head(p, eating)
            p.shift(10, 8)
            p.rim(4, "ink", 0)
            p.save("Ui", f"pen_{deco}_{name}")


if __name__ == "__main__":
    main()
