#!/usr/bin/env python3
"""Visitors and their medals, boxes and capsules that open, level-up, and the bright backgrounds behind them."""
import random

from kit import *
from cards import STRAW, lock_badge, star_badge
from icons import BLUE, DARKWOOD, GOLD, GREY, LEAF, LILAC, ORANGE, PAPER, RED, SKY, WOOD, capsule, clock, crown, present
from items import finish, honey_cake, jam_tart, pancakes
from scenes import figure

BERRY = ("berry", "red", "coral")


# ---- visitors


def badge_of(p, draw, x, y, size, ground):
    p.solid(circle(x, y, size / 2), ground, 2, line=2.4)
    part = Picture(96, 96)
    draw(part)
    part.fit(size * 0.74, 1, 0, 1)
    part.shift(x - size * 0.37, y - size * 0.37)
    p.layers += part.layers


def hourglass(p):
    p.solid(soften(join(poly([(24, 14), (72, 14), (52, 48), (72, 82), (24, 82), (44, 48)])), 3), SKY, 0)
    p.solid(soften(poly([(34, 32), (62, 32), (48, 50)]), 2), GOLD, 0)
    p.solid(soften(poly([(28, 80), (48, 60), (68, 80)]), 2), GOLD, 0)
    p.solid(join(rect(16, 6, 64, 12, 5), rect(16, 80, 64, 12, 5)), DARKWOOD, 2)


def cup(p):
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(arc(20, 32, 13, 60, 310, 8)), STRAW, 2)
    p.solid(rect(42, 50, 12, 28), STRAW, 2)
    p.solid(blob_path("M20 12 L76 12 C77 40 68 58 48 60 C28 58 19 40 20 12 Z"), STRAW, 5)
    p.solid(rect(26, 74, 44, 14, 4), DARKWOOD, 2)


def visitor_button(kind, look, ground, state):
    """A round sign at the road: who comes, and how far it is."""
    p = Picture(128, 128, 128)
    rest = state == ""
    if state == "_now":
        p.flat(star(64, 62, 62, 52, 16, 2), "sun", rim=True)
    disc = circle(64, 62, 50)
    p.flat(disc, "bark", rim=True)
    p.flat(disc.buffer(-3), "white")
    field = disc.buffer(-8)
    p.flat(field, "mist" if rest else ground)
    p.load("Characters", f"chara_{look:05d}_body", (64, 118), 1.12, inside=field)
    head = Picture(128, 128)
    head.load("Characters", f"chara_{look:05d}_head" + ("" if rest or state == "_wait" else "_smile"), (66, 92), 0.98)
    whole = unary_union(head.silhouette).buffer(2.4)
    room = join(field, rect(0, -40, 128, 100))
    p.flat(whole, "ink", inside=room, rim=True)
    for shape, colour, alpha in head.layers:
        p.flat(shape, colour, alpha, inside=room)
    if state:
        badge_of(p, {"_now": present, "_wait": hourglass, "_result": cup}[state], 104, 100, 42, PAPER)
    else:
        badge_of(p, clock, 104, 100, 40, PAPER)
    p.fit(128, 2, 3, 1.02)
    p.rim(1.6, "ink", 3)
    return p


def visitor_portrait(look, state, things):
    p = Picture(340, 340)
    p.flat(ellipse(160, 316, 130, 18), "ink", 0.16)
    figure(p, look, 150, 312, 2.6, "smile", look == 11, shadow=False, arm=-60 if state == "_now" else -110)
    for thing, x, y, s in things:
        part = Picture(96, 96)
        thing(part)
        part.fit(96, 2, 0, 1)
        whole = affinity.scale(unary_union(part.silhouette).buffer(3), s, s, origin=(0, 0))
        p.flat(move(whole, x - 48 * s, y - 48 * s), "ink")
        p.layers += [
            (move(affinity.scale(a, s, s, origin=(0, 0)), x - 48 * s, y - 48 * s), c, o) for a, c, o in part.layers
        ]
    return p


def medal(tones, first):
    p = Picture(96, 96, 104)
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(
            side(soften(poly([(36, 56), (18, 92), (34, 88), (42, 98), (52, 66)]), 1.5)), BERRY if first else BLUE, 3
        )
        for i in range(5):
            a = math.radians(118 + i * 30)
            x, y = 48 + 37 * math.cos(a), 42 - 37 * math.sin(a)
            p.solid(side(turn(ellipse(x, y, 5.4, 10), 200 - i * 30)), LEAF, 2)
    p.solid(circle(48, 42, 31), tones, 5, 3)
    p.flat(circle(48, 42, 22), tones[0])
    p.flat(circle(48.6, 42.8, 21), tones[1])
    p.flat(move(star(48, 42, 16, 7.6, 5, 1.4), 0.8, 1.6), tones[0])
    p.flat(star(48, 41.4, 16, 7.6, 5, 1.4), "white")
    if first:
        p.place(crown, 48, 4, 0.36, 0, line=2.4)
    return finish(p)


def visitors():
    for kind, look, ground, things in (
        (1, 10, "lime", ((present, 58, 262, 0.72), (honey_cake, 268, 270, 0.66))),
        (2, 11, "ice", ((pancakes, 56, 270, 0.72), (jam_tart, 268, 268, 0.7))),
    ):
        for state in ("", "_now", "_wait", "_result"):
            visitor_button(kind, look, ground, state).save_languages("VisitorEvent", f"visitor_event_{kind}{state}")
        for state in ("_now", "_done"):
            visitor_portrait(look, state, things if state == "_now" else ((cup, 262, 262, 0.8),)).save_languages(
                "VisitorEvent", f"visitor_event_popup_chara_{kind}{state}"
            )
    for rank, tones in ((1, STRAW), (2, GREY), (3, (mix("bark", "wood", 0.5), mix("carrot", "wood", 0.6), "sand"))):
        medal(tones, rank == 1).save_languages("VisitorEvent", f"visitor_event_icon_{rank}")


# ---- boxes and capsules that open


def open_box(p, body, bands, badge):
    """The lid has swung back; light comes out."""
    lid = blob_path("M4 -2 C6 -30 26 -36 48 -36 C70 -36 90 -30 92 -2 L88 24 L8 24 Z")
    p.solid(lid, body, 5, 4)
    p.flat(blob_path("M11 0 C14 -22 30 -27 48 -27 C66 -27 82 -22 85 0 L82 22 L14 22 Z"), mix(body[0], "ink", 0.45))
    for x in (15, 71):
        p.solid(rect(x, -40, 10, 66).intersection(lid), bands, 2)
    p.flat(poly([(6, 26), (90, 26), (86, 48), (10, 48)], 2), "ink", rim=True)
    p.flat(poly([(10, 28), (86, 28), (82, 48), (14, 48)], 2), "sun")
    p.flat(poly([(18, 32), (78, 32), (75, 48), (21, 48)], 2), "butter")
    p.flat(ellipse(48, 44, 24, 9), "white")
    p.solid(rect(8, 44, 80, 44, 7), body, 6)
    for x in (16, 70):
        p.solid(rect(x, 46, 10, 42, 1).intersection(rect(8, 44, 80, 44, 7)), bands, 2.5)
    p.solid(rect(4, 40, 88, 10, 4), bands, 2.5)
    badge(p)


def openings():
    from cards import treasure_box

    kinds = {
        1: (WOOD, DARKWOOD, lock_badge),
        2: (("pine", "leaf", "grass"), STRAW, lock_badge),
        3: (BLUE, ("mist", "white", "white"), star_badge(BLUE)),
        4: (("plum", "lilac", "lavender"), STRAW, star_badge(LILAC)),
        5: (BERRY, STRAW, star_badge(RED)),
        100: (("carrot", mix("carrot", "sun", 0.5), "sun"), BERRY, star_badge(ORANGE)),
    }
    for number, kind in kinds.items():
        for state, draw in (("closed", treasure_box), ("open", open_box)):
            p = Picture(320, 440, 104, pivot=(160, 30))
            draw(p, *kind)
            p.shift(4, 44)
            p.rim(2.6, "ink", 2)
            p.save("OpenBox", f"boxopen_{number:02d}_{state}")
    for name, tones in (("gachaopen_01", ("pine", "leaf", "grass")), ("gachaopen_02", ("plum", "lilac", "lavender"))):
        p = Picture(300, 300, 104)
        capsule(p, tones)
        finish(p, 2, width=2.6).save("OpenBox", name + "_closed")
        ball = circle(48, 48, 39)
        for half, part, look in (
            ("top", ball.intersection(rect(0, 0, 96, 54)), ("sky", "ice", "white")),
            ("bottom", ball.intersection(rect(0, 52, 96, 60)), tones),
        ):
            p = Picture(300, 180, 104, pivot=(150, 10 if half == "top" else 150))
            p.solid(part, look, 5)
            if half == "top":
                p.flat(arc(48, 48, 31, -165, -105, 5), "white")
                p.shift(4, -1)
            else:
                p.solid(ellipse(48, 53, 39, 6), (tones[0], mix(tones[0], "ink", 0.4), tones[2]), 0)
                p.shift(4, -38)
            p.rim(2.6, "ink")
            p.save("OpenBox", f"{name}_{half}")


def rays(p, x, y, r, count, colour, alpha=1.0, inside=None, twist=0):
    for i in range(count):
        a, b = (math.radians(twist + 360 / count * (i + d)) for d in (-0.25, 0.25))
        p.flat(
            poly([(x, y), (x + r * math.cos(a), y + r * math.sin(a)), (x + r * math.cos(b), y + r * math.sin(b))]),
            colour,
            alpha,
            inside,
        )


def shows():
    for name, tones in (
        ("background_01_red", ("berry", "red", "coral")),
        ("background_02_blue", ("navy", "blue", "sky")),
    ):
        p = Picture(1600, 900)
        frame = rect(0, 0, 1600, 900)
        p.flat(frame, tones[1])
        rays(p, 800, 470, 1200, 16, mix(tones[1], tones[2], 0.35), 1, frame)
        for r, a in ((430, 0.16), (310, 0.2), (200, 0.26)):
            p.flat(circle(800, 470, r), tones[2], a)
        dice = random.Random(7)
        for i in range(38):
            x, y, s = dice.uniform(20, 1580), dice.uniform(20, 880), dice.uniform(7, 18)
            p.flat(star(x, y, s, s * 0.5, 5, 1) if i % 2 else circle(x, y, s * 0.4), "white", 0.35, frame)
        p.flat(ellipse(800, 960, 900, 190), tones[0], 0.6, frame)
        p.save("OpenBox", name)
    p = Picture(640, 640)
    for r in (316, 262, 200, 130):
        rays(p, 320, 320, r, 12, "white", 0.2)
    p.save("OpenBox", "rays")
    # level-up: a star to carry the number, laurels, confetti
    p = Picture(360, 360, 104)
    for side in (lambda s: s, lambda s: mirror(s, 48)):
        p.solid(side(arc(48, 50, 48, 98, 238, 3)), LEAF, 0)
        for i in range(8):
            a = math.radians(126 + i * 18.5)
            for r, twist in ((53, 24), (43, -24)):
                p.solid(
                    side(turn(ellipse(48 + r * math.cos(a), 50 - r * math.sin(a), 4.2, 8.4), 212 - i * 18.5 + twist)),
                    LEAF,
                    2,
                )
    shape = star(48, 51, 44, 27, 5, 5)
    p.solid(shape, BLUE, 5, 4, line=2.4)
    p.fit(104, 2.4, 2)
    p.rim(2.4, "ink", 2)
    p.save("Ui", "levelup_star")
    for i, colour in enumerate(("red", "sun", "grass", "sky", "lilac", "coral"), 1):
        p = Picture(24, 24)
        p.flat(
            (
                rect(6, 3, 12, 18, 3),
                circle(12, 12, 8),
                star(12, 12, 11, 5, 5, 1),
                blob((4, 8), (12, 4), (20, 10), (12, 12), (6, 20)),
            )[i % 4],
            colour,
        )
        p.save("Ui", f"confetti_{i}")


def main():
    visitors()
    openings()
    shows()


if __name__ == "__main__":
    main()
