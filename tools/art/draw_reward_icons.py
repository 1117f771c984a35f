#!/usr/bin/env python3
"""Draws the safe of the score machine and the playhead of the bars of dots. See draw_icons.py."""
from math import cos, pi, sin

from draw_icons import NAVY, WHITE, Icon

SHELL, DOOR, GOLD, CORAL = (79, 159, 214, 255), (124, 196, 240, 255), (255, 205, 56, 255), (244, 100, 90, 255)


def reward_safe(icon):
    for x in (18, 66):
        icon.box(x, 80, x + 16, 96, 4, NAVY)
    icon.box(6, 4, 94, 89, 13, NAVY)
    icon.box(10, 8, 90, 85, 10, SHELL)
    icon.box(18, 16, 82, 77, 6, DOOR)
    for y in (24, 56):
        icon.box(13, y, 21, y + 13, 3, GOLD)
    icon.disc(52, 46, 23, NAVY)
    for spoke in range(5):
        x, y = 52 + 16 * sin(spoke * 2 * pi / 5), 46 - 16 * cos(spoke * 2 * pi / 5)
        icon.line([(52, 46), (x, y)], 4, WHITE)
        icon.disc(x, y, 4.5, GOLD)
    icon.disc(52, 46, 7, GOLD)


def playhead(icon):
    icon.disc(50, 50, 48, NAVY)
    icon.disc(50, 50, 40, CORAL)
    icon.line([(26, 50), (76, 50)], 12)
    icon.polygon([(60, 50), (46, 24), (44, 50), (46, 76)], 4)
    icon.line([(26, 39), (29, 50), (26, 61)], 7)


if __name__ == "__main__":
    for draw in (reward_safe, playhead):
        icon = Icon()
        draw(icon)
        icon.save(draw.__name__)
