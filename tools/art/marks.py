"""Marks on the farm's ground, glints, and the watered field."""
import crops
from kit import Canvas, iso, mix


def diamond(c, n, inset, tone, r=0, **kw):
    a, b = inset, n - inset
    c.poly([iso(a, a), iso(b, a), iso(b, b), iso(a, b)], tone, r, **kw)


def footprint(free):
    """For 4 x 4 cells; smaller things show it smaller."""
    c = Canvas()
    tone, low = ("white", "grass") if free else ("coral", "red")
    diamond(c, 4, .04, tone, 20, o=.5)
    diamond(c, 4, .1, None, 16, stroke=low, sw=13)
    diamond(c, 4, .1, None, 16, stroke="white", sw=5)
    with c.floor(2, 2):
        if free:
            for k in range(4):
                with c.at(0, 0, 1, turn=k * 90):
                    c.poly([(-19, -62), (19, -62), (0, -86)], low, 4)
                    c.poly([(-11, -65), (11, -65), (0, -79)], "white", 2)
        else:
            c.marks([[(-46, 0), (46, 0)], [(0, -46), (0, 46)]], low, 24)
            c.marks([[(-46, 0), (46, 0)], [(0, -46), (0, 46)]], "white", 9)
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
    footprint(True).save("Farm", "select_tile_possible", pivot=(0, 120))
    footprint(False).save("Farm", "select_tile_impossible", pivot=(0, 120))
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
