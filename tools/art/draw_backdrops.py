#!/usr/bin/env python3
"""Draws what stands behind the screens into content/pictures/backdrops."""
from math import atan2, cos, hypot
from pathlib import Path
from struct import pack
from zlib import compress, crc32

FOLDER = Path(__file__).resolve().parents[2] / "content/pictures/backdrops"


def smooth(value):
    value = min(max(value, 0), 1)
    return value * value * (3 - 2 * value)


def save(name, size, color_at):
    """`color_at` is given places from -1 to 1."""
    places = [(i + 0.5) / size * 2 - 1 for i in range(size)]
    rows = b"".join(b"\0" + bytes(round(part) for x in places for part in color_at(x, y)) for y in places)
    chunks = [b"IHDR" + pack(">2I5B", size, size, 8, 6, 0, 0, 0), b"IDAT" + compress(rows, 9), b"IEND"]
    body = b"".join(pack(">I", len(chunk) - 4) + chunk + pack(">I", crc32(chunk)) for chunk in chunks)
    FOLDER.mkdir(parents=True, exist_ok=True)
    (FOLDER / f"{name}.png").write_bytes(b"\x89PNG\r\n\x1a\n" + body)


def glow(middle, edge):
    return lambda x, y: [a + (b - a) * smooth(hypot(x, y) / 1.25) for a, b in zip(middle, edge)]


def rays(x, y):
    far = hypot(x, y)
    return 255, 255, 255, 255 * smooth(0.5 + cos(12 * atan2(y, x)) * far * 14) * smooth(1 - far)


if __name__ == "__main__":
    save("day", 256, glow((175, 227, 254, 255), (66, 142, 216, 255)))
    save("night", 256, glow((62, 92, 170, 255), (30, 38, 88, 255)))
    save("rays", 512, rays)
