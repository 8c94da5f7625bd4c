#!/usr/bin/env python3
"""The catalogue: the grounds of its cards, by rarity, and the signs of its categories."""
from kit import *
from cards import birdhouse, brick_path, fence, log_bench, sunflower, swing
from items import finish, wheat
from panels import framed

GROUNDS = {  # edge, body, lower line
    "1": ("grass", "paper", "meadow"),
    "2": ("blue", mix("ice", "white", 0.35), "sky"),
    "3": ("lilac", mix("lavender", "white", 0.55), "lavender"),
    "4": ("amber", mix("butter", "white", 0.45), "sun"),
    "off": (mix("stone", "mist", 0.45), mix("mist", "paper", 0.6), "mist"),
}

CATEGORIES = {1: sunflower, 2: log_bench, 3: birdhouse, 4: fence, 5: swing, 6: brick_path, 7: wheat}


def main():
    for name, (edge, body, low) in GROUNDS.items():
        framed(f"card_{name}", 72, 72, 20, edge, body, (24, 28, 24, 24), top="white", low=low, shadow=3)
        framed(f"card_large_{name}", 96, 104, 32, mix(edge, "ink", 0.2), body, (40, 48, 40, 40), top="white", low=low,
               shadow=8, line=6)
    for number, draw in CATEGORIES.items():
        p = Picture(64, 64, 104)
        draw(p)
        finish(p).save("Ui", f"deco_category_{number}")


if __name__ == "__main__":
    main()
