#!/usr/bin/env python3
"""The shops: the awning, the light behind a good, and what the jewel shop sells (by the id of the product)."""
from kit import *
from icons import DARKWOOD, GOLD, GREY, SKY, TEAL, WOOD, basket, present


def awning():
    stripes, width = 21, 52
    p = Picture(stripes * width + 8, 42)
    shapes = [join(rect(4 + width * i, 3, width, 17), ellipse(4 + width * (i + 0.5), 20, width / 2, 13)) for i in range(stripes)]
    whole = soften(join(*shapes), 1).intersection(rect(4, 3, stripes * width, 60, 10))
    p.flat(move(whole.buffer(2), 1, 5), "ink", 0.16)
    p.flat(whole.buffer(2.5), "bark")
    for i, shape in enumerate(shapes):
        p.solid(shape, ("sand", "paper", "white") if i % 2 else ("red", "coral", "pink"), 4, angle=90, inside=whole)
    p.save("Shop", "shop_awning")


def glow():
    p = Picture(160, 160)
    for radius in range(78, 30, -8):
        p.flat(circle(80, 80, radius), "white", 0.17)
    p.save("Shop", "shop_glow")


def lawn():
    """Behind a decoration: many are pale, and none has an outline."""
    p = Picture(184, 184)
    disc = circle(92, 92, 86)
    p.flat(disc.buffer(4), "white")
    p.flat(disc, mix("sky", "ice", 0.3))
    p.flat(ellipse(50, 150, 110, 52), "lime", inside=disc)
    p.flat(ellipse(110, 166, 130, 56), "grass", inside=disc)
    p.save("Shop", "shop_lawn")


def jewels(p, *places):
    for x, y, scale, angle in places:
        p.load("Ui", "jewel", (x, y), scale, angle)


def sparkle(p, x, y, r):
    p.flat(star(x, y, r, r * 0.3, 4), "sun")
    p.flat(star(x, y, r * 0.55, r * 0.18, 4), "white")


def handful(p):
    jewels(p, (46, 66, 0.62, -18), (84, 68, 0.56, 16), (64, 86, 0.7, 0))


def pouch(p):
    jewels(p, (50, 36, 0.5, -20), (78, 34, 0.54, 16), (64, 44, 0.5, 0))
    sack = soften(join(ellipse(64, 88, 38, 29), poly([(32, 46), (96, 46), (80, 68), (48, 68)], 4)), 3)
    p.solid(sack, TEAL, 7, 4, line=3)
    p.solid(rect(43, 59, 42, 8, 4), GOLD, 2, line=2)
    jewels(p, (99, 104, 0.44, 14))


def basketful(p):
    jewels(p, (48, 48, 0.5, -20), (80, 47, 0.5, 18), (36, 60, 0.48, -10), (92, 60, 0.48, 12), (64, 56, 0.58, 0))
    p.place(basket, 64, 68, 1.15, line=3, inside=rect(0, 55.5, 128, 80))


def bucket(p):
    jewels(p, (64, 22, 0.52, 6), (44, 34, 0.52, -22), (84, 34, 0.52, 20), (34, 48, 0.48, -8), (94, 48, 0.48, 10), (64, 44, 0.58, 0))
    p.solid(poly([(24, 58), (104, 58), (94, 116), (34, 116)], 6), SKY, 8, 4, line=3)
    p.solid(rect(19, 53, 90, 12, 6), GREY, 3, line=3)
    p.flat(arc(64, 66, 30, 15, 165, 4), "navy")
    jewels(p, (106, 106, 0.44, 16), (22, 108, 0.38, -16))


def cart(p):
    jewels(p, (62, 20, 0.5, 0), (42, 32, 0.5, -20), (82, 32, 0.5, 18), (24, 50, 0.48, -24), (100, 50, 0.48, 22),
           (62, 38, 0.52, 6), (48, 52, 0.52, -6), (78, 52, 0.52, 8))
    p.solid(stroke([(104, 76), (120, 62)], 6), DARKWOOD, 1, line=3)
    body = p.solid(poly([(8, 60), (114, 60), (104, 98), (18, 98)], 5), WOOD, 6, 3, line=3)
    for y in (72, 84):
        p.flat(rect(0, y, 128, 2.5), "wood", inside=body)
    for x in (36, 86):
        p.solid(circle(x, 103, 17), DARKWOOD, 3, line=3)
        p.flat(circle(x, 103, 10), "sand")
        p.flat(star(x, 103, 12, 3, 6), "wood")


def pack(*things):
    """A present with what belongs to the pack's name behind it."""

    def draw(p):
        for name, x, y, scale, angle in things:
            p.load("Ui", name, (x, y), scale, angle)
        p.place(present, 64, 76, 0.82, line=3)
        p.load("Ui", "coin", (28, 98), 0.46, -10)
        jewels(p, (99, 96, 0.52, 14))

    return draw


PRODUCTS = {
    1: handful,
    2: pouch,
    3: basketful,
    4: bucket,
    5: cart,
    6: pack(("icon_heart", 92, 36, 0.6, 16)),
    7: pack(("item_91001", 34, 42, 0.66, -70), ("item_91002", 92, 42, 0.66, 10)),
    8: pack(("item_100000", 36, 40, 0.72, -30), ("item_100002", 94, 42, 0.64, 10)),
    9: pack(("item_400000", 36, 40, 0.62, -16), ("item_100004", 94, 40, 0.56, 14)),
    10: pack(("star_gold", 32, 40, 0.7, -14), ("star_gold", 94, 32, 0.9, 14)),
}


def main():
    awning()
    glow()
    lawn()
    for number, draw in PRODUCTS.items():
        p = Picture(128, 128)
        draw(p)
        if number <= 5:
            for x, y, r in ((112, 22, 10), (14, 24, 7), (100, 8, 5))[: 1 + number // 2]:
                sparkle(p, x, y + (24 if number == 1 else 0), r)
        p.save("Shop", f"jewel_product_{number}")


if __name__ == "__main__":
    main()
