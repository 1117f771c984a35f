#!/usr/bin/env python3
"""Draws the icons of the interface into content/pictures/icons, and the selected button. Needs python3-pil.

They are white shapes on a square of 100 units, y downwards, so that widgets can give them any colour; only the coin and
the ticket have colours of their own.
"""
from math import cos, pi, radians, sin
from pathlib import Path

import packages  # first: it names what is missing
from PIL import Image, ImageDraw, ImageFilter

SIZE, FINE = 128, 8  # pixels, and how many times finer the shapes are drawn
UNIT = SIZE * FINE / 100
WHITE, NONE, NAVY = (255, 255, 255, 255), (255, 255, 255, 0), (38, 48, 96, 255)


class Icon:
    def __init__(self, background=NONE):
        self.image = Image.new("RGBA", (SIZE * FINE, SIZE * FINE), background)
        self.draw = ImageDraw.Draw(self.image)

    def polygon(self, points, round=4, color=WHITE):
        """With rounded corners: the outline is drawn with a thick round pen."""
        points = [(x * UNIT, y * UNIT) for x, y in points]
        self.draw.polygon(points, color)
        self.line([(x / UNIT, y / UNIT) for x, y in points + points[:1]], round * 2, color)

    def line(self, points, width, color=WHITE):
        points = [(x * UNIT, y * UNIT) for x, y in points]
        self.draw.line(points, color, int(width * UNIT), "curve")
        for x, y in points:
            radius = width * UNIT / 2
            self.draw.ellipse((x - radius, y - radius, x + radius, y + radius), color)

    def box(self, left, top, right, bottom, round=6, color=WHITE):
        self.draw.rounded_rectangle([edge * UNIT for edge in (left, top, right, bottom)], round * UNIT, color)

    def disc(self, x, y, radius, color=WHITE):
        self.draw.ellipse([edge * UNIT for edge in (x - radius, y - radius, x + radius, y + radius)], color)

    def arc(self, x, y, radius, start, end, width, color=WHITE):
        """Degrees, clockwise from the right."""
        steps = max(4, int(abs(end - start) / 5))
        turns = [radians(start + (end - start) * i / steps) for i in range(steps + 1)]
        self.line([(x + radius * cos(turn), y + radius * sin(turn)) for turn in turns], width, color)

    def star(self, x, y, outer, inner, round=3, color=WHITE):
        radii = [outer, inner] * 5
        self.polygon([(x + radius * sin(i * pi / 5), y - radius * cos(i * pi / 5)) for i, radius in enumerate(radii)],
                     round, color)

    def save(self, name):
        folder = Path(__file__).resolve().parents[2] / "content/pictures/icons"
        folder.mkdir(parents=True, exist_ok=True)
        self.image.resize((SIZE, SIZE), Image.Resampling.BOX).save(folder / f"{name}.png", optimize=True)


def play(icon):
    icon.polygon([(30, 20), (30, 80), (80, 50)], 7)


def pause(icon):
    icon.box(20, 16, 42, 84, 8)
    icon.box(58, 16, 80, 84, 8)


def home(icon):
    icon.polygon([(50, 16), (88, 50), (12, 50)], 4)
    icon.box(22, 44, 78, 86, 7)
    icon.box(42, 60, 58, 90, 5, NONE)


def again(icon):
    icon.arc(50, 52, 30, -20, 265, 13)
    icon.polygon([(44, 8), (44, 36), (66, 22)], 3)


def gear(icon):
    for i in range(8):
        turn = i * pi / 4
        icon.line([(50, 50), (50 + 36 * cos(turn), 50 + 36 * sin(turn))], 17)
    icon.disc(50, 50, 31)
    icon.disc(50, 50, 13, NONE)


def speaker(icon):
    icon.box(12, 36, 36, 64, 5)
    icon.polygon([(28, 46), (48, 24), (48, 76), (28, 54)], 4)


def sound_on(icon):
    speaker(icon)
    icon.arc(50, 50, 18, -45, 45, 8)
    icon.arc(50, 50, 35, -45, 45, 8)


def sound_off(icon):
    speaker(icon)
    icon.line([(64, 38), (86, 62)], 9)
    icon.line([(86, 38), (64, 62)], 9)


def globe(icon):
    icon.disc(50, 50, 40)
    icon.disc(50, 50, 33, NONE)
    icon.line([(14, 50), (86, 50)], 6)
    icon.line([(50, 14), (50, 86)], 6)
    icon.line([(50 + 19 * cos(i * pi / 18), 50 + 36 * sin(i * pi / 18)) for i in range(37)], 6)


def trophy(icon):
    icon.arc(28, 32, 14, 70, 290, 7)
    icon.arc(72, 32, 14, -110, 110, 7)
    icon.polygon([(30, 16), (70, 16), (66, 46), (50, 58), (34, 46)], 4)
    icon.box(45, 54, 55, 76, 2)
    icon.box(30, 74, 70, 88, 5)


def star(icon):
    icon.star(50, 53, 40, 19, 5)


def star_empty(icon):
    star(icon)
    icon.star(50, 53, 29, 13, 2, NONE)


def lock(icon):
    icon.arc(50, 36, 18, 180, 360, 11)
    for x in (32, 68):
        icon.line([(x, 36), (x, 48)], 11)
    icon.box(18, 44, 82, 90, 9)
    icon.disc(50, 66, 8, NONE)


def film(icon):
    icon.box(10, 20, 90, 80, 12)
    icon.polygon([(42, 38), (42, 62), (62, 50)], 4, NONE)


def back(icon):
    icon.line([(60, 18), (28, 50), (60, 82)], 16)


def check(icon):
    icon.line([(20, 54), (42, 76), (80, 28)], 16)


def flag(icon):
    icon.line([(24, 14), (24, 88)], 10)
    icon.polygon([(30, 18), (82, 34), (30, 54)], 4)


def podium(icon):
    icon.box(8, 62, 33, 88, 4)
    icon.box(37, 46, 63, 88, 4)
    icon.box(67, 70, 92, 88, 4)
    icon.star(50, 25, 16, 8, 2)


def help(icon):
    icon.arc(50, 34, 18, 180, 395, 13)
    icon.line([(62, 46), (50, 56), (50, 64)], 13)
    icon.disc(50, 84, 8)


def gift(icon):
    icon.arc(38, 22, 9, 90, 360, 7)
    icon.arc(62, 22, 9, 180, 450, 7)
    icon.box(10, 30, 90, 48, 6)
    icon.box(16, 52, 84, 90, 6)
    icon.box(45, 28, 55, 92, 0, NONE)


def missile(icon):
    icon.polygon([(50, 14), (62, 36), (62, 68), (38, 68), (38, 36)], 4)
    icon.polygon([(34, 56), (22, 76), (34, 72)], 4)
    icon.polygon([(66, 56), (78, 76), (66, 72)], 4)
    icon.polygon([(44, 78), (56, 78), (50, 90)], 3)


def camera(icon):
    icon.box(34, 16, 66, 40, 7)
    icon.box(8, 26, 92, 84, 11)
    icon.disc(50, 55, 20, NONE)
    icon.disc(50, 55, 12)


def share(icon):
    knots = [(73, 23), (25, 50), (73, 77)]
    icon.line(knots, 8)
    for x, y in knots:
        icon.disc(x, y, 15)


def finger(icon):
    """A hand that points up, with an outline: it moves over every background."""
    for more, color in ((6, NAVY), (0, WHITE)):
        icon.line([(44, 18), (44, 62)], 15 + 2 * more, color)
        icon.box(36 - more, 48 - more, 82 + more, 92 + more, 16 + more, color)
        icon.line([(24, 58), (42, 76)], 14 + 2 * more, color)
    for x in (56, 68):
        icon.line([(x, 53), (x, 64)], 4, NAVY)


def coin(icon):
    rim, face, light = (236, 150, 20, 255), (255, 205, 56, 255), (255, 236, 150, 255)
    icon.disc(50, 53, 42, rim)
    icon.disc(50, 48, 42, face)
    icon.star(50, 50, 24, 11.5, 3, rim)
    icon.arc(50, 48, 34, 190, 250, 6, light)


def ticket(icon):
    rim, face = (214, 110, 20, 255), (255, 176, 46, 255)
    icon.box(8, 28, 92, 80, 10, rim)
    icon.box(8, 22, 92, 74, 10, face)
    icon.star(50, 49, 16, 7.5, 3, WHITE)
    for x in (8, 92):
        icon.disc(x, 48, 9, NONE)


def skull(icon):
    icon.disc(50, 42, 36)
    icon.box(30, 55, 70, 92, 8)
    for x in (35, 65):
        icon.disc(x, 46, 11, NONE)
    for x in (43, 57):
        icon.box(x - 2.5, 76, x + 2.5, 96, 2, NONE)


def clock(icon):
    icon.arc(50, 50, 37, 0, 360, 11)
    icon.line([(50, 30), (50, 52), (65, 61)], 9)


def sights(icon):
    icon.arc(50, 50, 30, 0, 360, 10)
    icon.disc(50, 50, 8)
    for x, y in ((0, 1), (1, 0), (0, -1), (-1, 0)):
        icon.line([(50 + 26 * x, 50 + 26 * y), (50 + 43 * x, 50 + 43 * y)], 10)


def flame(icon):
    icon.disc(50, 64, 29)
    icon.polygon([(24, 56), (28, 32), (40, 42), (52, 8), (76, 56)], 3)
    icon.disc(50, 72, 12, NONE)
    icon.polygon([(41, 67), (50, 52), (59, 67)], 1, NONE)


def smile(icon):
    icon.disc(50, 50, 44)
    for x in (35, 65):
        icon.disc(x, 39, 6.5, NONE)
    icon.arc(50, 50, 25, 30, 150, 8, NONE)


def bang(icon):
    radii = [46, 24] * 9
    icon.polygon([(50 + r * sin(i * pi / 9), 50 - r * cos(i * pi / 9)) for i, r in enumerate(radii)], 1.5)


def alarm(icon):
    icon.polygon([(42, 12), (58, 12), (54, 58), (46, 58)], 5)
    icon.disc(50, 83, 11)


def heart(icon):
    for x in (31, 69):
        icon.disc(x, 36, 24)
    icon.polygon([(15, 49), (50, 36), (85, 49), (50, 87)], 4)


def wings(icon):
    """The plane from behind."""
    icon.line([(6, 52), (94, 52)], 9)
    icon.line([(50, 50), (50, 26)], 8)
    icon.disc(50, 53, 14)


def saw(icon):
    radii = [46, 33] * 10
    turns = [(i - i % 2 * 0.8) * pi / 10 for i in range(20)]
    icon.polygon([(50 + r * sin(turn), 50 - r * cos(turn)) for turn, r in zip(turns, radii)], 1)
    icon.disc(50, 50, 11, NONE)


def bolt(icon):
    icon.polygon([(60, 8), (24, 56), (46, 56), (40, 92), (76, 42), (54, 42)], 3)


def fan(icon):
    for x, y in ((14, 26), (50, 12), (86, 26)):
        icon.line([(50 + (x - 50) * 0.35, 88 + (y - 88) * 0.2), (x, y)], 13)


def beads(icon):
    for x, y in ((22, 70), (50, 28), (78, 70)):
        icon.disc(x, y, 19)


def burst(icon):
    icon.disc(50, 50, 18)
    for i in range(8):
        icon.disc(50 + 36 * sin(i * pi / 4), 50 + 36 * cos(i * pi / 4), 9)


def selected_button():
    """The usual button with a dark line along its edge: keys and controllers are there."""
    folder = Path(__file__).resolve().parents[2] / "content/pictures/widgets"
    button = Image.open(folder / "button.png").convert("RGBA")
    large = button.getchannel("A").resize((button.width * 8, button.height * 8), Image.Resampling.BICUBIC)
    inside = large.filter(ImageFilter.GaussianBlur(4)).filter(ImageFilter.MinFilter(65)).resize(button.size)
    line = Image.composite(button, Image.new("RGBA", button.size, NAVY), inside)
    line.putalpha(button.getchannel("A"))
    line.save(folder / "button_selected.png", optimize=True)


def main():
    for draw in (play, pause, home, again, gear, sound_on, sound_off, globe, trophy, star, film, back, check, flag,
                 podium, help, gift, missile, camera, share, finger, coin, ticket, skull, clock, sights, flame, smile, bang,
                 alarm, heart, wings, saw, bolt, fan, beads, burst, star_empty, lock):
        transparent = (0, 0, 0, 0) if draw in (finger, coin, ticket) else NONE
        icon = Icon(transparent)
        draw(icon)
        icon.save(draw.__name__)
    selected_button()


if __name__ == "__main__":
    main()
