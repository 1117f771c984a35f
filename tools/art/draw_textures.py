#!/usr/bin/env python3
"""Draws the pictures of the landscapes and of what flies over them: shadows, water, stars, smoke."""
import math
import pathlib
import struct
import zlib

PICTURES = pathlib.Path(__file__).resolve().parents[2] / "content" / "pictures"


def save(name, size, color_at):
    """`color_at` is asked for x and y from -1 to 1, y up, and answers red, green, blue and opacity from 0 to 1."""
    def place(pixel):
        return (pixel + .5) / size * 2 - 1

    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))

    rows = b"".join(
        b"\0" + bytes(round(255 * min(max(part, 0), 1)) for x in range(size) for part in color_at(place(x), -place(y)))
        for y in range(size))
    path = PICTURES / (name + ".png")
    path.parent.mkdir(exist_ok=True)
    path.write_bytes(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", size, size, 8, 6, 0, 0, 0)) +
                     chunk(b"IDAT", zlib.compress(rows, 9)) + chunk(b"IEND", b""))


def smooth(start, end, value):
    part = min(max((value - start) / (end - start), 0), 1)
    return part * part * (3 - 2 * part)


def round_shadow(x, y):
    return 1, 1, 1, smooth(1, .45, math.hypot(x, y))


def plane_shadow(x, y):
    def to_bar(middle, half_width, half_length):
        return math.hypot(max(abs(x) - half_width, 0), max(abs(y - middle) - half_length, 0))

    return 1, 1, 1, smooth(.32, .06, min(to_bar(.12, .66, .06), to_bar(0, .05, .66), to_bar(-.66, .22, 0)))


save("shadows/round", 32, round_shadow)
save("shadows/plane", 64, plane_shadow)
