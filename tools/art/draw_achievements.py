#!/usr/bin/env python3
"""Draws the medals of the achievements and the shop's coloured buttons. See draw_icons.py, whose signs they wear."""
from pathlib import Path

import packages  # first: it names what is missing
from PIL import Image, ImageChops

import draw_icons as signs
from draw_icons import FINE, NAVY, NONE, SIZE, Icon

PICTURES = Path(__file__).resolve().parents[2] / "content/pictures"
GOLD, BLUE, GREEN = (255, 205, 56, 255), (58, 143, 208, 255), (58, 176, 106, 255)
CORAL, PURPLE, TEAL = (236, 96, 84, 255), (140, 104, 214, 255), (36, 166, 176, 255)
MEADOW, FURY = (132, 190, 72, 255), (164, 36, 62, 255)  # for those that count on one difficulty only


def ball(icon):
    icon.disc(58, 36, 28)
    icon.arc(58, 36, 17, 200, 270, 5, NONE)
    icon.line([(10, 56), (26, 88), (36, 70)], 7)


def calendar(icon):
    icon.box(10, 18, 90, 90, 10)
    for x in (30, 70):
        icon.line([(x, 10), (x, 22)], 10)
    for x in (21, 43, 65):
        for y in (42, 64):
            icon.box(x, y, x + 14, y + 14, 3, NONE)


def rings(icon):
    for x, y in ((34, 40), (66, 60)):
        icon.arc(x, y, 25, 0, 360, 11)


def shield(icon):
    icon.polygon([(50, 10), (84, 22), (80, 60), (50, 90), (20, 60), (16, 22)], 5)
    icon.star(50, 47, 19, 8, 2, NONE)


def crown(icon):
    icon.polygon([(18, 76), (10, 28), (33, 48), (50, 18), (67, 48), (90, 28), (82, 76)], 4)


def shapes(icon):
    icon.disc(28, 28, 19)
    icon.box(55, 10, 91, 46, 6)
    icon.polygon([(28, 58), (44, 86), (12, 86)], 4)
    icon.star(73, 73, 20, 9, 2)


def plus(icon):
    icon.line([(50, 18), (50, 82)], 18)
    icon.line([(18, 50), (82, 50)], 18)


MEDALS = {
    "score": (signs.star, BLUE), "fierce": (signs.flame, CORAL), "coins": (signs.coin, GREEN),
    "enemies": (signs.sights, CORAL), "kinds": (signs.burst, CORAL), "bosses": (signs.skull, CORAL),
    "quests": (signs.flag, BLUE), "wingmen": (signs.wings, TEAL), "pilots": (signs.smile, PURPLE),
    "gold": (crown, PURPLE), "secret": (signs.help, PURPLE), "boosts": (signs.bolt, TEAL),
    "spender": (signs.missile, GREEN), "days": (signs.clock, BLUE), "ball": (ball, GREEN),
    "missions": (signs.check, TEAL), "months": (calendar, TEAL), "types": (shapes, BLUE),
    "variants": (signs.trophy, PURPLE), "rings": (rings, GREEN), "escort": (shield, BLUE),
    "tickets": (signs.ticket, PURPLE), "score_easy": (signs.star, MEADOW), "quests_easy": (signs.flag, MEADOW),
    "kinds_fierce": (signs.burst, FURY), "escort_fierce": (shield, FURY), "ball_fierce": (ball, FURY),
    "score_all": (signs.podium, BLUE), "rare": (signs.coin, PURPLE), "friends": (signs.heart, TEAL),
}


def medal(sign, color):
    icon, worn = Icon((0, 0, 0, 0)), Icon()
    for radius, paint in ((49, NAVY), (45, GOLD), (38, color)):
        icon.disc(50, 50, radius, paint)
    sign(worn)
    side = int(SIZE * FINE * 0.54)
    icon.image.alpha_composite(worn.image.resize((side, side), Image.Resampling.BOX), ((SIZE * FINE - side) // 2,) * 2)
    return icon.image.resize((SIZE, SIZE), Image.Resampling.BOX)


def main():
    for folder in ("medals", "shop"):
        (PICTURES / folder).mkdir(exist_ok=True)
    for name, (sign, color) in MEDALS.items():
        medal(sign, color).save(PICTURES / f"medals/{name}.png", optimize=True)
    for draw in (calendar, plus):
        icon = Icon()
        draw(icon)
        icon.save(draw.__name__)
    for name, color in (("purple", "#cdb4ff"), ("orange", "#ffc06a"), ("red", "#ff9d92")):
        for state in ("", "_selected", "_pressed"):
            plain = Image.open(PICTURES / f"widgets/button{state}.png").convert("RGBA")
            tinted = ImageChops.multiply(plain, Image.new("RGBA", plain.size, color))
            tinted.save(PICTURES / f"shop/{name}{state}.png", optimize=True)


if __name__ == "__main__":
    main()
