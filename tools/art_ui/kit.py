"""Shapes and pictures: what the drawing scripts of this folder are written with.

A shape is a shapely polygon, y down. A Picture collects filled shapes and writes them as plain SVG paths,
the only thing that the game's small SVG reader needs. Shading, highlights and outlines come from the shapes
themselves: the light falls from the upper left, the shade lies at the lower right.
"""
import math
import os
import re
import sys

from shapely import affinity
from shapely.geometry import box, LineString, Point, Polygon
from shapely.geometry.polygon import orient
from shapely.ops import unary_union

sys.path.append(os.path.join(os.path.dirname(__file__), "..", "art"))
from palette import COLOURS  # noqa: E402

PICTURES = os.path.join(os.path.dirname(__file__), "..", "..", "content", "pictures")


# ---- shapes


def circle(x, y, r):
    return Point(x, y).buffer(r, 20)


def ellipse(x, y, rx, ry, angle=0):
    return (
        affinity.rotate(affinity.scale(circle(0, 0, 1), rx, ry), angle, (0, 0)).buffer(0)
        if x == y == 0
        else affinity.translate(affinity.rotate(affinity.scale(circle(0, 0, 1), rx, ry), angle, (0, 0)), x, y)
    )


def rect(x, y, w, h, r=0):
    if r <= 0:
        return box(x, y, x + w, y + h)
    r = min(r, w / 2, h / 2)
    return (
        box(x + r, y + r, x + w - r, y + h - r).buffer(r, 16)
        if w > 2 * r and h > 2 * r
        else LineString([(x + r, y + r), (x + w - r, y + h - r)]).buffer(r, 16)
    )


def soften(shape, r):
    """Rounds outer and inner corners."""
    return shape.buffer(-r, 12).buffer(2 * r, 12).buffer(-r, 12)


def poly(points, r=0):
    shape = Polygon(points).buffer(0)
    return shape.buffer(-r, 12).buffer(r, 12) if r else shape


def spline(points, closed, steps=12):
    n, out = len(points), []
    at = (lambda i: points[i % n]) if closed else (lambda i: points[max(0, min(n - 1, i))])
    for i in range(n if closed else n - 1):
        p0, p1, p2, p3 = at(i - 1), at(i), at(i + 1), at(i + 2)
        for s in range(steps):
            t = s / steps
            out.append(
                tuple(
                    0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t**3)
                    for a, b, c, d in zip(p0, p1, p2, p3)
                )
            )
    if not closed:
        out.append(tuple(points[-1]))
    return out


def blob(*points):
    """A smooth closed shape through the points."""
    return Polygon(spline(points, True)).buffer(0)


def stroke(points, width, end=None, smooth=True):
    """A round-ended line through the points; with `end` it grows thinner or thicker towards that width."""
    line = spline(points, False) if smooth and len(points) > 2 else list(points)
    if end is None:
        return LineString(line).buffer(width / 2, 8)
    n = len(line) - 1
    dots = [Point(p).buffer((width + (end - width) * i / n) / 2, 8) for i, p in enumerate(line)]
    return unary_union([unary_union([a, b]).convex_hull for a, b in zip(dots, dots[1:])])


def arc(x, y, r, start, end, width):
    """Degrees run clockwise from three o'clock."""
    n = max(4, int(abs(end - start) / 6))
    angles = [math.radians(start + (end - start) * i / n) for i in range(n + 1)]
    return LineString([(x + r * math.cos(a), y + r * math.sin(a)) for a in angles]).buffer(width / 2, 8)


def star(x, y, outer, inner, n=5, r=0, angle=-90):
    points = []
    for i in range(2 * n):
        a, length = math.radians(angle + 180 * i / n), inner if i % 2 else outer
        points.append((x + length * math.cos(a), y + length * math.sin(a)))
    return soften(Polygon(points), r) if r else Polygon(points)


def heart(x, y, s):
    return blob_path(
        f"M0 .9 C-.35 .6 -1 .2 -1 -.35 C-1 -.75 -.72 -.95 -.48 -.95 C-.25 -.95 -.08 -.82 0 -.62 "
        f"C.08 -.82 .25 -.95 .48 -.95 C.72 -.95 1 -.75 1 -.35 C1 .2 .35 .6 0 .9 Z",
        x,
        y,
        s,
    )


def path_rings(d):
    """Point lists, each closed or not, of a path text with absolute M, L, C, Q, Z and short h, l, z."""
    numbers = re.findall(r"[MLCQZhlz]|-?\d*\.?\d+", d)
    i, rings, ring = 0, [], []
    while i < len(numbers):
        if numbers[i].isalpha():
            command, i = numbers[i], i + 1
            if ring and command in "MZz":
                rings.append(ring)
                ring = []
            if command in "Zz":
                continue
        if command == "h":
            ring.append((ring[-1][0] + float(numbers[i]), ring[-1][1]))
            i += 1
            continue
        if command == "l":
            ring.append((ring[-1][0] + float(numbers[i]), ring[-1][1] + float(numbers[i + 1])))
            i += 2
            continue
        count = {"M": 1, "L": 1, "Q": 2, "C": 3}[command]
        p = [(float(numbers[i + 2 * k]), float(numbers[i + 2 * k + 1])) for k in range(count)]
        i += 2 * count
        if count == 1:
            ring.append(p[0])
            continue
        p = [ring[-1]] + p
        for step in range(1, 15):
            t, q = step / 14, p
            while len(q) > 1:
                q = [(a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t) for a, b in zip(q, q[1:])]
            ring.append(q[0])
    return rings + [ring] if ring else rings


def blob_path(d, x=0, y=0, s=1):
    shape = unary_union([Polygon(r).buffer(0) for r in path_rings(d)])
    return affinity.translate(affinity.scale(shape, s, s, origin=(0, 0)), x, y)


def move(shape, x, y):
    return affinity.translate(shape, x, y)


def turn(shape, angle, about="center"):
    return affinity.rotate(shape, angle, about)


def size(shape, x, y=None, about="center"):
    return affinity.scale(shape, x, x if y is None else y, origin=about)


def mirror(shape, x):
    return affinity.scale(shape, -1, 1, origin=(x, 0))


def join(*shapes):
    return unary_union(list(shapes))


# ---- pictures


def mix(a, b, t):
    a, b = COLOURS.get(a, a), COLOURS.get(b, b)
    return "#" + "".join("%02X" % round(int(a[i : i + 2], 16) * (1 - t) + int(b[i : i + 2], 16) * t) for i in (1, 3, 5))


def grey(colour):
    """The faded twin of a colour: a warm grey of about the same lightness."""
    r, g, b = (int(colour[i : i + 2], 16) / 255 for i in (1, 3, 5))
    return mix("#6F6A70", "#EFECEA", min(1, max(0, (0.3 * r + 0.59 * g + 0.11 * b - 0.15) / 0.8)))


class Picture:
    """`size` is what the game sees; drawing happens on a canvas of `canvas` units that is scaled to it."""

    def __init__(self, width, height, canvas=None, border=None, pivot=None):
        self.width, self.height = width, height
        self.scale = width / canvas if canvas else 1
        self.border, self.pivot = border, pivot
        self.layers = []
        self.silhouette = []

    def flat(self, shape, colour, alpha=1, inside=None, rim=False):
        """One plain area, cut to `inside`."""
        if inside is not None:
            shape = shape.intersection(inside)
        if not shape.is_empty:
            self.layers.append((shape, COLOURS.get(colour, colour), alpha))
            if rim:
                self.silhouette.append(shape)
        return shape

    def solid(self, shape, tones, depth=6, gloss=0, line=0, inside=None, edge="ink", angle=45):
        """A body in two tones with one highlight. `tones`: shade, body, light. `line`: a dark edge around it."""
        if inside is not None:
            shape = shape.intersection(inside)
        shade, body, light = tones
        if line:
            self.flat(shape.buffer(line, 8), edge)
        self.flat(shape, body)
        dx, dy = depth * math.cos(math.radians(angle)), depth * math.sin(math.radians(angle))
        if depth:
            self.flat(soft_cut(shape.difference(move(shape, -dx, -dy)), 0.5), shade)
        if gloss:
            inner = shape.buffer(-gloss, 8)
            band = inner.difference(move(inner, gloss * 0.8, gloss * 0.8))
            self.flat(soft_cut(band, gloss * 0.18), light)
        self.silhouette.append(shape)
        return shape

    def place(self, draw, x, y, scale=1, angle=0, line=0, edge="ink", flip=False, inside=None):
        """Draws another 96 x 96 drawing with its middle at x, y, with an outline of its own if wanted."""
        part = Picture(96, 96)
        draw(part)

        def put(shape):
            shape = affinity.scale(shape, -scale if flip else scale, scale, origin=(48, 48))
            shape = move(turn(shape, angle, (48, 48)), x - 48, y - 48)
            return shape if inside is None else shape.intersection(inside)

        silhouette = [put(s) for s in part.silhouette]
        if line:
            self.flat(unary_union(silhouette).buffer(line, 8), edge, inside=inside)
        self.layers += [(put(s), colour, alpha) for s, colour, alpha in part.layers]
        self.silhouette += silhouette

    def load(self, folder, name, joint=(0, 0), scale=1, angle=0, flip=False, inside=None, solid=True):
        """Adds a picture of another script, its pivot at the joint."""
        text = open(os.path.join(PICTURES, folder, name + ".svg")).read()
        width, height = (float(re.search(f' {key}="([^"]+)"', text).group(1)) for key in ("width", "height"))
        pivot = re.search(r'data-pivot="(\S+) (\S+)"', text)
        x, y = (float(pivot.group(1)), height - float(pivot.group(2))) if pivot else (width / 2, height / 2)
        for shape, colour, alpha in svg_shapes(text):
            shape = affinity.scale(move(shape, -x, -y), -scale if flip else scale, scale, origin=(0, 0))
            shape = move(affinity.rotate(shape, angle, (0, 0)), *joint)
            shape = shape if inside is None else shape.intersection(inside)
            if not shape.is_empty:
                self.layers.append((shape, colour, alpha))
                if solid and alpha > 0.9:
                    self.silhouette.append(shape)

    def shift(self, x, y):
        self.layers = [(move(s, x, y), colour, alpha) for s, colour, alpha in self.layers]
        self.silhouette = [move(s, x, y) for s in self.silhouette]

    def fit(self, canvas, width, shadow, most=1.12):
        """Moves and scales what was drawn so that it fills the canvas with its outline and shadow."""
        left, top, right, low = unary_union(self.silhouette).bounds
        room = canvas - 2 * width - shadow
        scale = min(most, room / (right - left), room / (low - top))
        centre = ((left + right) / 2, (top + low) / 2)
        place = [
            scale,
            0,
            0,
            scale,
            (canvas - shadow * 0.7) / 2 - scale * centre[0],
            (canvas - shadow) / 2 - scale * centre[1],
        ]
        self.layers = [(affinity.affine_transform(s, place), colour, alpha) for s, colour, alpha in self.layers]
        self.silhouette = [affinity.affine_transform(s, place) for s in self.silhouette]

    def rim(self, width=4, colour="ink", shadow=0):
        """Puts one outline around all that was drawn so far, and a soft shadow to the lower right."""
        whole = unary_union(self.silhouette).buffer(width, 12)
        whole = unary_union(
            [
                Polygon(p.exterior) if len(p.interiors) and all(Polygon(i).area < 12 for i in p.interiors) else p
                for p in parts(whole)
            ]
        )
        below = [(whole, COLOURS.get(colour, colour), 1)]
        if shadow:
            below.insert(0, (move(whole, shadow * 0.7, shadow), COLOURS["ink"], 0.2))
        self.layers = below + self.layers
        return whole

    def save_languages(self, folder, name):
        """A picture without words under the name of each language; {} in the folder is the language, too."""
        self.save(folder.format("en"), name + "_en")
        for language in ("ja", "zh_tw"):
            os.makedirs(os.path.join(PICTURES, folder.format(language)), exist_ok=True)
            path = os.path.join(PICTURES, folder.format(language), f"{name}_{language}.svg")
            if os.path.lexists(path):
                os.remove(path)
            same = "" if "{}" not in folder else "../" + folder.format("en") + "/"
            os.symlink(f"{same}{name}_en.svg", path)

    def svg(self, faded=False):
        head = (
            f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.width}" height="{self.height}"'
            f' viewBox="0 0 {self.width} {self.height}"'
        )
        if self.border:
            head += ' data-border="%s"' % " ".join(str(b) for b in self.border)
        if self.pivot:
            head += ' data-pivot="%s"' % " ".join(str(p) for p in self.pivot)
        lines = [head + ">"]
        for shape, colour, alpha in self.layers:
            d = path_text(shape, self.scale)
            if d:
                opacity = f' fill-opacity="{alpha:g}"' if alpha < 1 else ""
                lines.append(f'<path fill="{grey(colour) if faded else colour}"{opacity} d="{d}"/>')
        return "\n".join(lines) + "\n</svg>\n"

    def save(self, folder, name, off=False):
        os.makedirs(os.path.join(PICTURES, folder), exist_ok=True)
        for suffix in ("", "_off") if off else ("",):
            with open(os.path.join(PICTURES, folder, name + suffix + ".svg"), "w") as file:
                file.write(self.svg(suffix == "_off"))


def svg_shapes(text):
    """The painted areas of a picture made of paths, circles and ellipses with plain attributes."""
    for kind, rest in re.findall(r"<(path|circle|ellipse) ([^>]*)/>", text):
        a = dict(re.findall(r'([a-z-]+)="([^"]*)"', rest))
        if kind == "path":
            outline = [r for r in path_rings(a["d"]) if len(r) > 1]
            area = Polygon()
            for ring in outline:
                piece = Polygon(ring).buffer(0) if len(ring) > 2 else Polygon()
                area = area.difference(piece) if area.contains(piece) else area.union(piece)
        else:
            rx, ry = (float(a.get(key, a.get("r", 0))) for key in ("rx", "ry"))
            area = ellipse(float(a["cx"]), float(a["cy"]), rx, ry)
            outline = [list(area.exterior.coords)]
        if a.get("fill", "#000000") != "none":
            yield area, a.get("fill", "#000000"), float(a.get("fill-opacity", 1))
        if a.get("stroke", "none") != "none":
            width = float(a.get("stroke-width", 1)) / 2
            lines = [r + r[:1] if a.get("d", "Z").endswith("Z") else r for r in outline]
            yield (
                unary_union([LineString(r).buffer(width, 8) for r in lines]),
                a["stroke"],
                float(a.get("stroke-opacity", 1)),
            )


def soft_cut(shape, r):
    """Drops slivers."""
    return shape.buffer(-r, 6).buffer(r, 6)


def parts(shape):
    if isinstance(shape, Polygon):
        return [shape] if not shape.is_empty else []
    return [p for g in getattr(shape, "geoms", []) for p in parts(g)]


def path_text(shape, scale):
    """Relative steps in hundredths: short, and exact enough for a picture drawn three times as large."""
    text = []
    for polygon in parts(shape):
        if polygon.area * scale * scale < 0.15:
            continue
        polygon = orient(polygon.simplify(0.06 / scale))
        for ring in [polygon.exterior, *polygon.interiors]:
            points = [(round(x * scale * 100), round(y * scale * 100)) for x, y in ring.coords[:-1]]
            text.append("M%s %s" % tuple(number(v) for v in points[0]))
            steps = [(b[0] - a[0], b[1] - a[1]) for a, b in zip(points, points[1:])]
            joined = " ".join(number(x) + " " + number(y) for x, y in steps if x or y)
            text.append("l" + joined.replace(" -", "-") + "z")
    return "".join(text)


def number(hundredths):
    text = f"{hundredths / 100:.2f}".rstrip("0").rstrip(".")
    return text.replace("0.", ".", 1) if re.match(r"-?0\.", text) else text
