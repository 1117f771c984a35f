#!/usr/bin/env python3
"""Makes Buttons.ttf: the signs for "fire" that texts show, one for each kind of device. Needs python3-fonttools.

They stand on letters that no text of the game needs: a mouse on U+FB02, a key on U+00B7, the buttons of the two
families of controllers on U+00B0 and U+2021.
"""
from math import cos, pi, sin, tan
from pathlib import Path

import packages  # first: it names what is missing
from fontTools.fontBuilder import FontBuilder
from fontTools.pens.ttGlyphPen import TTGlyphPen

MIDDLE = 350  # of the capitals, in thousandths of an em


def arc(pen, x, y, radius_x, radius_y, start, end, steps=2):
    """Goes on from where the pen is to the end of the arc; angles in quarter turns."""
    step = (end - start) * pi / 2 / steps
    for i in range(steps):
        middle, last = start * pi / 2 + (i + 0.5) * step, start * pi / 2 + (i + 1) * step
        reach = 1 / cos(step / 2)
        pen.qCurveTo((x + radius_x * reach * cos(middle), y + radius_y * reach * sin(middle)),
                     (x + radius_x * cos(last), y + radius_y * sin(last)))


def rounded(pen, left, bottom, right, top, radius, hole=False):
    corners = [(right - radius, bottom + radius, -1), (right - radius, top - radius, 0),
               (left + radius, top - radius, 1), (left + radius, bottom + radius, 2)]
    turn = 1
    if not hole:  # filled shapes go round clockwise, holes the other way
        corners = [(x, y, quarter + 1) for x, y, quarter in reversed(corners)]
        turn = -1
    x, y, quarter = corners[0]
    pen.moveTo((x + radius * cos(quarter * pi / 2), y + radius * sin(quarter * pi / 2)))
    for i, (x, y, quarter) in enumerate(corners):
        if i:
            pen.lineTo((x + radius * cos(quarter * pi / 2), y + radius * sin(quarter * pi / 2)))
        arc(pen, x, y, radius, radius, quarter, quarter + turn)
    pen.closePath()


def polygon(pen, points):
    pen.moveTo(points[0])
    for point in points[1:]:
        pen.lineTo(point)
    pen.closePath()


def mouse(pen):
    rounded(pen, 60, -20, 540, 720, 230)
    rounded(pen, 120, 40, 480, 400, 175, hole=True)   # the palm
    rounded(pen, 325, 445, 480, 655, 75, hole=True)   # the right button; the left one is pressed
    return 600


def key(pen):
    rounded(pen, 50, 0, 850, 700, 130)
    polygon(pen, [(230, 210), (670, 210), (670, 400), (590, 400), (590, 290), (310, 290), (310, 400), (230, 400)])
    return 900


def cross(pen):
    rounded(pen, 40, MIDDLE - 380, 800, MIDDLE + 380, 380)
    x, arm, half = 420, 190, 38
    points = []
    for quarter in range(4):  # holes go round counterclockwise
        angle = (quarter + 0.5) * pi / 2
        along, beside = (cos(angle), sin(angle)), (-sin(angle), cos(angle))
        for side in (-1, 1):
            points.append((x + along[0] * arm + beside[0] * half * side, MIDDLE + along[1] * arm + beside[1] * half * side))
        inner = angle + pi / 4
        points.append((x + cos(inner) * half * 2 ** 0.5, MIDDLE + sin(inner) * half * 2 ** 0.5))
    polygon(pen, points)
    return 840


def letter_a(pen):
    rounded(pen, 40, MIDDLE - 380, 800, MIDDLE + 380, 380)
    polygon(pen, [(230, 140), (325, 140), (355, 230), (485, 230), (515, 140), (610, 140), (470, 560), (370, 560)])
    polygon(pen, [(420, 455), (463, 310), (377, 310)])
    return 840


signs = {0xFB02: mouse, 0xB7: key, 0xB0: cross, 0x2021: letter_a}
glyphs, widths = {".notdef": TTGlyphPen(None).glyph()}, {".notdef": (500, 0)}
for code, draw in signs.items():
    pen = TTGlyphPen(None)
    width = draw(pen)
    glyphs[draw.__name__] = pen.glyph()
    widths[draw.__name__] = (width, 0)

font = FontBuilder(1000, isTTF=True)
font.setupGlyphOrder(list(glyphs))
font.setupCharacterMap({code: draw.__name__ for code, draw in signs.items()})
font.setupGlyf(glyphs)
font.setupHorizontalMetrics({name: (width, glyphs[name].xMin if glyphs[name].numberOfContours else 0) for name, (width, _) in widths.items()})
font.setupHorizontalHeader(ascent=900, descent=-200)
font.setupNameTable({"familyName": "Buttons", "styleName": "Regular"})
font.setupOS2(sTypoAscender=900, usWinAscent=900, usWinDescent=200)
font.setupPost()
font.save(Path(__file__).resolve().parents[2] / "content/fonts/Buttons.ttf")
