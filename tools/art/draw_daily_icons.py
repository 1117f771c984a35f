#!/usr/bin/env python3
"""Draws the signs of daily missions and the ball. See draw_icons.py."""
from draw_icons import NAVY, NONE, UNIT, WHITE, Icon

RED, BLUE, YELLOW, ORANGE = (240, 80, 60, 255), (63, 127, 224, 255), (255, 211, 77, 255), (255, 154, 61, 255)
PAPER, CREAM, TEAL, ICE = (217, 160, 102, 255), (255, 243, 220, 255), (53, 189, 178, 255), (189, 244, 255, 255)


def calendar_page(icon):
    icon.box(2, 10, 98, 98, 12)
    icon.box(10, 32, 90, 90, 5, NONE)
    for x in (24, 66):
        icon.box(x, 0, x + 10, 18, 5)


def minus(icon):
    icon.line([(18, 50), (82, 50)], 20)


def parcel(icon):
    icon.box(6, 16, 94, 86, 10, NAVY)
    icon.box(11, 21, 89, 81, 6, PAPER)
    icon.box(11, 47, 89, 55, 0, CREAM)
    icon.box(40, 21, 48, 81, 0, CREAM)
    icon.box(64, 27, 82, 41, 2, BLUE)


def chick(icon):
    icon.polygon([(44, 20), (50, 6), (58, 20)], 4, ORANGE)
    icon.disc(50, 56, 42, NAVY)
    icon.disc(50, 56, 37, YELLOW)
    for x in (34, 66):
        icon.disc(x, 50, 5.5, NAVY)
    icon.polygon([(41, 62), (59, 62), (50, 74)], 3, ORANGE)


def ball(icon):
    icon.disc(50, 50, 49, NAVY)
    for slice, color in enumerate((YELLOW, WHITE, BLUE, WHITE, RED, WHITE)):
        icon.draw.pieslice([edge * UNIT for edge in (6, 6, 94, 94)], slice * 60, slice * 60 + 60, color)
    icon.disc(50, 50, 9, WHITE)


def crystal(icon):
    corners = [(50, 8), (87, 29), (87, 71), (50, 92), (13, 71), (13, 29)]
    icon.polygon(corners, 6, NAVY)
    icon.polygon(corners, 1, TEAL)
    icon.polygon([(50, 8), (50, 50), (13, 71), (13, 29)], 0.5, (120, 226, 224, 255))
    icon.polygon([(50, 27), (70, 62), (30, 62)], 1, ICE)


if __name__ == "__main__":
    for draw in (calendar_page, minus, parcel, chick, ball, crystal):
        icon = Icon()
        draw(icon)
        icon.save(draw.__name__)
