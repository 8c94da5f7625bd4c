#!/usr/bin/env python3
"""The station's popup: its yard, and a train seen from the side."""
import random

from kit import *
from icons import GOLD, GREY, SKY, WOOD
from scenes import blossom, far_tree, tuft

FOLDER = "Station"
RED = ("berry", "red", "coral")
GREEN = ("pine", "leaf", "grass")
ROOF = ("ink", "navy", "blue")
IRON = ("ink", "bark", "wood")
YARD_W, YARD_H = 1140, 580
RAILS = (216, 388, 560)  # where the wheels stand, from the top


def cloud_shape(x, y, s):
    return join(circle(x, y, 18 * s), circle(x + 24 * s, y - 9 * s, 23 * s), circle(x + 50 * s, y, 17 * s),
                rect(x - 16 * s, y, 82 * s, 17 * s, 8 * s))


def ridge(points):
    return Polygon([(-80, YARD_H)] + list(spline(points, False)) + [(YARD_W + 80, YARD_H)]).buffer(0)


def backdrop(p):
    for i in range(5):
        p.flat(rect(0, i * 28, YARD_W, 30), mix("sky", "ice", 0.35 + i * 0.16))
    for x, y, s in ((70, 44, 0.9), (250, 26, 0.6), (720, 42, 0.85), (880, 22, 0.5)):
        p.flat(cloud_shape(x, y, s), "white", 0.9)
    p.flat(ridge([(-60, 112), (130, 78), (330, 108), (560, 84), (800, 110), (1000, 74), (1200, 104)]), mix("mint", "ice", 0.45))
    p.flat(ridge([(-60, 124), (200, 132), (420, 112), (700, 134), (940, 114), (1200, 130)]), mix("lime", "meadow", 0.55))
    pale = (mix("grass", "meadow", 0.3), mix("lime", "meadow", 0.2), "meadow")
    for x, y, s in ((34, 148, 0.9), (84, 152, 0.65), (372, 140, 0.7), (416, 146, 0.9), (742, 150, 0.75), (905, 138, 0.6),
                    (1106, 148, 0.95)):
        far_tree(p, x, y, s, pale)


def fence(p, y):
    p.flat(join(rect(0, y - 24, YARD_W, 5), rect(0, y - 12, YARD_W, 5)), "cream")
    p.flat(join(*[rect(x, y - 32, 9, 34, 4) for x in range(22, YARD_W, 58)]), "paper")


def platform(p, y):
    """Between two tracks, with a bench and lamps."""
    p.flat(rect(0, y - 52, YARD_W, 14), "cream")
    p.flat(rect(0, y - 38, YARD_W, 30), "sand")
    p.flat(rect(0, y - 41, YARD_W, 5), "butter")
    p.flat(join(*[rect(x, y - 36, 3, 28) for x in range(30, YARD_W, 76)]), "honey", 0.5)
    for x in (190, 950):
        p.flat(join(rect(x - 3, y - 122, 6, 76, 3), rect(x - 9, y - 52, 18, 7, 3)), mix("teal", "meadow", 0.35))
        p.flat(circle(x, y - 128, 11), "paper")
        p.flat(poly([(x - 14, y - 134), (x, y - 146), (x + 14, y - 134)], 1), mix("teal", "meadow", 0.35))
    for x in (270, 790):
        p.flat(join(rect(x + 8, y - 88, 6, 42, 2), rect(x + 66, y - 88, 6, 42, 2)), mix("wood", "meadow", 0.3))
        p.flat(join(*[rect(x, y - h, 80, 7, 3) for h in (88, 78, 65)]), mix("honey", "meadow", 0.2))


def track(p, y, dice):
    p.flat(rect(0, y - 8, YARD_W, 34), mix("mist", "sand", 0.45))
    p.flat(join(*[ellipse(dice.uniform(0, YARD_W), y + dice.uniform(-4, 23), 3.4, 2) for _ in range(80)]), "stone", 0.35)
    p.flat(join(*[rect(x, y + 5, 24, 10, 3) for x in range(8, YARD_W, 42)]), "wood")
    p.flat(rect(0, y, YARD_W, 7), "stone")
    p.flat(rect(0, y, YARD_W, 3), mix("mist", "white", 0.4))
    p.flat(join(rect(12, y - 46, 12, 48, 3), stroke([(18, y - 30), (2, y)], 8)), "bark")
    p.flat(rect(16, y - 48, 16, 22, 5), "red")
    p.flat(rect(16, y - 40, 16, 6), "white")


def yard():
    p, dice = Picture(YARD_W, YARD_H), random.Random(4)
    backdrop(p)
    for i, y in enumerate(RAILS):
        top = RAILS[i - 1] + 26 if i else 150
        p.flat(rect(0, top, YARD_W, y - top), mix("lime", "meadow", 0.45 - i * 0.15))
        for k in range(26 if i else 0):
            x, low = (k + dice.random()) * 44, dice.uniform(top + 18, y - 64)
            blossom(p, x, low - 8, ("white", "pink", "butter")[k % 3], 4) if k % 4 == 0 else tuft(p, x, low, "grass", 0.8)
        platform(p, y) if i else fence(p, y - 20)
        track(p, y, dice)
    frame = rect(0, 0, YARD_W, YARD_H, 22)
    p.layers = [(shape.intersection(frame.buffer(-1)), colour, alpha) for shape, colour, alpha in p.layers]
    p.flat(frame.difference(frame.buffer(-4)), "honey")
    return p


def engine():
    """Looks to the right; its wheels are pictures of their own."""
    p = Picture(220, 150)
    p.solid(rect(0, 106, 16, 8, 3), IRON, 0)
    p.solid(soften(poly([(152, 44), (172, 44), (172, 30), (182, 12), (142, 12), (152, 30)]), 1), IRON, 4)
    p.solid(rect(139, 6, 46, 11, 5), GOLD, 3)
    p.solid(join(circle(112, 42, 13), rect(99, 42, 26, 10)), GOLD, 4, 2)
    boiler = p.solid(rect(64, 46, 136, 60, 26), GREEN, 9, 4)
    for x in (96, 128):
        p.flat(rect(x, 40, 6, 70), "sun", inside=boiler)
    p.flat(ellipse(176, 70, 4.4, 6), "ink")
    p.flat(circle(174.6, 67.4, 1.7), "white")
    p.flat(ellipse(165, 82, 7, 4.4), "coral", 0.9)
    p.flat(arc(190, 76, 11, 55, 135, 3), "ink")
    p.solid(rect(12, 22, 68, 86, 6), RED, 6, 3)
    p.flat(rect(24, 33, 44, 38, 9), "sun")
    p.solid(rect(28, 37, 36, 30, 6), SKY, 3)
    p.flat(poly([(34, 63), (48, 40), (57, 40), (43, 63)], 1), "white", 0.6)
    p.solid(rect(4, 10, 86, 15, 7), ROOF, 3, 2)
    p.solid(soften(poly([(186, 106), (200, 106), (215, 141), (186, 141)]), 1), GOLD, 3)
    p.solid(rect(8, 100, 198, 16, 6), RED, 4)
    p.flat(rect(14, 105, 184, 3, 1.5), "sun")
    p.solid(rect(192, 42, 14, 16, 5), ("sun", "butter", "white"), 2)
    p.rim(3)
    return p


def wheel(r, spokes, crank=0):
    p = Picture(2 * r, 2 * r)
    p.flat(circle(r, r, r), "ink")
    p.flat(circle(r, r, r * 0.84), "mist")
    p.flat(circle(r, r, r * 0.72), "berry" if crank else "stone")
    for i in range(spokes):
        a = math.tau * i / spokes
        p.flat(stroke([(r, r), (r + r * 0.68 * math.cos(a), r + r * 0.68 * math.sin(a))], 3.4), "sun" if crank else "white")
    p.flat(circle(r, r, r * 0.22), "sun")
    if crank:
        p.flat(stroke([(r, r), (r + crank, r)], 11), "sun")
    return p


def rod():
    p = Picture(86, 20)
    p.solid(join(rect(10, 6.5, 66, 7), circle(10, 10, 6.5), circle(76, 10, 6.5)), GREY, 2)
    p.flat(join(circle(10, 10, 2.6), circle(76, 10, 2.6)), "stone")
    p.rim(2)
    return p


def car():
    p = Picture(148, 20)
    p.flat(rect(0, 6, 148, 7, 3), "ink")
    p.solid(rect(12, 3, 124, 12, 4), IRON, 3)
    p.rim(2.5)
    return p


def container(tones):
    p = Picture(128, 104)
    body = p.solid(rect(3, 3, 122, 98, 8), tones, 6)
    p.flat(join(*[rect(x, 18, 5, 72, 2.5) for x in range(17, 112, 18)]), tones[0], 0.45)
    p.flat(rect(3, 3, 122, 8), tones[2], inside=body)
    p.rim(3)
    return p


def label():
    p = Picture(104, 88)
    p.flat(rect(0, 0, 104, 88, 11), "ink", 0.25)
    p.flat(rect(2, 2, 100, 84, 9), "paper")
    return p


def lid():
    p = Picture(138, 26)
    top = p.solid(rect(3, 6, 132, 17, 6), GOLD, 4, 2)
    p.flat(rect(62, 0, 14, 26), "red", inside=top)
    p.rim(3)
    return p


def steam():
    p = Picture(76, 64)
    p.solid(join(circle(20, 40, 18), circle(55, 41, 18), circle(37, 24, 22), circle(38, 44, 18)), ("ice", "white", "white"), 5)
    return p


def steam_cloud():
    """Hides a whole train while it is turned."""
    p, dice = Picture(1132, 230), random.Random(2)
    puffs = [circle(x + dice.uniform(-8, 8), y + dice.uniform(-7, 7), dice.uniform(42, 54))
             for x in range(62, 1090, 63) for y in (64, 166)]
    p.solid(join(rect(14, 60, 1104, 110, 50), *puffs), ("ice", "white", "white"), 9)
    for x in range(110, 1060, 130):
        p.flat(arc(x, dice.uniform(80, 130), 30, 20, 130, 6), "ice")
    return p


def barrier():
    p = Picture(230, 84)
    for x in (36, 194):
        p.solid(join(stroke([(x, 14), (x - 15, 76)], 9), stroke([(x, 14), (x + 15, 76)], 9)), WOOD, 2)
    board = p.solid(rect(6, 16, 218, 28, 7), ("mist", "white", "white"), 3)
    p.flat(join(*[poly([(x, 44), (x + 16, 16), (x + 38, 16), (x + 22, 44)]) for x in range(-2, 220, 46)]), "red", inside=board)
    p.rim(3)
    return p


def tail():
    p = Picture(44, 26)
    p.flat(poly([(2, 5), (42, 5), (22, 26)], 1), "honey")
    p.flat(poly([(2, 0), (42, 0), (22, 21)], 1), "paper")
    return p


def rays():
    p = Picture(124, 124)
    p.flat(star(62, 62, 61, 42, 10, 3), "butter", 0.7)
    p.flat(circle(62, 62, 40), "white", 0.6)
    return p


def main():
    pictures = {
        "station_yard": yard(),
        "station_barrier": barrier(),
        "train_ui_engine": engine(),
        "train_ui_wheel": wheel(30, 8, crank=15),
        "train_ui_wheel_small": wheel(16, 4),
        "train_ui_rod": rod(),
        "train_ui_car": car(),
        "train_ui_container": container(SKY),
        "train_ui_container_help": container(("carrot", mix("sun", "coral", 0.5), "butter")),
        "train_ui_label": label(),
        "train_ui_lid": lid(),
        "train_ui_steam": steam(),
        "train_ui_cloud": steam_cloud(),
        "train_menu_tail": tail(),
        "train_reward_rays": rays(),
    }
    for name, picture in pictures.items():
        picture.save(FOLDER, name)


if __name__ == "__main__":
    main()
