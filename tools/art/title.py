#!/usr/bin/env python3
"""Writes title.model: each letter is a coloured face on a white rim on a blue back."""
import math
import pathlib

# Outlines, counterclockwise, two units high.
S = [(.7, .53), (.7, 1), (-.72, 1), (-.72, -.235), (.22, -.235), (.22, -.53), (-.7, -.53), (-.7, -1), (.72, -1), (.72, .235), (-.22, .235), (-.22, .53)]
K = [(-.24, 1), (-.78, 1), (-.78, -1), (-.24, -1), (-.24, -.34), (.2, -1), (.86, -1), (.2, .02), (.82, 1), (.18, 1), (-.24, .36)]
I = [(.28, 1), (-.28, 1), (-.28, -1), (.28, -1)]
E = [(.62, 1), (-.62, 1), (-.62, -1), (.62, -1), (.62, -.53), (-.08, -.53), (-.08, -.235), (.5, -.235), (.5, .235), (-.08, .235), (-.08, .53), (.62, .53)]

# outline, colour, place, turn
WORD = [
    (S, "red", -3.2, -.05, 7),
    (K, "orange", -1.5, .12, -3),
    (I, "yellow", -.12, -.06, 4),
    (E, "leaf", 1.2, .1, -4),
    (S, "teal", 2.78, -.04, -7),
]


def neighbours(points):
    return zip(points[-1:] + points[:-1], points, points[1:] + points[:1])


def way(a, b):
    length = math.dist(a, b)
    return (b[0] - a[0]) / length, (b[1] - a[1]) / length


def cut_corners(points, size):
    """Only those that point outwards."""
    result = []
    for before, point, after in neighbours(points):
        to, on = way(before, point), way(point, after)
        if to[0] * on[1] - to[1] * on[0] > .3:
            result += [(point[0] - to[0] * size, point[1] - to[1] * size), (point[0] + on[0] * size, point[1] + on[1] * size)]
        else:
            result.append(point)
    return result


def widen(points, width):
    result = []
    for before, point, after in neighbours(points):
        to, on = way(before, point), way(point, after)
        reach = width / (1 + to[0] * on[0] + to[1] * on[1])
        result.append((point[0] + (to[1] + on[1]) * reach, point[1] - (to[0] + on[0]) * reach))
    return result


lines = ["# The name of the game, seen from the front. Written by tools/art/title.py.", "use palette"]
for outline, color, x, y, turn in WORD:
    lines.append(f"group at {x} {y} 0 turn 0 0 {turn}")
    for name, width, depth, z in ((color, 0, .3, -.3), ("white", .1, .3, -.12), ("blue", .22, .6, .2)):
        lines.append(f"    extrude at 0 0 {z} size 1 1 {depth} color {name}")
        lines += [f"        {px:.3g} {py:.3g}" for px, py in widen(cut_corners(outline, .14), width)]
(pathlib.Path(__file__).resolve().parents[2] / "content/models/title/title.model").write_text("\n".join(lines) + "\n")
