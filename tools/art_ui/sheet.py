#!/usr/bin/env python3
"""Contact sheet: sheet.py OUT.png 'Ui/item_*' [cell size] [background colour]; needs rsvg-convert and PIL."""
import fnmatch
import io
import math
import os
import subprocess
import sys

from PIL import Image, ImageDraw

from kit import PICTURES

ZOOM = float(os.environ.get("ZOOM", 1))


def render(path, zoom=1):
    data = subprocess.run(["rsvg-convert", "-z", str(zoom), path], capture_output=True, check=True).stdout
    return Image.open(io.BytesIO(data)).convert("RGBA")


def main():
    out, patterns = sys.argv[1], sys.argv[2].split(",")
    cell = int(sys.argv[3]) if len(sys.argv) > 3 else 110
    back = sys.argv[4] if len(sys.argv) > 4 else "#FFFAEC"
    names = []
    for pattern in patterns:
        folder, glob = pattern.split("/")
        names += sorted(
            os.path.join(PICTURES, folder, n)
            for n in os.listdir(os.path.join(PICTURES, folder))
            if fnmatch.fnmatch(n, glob + ".svg")
        )
    columns = max(1, min(len(names), 1500 // cell))
    rows = math.ceil(len(names) / columns)
    sheet = Image.new("RGBA", (columns * cell, rows * (cell + 14)), back)
    draw = ImageDraw.Draw(sheet)
    for i, name in enumerate(names):
        picture = render(name, ZOOM)
        if picture.width > cell - 4 or picture.height > cell - 4:
            picture = render(name, ZOOM * min((cell - 4) / picture.width, (cell - 4) / picture.height))
        x, y = i % columns * cell, i // columns * (cell + 14)
        sheet.alpha_composite(picture, (x + (cell - picture.width) // 2, y + (cell - picture.height) // 2))
        draw.text((x + 4, y + cell), os.path.basename(name)[:-4], fill="#807060")
    sheet.save(out)


if __name__ == "__main__":
    main()
