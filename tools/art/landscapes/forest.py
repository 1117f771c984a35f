"""The forest."""
import math

from model import bend, grown, model, shade
from props import STONE, WOOD, fir, house, hull, leafy, pond, rock

FLOOR, GLADE, FIR, LEAF, AUTUMN = "#7fa677", "#9bbb84", "#5c9275", "#7db078", "#9fa56e"
WATER, BANK, PATH = "#77b0bf", "#a9bd94", "#b9b08c"


def wood(m, firs, leaves, color=LEAF):
    for place in m.places(leaves, .8):
        leafy(m, *place, m.any(color, color, LEAF), m.between(1.3, 1.8))
    for place in m.places(firs, .68):
        fir(m, *place, FIR, m.between(1.05, 1.5))


def glade(m, x, z, wide, long):
    m.patch(GLADE, m.outline(x, z, wide, long))
    m.keep_free(x, z, min(wide, long) * .95)


def cabin(m, x, z, turn):
    house(m, x, z, turn, 1.3, wall=WOOD, roof="#9c8378")


@model
def forest_1(m):
    """Firs, close together."""
    m.rolling_ground(FLOOR)
    glade(m, 3, -4, 2.6, 2.2)
    wood(m, 62, 3)


@model
def forest_2(m):
    """A lake with a boat."""
    m.rolling_ground(FLOOR)
    pond(m, -1, 0, 6, 4.6, BANK, WATER)
    m.patch(shade(WATER, .95), m.outline(-1.4, .2, 3.2, 2.2))
    m.block(WOOD, 1.5, -3.3, .4, 2, .15)
    with m.at(.6, -2.2, 30):
        hull(m, WOOD, shade(WOOD, 1.15), .5, 1.2)
    cabin(m, 2.2, -5.4, 80)
    m.keep_free(2.2, -5.4, 1.3)
    wood(m, 34, 5)


@model
def forest_3(m):
    """A camp in a clearing."""
    m.rolling_ground(FLOOR)
    glade(m, 1, 1, 5, 4.4)
    m.ribbon(PATH, .7, bend((1, 1), (-2, -3), (1, -6), (-1, -9)), True)
    m.patch(PATH, m.outline(1, 1, 1.3, 1.1))
    for x, z, turn, color in (-1.3, 2, 110, "#c7b48e"), (2.6, 2.8, 30, "#8fadbf"), (3.2, -.4, 120, "#bd9a86"):
        with m.at(x, z, turn):
            m.gable(color, 0, 0, 1.1, 1.3, .7, 0)
    rock(m, 1, 1, "#8b8884", .5)
    wood(m, 32, 8)


@model
def forest_4(m):
    """A stream from one pond to another."""
    m.rolling_ground(FLOOR)
    stream = bend((-5.5, 6.5), (1, 5), (-3, -1), (4, -2), (4.5, -6.5))
    m.ribbon(BANK, 1.9, stream)
    pond(m, -5.5, 6.5, 2.4, 2, BANK, WATER)
    pond(m, 4.5, -6.5, 2.8, 2.2, BANK, WATER)
    m.ribbon(WATER, 1.2, stream)
    with m.at(.6, -1.4, 15):
        m.block(WOOD, 0, 0, .7, 2.2, .25)
    wood(m, 34, 6)


@model
def forest_5(m):
    """A bare hill with a lookout."""
    m.rolling_ground(FLOOR)
    top = m.terrace(shade(STONE, .92), GLADE, m.outline(-2, 1, 4.8, 4.2), 0, 1.1)
    m.terrace(shade(STONE, .97), shade(GLADE, 1.05), grown(top, .62), 1.1, 2, .8)
    m.lathe(WOOD, 4, (.5, 2), (.3, 3), x=-2, z=1)
    m.block("#9c8378", -2, 1, 1, 1, .5, 3, narrowing=0)
    m.keep_free(-2, 1, 4.6)
    wood(m, 40, 3)


@model
def forest_6(m):
    """Trees that have begun to turn."""
    m.rolling_ground(FLOOR)
    for x, z in (-4, 4), (4, -3):
        m.patch("#93ab77", m.outline(x, z, 4.5, 4))
    wood(m, 16, 22, AUTUMN)


@model
def forest_7(m):
    """Where the woodcutters work."""
    m.rolling_ground(FLOOR)
    glade(m, -1, -2, 5.4, 4.6)
    m.ribbon(PATH, 1, bend((-2, -2), (3, 0), (2, 5), (5, 9)), True)
    cabin(m, -3, -.6, 100)
    m.keep_free(-3, -.6, 1.3)
    for x, z in (-2, -4.2), (.6, -3.8):
        for i in range(3):
            m.gable(shade(WOOD, 1 + i * .05), x + i * .36, z, .36, 1.8, .3, 0)
    wood(m, 38, 2)


@model
def forest_8(m):
    """A ring of old stones."""
    m.rolling_ground(FLOOR)
    glade(m, 2, 3, 4.2, 4)
    for i in range(8):
        with m.at(2, 3, i * 45 + 10):
            m.block(STONE, 0, 2.2, .8, .45, m.between(.6, 1.2), narrowing=.8)
    wood(m, 36, 7)


@model
def forest_9(m):
    """A marsh."""
    m.rolling_ground(FLOOR)
    m.patch("#8cb088", m.outline(0, 0, 7.5, 7))
    for x, z, wide, long in (-3, 3, 2.6, 1.8), (3, 1, 2, 2.6), (-1.5, -3.5, 3, 1.8):
        pond(m, x, z, wide, long, "#9bb890", "#7cadb0")
    for place in m.places(5, .6, wide=6, long=6):
        rock(m, *place, size=.8)
    wood(m, 24, 8)


# --- Landmarks: rare, large, and seen from far away

@model
def forest_castle(m):
    """A castle that no road leads to."""
    m.rolling_ground(FLOOR)
    pond(m, 0, 0, 7, 6.6, BANK, WATER)
    m.terrace(shade(STONE, .9), GLADE, m.outline(0, 0, 4.9, 4.6, 12, .05), 0, .5, .95)
    with m.at(0, 0, 12, y=.5):
        for side in -1, 1:
            m.block(STONE, side * 2.6, 0, .5, 5.2, 1.3, top=shade(STONE, 1.1))
            m.block(STONE, 0, side * 2.6, 5.2, .5, 1.3, top=shade(STONE, 1.1))
        for x in -2.6, 2.6:
            for z in -2.6, 2.6:
                m.drum(shade(STONE, 1.06), x, z, .75, 2.4, sides=8)
                m.lathe("#7f8fb0", 8, (.95, 2.4), (0, 4), x=x, z=z)
        m.block(shade(STONE, 1.08), 0, .6, 2.2, 2, 2.4)
        m.block("#7f8fb0", 0, .6, 2.5, 2.3, 1.5, 2.4, narrowing=0)
        m.block(WOOD, 0, -4.4, .9, 3.4, .12, -.3)
    m.keep_free(0, 0, 7.6)
    wood(m, 18, 3)


@model
def forest_oak(m):
    """The oldest tree, and those who live in it."""
    m.rolling_ground(FLOOR)
    glade(m, 0, 0, 7, 6.6)
    m.lathe(WOOD, 9, (2, 0), (1.1, 1.6), (1, 3))
    for i in range(7):
        a, reach = i * .898, m.between(2.6, 3.4)
        leafy(m, reach * math.sin(a), reach * math.cos(a), m.any(LEAF, shade(LEAF, 1.06)), 4, .6)
    leafy(m, 0, 0, shade(LEAF, 1.12), 5.4, 1)
    for x, z, y in (2.4, -2, 4.9), (-2.6, -1.2, 4.8), (.4, 2.8, 5):
        m.block(WOOD, x, z, 1.5, 1.5, .15, y)
        house(m, x, z, m.between(0, 90), 1, y + .15, wall=WOOD, roof="#bd8f80")
    m.keep_free(0, 0, 7)
    wood(m, 26, 2)


@model
def forest_dragon(m):
    """Asleep for so long that moss grew over him."""
    m.rolling_ground(FLOOR)
    glade(m, 0, 0, 7.4, 7)
    moss = "#86a87e"
    for i in range(26):
        a, part = .5 + i * .21, i / 25
        reach, size = 4.6 - .4 * part, .5 + 1.7 * math.sin(math.pi * min(1, part + .12)) ** .8
        x, z = reach * math.sin(a), reach * math.cos(a)
        m.lathe(shade(moss, m.between(.95, 1.05)), 7, (size * .8, 0), (size * .6, size * .6), (0, size * .85), x=x, z=z)
        if i % 2:
            with m.at(x, z, math.degrees(a) + 90, y=size * .75):
                m.lathe("#b7a888", 3, (.3, 0), (0, .75), wide=.5)
    with m.at(.6, .6, 150, 1.4):
        m.lathe(shade(moss, 1.08), 7, (1, 0), (.85, .7), (0, .95), long=1.2)
        m.block(shade(moss, 1.08), 0, 1.2, 1, 1.3, .6, narrowing=.8)
        for x in -.5, .5:
            m.lathe("#b7a888", 4, (.2, .6), (0, 1.6), x=x, z=-.6)
            m.sheet("#5f7a62", x, .45, .45, .1, .94)
    for x in -1.4, 1.6:
        rock(m, x, -1.6, size=.8)
    m.keep_free(0, 0, 7.4)
    wood(m, 22, 2)
