#!/usr/bin/env python3
"""Marks on the farm's ground, glints, and the watered field."""
import crops
from kit import Canvas, iso, mix, rounded


def diamond(c, n, inset, tone, r=0, **kw):
    a, b = inset, n - inset
    c.poly([iso(a, a), iso(b, a), iso(b, b), iso(a, b)], tone, r, **kw)


def frame(c, corners, tone, closed):
    pts = [iso(*p) for p in corners]
    for stroke, width in ((tone, 22), ("white", 10)):
        if closed:
            c.poly(pts, None, 14, stroke=stroke, sw=width)
        else:
            c.path(rounded(pts, [0, 14, 0])[:-1], None, stroke=stroke, sw=width)


def footprint(free):
    """For 4 x 4 cells; smaller things show it smaller."""
    c = Canvas()
    diamond(c, 4, .02, "butter" if free else "red", 14, o=.35 if free else .5)
    frame(c, ((0, 0), (4, 0), (4, 4), (0, 4)), "leaf" if free else "red", True)
    return c


def footprint_front(free):
    """The two edges of its frame that lie before whatever stands in it."""
    c = Canvas()
    frame(c, ((4, .3), (4, 4), (.3, 4)), "leaf" if free else "red", False)
    return c


def glint(tone, heart, s=1.0):
    c = Canvas()
    with c.at(0, 0, s):
        c.oval(0, 0, 13, 13, tone, o=.35)
        c.path([("M", [(0, -24)]), ("Q", [(3, -3), (24, 0)]), ("Q", [(3, 3), (0, 24)]), ("Q", [(-3, 3), (-24, 0)]),
                ("Q", [(-3, -3), (0, -24)]), ("Z", [])], tone)
        c.oval(0, 0, 4.5, 4.5, heart)
    return c


def all_pictures():
    for free, name in ((True, "select_tile_possible"), (False, "select_tile_impossible")):
        footprint(free).save("Farm", name, pivot=(0, 120))
        footprint_front(free).save("Farm", name + "_front", pivot=(0, 120))
    c = Canvas()
    diamond(c, 5, .03, "white", 18, o=.7)
    diamond(c, 5, .1, None, 14, stroke="white", sw=9)
    c.save("Farm", "select_expansion_tile", pivot=(0, 150))
    glint("white", "butter").save("Farm", "glint_white", pivot=(0, 0))
    glint("butter", "white").save("Farm", "glint_gold", pivot=(0, 0))
    glint("white", "white", .5).save("Farm", "glint_small", pivot=(0, 0))
    wet = crops.field(mix("wood", "bark", .55), mix("bark", "ink", .25), mix("wood", "bark", .3), "wood")
    wet.save("Farm", "deco_1010000_wet", pivot=(0, 90), frame=(-121, -4, 121, 121))


if __name__ == "__main__":
    all_pictures()
