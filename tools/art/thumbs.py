#!/usr/bin/env python3
"""Small pictures of what the catalogue, the wardrobe and the neighbours' book list, with the grey twins they need."""
import json
import os

import chara
import crops
import decos
import farm
import shops
from build import bunting
from kit import Canvas, ROOT, mix, smooth
from nature import bush, flower, pine, reeds, shadow, tree
from title import cloud

TABLES = os.path.join(ROOT, "..", "tables")


def rows(table):
    with open(os.path.join(TABLES, table + ".json")) as file:
        return json.load(file)["rows"]


def deco_canvas(deco):
    if deco == 1010000:
        return crops.field()
    for listed in (farm.BUILDINGS, shops.SHOPS):
        if deco in listed:
            draw = listed[deco]
            return (draw[0] if isinstance(draw, tuple) else draw)()
    if deco not in decos.DECOS:
        return None             # drawn by hand, and so is its small picture
    c = Canvas(deco)
    decos.DECOS[deco][1](c)
    return c


# Decorations and costumes that would melt into their white card without an edge.
WHITE = (4001000, 4001010, 4003000, 4003010, 4017000, 4900001, 300, 301, 500, 501)


def deco_thumbs():
    for row in rows("deco"):
        shipped = row.get("internalAb")
        canvas = deco_canvas(row["id"])
        if canvas is None:
            continue
        canvas.save_icon("DecoThumbInternal" if shipped else "DecoThumb", "deco_thumb_%d" % row["id"],
                150, 130, off=True, edged=row["id"] in WHITE)


def look_of(costume):
    return chara.LOOKS["chara_%05d" % (costume // 100) if costume % 100 == 0 else "costume_%d" % costume]


def costume_thumbs():
    for row in rows("costume"):
        c = Canvas()
        shadow(c, 3, 0, 24, 7)
        chara.figure(c, look_of(row["id"]), "")
        c.save_icon("CostumeThumb", "cosutume_%d_thumb" % row["id"], 120, 140, edged=row["id"] in WHITE)


# ---------------------------------------------------------------- the book: a card with a bit of home for everybody
W, H = 380, 460
SKIES = (("sky", "ice"), ("ice", "paper"), ("butter", "paper"), ("sky", "meadow"), ("coral", "butter"), ("sky",
        "ice"), ("pink", "paper"), ("sky", "mint"),
         ("navy", "lilac"), ("amber", "butter"), ("sky", "ice"), ("lavender", "paper"))


def page(n):
    c = Canvas(n)
    top, low = SKIES[n - 1]
    c.rect(0, 0, W, H, "paper", 26)
    c.rect(12, 12, W - 24, H - 24, top, 18)
    for i in range(1, 10):
        c.rect(12, 12 + i * 28, W - 24, 100, mix(top, low, i / 9))
    night = n == 9
    if night:
        for x, y, r in ((70, 60, 7), (130, 110, 5), (300, 70, 8), (340, 150, 5), (50, 170, 5), (250, 40, 5)):
            chara.star(c, x, y, r, "butter")
        c.oval(300, 120, 30, 30, "butter")
        c.oval(288, 112, 27, 27, mix(top, low, .25))
    else:
        cloud(c, 88, 74, .55)
        cloud(c, 300, 112, .48)
    ground = ("lime", "lime", "sand", "lime", mix("sand", "cream", .4), "lime", "lime", mix("sand", "cream", .4),
            mix("leaf", "navy", .35), "lime", mix("ice", "sky", .3), "meadow")[n - 1]
    back = mix(ground, "white" if not night else "navy", .35)
    for pts, tone in (([(12, 300), (110, 274), (230, 304), (368, 270)], back), ([(12, 340), (130, 322), (260, 342),
            (368, 326)], ground)):
        c.path(smooth(pts, False) + [("L", [(368, 430)]), ("Q", [(368, 448), (350, 448)]), ("L", [(30, 448)]), ("Q",
                [(12, 448), (12, 430)]), ("Z", [])], tone)
    left, right = (72, 338), (318, 336)
    if n in (1, 2, 6, 7, 10):
        tree(c, left[0], left[1], 1.25, ("oak", "lime", "autumn", "oak", "autumn")[(1, 2, 6, 7, 10).index(n)],
                "red" if n == 1 else None, n)
    if n in (2, 7, 12):
        bush(c, right[0] - 10, right[1] + 10, 1.35, "blossom")
    if n == 1:
        for x in (276, 300, 324, 346):
            with c.at(x, 350, 1.0):
                crops.wheat(c, True)
    elif n == 3:
        for x, y in ((66, 350), (322, 352)):
            c.rect(x - 40, y - 44, 80, 12, "wood", 5)
            c.line([(x - 30, y - 32), (x - 30, y)], "bark", 7)
            c.line([(x + 30, y - 32), (x + 30, y)], "bark", 7)
            farm.loaf(c, x - 14, y - 54, 1.1)
            farm.loaf(c, x + 18, y - 52, 1.0)
    elif n == 4:
        with c.at(316, 356, 1.0):
            decos.wheel(c, 0, -24, 26)
        with c.at(66, 356):
            c.line([(0, 0), (0, -62)], "honey", 7)
            c.rect(-22, -82, 44, 24, "stone", 6)
            c.rect(-22, -82, 44, 9, "mist", 4)
    elif n in (5, 8):
        c.path(smooth([(12, 352), (100, 346), (220, 356), (368, 348)], False) + [("L", [(368, 392)]), ("L", [(12,
                392)]), ("Z", [])], "sky")
        c.marks([[(50, 370), (80, 370)], [(290, 376), (326, 376)], [(250, 364), (270, 364)]], "white", 4, .8)
        c.path(smooth([(12, 388), (120, 380), (250, 392), (368, 382)], False) + [("L", [(368, 430)]), ("Q", [(368,
                448), (350, 448)]), ("L", [(30, 448)]),
                                                                                   ("Q", [(12, 448), (12,
                                                                                           430)]), ("Z", [])], ground)
        reeds(c, 46, 392, 1.5)
        reeds(c, 344, 388, 1.3)
    elif n == 6:
        for i, x in enumerate((270, 296, 322, 346)):
            flower(c, x, 362 + i % 2 * 8, 2.0, ("coral", "sun", "white", "pink")[i], "amber" if i == 1 else "sun")
    elif n in (9, 11):
        pine(c, left[0], left[1] + 6, 1.4, "deep" if night else "dark")
        pine(c, right[0] - 6, right[1] + 4, 1.15, "deep" if night else "dark")
    elif n == 10:
        bunting(c, (190, 60), (366, 76), 7, 14)
    elif n == 12:
        with c.at(92, 300, .8):
            decos.tea_wagon(c)
    with c.at(W / 2 + 6, 414, 2.35 if n != 12 else 1.9):
        shadow(c, 4, 0, 27, 7)
        chara.figure(c, chara.LOOKS["chara_%05d" % n], "smile", {"arm": 70, "head": -3})
    return c


def book():
    for row in rows("chara_book"):
        n = row["charaId"]
        page(n).save("CharaBook", "cb_%d" % row["id"], frame=(0, 0, W, H))
        medal = chara.medal(chara.LOOKS["chara_%05d" % n], 100, chara.BACKS[n - 1])
        for off in (False, True):
            medal.save("CharaBook", "cb_%d_thumb%s" % (row["id"], "_off" if off else ""), frame=(-62, -74, 62, 50),
                    faded=off)


def all_pictures():
    deco_thumbs()
    costume_thumbs()
    book()


if __name__ == "__main__":
    all_pictures()
