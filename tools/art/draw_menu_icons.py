#!/usr/bin/env python3
"""Draws the icons of the options and of the legend, the flight cursor and the focus frame. See draw_icons.py."""
from math import cos, pi, sin
from pathlib import Path

import packages  # first: it names what is missing
from PIL import Image, ImageDraw

from draw_icons import NAVY, NONE, WHITE, Icon

YELLOW, ORANGE, CORAL = (255, 205, 56, 255), (255, 146, 40, 255), (244, 100, 90, 255)
GREEN, BLUE, GREY, FAINT = (70, 190, 110, 255), (58, 143, 208, 255), (150, 162, 186, 255), (255, 255, 255, 90)
UP, RIGHT, DOWN, LEFT = (0, -1), (1, 0), (0, 1), (-1, 0)


def chevron(icon, way):
    x, y = way
    icon.line([(50 - 12 * x + 32 * y, 50 - 12 * y + 32 * x), (50 + 20 * x, 50 + 20 * y),
               (50 - 12 * x - 32 * y, 50 - 12 * y - 32 * x)], 16)


def arrowheads(icon, ways, base=12, tip=42, half=24):
    for x, y in ways:
        icon.polygon([(50 + base * x + half * y, 50 + base * y + half * x), (50 + tip * x, 50 + tip * y),
                      (50 + base * x - half * y, 50 + base * y - half * x)], 3)


def steer(icon):
    arrowheads(icon, (UP, RIGHT, DOWN, LEFT), 27, 44, 14)
    icon.disc(50, 50, 13)


def note(icon):
    icon.line([(39, 72), (39, 24), (80, 15), (80, 64)], 9)
    icon.line([(39, 32), (80, 23)], 12)
    icon.disc(28, 74, 15)
    icon.disc(69, 66, 15)


def keyboard(icon):
    icon.box(4, 22, 96, 80, 10)
    for x in range(15, 85, 15):
        for y in (32, 47):
            icon.box(x, y, x + 10, y + 10, 2, NONE)
    icon.box(28, 62, 72, 71, 2, NONE)


def speed(icon):
    icon.arc(50, 60, 37, 160, 380, 11)
    icon.line([(50, 62), (66, 40)], 9)
    icon.disc(50, 62, 11)


def screen(icon):
    icon.box(6, 16, 94, 72, 9)
    icon.box(15, 25, 85, 63, 3, NONE)
    icon.line([(32, 84), (68, 84)], 10)


def shake(icon):
    icon.polygon([(38, 22), (68, 28), (62, 78), (32, 72)], 5)
    for x in (12, 86):
        icon.line([(x + 4, 28), (x - 3, 43), (x + 4, 57), (x - 3, 72)], 7)


def explosion(icon):
    radii = [44, 22, 36, 22] * 4
    icon.polygon([(50 + r * sin(i * pi / 8), 50 - r * cos(i * pi / 8)) for i, r in enumerate(radii)], 2)


def power(icon):
    icon.arc(50, 54, 31, -50, 230, 13)
    icon.line([(50, 14), (50, 48)], 13)


def enter(icon):
    icon.line([(80, 24), (80, 58), (36, 58)], 13)
    icon.polygon([(38, 38), (14, 58), (38, 78)], 3)


def pad_buttons(icon, lit, color=WHITE):
    """By their places, since makers differ in what they print on them."""
    for x, y in (UP, RIGHT, DOWN, LEFT):
        icon.disc(50 + 29 * x, 50 + 29 * y, 20 if (x, y) == lit else 16, color if (x, y) == lit else FAINT)


def pad_cross(icon, upright, color=WHITE):
    bars = [(36, 6, 64, 94), (6, 36, 94, 64)]
    icon.box(*bars[upright], 8, FAINT)
    icon.box(*bars[not upright], 8, color)


def pad_stick(icon):
    arrowheads(icon, (UP, DOWN), 32, 46, 12)
    icon.disc(50, 50, 22)


def switch(icon, on):
    icon.box(6, 27, 94, 73, 23, GREEN if on else GREY)
    icon.disc(71 if on else 29, 50, 17)


def level(icon, stripes, color):
    """A badge with a stripe for each level. They are cut out, so that its shadow shows them, too."""
    shield = [(20, 12), (80, 12), (80, 68), (50, 88), (20, 68)]
    icon.polygon(shield, 9, NAVY)
    icon.polygon(shield, 5, color)
    for i in range(stripes):
        y = 44 + 15 * (i - (stripes - 1) / 2)
        icon.line([(31, y - 5), (50, y + 7), (69, y - 5)], 8, NONE)


def mode_bullets(icon):
    for x, y in ((20, 46), (50, 20), (80, 46)):
        icon.line([(x, y), (x, y + 34)], 24, NAVY)
        icon.line([(x, y), (x, y + 34)], 16, YELLOW)
        icon.line([(x, y + 1), (x, y + 14)], 6)


def mode_missiles(icon):
    fins, body = [(50, 42), (74, 72), (26, 72)], [(50, 10), (61, 30), (61, 68), (39, 68), (39, 30)]
    icon.polygon([(42, 76), (58, 76), (50, 93)], 4, ORANGE)
    for shape, color in ((fins, CORAL), (body, WHITE)):
        icon.polygon(shape, 7, NAVY)
        icon.polygon(shape, 3, color)
    icon.polygon([(50, 10), (61, 30), (39, 30)], 3, CORAL)


def cursor(icon):
    for more, color in ((8, NAVY), (0, WHITE)):
        icon.arc(50, 50, 36, 0, 360, 9 + more, color)
        icon.disc(50, 50, 7 + more / 2, color)


def focus_frame():
    """Orange with a white edge: it is seen on cards and on backdrops."""
    size, fine = 128, 4
    frame = Image.new("RGBA", (size * fine, size * fine), NONE)
    for inset, color in ((0, WHITE), (3, ORANGE), (13, NONE)):
        edges = (inset * fine, inset * fine, (size - inset) * fine - 1, (size - inset) * fine - 1)
        ImageDraw.Draw(frame).rounded_rectangle(edges, (50 - inset) * fine, color)
    file = Path(__file__).resolve().parents[2] / "content/pictures/widgets/focus.png"
    frame.resize((size, size), Image.Resampling.BOX).save(file, optimize=True)


def main():
    plain = (steer, note, keyboard, speed, screen, shake, explosion, power, enter, pad_stick, mode_bullets, mode_missiles,
             cursor)
    icons = {draw.__name__: (draw,) for draw in plain} | {
        "up": (chevron, UP), "next": (chevron, RIGHT), "down": (chevron, DOWN),
        "up_down": (arrowheads, (UP, DOWN)), "left_right": (arrowheads, (LEFT, RIGHT)),
        "pad_lower": (pad_buttons, DOWN), "pad_right": (pad_buttons, RIGHT),
        "pad_up_down": (pad_cross, True), "pad_left_right": (pad_cross, False),
        "pad_lower_pressed": (pad_buttons, DOWN, YELLOW), "pad_right_pressed": (pad_buttons, RIGHT, YELLOW),
        "pad_up_down_pressed": (pad_cross, True, YELLOW), "pad_left_right_pressed": (pad_cross, False, YELLOW),
        "switch_on": (switch, True), "switch_off": (switch, False),
        "level_easy": (level, 1, GREEN), "level_medium": (level, 2, BLUE),
        "level_hard": (level, 3, ORANGE), "level_extreme": (level, 4, CORAL),
    }
    for name, (draw, *arguments) in icons.items():
        icon = Icon()
        draw(icon, *arguments)
        icon.save(name)
    focus_frame()


if __name__ == "__main__":
    main()
