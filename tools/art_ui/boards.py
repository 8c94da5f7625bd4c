#!/usr/bin/env python3
"""The order board's notes and pins, the points of quests, and close-ups for the opening of boxes."""
from kit import *


def note():
    p = Picture(164, 224)
    sheet = poly([(3, 3), (158, 3), (158, 192), (133, 217), (3, 217)], 6)
    p.flat(move(sheet, 4, 5), "ink", 0.28)
    p.flat(sheet.buffer(2), "bark")
    p.flat(sheet, "paper")
    p.flat(rect(0, 0, 164, 100), "cream", inside=sheet)
    for x in range(12, 150, 14):
        p.flat(stroke([(x, 100), (x + 7, 100)], 2), "sand")
    fold = poly([(158, 192), (133, 217), (135, 194)], 1)
    p.flat(fold.buffer(1.5), "bark")
    p.flat(fold, "sand")
    p.save("Ui", "order_note")


def pin():
    p = Picture(30, 30)
    p.solid(circle(14, 14, 10), ("berry", "red", "coral"), depth=3)
    p.flat(circle(11, 10.5, 3), "pink")
    p.rim(2, shadow=3)
    p.save("Ui", "order_pin")


def point():
    """A clover on a medal: not to be taken for the star of experience."""
    p = Picture(96, 96)
    p.solid(circle(47, 46, 39), ("carrot", "sun", "butter"), depth=6, gloss=3)
    p.flat(circle(47, 46, 29), "paper")
    for angle in range(45, 360, 90):
        p.solid(turn(heart(47, 33.5, 13), angle, (47, 46)), ("pine", "leaf", "grass"), depth=2)
    p.rim(4, shadow=4)
    p.save("Ui", "quest_point")


def close_ups():
    """Links to small pictures that are also shown large: their folders are drawn more finely (pack.xml)."""
    for folder, source, pattern in (
        ("CloseUp", "Ui", r"(recipe|box)_\d+\.svg"),
        ("CostumeCloseUp", "CostumeThumb", r"cosutume_\d*[1-9]_thumb\.svg"),
    ):
        os.makedirs(os.path.join(PICTURES, folder), exist_ok=True)
        for name in os.listdir(os.path.join(PICTURES, source)):
            link = os.path.join(PICTURES, folder, "large_" + name)
            if re.fullmatch(pattern, name) and not os.path.lexists(link):
                os.symlink(f"../{source}/{name}", link)


if __name__ == "__main__":
    note()
    pin()
    point()
    close_ups()
