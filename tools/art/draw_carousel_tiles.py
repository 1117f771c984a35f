#!/usr/bin/env python3
"""Draws the repeating backdrops of the carousels into content/pictures/carousel. Needs python3-pil.

They are of middle brightness, so that white letters and black silhouettes both stand out.
"""
from pathlib import Path

import packages  # first: it names what is missing
from PIL import Image, ImageColor, ImageOps

PICTURES = Path(__file__).resolve().parents[2] / "content/pictures"
SIZE, SIGN = 256, 72  # pixels
TILES = {
    "Blue": ("#4aa3e0", "wings"),
    "Sand": ("#d99a52", "star"),
    "Green": ("#4fae78", "flag"),
    "Red": ("#d9655c", "flame"),
    "Pink": ("#d47fb0", "heart"),
    "Night": ("#5560b0", "star"),
    "Secret": ("#8a63c8", "help"),
    "BlueMoney": ("#4aa3e0", "bolt"),
}

(PICTURES / "carousel").mkdir(exist_ok=True)
for name, (color, icon) in TILES.items():
    ground = ImageColor.getrgb(color)
    lighter = tuple(round(part + (255 - part) * 0.11) for part in ground)
    tile = Image.new("RGB", (SIZE, SIZE), ground)
    shape = Image.open(PICTURES / f"icons/{icon}.png").getchannel("A").rotate(14, Image.Resampling.BICUBIC)
    shape = ImageOps.contain(shape, (SIGN, SIGN))
    for middle in (SIZE // 4, SIZE * 3 // 4):
        tile.paste(lighter, (middle - SIGN // 2, middle - SIGN // 2), shape)
    tile.save(PICTURES / f"carousel/backdropTile{name}.png", optimize=True)
