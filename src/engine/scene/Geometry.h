/*
 * Holds the small value types that node placement is computed with. Operators on Vec2 work on each
 * axis by itself, and Rect and Matrix are built on them. A Matrix is made from position, scale and
 * turn, joined with the parent's by multiplication, and then applied to points or rectangles.
 */
#pragma once
// Points, rectangles, colours and the flat transform of a node. The world is y up, a unit is a logical pixel.

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace Olvo {

struct Vec2 {
    float x = 0;
    float y = 0;

    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    friend Vec2 operator/(Vec2 a, float f) { return {a.x / f, a.y / f}; }
    friend Vec2 operator/(Vec2 a, Vec2 b) { return {a.x / b.x, a.y / b.y}; }
    friend Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    Vec2& operator-=(Vec2 b) { return *this = *this - b; }
    friend bool operator==(Vec2, Vec2) = default;
    float Length() const { return std::sqrt(x * x + y * y); }
};

// t is not clamped: from 0 to 10, a t of 1.5 gives 15.
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }

struct Rect {
    Vec2 min;
    Vec2 max;

    static Rect Around(Vec2 centre, Vec2 size) { return {centre - size / 2, centre + size / 2}; }
    Vec2 Size() const { return max - min; }
    Vec2 Centre() const { return (min + max) / 2; }
    // The lower edges belong to the rectangle and the upper ones do not, so a point on the border
    // of two neighbours is in one of them only.
    bool Contains(Vec2 p) const { return p.x >= min.x && p.x < max.x && p.y >= min.y && p.y < max.y; }
    bool Overlaps(const Rect& r) const {
        // Strict comparison: rectangles that merely touch do not overlap.
        return min.x < r.max.x && r.min.x < max.x && min.y < r.max.y && r.min.y < max.y;
    }
    bool IsEmpty() const { return !(min.x < max.x && min.y < max.y); }
    Rect With(Vec2 p) const {
        return {{std::min(min.x, p.x), std::min(min.y, p.y)}, {std::max(max.x, p.x), std::max(max.y, p.y)}};
    }
    // An empty rectangle still counts with its corners; joining one at the origin stretches the
    // result to the origin.
    Rect Joined(const Rect& r) const { return With(r.min).With(r.max); }
    // Rectangles that lie apart give min above max, which IsEmpty reports: x 0..2 cut with 5..7
    // becomes 5..2.
    Rect Cut(const Rect& r) const {
        return {{std::max(min.x, r.min.x), std::max(min.y, r.min.y)},
                {std::min(max.x, r.max.x), std::min(max.y, r.max.y)}};
    }
    friend bool operator==(const Rect&, const Rect&) = default;
};

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    friend Color operator*(Color p, Color q) { return {p.r * q.r, p.g * q.g, p.b * q.b, p.a * q.a}; }
    friend bool operator==(Color, Color) = default;
};

inline Color Lerp(Color p, Color q, float t) {
    return {Lerp(p.r, q.r, t), Lerp(p.g, q.g, t), Lerp(p.b, q.b, t), Lerp(p.a, q.a, t)};
}

// x' = a x + c y + e,  y' = b x + d y + f
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0;

    // Scales first, then turns counterclockwise, then moves. With scale 1 and 90 degrees the point
    // (1, 0) goes to (0, 1) before the move.
    static Matrix Of(Vec2 position, Vec2 scale, float degrees) {
        if (degrees == 0) return {scale.x, 0, 0, scale.y, position.x, position.y};
        const float turn = degrees * 0.017453292519943295f;
        const float s = std::sin(turn), k = std::cos(turn);
        return {k * scale.x, s * scale.x, -s * scale.y, k * scale.y, position.x, position.y};
    }
    Vec2 Apply(Vec2 p) const { return {a * p.x + c * p.y + e, b * p.x + d * p.y + f}; }
    // The right one is applied first, so a node's world matrix is parent * own.
    friend Matrix operator*(const Matrix& m, const Matrix& n) {
        return {m.a * n.a + m.c * n.b, m.b * n.a + m.d * n.b,       m.a * n.c + m.c * n.d,
                m.b * n.c + m.d * n.d, m.a * n.e + m.c * n.f + m.e, m.b * n.e + m.d * n.f + m.f};
    }
    Matrix Inverse() const {
        const float det = a * d - b * c;
        // A scale of 0 on an axis cannot be undone; the zero matrix sends every point to the
        // origin and avoids the division.
        if (det == 0) return {0, 0, 0, 0, 0, 0};
        const float i = 1 / det;
        return {d * i, -b * i, -c * i, a * i, (c * f - d * e) * i, (b * e - a * f) * i};
    }
    Rect ApplyRect(const Rect& r) const {
        // All four corners are needed, since after a turn any of them may be the outermost. A
        // square of side 2 turned by 45 degrees gets a box about 2.83 wide.
        const Vec2 p = Apply(r.min), q = Apply(r.max), s = Apply({r.min.x, r.max.y}), t = Apply({r.max.x, r.min.y});
        return Rect{p, p}.With(q).With(s).With(t);
    }
    friend bool operator==(const Matrix&, const Matrix&) = default;
};

}  // namespace Olvo
