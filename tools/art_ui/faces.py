#!/usr/bin/env python3
"""Profile icons: neighbours, animals and favourite things in a round frame."""
from kit import *
from cards import sunflower
from icons import GOLD, RED, SKY, TEAL, fishing, station
from items import bread, strawberry

FACES = {}


def face(number, ground):
    def keep(function):
        FACES[number] = (function, ground)
        return function

    return keep


def eyes(p, x, y, gap, r=5):
    for side in (-1, 1):
        p.flat(ellipse(x + side * gap, y, r, r * 1.3), "ink")
        p.flat(circle(x + side * gap - r * 0.3, y - r * 0.5, r * 0.42), "white")


def blush(p, x, y, gap):
    p.flat(join(ellipse(x - gap, y, 6, 4), ellipse(x + gap, y, 6, 4)), "coral", 0.55)


@face(10, "lime")
def cow(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(stroke([(26, 22), (20, 12), (24, 4)], 9, 6)), ("honey", "cream", "white"), 2)
        p.solid(side(turn(ellipse(9, 36, 14, 8), 22)), ("mist", "white", "white"), 3)
        p.flat(side(turn(ellipse(9, 37, 8, 4), 22)), "pink")
    p.solid(
        blob((48, 12), (72, 18), (78, 42), (70, 70), (48, 82), (26, 70), (18, 42), (24, 18)),
        ("mist", "white", "white"),
        6,
    )
    p.flat(
        blob((60, 10), (82, 16), (82, 46), (66, 54), (54, 38)),
        "ink",
        inside=blob((48, 12), (72, 18), (78, 42), (70, 70), (48, 82), (26, 70), (18, 42), (24, 18)),
    )
    p.solid(ellipse(48, 70, 27, 18), ("coral", "pink", "white"), 5)
    p.flat(join(ellipse(38, 67, 3.4, 4.6), ellipse(58, 67, 3.4, 4.6)), "berry")
    p.flat(arc(48, 70, 8, 30, 150, 2.8), "berry")
    p.flat(ellipse(34, 42, 5, 6.5), "ink")
    p.flat(circle(32.5, 39.5, 2.1), "white")
    p.flat(ellipse(62, 42, 5, 6.5), "white")
    p.flat(ellipse(62, 42, 3.6, 5), "ink")


@face(11, "sky")
def hen(p):
    p.solid(join(circle(38, 16, 9), circle(50, 11, 10), circle(61, 18, 8)), RED, 3)
    p.solid(blob((48, 14), (72, 26), (84, 60), (74, 92), (22, 92), (12, 60), (24, 26)), ("sand", "white", "white"), 7)
    eyes(p, 48, 44, 17, 5)
    p.solid(join(ellipse(44, 70, 5.5, 8), ellipse(53, 70, 5.5, 8)), RED, 2)
    p.solid(soften(poly([(34, 54), (62, 54), (48, 68)]), 2.5), ("carrot", "sun", "butter"), 3)
    blush(p, 48, 58, 27)


@face(12, "ice")
def bee(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(turn(ellipse(17, 26, 19, 13), 35)), SKY, 3)
        p.solid(side(stroke([(40, 26), (34, 12)], 4)), ("ink", "ink", "ink"), 0)
        p.solid(side(circle(33, 10, 5)), ("ink", "bark", "bark"), 0)
    body = ellipse(48, 56, 34, 33)
    p.solid(body, GOLD, 7)
    p.flat(join(rect(0, 66, 96, 9), rect(0, 82, 96, 9)), "ink", inside=body)
    eyes(p, 48, 46, 13, 5)
    p.flat(arc(48, 50, 6, 25, 155, 2.8), "ink")
    blush(p, 48, 55, 22)


@face(13, "grass")
def sheep(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(turn(ellipse(14, 50, 14, 8), -22)), ("wood", "sand", "cream"), 3)
    p.solid(ellipse(48, 56, 28, 32), ("honey", "sand", "cream"), 5)
    p.solid(
        join(*[circle(x, y, r) for x, y, r in ((26, 30, 14), (40, 20, 15), (57, 20, 15), (71, 30, 14), (48, 32, 14))]),
        ("mist", "white", "white"),
        5,
        3,
    )
    eyes(p, 48, 56, 13, 4.6)
    p.flat(ellipse(48, 68, 5, 3.4), "berry")
    p.flat(arc(48, 70, 6, 25, 155, 2.6), "bark")
    blush(p, 48, 66, 20)


FACES[14] = (bread, "coral")
FACES[15] = (sunflower, "sky")
FACES[16] = (strawberry, "lime")
FACES[17] = (station, "butter")
FACES[18] = (fishing, "sky")


@face(19, "navy")
def moon(p):
    p.solid(circle(46, 48, 42).difference(circle(68, 34, 35)), GOLD, 6)
    p.flat(ellipse(24, 58, 3.6, 5), "ink")
    p.flat(arc(30, 62, 6, 20, 140, 2.8), "ink")
    p.flat(ellipse(22, 68, 5, 3.4), "carrot", 0.6)
    p.solid(star(70, 40, 14, 6.4, 5, 1.2), ("sun", "butter", "white"), 2)
    p.solid(star(84, 66, 7, 3.2, 5, 0.8), ("sun", "butter", "white"), 0)


@face(20, "coral")
def teacup(p):
    p.solid(join(ellipse(44, 84, 40, 9)), ("sky", "white", "white"), 0)
    p.solid(arc(74, 54, 13, -100, 90, 8), TEAL, 2)
    p.solid(blob_path("M10 36 L78 36 C78 64 66 82 44 82 C22 82 10 64 10 36 Z"), TEAL, 6)
    p.solid(ellipse(44, 36, 34, 10), TEAL, 0)
    p.flat(ellipse(44, 37, 28, 7), "carrot")
    p.flat(ellipse(38, 36, 10, 2.4), "sun")
    p.flat(heart(44, 61, 10), "white")


GROUNDS = {1: "sky", 2: "coral", 3: "lavender", 4: "butter", 5: "mint", 6: "lime", 7: "ice", 8: "sky", 9: "lilac"}


def medallion(ground):
    p = Picture(128, 128)
    p.flat(circle(65, 67, 60), "ink", 0.2)
    p.flat(circle(64, 63, 61), "bark")
    p.flat(circle(64, 63, 57.5), "white")
    disc = circle(64, 63, 52)
    p.flat(disc, ground)
    for i in range(5):
        for j in range(5):
            p.flat(circle(12 + 26 * i + 13 * (j % 2), 12 + 25 * j, 4), "white", 0.22, inside=disc)
    return p, disc


def main():
    for number in range(1, 21):
        draw, ground = FACES.get(number, (None, GROUNDS.get(number)))
        p, disc = medallion(ground)
        part = Picture(96, 96)
        if draw:
            draw(part)
            part.fit(86, 2, 0, 1)
            offset = (21, 20)
        else:
            part.load("Characters", f"chara_{number:05d}_head", (0, -45))
            left, top, right, low = unary_union(part.silhouette).bounds
            scale = min(1.16, 84 / (right - left)) if number != 2 else 0.98
            part = Picture(96, 96)
            part.load("Characters", f"chara_{number:05d}_body")
            part.load("Characters", f"chara_{number:05d}_head", (0, -45))
            part.layers = [(affinity.scale(s, scale, scale, origin=(0, 0)), c, a) for s, c, a in part.layers]
            part.silhouette = [affinity.scale(s, scale, scale, origin=(0, 0)) for s in part.silhouette]
            offset = (64 - scale * (left + right) / 2, 96 - scale * low)
        whole = move(unary_union(part.silhouette).buffer(2.6, 8), *offset)
        part.shift(*offset)
        room = disc if draw else join(disc, rect(0, -10, 128, 74))
        p.flat(move(whole, 2, 4), "ink", 0.16, inside=disc)
        p.flat(whole, "ink", inside=room)
        for shape, colour, alpha in part.layers:
            p.flat(shape, colour, alpha, inside=room)
        p.save("ProfileIconInternal" if number <= 5 else "ProfileIcon", f"profile_icon_{number}")


if __name__ == "__main__":
    main()
