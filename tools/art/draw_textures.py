#!/usr/bin/env python3
"""Draws the pictures of the landscapes and of what flies over them: shadows, water, stars."""
import math
import pathlib
import random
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


def mixed(a, b, part):
    return [(one + (other - one) * part) / 255 for one, other in zip(a, b)] + [1]


def around(x, y, place):
    """From the nearest copy of a place in a picture that repeats."""
    return (x - place[0] + 1) % 2 - 1, (y - place[1] + 1) % 2 - 1


def strewn(count, apart):
    chance, places = random.Random(count), []
    while len(places) < count:
        place = chance.uniform(-1, 1), chance.uniform(-1, 1), chance.uniform(.6, 1)
        if all(math.hypot(*around(*place[:2], other)) > apart for other in places):
            places.append(place)
    return places


def swell(x, y):
    return (math.sin(math.pi * (x + 2 * y) + 1.3 * math.sin(math.pi * (2 * x - y))) +
            math.sin(math.pi * (y - x) + math.sin(math.pi * (3 * x + y)))) / 2


WAVES, STARS = strewn(9, .48), strewn(46, .16)


def ocean(x, y):
    crest = 0
    for wave in WAVES:
        a, b = around(x, y, wave)
        thickness = .016 * (1 - (a / (.17 * wave[2])) ** 2)
        crest = max(crest, smooth(-.004, .004, thickness - abs(b - .014 * math.cos(a * 42))))
    return mixed((96, 173, 199), (150, 206, 219), smooth(-.15, .15, swell(x, y)) * .08 + crest * .55)


HAZE = [(4, 1, 0), (3.1, 0, 1), (2.4, 1, -1), (1.7, 2, 1), (1.7, -1, 2), (.9, 3, -1), (.9, 1, 3)]


def haze(x, y):
    """Flat patches with clear edges, like shallows, from 0 for the darkest to 1."""
    chance = random.Random(7)
    cloud = sum(height * math.sin(math.pi * (a * x + b * y) + chance.uniform(0, 2 * math.pi)) for height, a, b in HAZE)
    return sum(smooth(edge - .07, edge + .07, cloud) for edge in (-3.6, -.9, 1.6, 4.2)) / 4


def stars(x, y):
    shine = 0
    for star in STARS:
        a, b = around(x, y, star)
        shine = max(shine, smooth(1.1, .6, (math.sqrt(abs(a)) + math.sqrt(abs(b))) / (.17 * star[2] ** 1.5)) * star[2])
    night = mixed((36, 42, 86), (57, 53, 106), haze(x, y))
    return mixed([part * 255 for part in night[:3]], (150, 160, 205), shine * .8)


save("landscapes/ocean", 256, ocean)
save("landscapes/stars", 512, stars)
save("shadows/round", 32, round_shadow)
save("shadows/plane", 64, plane_shadow)
