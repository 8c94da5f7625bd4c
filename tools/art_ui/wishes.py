#!/usr/bin/env python3
"""Pictures that the notice site serves: festivals of wishes (background, talk, button), login bonus headers and
the banners of the loot boxes."""
import random
import subprocess

from icons import LEAF, loot_costume, loot_recipe
from items import corn_bread, jam_tart, pumpkin_pie
from kit import *
from scenes import *

SITE = os.path.join(PICTURES, "../server/site/misc")
NIGHT = ("navy", mix("navy", "lilac", 0.35), mix("navy", "sky", 0.5))


def bunting(p, points, colours):
    curve = spline(points, False)
    p.flat(LineString(curve).buffer(1.6), "paper", inside=FRAME)
    for i in range(2, len(curve) - 1, 4):
        x, y = curve[i]
        p.flat(poly([(x - 12, y), (x + 12, y), (x, y + 23)], 1), colours[i // 4 % len(colours)], inside=FRAME)


def sheaf(p, x, y, s):
    for d in range(-4, 5):
        top = (x + d * 11 * s, y - (92 - abs(d) * 5) * s)
        p.flat(stroke([(x + d * 3 * s, y), (x + d * 2 * s, y - 34 * s), top], 4 * s), "amber")
        for k in range(4):
            p.flat(ellipse(top[0] + (k % 2 * 8 - 4) * s, top[1] + k * 7 * s, 5 * s, 7 * s), "sun")
    p.flat(rect(x - 17 * s, y - 42 * s, 34 * s, 11 * s, 5 * s), "coral")


def harvest(p):
    """Afternoon after the harvest; the middle is left to the queue of neighbours."""
    sky(p, mix("sky", "butter", 0.25), "butter", 7)
    glow(p, 360, 150, (220, 160, 110), "white", 0.25)
    for x, y, s in ((60, 64, 0.9), (590, 50, 1.0), (330, 36, 0.6)):
        cloud(p, x, y, s, "white", 0.8)
    hill(p, [(-40, 232), (160, 196), (400, 224), (760, 190)], ("leaf", mix("grass", "butter", 0.4), "lime"))
    for i in range(6):
        p.flat(ellipse(470 + i * 42, 226 - i * 5, 17, 12), "amber", 0.8, inside=FRAME)
    for x, s in ((30, 1.5), (84, 1.1), (690, 1.6), (632, 1.1)):
        far_tree(p, x, 246, s, ("carrot", mix("carrot", "sun", 0.5), "sun") if s > 1.2 else LEAF)
    hill(p, [(-40, 258), (360, 244), (760, 258)], ("leaf", "grass", "lime"))
    p.flat(blob_path("M250 440 C280 360 320 300 352 246 L372 246 C410 300 450 360 480 440 Z"), "sand", 0.8, inside=FRAME)
    bunting(p, [(-10, 30), (170, 96), (360, 112), (550, 96), (730, 30)], ("red", "sun", "blue", "grass", "carrot"))
    for x, s in ((56, 1.0), (664, 1.05)):
        sheaf(p, x, 352, s)
    meadow(p, 9, 372, 26, ("white", "butter", "pink"))


def starlight(p):
    """The night on which wishes are hung up."""
    sky(p, "navy", mix("navy", "lilac", 0.55), 7)
    dice = random.Random(3)
    for i in range(70):
        x, y = dice.uniform(8, W - 8), dice.uniform(6, 210)
        if i % 9 == 0:
            p.flat(star(x, y, 9, 4, 5, 1), "butter")
        else:
            p.flat(circle(x, y, dice.uniform(0.9, 2.2)), "white", dice.uniform(0.5, 1))
    for i in range(120):
        x = dice.uniform(0, W)
        p.flat(circle(x, 150 - x * 0.14 + dice.gauss(0, 15), dice.uniform(0.7, 1.8)), "ice", 0.6, inside=FRAME)
    hill(p, [(-40, 230), (200, 204), (430, 226), (760, 196)], (NIGHT[0], mix("pine", "navy", 0.45), mix("leaf", "navy", 0.45)))
    hill(p, [(-40, 262), (360, 246), (760, 262)], (NIGHT[0], mix("pine", "navy", 0.15), mix("leaf", "navy", 0.2)))
    for x, side in ((46, 1), (674, -1)):
        for k, (d, top) in enumerate(((0, 20), (18, 54), (-14, 80))):
            stem = [(x + d * side, 356), (x + (d + 5) * side, 200), (x + (d + 30 + 8 * k) * side, top)]
            p.flat(stroke(stem, 8 - 2 * k, 3), "leaf", inside=FRAME)
            for i in range(6):
                y = top + 16 + i * 26
                at = x + (d + 24 + 8 * k - i * 4.5) * side
                p.flat(turn(ellipse(at + 14 * side, y, 15, 4), 24 * side), "grass" if i % 2 else "leaf", inside=FRAME)
                if (i + k) % 2 == 0:
                    colour = ("coral", "butter", "sky", "pink", "lavender")[(i + 2 * k) % 5]
                    p.flat(rect(at + 18 * side - 6, y + 6, 12, 30, 1), colour, inside=FRAME)
    for x in (170, 550):
        lamp(p, x, 330, 0.9)
    for i in range(26):
        x, y = dice.uniform(10, W - 10), dice.uniform(290, H - 10)
        p.flat(circle(x, y, 7), "butter", 0.25)
        p.flat(circle(x, y, 2.4), "butter")


def with_neighbours(background, places, things):
    def draw(p):
        background(p)
        for look, x, y, flip, arm in places:
            figure(p, look, x, y, 1.7, "smile", flip, arm=arm)
        for thing, x, y, s in things:
            p.flat(ellipse(x + 3, y + 40 * s, 40 * s, 8 * s), "ink", 0.2)
            p.place(thing, x, y, s, line=2)

    return draw


def button(ground, symbol, halo):
    p = Picture(128, 128, 128)
    p.flat(star(64, 62, 62, 52, 16, 2), halo, rim=True)
    disc = circle(64, 62, 50)
    p.flat(disc, "bark", rim=True)
    p.flat(disc.buffer(-3), "white")
    p.flat(disc.buffer(-8), ground)
    symbol(p)
    p.fit(128, 2, 3, 1.02)
    p.rim(1.6, "ink", 3)
    return p


def wheat(p):
    sheaf(p, 64, 104, 0.86)


def wish(p):
    p.flat(stroke([(46, 104), (58, 62), (84, 24)], 6, 3), "leaf")
    for x, y, a in ((82, 40, 20), (54, 52, 150), (76, 62, 16), (48, 76, 160)):
        p.flat(turn(ellipse(x, y, 13, 4), a), "grass")
    p.flat(rect(66, 58, 16, 38, 2), "coral")
    p.flat(star(74, 76, 7, 3, 5, 0.5), "white")
    p.flat(star(44, 36, 12, 5.6, 5, 1), "butter")


def pink_heart(x, y, r):
    shape = heart(0, 0, 10)
    left, top, right, bottom = shape.bounds
    shape = size(move(shape, x - (left + right) / 2, y - (top + bottom) / 2), 1.8 * r / (right - left))
    return shape, ("red", "coral", "pink")


def banner(capsule, top, low, things):
    """A loot box between things that set the mood. None of them is one of its contents, which change every week."""
    p = Picture(470, 236)
    for i in range(5):
        p.flat(rect(0, 38 * i, 470, 40), mix(top, low, i / 4))
    glow(p, 235, 112, (190, 152, 120), "white", 0.22)
    for x, y, s in ((62, 38, 0.56), (402, 30, 0.64)):
        cloud(p, x, y, s, "white", 0.85)
    p.flat(ellipse(90, 240, 230, 76), mix("grass", "lime", 0.6))
    p.flat(ellipse(380, 250, 260, 82), "lime")
    p.flat(ellipse(235, 262, 330, 70), "grass")
    things(p)
    p.flat(ellipse(238, 204, 62, 9), "ink", 0.18)
    p.place(capsule, 235, 124, 2, line=3)
    for x, y, r in ((140, 50, 14), (334, 62, 11), (318, 26, 7)):
        p.flat(star(x, y, r, r * 0.3, 4), "white")
    frame = rect(0, 0, 470, 236, 16)
    p.layers = [(s.intersection(frame), c, a) for s, c, a in p.layers if s.intersects(frame)]
    return p


def gardeners(p):
    for x, s in ((14, 1.2), (458, 1.3)):
        far_tree(p, x, 184, s)
    figure(p, 1, 84, 214, 1.5, "smile", True, arm=-80)
    figure(p, 4, 386, 214, 1.5, "smile", False, arm=-80)
    for x, y, colour in ((26, 210, "white"), (146, 220, "pink"), (326, 220, "butter"), (446, 212, "white")):
        blossom(p, x, y, colour, 4)


def washing_day(p):
    for side in (lambda s: s, lambda s: mirror(s, 235)):
        p.flat(side(rect(10, 64, 8, 150, 3)), "wood")
    p.flat(stroke([(14, 72), (120, 88), (235, 94), (350, 88), (456, 72)], 2), "bark")
    for x, y, tones in ((54, 79, ("red", "coral", "pink")), (122, 89, ("amber", "sun", "butter")),
                        (348, 89, ("blue", "sky", "ice")), (416, 79, ("pine", "leaf", "grass"))):
        outline = [(-14, 0), (14, 0), (32, 16), (23, 27), (17, 21), (17, 66), (-17, 66), (-17, 21), (-23, 27), (-32, 16)]
        shirt = poly([(x + dx, y + dy) for dx, dy in outline], 2).difference(ellipse(x, y, 7, 5))
        p.solid(shirt, tones, 4, line=2)
        for dx in (-11, 11):
            p.flat(rect(x + dx - 2, y - 6, 4, 11, 1.5), "honey")


def write(picture, name, width):
    path = os.path.normpath(os.path.join(SITE, name + ".png"))
    os.makedirs(os.path.dirname(path), exist_ok=True)
    svg = picture.svg().encode()
    subprocess.run(["rsvg-convert", "--unlimited", "-w", str(width), "-o", path], input=svg, check=True)


def same(name, other):
    """Without words a picture serves every language."""
    path = os.path.normpath(os.path.join(SITE, name + ".png"))
    if os.path.lexists(path):
        os.remove(path)
    os.symlink(other + ".png", path)


def full(draw):
    """Square corners: frames of the popups cut them."""
    p = Picture(W, H)
    draw(p)
    p.layers = [(s.intersection(FRAME), c, a) for s, c, a in p.layers if s.intersects(FRAME)]
    return p


def main():
    talks = (
        with_neighbours(harvest, ((1, 250, 392, True, -70), (3, 470, 392, False, -60)), ((pumpkin_pie, 360, 330, 0.9), (corn_bread, 310, 372, 0.6))),
        with_neighbours(starlight, ((2, 262, 392, True, -120), (5, 458, 392, False, -110)), ((jam_tart, 360, 350, 0.8),)),
    )
    for number, (background, talk, sign) in enumerate(
        ((harvest, talks[0], button("butter", wheat, "carrot")), (starlight, talks[1], button("navy", wish, "lavender"))), 1
    ):
        write(full(background), f"event/bg/{number}", 1080)
        write(full(talk), f"event/talk/{number}", 960)
        write(sign, f"event/button/{number}_en", 128)
        for language in ("ja", "zh"):
            same(f"event/button/{number}_{language}", f"{number}_en")
    for number, theme in enumerate(((), ((4, 3, 1, 2), pink_heart)), 1):
        header = Picture(900, 240)
        bonus_header(header, *theme)
        header.shift(0, 28)
        write(header, f"loginbonus/{number}_en", 1215)
        for language in ("ja", "zh"):
            same(f"loginbonus/{number}_{language}", f"{number}_en")
    write(banner(loot_recipe, "sky", "ice", gardeners), "shop/recipes", 705)
    write(banner(loot_costume, mix("lavender", "pink", 0.4), "cream", washing_day), "shop/costumes", 705)


if __name__ == "__main__":
    main()
