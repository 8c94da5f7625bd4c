#!/usr/bin/env python3
"""The scenery behind a talk. All of it is translucent, so that it takes on the colour of whoever speaks.
Very wide screens see it mirrored at its sides: the hills end level."""
import pathlib

OUT = pathlib.Path(__file__).resolve().parents[2] / "content/pictures/Talk"
WIDTH = 1800
WHITE, LEAF, GRASS, BARK, SUN, CORAL = "#FFFFFF", "#4D9C3C", "#86C440", "#7B4A2D", "#FFBC33", "#FF8B74"


def shape(path, colour, opacity):
    return f'<path d="{path}" fill="{colour}" fill-opacity="{opacity}"/>'


def dot(x, y, radius, colour, opacity):
    return f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{colour}" fill-opacity="{opacity}"/>'


def placed(x, y, scale, *shapes):
    return f'<g transform="translate({x} {y}) scale({scale})">{"".join(shapes)}</g>'


def cloud(x, y, scale):
    return placed(x, y, scale, shape("M-70 0a30 30 0 0 1 4-60a48 48 0 0 1 92-12a34 34 0 0 1 46 22a25 25 0 0 1 0 50z", WHITE, .7))


def tree(x, y, scale):
    return placed(x, y, scale, shape("M-7 0v-44h14v44z", BARK, .35),
                  shape("M-34-44a30 30 0 0 1-10-58a44 44 0 0 1 88 0a30 30 0 0 1-10 58z", LEAF, .42), dot(-14, -112, 13, WHITE, .25))


def house(x, y):
    return placed(x, y, 1, shape("M-48 0v-56h96v56z", WHITE, .75), shape("M-62-56l26-46h46v-16h16v16h10l26 46z", CORAL, .75),
                  shape("M-30 0v-26a12 12 0 0 1 24 0v26z", BARK, .45), dot(22, -30, 11, SUN, .7))


def fence(x, y, posts):
    picket = "M{0} 0v-46l10-12l10 12v10h18v9h-18v10h18v9h-18v8z"
    return placed(x, y, 1, shape("".join(picket.format(38 * i) for i in range(posts)) + f"M{38 * posts} 0v-46l10-12l10 12v46z", WHITE, .75))


def flower(x, y):
    petals = [dot(dx, dy, 5, WHITE, .85) for dx, dy in ((0, -8), (7.6, -2.5), (4.7, 6.5), (-4.7, 6.5), (-7.6, -2.5))]
    return placed(x, y, 1, *petals, dot(0, 0, 4, SUN, .9))


def write(name, height, shapes):
    head = f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{height}" viewBox="0 0 {WIDTH} {height}">'
    (OUT / f"{name}.svg").write_text("\n".join([head, *shapes, "</svg>\n"]))


write("talk_sky", 360, [dot(420, 110, 84, WHITE, .3), dot(420, 110, 56, WHITE, .6), cloud(560, 190, 1), cloud(1210, 150, .8),
                        cloud(1450, 250, .6), cloud(170, 240, .8), cloud(1690, 150, .9)])
write("talk_meadow", 520, [
    shape("M0 150C110 150 303 67 470 120Q720 200 960 130T1420 90C1567 110 1700 130 1800 130V520H0z", WHITE, .4),
    shape("M0 200C150 200 407 143 620 190Q940 260 1240 180C1440 127 1680 190 1800 190V520H0z", GRASS, .3),
    tree(110, 186, .9), tree(370, 178, 1), tree(470, 180, .7), house(1330, 168), tree(1450, 150, .9), tree(1690, 166, 1),
    shape("M0 280C200 280 600 241 900 250C1200 259 1600 270 1800 270V520H0z", LEAF, .3),
    fence(200, 268, 10), fence(1200, 272, 10),
    *(flower(x, y) for x, y in ((120, 330), (290, 300), (296, 440), (660, 280), (1130, 284), (1506, 330), (1500, 470), (1690, 380)))])
