#!/usr/bin/env python3
"""Panels, buttons, gauges and the other building blocks of the screens."""
from kit import *

FOLDER = "Ui"

GREEN = ("pine", mix("leaf", "grass", 0.3), "lime")
ORANGE = (mix("carrot", "bark", 0.55), "carrot", "sun")
BLUE = ("navy", "blue", "sky")
RED = (mix("berry", "ink", 0.25), "red", "coral")
CREAM = ("honey", "cream", "white")
PURPLE = ("plum", "lilac", "lavender")


def save(picture, name):
    picture.save(FOLDER, name)


def framed(name, w, h, r, edge, body, border, top=None, low=None, shadow=0, line=3):
    """A rounded card: edge line, body, a light line at its upper and a dark one at its lower side."""
    p = Picture(w, h, border=border)
    outer = rect(0, 0, w, h - shadow, r)
    if shadow:
        p.flat(rect(0, shadow, w, h - shadow, r), "ink", 0.2)
    p.flat(outer, edge)
    inner = rect(line, line, w - 2 * line, h - shadow - 2 * line, r - line)
    p.flat(inner, body)
    if low:
        p.flat(inner.difference(move(inner, 0, -4)), low)
    if top:
        p.flat(inner.difference(move(inner, 0, 3)), top)
    save(p, name)


def popup_panel(name, edge, frame, light, dark, page, page_edge):
    p = Picture(168, 168, border=(60, 62, 60, 58))
    p.flat(rect(2, 8, 164, 160, 38), "ink", 0.22)
    outer = rect(2, 0, 164, 162, 38)
    p.flat(outer, edge)
    wood = rect(5, 3, 158, 156, 35)
    p.flat(wood, frame)
    p.flat(wood.difference(move(wood, 0, -5)), dark)
    p.flat(wood.difference(move(wood, 0, 4)), light)
    sheet = rect(20, 17, 128, 126, 24)
    p.flat(sheet.buffer(3), dark)
    p.flat(sheet, page)
    p.flat(sheet.difference(move(sheet, 0, 5)), page_edge)
    save(p, name)


def ribbon(name, tones):
    dark, body, light = tones
    p = Picture(280, 84, border=(76, 0, 76, 0))
    edge = mix(dark, "ink", 0.45)
    for side in (lambda s: s, lambda s: mirror(s, 140)):
        tail = side(soften(poly([(6, 20), (64, 20), (64, 76), (6, 76), (22, 48)]), 2.5))
        fold = side(poly([(36, 65), (62, 65), (62, 76)]))
        p.flat(tail.buffer(3), edge)
        p.flat(tail, dark)
        p.flat(tail.intersection(side(rect(0, 26, 60, 3))), body, 0.7)
        p.flat(fold.buffer(1.5), edge)
    band = rect(36, 5, 208, 60, 12)
    p.flat(move(band.buffer(3), 0, 4), "ink", 0.2)
    p.flat(band.buffer(3), edge)
    p.flat(band, body)
    p.flat(band.difference(move(band, 0, -5)), dark)
    p.flat(band.difference(move(band, 0, 4)), light)
    for y in (13, 54):
        p.flat(rect(36, y, 208, 1.8), light, 0.55)
    save(p, name)


def button(name, tones, w=108, h=80, r=30):
    dark, body, light = tones
    edge = mix(dark, "ink", 0.5)
    p = Picture(w, h, border=(38, 36, 38, 34))
    p.flat(rect(1, 5, w - 2, h - 5, r), "ink", 0.2)
    outer = rect(1, 0, w - 2, h - 4, r)
    p.flat(outer, edge)
    lip = rect(4, 3, w - 8, h - 10, r - 3)
    p.flat(lip, dark)
    face = rect(4, 3, w - 8, h - 17, r - 3)
    p.flat(face, body)
    shine = face.buffer(-3.5)
    p.flat(shine.difference(move(shine, 0, 3.2)), light)
    save(p, name)


def round_base(tones, d=80):
    dark, body, light = tones
    p = Picture(d, d)
    c = d / 2
    p.flat(circle(c, c + 2, c - 2), "ink", 0.2)
    p.flat(circle(c, c - 1.5, c - 2.5), mix(dark, "ink", 0.5))
    p.flat(circle(c, c - 1.5, c - 5.5), dark)
    face = ellipse(c, c - 4, c - 5.5, c - 8)
    p.flat(face, body)
    shine = face.buffer(-3.5)
    p.flat(soft_cut(shine.difference(move(shine, 1.5, 3.5)), 0.4), light)
    return p


def cross(x, y, s, width):
    return join(stroke([(x - s, y - s), (x + s, y + s)], width), stroke([(x - s, y + s), (x + s, y - s)], width))


def chevron(x, y, s, width):
    return stroke([(x + s * 0.5, y - s), (x - s * 0.5, y), (x + s * 0.5, y + s)], width, smooth=False)


def tick(x, y, s, width):
    return stroke([(x - s, y + s * 0.05), (x - s * 0.3, y + s * 0.72), (x + s, y - s * 0.7)], width, smooth=False)


def glyph_on(p, shape, dark):
    p.flat(move(shape, 0, 2.5), mix(dark, "ink", 0.3), 0.55)
    p.flat(shape, "white")


def round_buttons():
    for name, tones in (
        ("green", GREEN),
        ("orange", ORANGE),
        ("blue", BLUE),
        ("red", RED),
        ("cream", CREAM),
        ("purple", PURPLE),
        ("wood", ("wood", "honey", "sand")),
        ("grey", ("stone", "mist", "white")),
    ):
        save(round_base(tones), "round_" + name)
    for name, tones, shape in (
        ("button_close", RED, cross(32, 28, 9, 8)),
        ("button_plus", GREEN, join(stroke([(21, 28), (43, 28)], 8), stroke([(32, 17), (32, 39)], 8))),
        ("button_minus", ORANGE, stroke([(21, 28), (43, 28)], 8)),
        ("button_ok", GREEN, tick(32, 28, 11, 8)),
        ("button_left", ORANGE, chevron(30.5, 28, 10, 8)),
        ("button_right", ORANGE, mirror(chevron(30.5, 28, 10, 8), 32)),
    ):
        p = round_base(tones, 64)
        glyph_on(p, shape, tones[0])
        save(p, name)


def tabs():
    for name, body, edge, light, y in (
        ("tab_on", "cream", "honey", "white", 0),
        ("tab_off", "honey", "bark", "sand", 6),
    ):
        p = Picture(104, 64, border=(34, 8, 34, 34))
        outer = rect(0, y, 104, 100, 24)
        p.flat(outer.intersection(rect(0, 0, 104, 64)), edge)
        inner = rect(3, y + 3, 98, 100, 21).intersection(rect(0, 0, 104, 64))
        p.flat(inner, body)
        p.flat(inner.difference(move(inner, 0, 3)), light)
        save(p, name)


def switches():
    for name, track, dark, x in (("toggle_on", "grass", "leaf", 66), ("toggle_off", "mist", "stone", 30)):
        p = Picture(96, 56)
        p.flat(rect(2, 4, 92, 48, 24), mix(dark, "ink", 0.4))
        inner = rect(5, 7, 86, 42, 21)
        p.flat(inner, track)
        p.flat(inner.difference(move(inner, 0, 5)), dark)
        p.flat(circle(x, 30, 22), "ink", 0.22)
        p.flat(circle(x, 27, 23), mix(dark, "ink", 0.4))
        p.flat(circle(x, 27, 20), "sand")
        p.flat(circle(x, 25.5, 18.5), "white")
        save(p, name)
    for checked in (False, True):
        p = Picture(56, 56)
        p.flat(rect(3, 4, 48, 48, 13), "bark")
        inner = rect(6, 7, 42, 42, 10)
        p.flat(inner, "paper")
        p.flat(inner.difference(move(inner, 0, 4)), "sand")
        if checked:
            mark = tick(30, 25, 17, 9)
            p.flat(mark.buffer(2.6), "pine")
            p.flat(mark, "grass")
        save(p, "checkbox_on" if checked else "checkbox_off")
    for chosen in (False, True):
        p = Picture(48, 48)
        p.flat(circle(24, 24, 22), "bark")
        p.flat(circle(24, 24, 19), "sand")
        p.flat(circle(24, 25.5, 17.5), "paper")
        if chosen:
            p.flat(circle(24, 24.5, 11.5), "pine")
            p.flat(circle(24, 24, 10), "grass")
            p.flat(ellipse(21, 20.5, 3.6, 2.4, -35), "lime")
        save(p, "radio_on" if chosen else "radio_off")


def bars():
    for name, h in (("gauge", 32), ("gauge_small", 20)):
        r, k = h / 2, 3 if h > 24 else 2.5
        p = Picture(h * 2, h, border=(h // 2, 0, h // 2, 0))
        p.flat(rect(0, 0, 2 * h, h, r), "bark")
        inner = rect(k, k, 2 * h - 2 * k, h - 2 * k, r)
        p.flat(inner, mix("honey", "wood", 0.35))
        p.flat(inner.difference(move(inner, 0, 3)), "wood")
        save(p, name + "_track")
        for colour, (dark, body, light) in (
            ("green", ("leaf", "grass", "lime")),
            ("yellow", ("amber", "sun", "butter")),
            ("blue", ("blue", "sky", "ice")),
            ("red", ("berry", "red", "coral")),
        ):
            f = h - 2 * k
            p = Picture(2 * f, f, border=(int(f // 2), 0, int(f // 2), 0))
            inner = rect(0, 0, 2 * f, f, f / 2)
            p.flat(inner, body)
            p.flat(inner.difference(move(inner, 0, -f * 0.22)), dark)
            p.flat(rect(f * 0.3, f * 0.17, 1.4 * f, f * 0.17, 2), light)
            save(p, f"{name}_fill_{colour}")
    p = Picture(48, 20, border=(10, 0, 10, 0))
    p.flat(rect(0, 0, 48, 20, 10), "bark")
    p.flat(rect(2.5, 2.5, 43, 15, 8), "wood")
    save(p, "slider_track")
    p = Picture(30, 15, border=(7, 0, 7, 0))
    p.flat(rect(0, 0, 30, 15, 8), "sun")
    p.flat(rect(4, 3, 22, 3, 1.5), "butter")
    save(p, "slider_fill")
    p = Picture(52, 56)
    p.flat(circle(26, 30, 24), "ink", 0.22)
    p.flat(circle(26, 26, 24.5), "bark")
    p.flat(circle(26, 26, 21.5), "honey")
    p.flat(circle(26, 24.5, 20), "cream")
    p.flat(circle(26, 25, 8), "honey")
    p.flat(circle(26, 26, 7), "sand")
    save(p, "slider_knob")
    p = Picture(14, 40, border=(0, 8, 0, 8))
    p.flat(rect(0, 0, 14, 40, 7), "honey", 0.45)
    save(p, "scrollbar_track")
    p = Picture(14, 40, border=(0, 8, 0, 8))
    p.flat(rect(0, 0, 14, 40, 7), "wood")
    p.flat(rect(3, 5, 3, 30, 1.5), "honey")
    save(p, "scrollbar_thumb")
    p = Picture(40, 14, border=(8, 0, 8, 0))
    p.flat(rect(0, 0, 40, 14, 7), "honey", 0.45)
    save(p, "scrollbar_track_wide")
    p = Picture(40, 14, border=(8, 0, 8, 0))
    p.flat(rect(0, 0, 40, 14, 7), "wood")
    p.flat(rect(5, 3, 30, 3, 1.5), "honey")
    save(p, "scrollbar_thumb_wide")
    for name, fill in (("page_dot_on", "carrot"), ("page_dot_off", "sand")):
        p = Picture(22, 22)
        p.flat(circle(11, 11, 9.5), "bark")
        p.flat(circle(11, 11, 7), fill)
        p.flat(ellipse(8.8, 8.6, 2, 1.4, -35), "white", 0.85)
        save(p, name)


def marks():
    p = Picture(40, 40)
    p.flat(circle(20.5, 22, 17.5), "ink", 0.22)
    p.flat(circle(20, 20, 18), "white")
    p.flat(circle(20, 20, 15), "berry")
    p.flat(circle(20, 19, 14), "red")
    p.flat(soft_cut(circle(20, 19, 11.5).difference(circle(21.5, 21.5, 11.5)), 0.4), "coral")
    p.flat(stroke([(20, 12), (20, 20)], 5.2, 3.8), "white")
    p.flat(circle(20, 26.5, 2.7), "white")
    save(p, "badge_alert")
    p = Picture(48, 40, border=(20, 0, 20, 0))
    p.flat(rect(2, 4, 45, 36, 18), "ink", 0.22)
    p.flat(rect(1, 1, 46, 36, 18), "white")
    p.flat(rect(4, 4, 40, 30, 15), "berry")
    p.flat(rect(4, 4, 40, 28, 14), "red")
    save(p, "badge_wide")
    # a sparkling burst that says "new" without a word
    p = Picture(56, 56)
    burst = star(28, 27, 24, 18, 10, 1.5)
    p.flat(move(burst, 2, 3), "ink", 0.2)
    p.flat(burst.buffer(2.5), "white")
    p.flat(burst, "carrot")
    p.flat(circle(28, 27, 15.5), "amber")
    p.flat(star(28, 26.5, 13, 5.6, 5, 1.2), "white")
    p.flat(star(28, 26.5, 13, 5.6, 5, 1.2).intersection(rect(28, 10, 20, 40)), "butter")
    save(p, "mark_new")
    # tags for prices and campaigns
    p = Picture(90, 44, border=(26, 0, 30, 0))
    tag = soften(poly([(4, 4), (86, 4), (76, 21), (86, 38), (4, 38)]), 2)
    p.flat(move(tag, 1.5, 3), "ink", 0.2)
    p.flat(tag.buffer(2), mix("berry", "ink", 0.3))
    p.flat(tag, "red")
    p.flat(tag.difference(move(tag, 0, -4)), "berry")
    p.flat(tag.difference(move(tag, 0, 3)), "coral")
    save(p, "tag_red")


def bubbles():
    # the tail is a picture of its own: the bubble's middle stretches
    p = Picture(96, 88, border=(38, 38, 38, 38))
    p.flat(rect(1, 4, 94, 84, 32), "ink", 0.18)
    p.flat(rect(0, 0, 95, 84, 32), "bark")
    inner = rect(3, 3, 89, 78, 29)
    p.flat(inner, "paper")
    p.flat(inner.difference(move(inner, 0, -4)), "sand")
    save(p, "bubble")
    p = Picture(44, 36)
    p.flat(blob_path("M4 0 L40 0 C36 12 30 24 22 33 C17 25 10 13 4 0 Z"), "bark")
    p.flat(blob_path("M8 0 L36 0 C32 11 28 19 22 27 C17 20 12 11 8 0 Z"), "sand")
    p.flat(blob_path("M8 0 L36 0 C33 8 28 16 21 22 C16 16 12 9 8 0 Z"), "paper")
    p.flat(rect(7.2, 0, 29.6, 1), "paper")
    save(p, "bubble_tail")


def helpers():
    # tutorial: an arrow that points down, a finger that taps up to the left
    p = Picture(88, 104, pivot=(44, 4))
    shape = soften(poly([(28, 6), (60, 6), (60, 46), (82, 46), (44, 96), (6, 46), (28, 46)]), 4)
    p.flat(move(shape.buffer(3), 2, 4), "ink", 0.2)
    p.flat(shape.buffer(4.5), "white")
    p.flat(shape.buffer(1), "berry")
    p.flat(shape, "carrot")
    p.flat(soft_cut(shape.difference(move(shape, -6, -4)), 0.6), "red")
    inner = shape.buffer(-5)
    p.flat(soft_cut(inner.difference(move(inner, 4, 4)), 0.8), "butter")
    save(p, "tutorial_arrow")

    p = Picture(112, 128, pivot=(22, 118))
    finger = stroke([(26, 20), (46, 62)], 21)
    hand = blob((34, 58), (50, 46), (72, 48), (88, 60), (92, 82), (80, 98), (58, 98), (40, 82))
    knuckles = join(
        stroke([(60, 42), (66, 62)], 18), stroke([(76, 46), (80, 64)], 17), stroke([(90, 54), (90, 72)], 15)
    )
    thumb = stroke([(24, 66), (34, 74), (48, 86)], 17)
    whole = join(finger, hand, knuckles, thumb)
    cuff = turn(rect(54, 90, 46, 22, 7), -32)
    p.flat(move(join(whole, cuff).buffer(4), 3, 5), "ink", 0.2)
    p.flat(join(whole, cuff).buffer(4), "ink")
    p.flat(cuff, "blue")
    p.flat(cuff.difference(move(cuff, -5, -5)), "navy")
    p.flat(whole, "cream")
    p.flat(soft_cut(whole.difference(move(whole, -6, -6)), 0.8), "sand")
    for line in ([(58, 60), (54, 50)], [(73, 62), (70, 52)], [(86, 67), (84, 60)]):
        p.flat(stroke(line, 2.6), "wood")
    p.flat(turn(ellipse(27.5, 19, 5.2, 7), -25), "pink")
    save(p, "tutorial_finger")

    p = Picture(72, 72)
    for i in range(8):
        petal = turn(ellipse(36, 13.5, 5.6, 9.5), 45 * i, (36, 36))
        p.flat(petal, mix("amber", "cream", i / 8) if i else "carrot")
    save(p, "loading_spinner")


def plates():
    p = Picture(72, 48, border=(24, 0, 24, 0))
    p.flat(rect(0, 3, 72, 45, 23), "ink", 0.22)
    p.flat(rect(0, 0, 72, 45, 23), "bark")
    inner = rect(3, 3, 66, 39, 20)
    p.flat(inner, "paper")
    p.flat(inner.difference(move(inner, 0, 4)), "sand")
    save(p, "hud_plate")
    for name, (dark, body, light) in (("hud_level_star", BLUE), ("star_gold", ("amber", "sun", "butter"))):
        p = Picture(84, 84)
        shape = star(42, 44, 38, 24, 5, 5)
        p.flat(move(shape.buffer(3), 1.5, 3.5), "ink", 0.22)
        p.flat(shape.buffer(3.5), mix(dark, "ink", 0.5))
        p.flat(shape, body)
        p.flat(soft_cut(shape.difference(move(shape, -5, -5)), 0.5), dark)
        inner = shape.buffer(-4)
        p.flat(soft_cut(inner.difference(move(inner, 3, 3)), 0.6), light)
        save(p, name)
    p = Picture(16, 16, border=(4, 4, 4, 4))
    p.flat(rect(0, 0, 16, 16), "ink")
    save(p, "dimmer")
    p = Picture(16, 16, border=(4, 4, 4, 4))
    p.flat(rect(0, 0, 16, 16), "white")
    save(p, "white")
    p = Picture(64, 64, border=(24, 24, 24, 24))
    p.flat(rect(0, 0, 64, 64, 24), "white")
    save(p, "white_round")
    p = Picture(64, 64)
    p.flat(circle(32, 32, 32), "white")
    save(p, "white_circle")


def main():
    popup_panel("panel_popup", "bark", "honey", "sand", "wood", "paper", "cream")
    framed("panel_inner", 72, 72, 22, "honey", "cream", (26, 26, 26, 26), top="sand", line=2)
    framed("panel_paper", 72, 76, 18, "honey", "paper", (24, 28, 24, 24), top="white", low="sand", shadow=4, line=2.5)
    framed("panel_wood", 80, 84, 24, "bark", "honey", (30, 34, 30, 30), top="sand", low="wood", shadow=4)
    framed("panel_dark", 72, 72, 22, "bark", mix("bark", "ink", 0.4), (26, 26, 26, 26), top="ink", line=3)
    framed("row", 72, 72, 18, "honey", "white", (24, 26, 24, 24), low="cream", shadow=3, line=2.5)
    framed("row_selected", 72, 72, 18, "amber", "butter", (24, 26, 24, 24), low="sun", top="white", shadow=3, line=3.5)
    framed("row_off", 72, 72, 18, "stone", "mist", (24, 26, 24, 24), shadow=3, line=2.5)
    framed("slot", 88, 88, 22, "honey", "cream", (28, 28, 28, 28), top="sand", line=3)
    framed("slot_selected", 88, 88, 22, "carrot", "butter", (28, 28, 28, 28), top="sun", line=5)
    framed("slot_locked", 88, 88, 22, "stone", "mist", (28, 28, 28, 28), line=3)
    framed("text_field", 72, 60, 16, "wood", "white", (20, 20, 20, 20), top="cream", line=3)
    framed("dropdown", 72, 60, 16, "bark", "sand", (20, 20, 20, 20), top="cream", low="honey", line=3)
    ribbon("title_ribbon", ("pine", "leaf", "grass"))
    ribbon("title_ribbon_orange", ORANGE)
    ribbon("title_ribbon_red", ("berry", "red", "coral"))
    ribbon("title_ribbon_blue", BLUE)
    for name, tones in (
        ("green", GREEN),
        ("orange", ORANGE),
        ("blue", BLUE),
        ("red", RED),
        ("cream", CREAM),
        ("purple", PURPLE),
        ("grey", ("stone", "mist", "white")),
    ):
        button("button_" + name, tones)
    round_buttons()
    tabs()
    switches()
    bars()
    marks()
    bubbles()
    helpers()
    plates()


if __name__ == "__main__":
    main()
