#!/usr/bin/env python3
"""Contact sheets and mock scenes: puts written pictures side by side into one PNG, to be looked at.

usage: sheet.py OUT.png [--width 1400] [--back COLOUR] [--zoom 1] NAME-or-glob ...
"""
import fnmatch
import os
import re
import subprocess
import sys

from kit import PALETTE, ROOT


def folders():
    return sorted(f for f in os.listdir(ROOT) if os.path.isdir(os.path.join(ROOT, f)))


def load(name):
    for folder in folders():
        path = os.path.join(ROOT, folder, name + ".svg")
        if os.path.exists(path):
            text = open(path).read()
            head, body = text.split(">", 1)
            w, h = [float(re.search(r' %s="([\d.]+)"' % k, head).group(1)) for k in ("width", "height")]
            pivot = re.search(r'data-pivot="([-\d.]+) ([-\d.]+)"', head)
            scale = re.search(r'data-scale="([\d.]+)"', head)
            p = (float(pivot.group(1)), float(pivot.group(2))) if pivot else (w / 2, h / 2)
            return w, h, p, body.rsplit("</svg>", 1)[0], float(scale.group(1)) if scale else 1
    raise SystemExit("no picture " + name)


def placed(name, x, y, zoom=1, flip=False):
    """The picture with its pivot at a point (y down)."""
    w, h, p, body, scale = load(name)
    k = zoom * scale
    return ('<g transform="translate(%.1f %.1f) scale(%.3f %.3f) translate(%.1f %.1f)"><svg width="%.1f" height="%.1f">%s</svg></g>'
            % (x, y, -k if flip else k, k, -p[0], p[1] - h, w, h, body))


def render(out, width, height, parts, back="meadow", zoom=1):
    svg = '<svg xmlns="http://www.w3.org/2000/svg" width="%d" height="%d"><rect width="100%%" height="100%%" fill="%s"/>%s</svg>' % (
        width, height, PALETTE.get(back, back), "".join(parts))
    subprocess.run(["rsvg-convert", "--unlimited", "-z", str(zoom), "-o", out], input=svg.encode(), check=True)


def names(patterns):
    found = []
    for pattern in patterns:
        hits = sorted(f[:-4] for folder in folders() for f in os.listdir(os.path.join(ROOT, folder))
                      if fnmatch.fnmatch(f, pattern + ".svg"))
        found += [h for h in hits if h not in found]
    return found


def sheet(out, patterns, width=1400, back="meadow", zoom=1.0):
    x = y = 10
    row = 0
    parts = []
    for name in names(patterns):
        w, h, p, body, scale = load(name)
        w, h = w * zoom, h * zoom
        if x + w > width and x > 10:
            x, y, row = 10, y + row + 14, 0
        parts.append('<g transform="translate(%.1f %.1f) scale(%.3f)">%s</g>' % (x, y, zoom, body))
        parts.append('<text x="%d" y="%d" font-size="9" fill="#333">%s</text>' % (x, y + h + 9, name))
        x += w + 12
        row = max(row, h)
    render(out, width, int(y + row + 16), parts, back)


if __name__ == "__main__":
    args = sys.argv[1:]
    options = {}
    while any(a.startswith("--") for a in args):
        i = next(i for i, a in enumerate(args) if a.startswith("--"))
        options[args[i][2:]] = args[i + 1]
        del args[i:i + 2]
    sheet(args[0], args[1:], int(options.get("width", 1400)), options.get("back", "meadow"),
          float(options.get("zoom", 1)))
