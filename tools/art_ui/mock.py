#!/usr/bin/env python3
"""Mock screens at 1280 x 720, to judge the kit as a whole: mock.py OUT.png [popup|hud]."""
import os
import re
import sys

from PIL import Image, ImageDraw, ImageFont

from kit import PICTURES
from sheet import render

FONT = "/usr/share/fonts/truetype/dejavu/DejaVuSans-Bold.ttf"


def put(screen, name, x, y, w=None, h=None, folder="Ui"):
    """Centre at x, y from the upper left; with a size it is stretched as a nine-slice."""
    path = os.path.join(PICTURES, folder, name + ".svg")
    picture = render(path)
    border = re.search(r'data-border="(\d+) (\d+) (\d+) (\d+)"', open(path).read(600))
    if w and border:
        left, low, right, top = map(int, border.groups())
        a, b = picture.size
        out = Image.new("RGBA", (w, h))
        xs, ys = ((0, left, a - right, a), (0, left, w - right, w)), ((0, top, b - low, b), (0, top, h - low, h))
        for i in range(3):
            for j in range(3):
                size = (xs[1][i + 1] - xs[1][i], ys[1][j + 1] - ys[1][j])
                if min(size) > 0 and xs[0][i + 1] > xs[0][i] and ys[0][j + 1] > ys[0][j]:
                    part = picture.crop((xs[0][i], ys[0][j], xs[0][i + 1], ys[0][j + 1])).resize(size)
                    out.paste(part, (xs[1][i], ys[1][j]))
        picture = out
    elif w:
        picture = render(path, w / picture.width)
    screen.alpha_composite(picture, (int(x - picture.width / 2), int(y - picture.height / 2)))


def text(screen, words, x, y, size=24, colour="#4A2C20", edge=None, anchor="mm"):
    font = ImageFont.truetype(FONT, size)
    ImageDraw.Draw(screen).text((x, y), words, colour, font, anchor, stroke_width=3 if edge else 0, stroke_fill=edge)


def hud(screen):
    for i, (name, words) in enumerate((("coin", "12,340"), ("jewel", "85"))):
        put(screen, "hud_plate", 880 + 210 * i, 40, 170, 48)
        put(screen, name, 806 + 210 * i, 38, 60)
        text(screen, words, 890 + 210 * i, 38, 22)
        put(screen, "button_plus", 964 + 210 * i, 39, 46)
    put(screen, "gauge_track", 180, 40, 200, 32)
    put(screen, "gauge_fill_blue", 148, 40, 130, 26)
    put(screen, "hud_level_star", 66, 42)
    text(screen, "12", 65, 44, 26, "white", "#2B4A77")
    for i, name in enumerate(("catalogue", "quest", "order", "shop", "social", "present")):
        put(screen, "round_cream", 60 + 104 * i, 660, 92)
        put(screen, "icon_" + name, 60 + 104 * i, 652, 70)
    put(screen, "badge_alert", 196, 620)
    put(screen, "mark_new", 410, 622, 46)
    for i, name in enumerate(("settings", "mail", "album")):
        put(screen, "round_cream", 1226, 130 + 92 * i, 78)
        put(screen, "icon_" + name, 1226, 125 + 92 * i, 56)


def popup(screen):
    screen.alpha_composite(Image.new("RGBA", screen.size, (74, 44, 32, 140)))
    put(screen, "panel_popup", 640, 372, 900, 600)
    put(screen, "title_ribbon", 640, 92, 520, 84)
    text(screen, "Order board", 640, 84, 32, "white", "#1D3B2A")
    put(screen, "button_close", 1064, 98)
    put(screen, "tab_on", 340, 168, 150, 64)
    put(screen, "tab_off", 494, 168, 150, 64)
    put(screen, "panel_inner", 640, 356, 800, 330)
    items = sorted(n[:-4] for n in os.listdir(os.path.join(PICTURES, "Ui")) if re.match(r"item_\d+\.svg", n))
    for i in range(3):
        y = 250 + 104 * i
        put(screen, ("row", "row_selected", "row_off")[i], 640, y, 770, 96)
        put(screen, "slot", 312, y, 80, 80)
        put(screen, items[i * 5] if items else "icon_basket", 312, y, 70)
        text(screen, "Fresh bread for the baker", 370, y - 18, 22, anchor="lm")
        put(screen, "gauge_small_track", 500, y + 20, 260, 20)
        put(screen, "gauge_small_fill_green", 450, y + 20, 155, 15)
        put(screen, "coin", 690, y, 44)
        text(screen, "240", 740, y, 22)
        put(screen, "xp", 800, y, 44)
        text(screen, "36", 842, y, 22)
        put(screen, ("button_green", "button_orange", "button_grey")[i], 946, y + 2, 140, 68)
        text(screen, "Deliver", 946, y - 3, 22, "white", ("#1D3B2A", "#7A3018", "#6b6870")[i])
    put(screen, "button_cream", 520, 590, 220, 80)
    text(screen, "Later", 520, 585, 28)
    put(screen, "button_green", 770, 590, 240, 80)
    text(screen, "OK", 770, 585, 30, "white", "#1D3B2A")
    put(screen, "toggle_on", 330, 590)
    put(screen, "checkbox_on", 970, 590)
    put(screen, "tutorial_finger", 860, 640)


def main():
    screen = Image.new("RGBA", (1280, 720), "#86C440")
    hud(screen)
    if len(sys.argv) < 3 or sys.argv[2] == "popup":
        popup(screen)
    screen.save(sys.argv[1])


main()
