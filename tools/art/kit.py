"""Drawing kit of the farm's pictures: a canvas with isometric helpers, an SVG writer.

The written files hold only paths, circles and ellipses with plain attributes, in absolute coordinates, so that
every small SVG reader shows them alike.
"""
import contextlib
import math
import os
import random

from palette import COLOURS as PALETTE

LARGE = 60000
ROOT = os.path.normpath(os.path.join(os.path.dirname(__file__), "..", "..", "content", "pictures"))


def colour(name):
    return name if name is None or name[0] == "#" else PALETTE[name]


def mix(a, b, t):
    """A shade between two colours."""
    p, q = colour(a), colour(b)
    return "#" + "".join("%02x" % round(int(p[i:i + 2], 16) * (1 - t) + int(q[i:i + 2], 16) * t) for i in (1, 3, 5))


def grey(tone):
    """The faded twin of a colour: a warm grey of about the same lightness."""
    r, g, b = (int(tone[i:i + 2], 16) / 255 for i in (1, 3, 5))
    t = min(1, max(0, (.3 * r + .59 * g + .11 * b - .15) / .8))
    return "#%02x%02x%02x" % tuple(round(p + (q - p) * t) for p, q in ((0x6f, 0xef), (0x6a, 0xec), (0x70, 0xea)))


def mul(m, n):
    """The matrix that applies n first, then m."""
    a, b, c, d, e, f = m
    g, h, i, j, k, l = n
    return (a * g + c * h, b * g + d * h, a * i + c * j, b * i + d * j, a * k + c * l + e, b * k + d * l + f)


def num(v):
    text = "%.1f" % v
    if text.endswith(".0"):
        text = text[:-2]
    return "0" if text == "-0" else text


def iso(x, y, z=0.0):
    """Cell coordinates to the picture: x runs to the lower right, y to the lower left, z up in units."""
    return ((x - y) * 60.0, (x + y) * 30.0 - z)


class Canvas:
    def __init__(self, seed=1):
        self.items = []
        self.stack = [(1, 0, 0, 1, 0, 0)]
        self.rnd = random.Random(seed)
        self.frame = None
        self.moving = []

    # ---- transforms: `with c.at(...)` draws in moved, scaled, turned or mirrored coordinates
    class _Scope:
        def __init__(self, canvas, matrix):
            self.canvas, self.matrix = canvas, matrix

        def __enter__(self):
            self.canvas.stack.append(mul(self.canvas.stack[-1], self.matrix))
            return self.canvas

        def __exit__(self, *_):
            self.canvas.stack.pop()

    def matrix(self, *m):
        return Canvas._Scope(self, m)

    def at(self, x=0, y=0, scale=1, flip=False, turn=0, sy=None):
        s, k = math.sin(math.radians(turn)), math.cos(math.radians(turn))
        sy = scale if sy is None else sy
        sx = -scale if flip else scale
        return Canvas._Scope(self, (k * sx, s * sx, -s * sy, k * sy, x, y))

    def cell(self, x, y, z=0, scale=1, flip=False):
        px, py = iso(x, y, z)
        return self.at(px, py, scale, flip)

    def wall_l(self, x, y, z=0):
        """The lit wall that faces the lower left; local x runs along the cell's x, local y down."""
        return self.matrix(1, .5, 0, 1, *iso(x, y, z))

    def wall_r(self, x, y, z=0):
        """The shaded wall that faces the lower right; local x runs to the upper right."""
        return self.matrix(1, -.5, 0, 1, *iso(x, y, z))

    def floor(self, x, y, z=0):
        """The ground: local x and y run along the cells, 60 units a cell."""
        return self.matrix(1, .5, -1, .5, *iso(x, y, z))

    # ---- primitives
    def _put(self, kind, data, fill, stroke, sw, o, so):
        m = self.stack[-1]
        if stroke:
            sw *= math.sqrt(abs(m[0] * m[3] - m[1] * m[2]))
        self.items.append((kind, data, colour(fill), colour(stroke), sw, o, so))

    def path(self, cmds, fill=None, stroke=None, sw=2, o=1, so=1):
        a, b, c, d, e, f = self.stack[-1]
        out = [(k, [(a * x + c * y + e, b * x + d * y + f) for x, y in pts]) for k, pts in cmds]
        self._put("p", out, fill, stroke, sw, o, so)

    def poly(self, pts, fill=None, r=0, **kw):
        self.path(rounded(pts, r), fill, **kw)

    def blob(self, pts, fill=None, t=1.0, **kw):
        """A smooth closed shape through the points."""
        self.path(smooth(pts, True, t), fill, **kw)

    def line(self, pts, stroke, sw=2, **kw):
        self.path([("M", [pts[0]])] + [("L", [p]) for p in pts[1:]], None, stroke=stroke, sw=sw, **kw)

    def curve(self, pts, stroke, sw=2, **kw):
        self.path(smooth(pts, False), None, stroke=stroke, sw=sw, **kw)

    def oval(self, x, y, rx, ry=None, fill=None, turn=0, **kw):
        ry = rx if ry is None else ry
        a, b, c, d, e, f = self.stack[-1]
        if not turn and abs(b) < 1e-6 and abs(c) < 1e-6:
            kw = dict(dict(stroke=None, sw=2, o=1, so=1), **kw)
            self._put("e", (a * x + e, d * y + f, abs(a * rx), abs(d * ry)), fill, **kw)
            return
        k = .5523
        pts = [(1, 0), (1, k), (k, 1), (0, 1), (-k, 1), (-1, k), (-1, 0), (-1, -k), (-k, -1), (0, -1), (k, -1), (1, -k)]
        s, q = math.sin(math.radians(turn)), math.cos(math.radians(turn))
        p = [(x + q * rx * u - s * ry * v, y + s * rx * u + q * ry * v) for u, v in pts]
        self.path([("M", [p[0]]), ("C", p[1:4]), ("C", p[4:7]), ("C", p[7:10]), ("C", [p[10], p[11], p[0]]), ("Z", [])],
                  fill, **kw)

    def dots(self, pts, r, fill, o=1):
        """Many equal discs in one path: short strokes with round ends."""
        a, b, c, d, e, f = self.stack[-1]
        out = [(a * x + c * y + e, b * x + d * y + f) for x, y in pts]
        self._put("d", out, None, fill, r * 2, 1, o)

    def marks(self, lines, stroke, sw=2, so=1):
        """Many short lines in one path."""
        self.path([cmd for pts in lines for cmd in [("M", [pts[0]])] + [("L", [p]) for p in pts[1:]]], None,
                  stroke=stroke, sw=sw, so=so)

    def paste(self, other):
        """Another canvas, in the current coordinates."""
        a, b, c, d, e, f = self.stack[-1]
        k = math.sqrt(abs(a * d - b * c))
        for kind, data, fill, stroke, sw, o, so in other.items:
            if kind == "e":
                self.oval(*data, fill, stroke=stroke, sw=sw, o=o, so=so)
            elif kind == "d":
                self.items.append((kind, [(a * x + c * y + e, b * x + d * y + f) for x, y in data], fill, stroke,
                        sw * k, o, so))
            else:
                self.path(data, fill, stroke=stroke, sw=sw, o=o, so=so)

    def veil(self, tone, share):
        """Mixes a green into all that was drawn so far; less into reds, which it would turn grey."""
        def veiled(own):
            return own and mix(own, tone, share * (.3 if own[1:3].lower() > own[3:5].lower() else 1))
        self.items = [(kind, data, veiled(fill), veiled(stroke), *rest)
                      for kind, data, fill, stroke, *rest in self.items]

    @contextlib.contextmanager
    def flowing(self):
        """What is drawn within moves in the game, as a piece of its own: it is left out of the picture on the farm."""
        first = len(self.items)
        yield
        self.moving += self.items[first:]

    def still(self):
        """Itself, without what is flowing."""
        self.items = [item for item in self.items if item not in self.moving]
        return self

    def rect(self, x, y, w, h, fill=None, r=0, **kw):
        self.poly([(x, y), (x + w, y), (x + w, y + h), (x, y + h)], fill, r, **kw)

    # ---- writing
    def bounds(self, items=None):
        x0 = y0 = 1e9
        x1 = y1 = -1e9
        for kind, data, _, stroke, sw, _, _ in items or self.items:
            g = sw / 2 if stroke else 0
            if kind == "e":
                pts = [(data[0] - data[2], data[1] - data[3]), (data[0] + data[2], data[1] + data[3])]
            else:
                pts = data if kind == "d" else extent(data)
            for x, y in pts:
                x0, y0, x1, y1 = min(x0, x - g), min(y0, y - g), max(x1, x + g), max(y1, y + g)
        return x0, y0, x1, y1

    def svg(self, frame, pivot=None, scale=1, attrs="", small=False, faded=False):
        """`scale`: units of the canvas for one of the file. A `small` picture is just that, others are shown enlarged."""
        x0, y0, x1, y1 = frame
        w, h = (x1 - x0) / scale, (y1 - y0) / scale
        out = ['<svg xmlns="http://www.w3.org/2000/svg" width="%s" height="%s" viewBox="0 0 %s %s"' % (
            num(w), num(h), num(w), num(h))]
        if pivot:
            out[0] += ' data-pivot="%s %s"' % (num((pivot[0] - x0) / scale), num((y1 - pivot[1]) / scale))
        if scale != 1 and not small:
            out[0] += ' data-scale="%s"' % num(scale)
        out[0] += attrs + ">"
        for item in self.items:
            bx0, by0, bx1, by1 = self.bounds([item])
            if bx1 < x0 or by1 < y0 or bx0 > x1 or by0 > y1:
                continue
            kind, data, fill, stroke, sw, o, so = item
            if small and max(bx1 - bx0, by1 - by0) < 1.1 * scale:
                continue
            if faded:
                fill, stroke = fill and grey(fill), stroke and grey(stroke)
            style = ' fill="%s"' % (fill or "none")
            if fill and o < 1:
                style += ' fill-opacity="%.2f"' % o
            if stroke:
                style += ' stroke="%s" stroke-width="%s" stroke-linecap="round" stroke-linejoin="round"' % (
                    stroke, num(sw / scale))
                if so < 1:
                    style += ' stroke-opacity="%.2f"' % so
            if kind == "e":
                cx, cy, rx, ry = [num(v) for v in ((data[0] - x0) / scale, (data[1] - y0) / scale,
                                                   data[2] / scale, data[3] / scale)]
                if rx == ry:
                    out.append('<circle cx="%s" cy="%s" r="%s"%s/>' % (cx, cy, rx, style))
                else:
                    out.append('<ellipse cx="%s" cy="%s" rx="%s" ry="%s"%s/>' % (cx, cy, rx, ry, style))
                continue
            if kind == "d":
                d = "".join("M%s %sh.1" % (num((x - x0) / scale), num((y - y0) / scale)) for x, y in data)
                out.append('<path d="%s"%s/>' % (d, style))
                continue
            d = "".join(k + " ".join(num((x - x0) / scale) + " " + num((y - y0) / scale) for x, y in pts)
                        for k, pts in data)
            out.append('<path d="%s"%s/>' % (d, style))
        out.append("</svg>\n")
        return "\n".join(out)

    def edge(self, tone, width):
        """A line around all that is solid, to be drawn first."""
        return [(kind, data, None, colour(tone), 2 * width + (sw if stroke else 0), 1, 1)
                for kind, data, _, stroke, sw, o, so in self.items if o == so == 1]

    def save_icon(self, atlas, name, w, h, off=False, margin=2, most=1.4, edged=False):
        """The whole drawing, as large as fits w x h, `most` times its own size at most."""
        x0, y0, x1, y1 = self.bounds()
        k = max((x1 - x0) / (w - margin * 2), (y1 - y0) / (h - margin * 2), 1 / most)
        mx, my = (x0 + x1) / 2, (y0 + y1) / 2
        frame = (mx - w * k / 2, my - h * k / 2, mx + w * k / 2, my + h * k / 2)
        if edged:
            self.items = self.edge("stone", 1.2 * k) + self.items
        self.save(atlas, name, frame=frame, scale=k, small=True)
        if off:
            self.save(atlas, name + "_off", frame=frame, scale=k, small=True, faded=True)

    def save(self, atlas, name, pivot=None, frame=None, scale=1, pad=1, attrs="", small=False, faded=False):
        if frame is None:
            x0, y0, x1, y1 = self.bounds()
            frame = (math.floor(x0 - pad), math.floor(y0 - pad), math.ceil(x1 + pad), math.ceil(y1 + pad))
        text = self.svg(frame, pivot, scale, attrs, small, faded)
        folder = os.path.join(ROOT, atlas)
        os.makedirs(folder, exist_ok=True)
        with open(os.path.join(folder, name + ".svg"), "w") as out:
            out.write(text)
        if len(text) > LARGE and not name.startswith("background"):
            print("large: %s %d" % (name, len(text)))


def extent(cmds):
    """Points that span the path's true extent: curves are sampled, their handles reach too far."""
    pts, last = [], (0, 0)
    for k, p in cmds:
        if k == "C":
            for i in range(1, 7):
                t = i / 6
                u = 1 - t
                pts.append(tuple(u ** 3 * last[j] + 3 * u * u * t * p[0][j] + 3 * u * t * t * p[1][j] + t ** 3 * p[2][j]
                                 for j in (0, 1)))
        elif k == "Q":
            for i in range(1, 5):
                t = i / 4
                u = 1 - t
                pts.append(tuple(u * u * last[j] + 2 * u * t * p[0][j] + t * t * p[1][j] for j in (0, 1)))
        else:
            pts += p
        if p:
            last = p[-1]
    return pts


def rounded(pts, r):
    if not r:
        return [("M", [pts[0]])] + [("L", [p]) for p in pts[1:]] + [("Z", [])]
    out = []
    n = len(pts)
    for i in range(n):
        p, q, s = pts[i - 1], pts[i], pts[(i + 1) % n]
        ri = r[i] if isinstance(r, (list, tuple)) else r

        def toward(t):
            d = math.hypot(t[0] - q[0], t[1] - q[1]) or 1
            k = min(ri / d, .5)
            return (q[0] + (t[0] - q[0]) * k, q[1] + (t[1] - q[1]) * k)
        out.append(("L" if out else "M", [toward(p)]))
        if ri:
            out.append(("Q", [q, toward(s)]))
    return out + [("Z", [])]


def smooth(pts, closed, t=1.0):
    n = len(pts)
    out = [("M", [pts[0]])]
    for i in range(n if closed else n - 1):
        def p(j):
            return pts[j % n] if closed else pts[max(0, min(n - 1, j))]
        a, b, c, d = p(i - 1), p(i), p(i + 1), p(i + 2)
        out.append(("C", [(b[0] + (c[0] - a[0]) * t / 6, b[1] + (c[1] - a[1]) * t / 6),
                          (c[0] - (d[0] - b[0]) * t / 6, c[1] - (d[1] - b[1]) * t / 6), c]))
    return out + ([("Z", [])] if closed else [])
