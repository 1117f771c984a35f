"""Islands, and the water between them, which is no part of their tiles."""
import math

from model import grown, model, shade
from props import STONE, WALL, WOOD, house, hull, leafy, palm, rock

SHOAL, LAGOON, FOAM, BEACH, MEADOW, GROVE = "#70bccd", "#8bcdd2", "#c3e4de", "#e6d8b4", "#a9cb8d", "#86b47f"


def land(m, *lobes, green=True):
    """Each lobe is x, z, half its width and half its length; those that overlap become one island."""
    outlines = [m.outline(*lobe) for lobe in lobes]
    for color, reach in (SHOAL, 1.5), (LAGOON, .7), (FOAM, .16), (BEACH, 0):
        for lobe, outline in zip(lobes, outlines):
            m.patch(color, grown(outline, 1 + reach / max(min(lobe[2:]), 1.2)))
    for outline in outlines if green else ():
        m.terrace(shade(MEADOW, .88), MEADOW, grown(outline, .8), 0, .3, .92)


def palms(m, count, x, z, wide, long, y=.3):
    for place in m.places(count, .5, x, z, wide, long, True):
        palm(m, *place, y)


def islet(m, x, z):
    land(m, (x, z, .9, .7), green=False)
    palm(m, x, z)


def reef(m, x, z):
    m.patch(SHOAL, m.outline(x, z, 1.7, 1.3))
    m.patch(LAGOON, m.outline(x, z, .9, .7, 8))
    rock(m, x - .2, z, size=.9)
    rock(m, x + .5, z - .3, size=.5)


@model
def sea(m):
    """Open water, 12 by 12. What reaches over an edge lies on the next piece, so that no edge shows."""
    half = 6
    m.field("#60adc7", 0, 0, 2 * half, 2 * half)
    for x, z, wide, long in (-3.5, 3.2, 3.4, 2.1), (3.1, -3.4, 3.6, 1.8), (4.6, 3.9, 1.5, 1), (-4.4, -4.2, 1.3, .8):
        m.patch("#64b0c9", m.outline(x, z, wide, long, 9, .24))
    for x, z in (-4.6, .4), (-3.2, -3.1), (-1.9, 4.9), (-1.2, 1.7), (-.4, -1.5), (1.5, -5.2), (2.2, 3.3), (2.9, -.6), (4.9, -4.1):
        crest(m, x, z, m.between(.6, 1))


def crest(m, x, z, reach, parts=12):
    def edge(part, side):
        along = 2 * part / parts - 1
        return x + along * reach, z + .09 * math.cos(along * reach * 7) + side * .1 * (1 - along * along)

    for part in range(parts):
        corners = edge(part, -1), edge(part, 1), edge(part + 1, 1), edge(part + 1, -1)
        m.paint("#7fc0d2", [corner for i, corner in enumerate(corners) if corner not in corners[:i]], .02)


@model
def isle_1(m):
    """Two lobes with palms."""
    land(m, (-2.6, -2, 3.2, 2.5), (.4, .2, 2.4, 2.6))
    rock(m, -.8, -.8, y=.3)
    m.keep_free(-.8, -.8, .5)
    palms(m, 4, -2.6, -2, 2, 1.5)
    palms(m, 3, .4, .2, 1.4, 1.6)
    islet(m, 6, 6.4)
    reef(m, -6.5, 6)


@model
def isle_2(m):
    """A fishing village with a landing stage."""
    land(m, (2.4, 2.6, 4, 3.1), (-1, .8, 2.4, 2.2))
    for x, z in m.places(6, .7, 2.2, 2.5, 2.3, 1.6, True):
        house(m, x, z, m.between(0, 180), .95, .3)
    palms(m, 4, -.8, .9, 1.4, 1.3)
    m.block(WOOD, 2.6, -1.2, .4, 2.6, .2)
    m.block(WOOD, 3.1, -2.4, 1.4, .4, .2)
    for x in 1.9, 3.4:
        with m.at(x, -1.4, 180):
            hull(m, WALL, WOOD, .45, 1.1)
    reef(m, -5.5, -6.5)


@model
def isle_3(m):
    """The lighthouse on its rock."""
    land(m, (-3, 2, 2.6, 2.2), green=False)
    m.terrace(STONE, MEADOW, m.outline(-3, 2, 1.9, 1.6, 8), 0, .7, .8)
    with m.at(-3.3, 2.2, y=.7, size=1.2):
        for i, color in enumerate((WALL, "#cf9a86", WALL)):
            m.lathe(color, 7, (.4 - i * .06, i * .5), (.34 - i * .06, i * .5 + .5))
        m.lathe("#8fadbf", 7, (.38, 1.5), (0, 1.95))
    house(m, -2.4, 1.6, 70, .7, .7)
    reef(m, 1.8, -1)
    reef(m, 4, -3.4)
    islet(m, 6.3, 5.5)


@model
def isle_4(m):
    """An atoll."""
    m.patch(LAGOON, m.outline(.3, 0, 4.4, 4, 12, .05))
    bars = (-3.6, .6, 1.1, 2.5), (-1, 3.7, 2.4, 1), (3.6, 2, 1.2, 2), (3, -2.8, 1.6, 1.1)
    land(m, *bars, green=False)
    m.patch(LAGOON, m.outline(0, .3, 2.5, 2.4, 12, .05))
    for x, z, wide, long in bars:
        palms(m, 2, x, z, wide * .6, long * .6, 0)


@model
def isle_5(m):
    """Open water."""
    islet(m, -5, -5)
    reef(m, 6.4, 6.5)


@model
def isle_6(m):
    """A wooded hill above a long beach."""
    land(m, (2.6, -1.6, 3.4, 3.8), (-.4, 2.2, 2.3, 3))
    top = m.terrace(shade(GROVE, .95), GROVE, m.outline(2.7, -1.6, 2, 2.2, 8), .3, 1, .75)
    m.terrace(STONE, STONE, grown(top, .75), 1, 1.8, .4)
    m.keep_free(2.7, -1.6, 1.7)
    for place in m.places(7, .45, .4, 1.2, 2, 2.6, True):
        leafy(m, *place, GROVE, .8, .3)
    reef(m, -6.6, -5.6)


@model
def isle_7(m):
    """A sleeping volcano."""
    land(m, (-1, 0, 4.6, 4.2))
    slope = m.terrace("#9aa58c", None, m.outline(-1, .2, 2.9, 2.7, 9, .1), .3, 1.1, .68)
    rim = m.terrace("#a09a96", None, slope, 1.1, 2.3, .5)
    m.terrace("#7f7a7c", "#8a6f6a", rim, 2.3, 1.9, .6)
    for x, z in (-3.4, -1.6), (1.6, -1.6), (-.8, -2.7), (2, 1):
        palm(m, x, z, .3)
    islet(m, 7, -6.8)


@model
def isle_8(m):
    """A wreck on a sandbank."""
    land(m, (2.6, 3.4, 2.9, 1.2), (5, 2, 1.3, 1.5), green=False)
    with m.at(1.2, 1.7, 58, tilt=-9):
        hull(m, shade(WOOD, .85), WOOD, 1.1, 3.2, .55)
        m.block(shade(WOOD, .9), 0, -1, .8, .7, .35, .5)
        m.drum(shade(WOOD, .8), 0, .3, .07, 1.6, .5, 3)
    palms(m, 2, 5, 2.2, .7, .9, 0)
    land(m, (-4.6, -4.6, 2, 1.7))
    palms(m, 3, -4.6, -4.6, 1.1, .9)


@model
def isle_9(m):
    """An old fort."""
    land(m, (0, -2, 3.9, 3.3))
    with m.at(0, -2, 18, y=.3):
        m.block(STONE, 0, 0, 2.8, 2.4, .55, top="#c9c5b6")
        for x in -1.4, 1.4:
            for z in -1.2, 1.2:
                m.drum(shade(STONE, 1.05), x, z, .45, .85, sides=6)
        house(m, 0, .2, 90, 1.2, .55)
    islet(m, -6, 5.6)
    reef(m, 4.6, 6)


@model
def isle_10(m):
    """A chain of small ones."""
    land(m, (-4.6, 4.8, 2, 1.7), (0, .2, 1.9, 1.6), (4.6, -4.6, 2.2, 1.9))
    palms(m, 3, -4.6, 4.8, 1.1, .9)
    palms(m, 2, 0, .2, 1, .8)
    house(m, 4.4, -4.4, 40, y=.3, roof="#c9b68a", wall=WOOD)
    palm(m, 5.4, -5, .3)


@model
def sailboat(m):
    """A boat with its wake."""
    m.face(SHOAL, (0, .02, .6), (.55, .02, -2), (0, .02, -.8), (-.55, .02, -2))
    hull(m, WALL, WOOD, .55, 1.4)
    m.lathe(WALL, 3, (.5, .25), (0, 1.5), wide=.5, z=-.1, turn=20)


@model
def gull(m):
    """A bird, as seen from high above it."""
    m.face("#dfeaea", (0, 0, .1), (.5, .1, -.16), (0, 0, -.1), (-.5, .1, -.16))


@model
def fish(m):
    """Upright, for a shoal is seen from its sides: as flat as a shadow in the water."""
    for side in (1, -1):
        m.face(shade(SHOAL, .88), (0, 0, .42), (0, .13 * side, .1), (0, 0, -.3), (0, -.13 * side, .1))
        m.face(shade(SHOAL, .88), (0, 0, -.2), (0, .14 * side, -.48), (0, -.14 * side, -.48))


# --- Landmarks: rare, large, and seen from far away

@model
def isle_whale(m):
    """A whale that has been taken for an island before."""
    skin, belly = "#5d8ba6", "#9db9c2"
    m.patch(SHOAL, m.outline(0, .5, 5, 8.6, 14, .06))
    m.patch(FOAM, m.outline(0, .9, 3.5, 6.9, 14, .05))
    m.add(f"sphere at 0 -.7 1 turn 0 8 0 size 6 4 12.4 detail 2 color {skin}")
    for x in -1.7, 1.7:
        m.add(f"sphere at {x} .55 4.9 size .8 .5 .9 detail 1 color {belly}")
        m.add(f"sphere at {x * 1.08} .7 5.15 size .34 .3 .36 detail 0 color #3f5363")
    for side in -1, 1:  # fins and fluke
        m.face(shade(skin, .93), (side * 2.6, .1, 2.6), (side * 5.6, .1, .2), (side * 5, .1, -.9), (side * 2.8, .1, .6))
        m.face(shade(skin, .93), (side * 5.6, .1, .2), (side * 2.6, .1, 2.6), (side * 2.8, .1, .6), (side * 5, .1, -.9))
        for turned in (0, 1):
            fluke = [(-.9, .25, -5), (-.9 + side * .5, .3, -4.6), (-.9 + side * 3.2, .35, -7.4), (-.9 + side * 1.2, .3, -7)]
            m.face(skin, *(fluke[::-1] if turned else fluke))
    for x, z in (-.8, -1), (.7, .2), (.1, -2.4):  # somebody has settled there
        m.patch(GROVE, m.outline(x, z, .01, .01, 5))
    m.terrace(MEADOW, MEADOW, m.outline(.2, -.9, 1.4, 1.9, 9), .95, 1.35, .9)
    palm(m, .5, -.2, 1.35)
    palm(m, -.3, -1.7, 1.35)
    house(m, .5, -1.4, 30, .8, 1.35)


@model
def isle_eruption(m):
    """The great volcano, awake."""
    land(m, (-.4, 0, 7.4, 7))
    slope = m.terrace("#93a084", None, m.outline(-.4, .2, 5.4, 5.1, 11, .08), .3, 1.4, .72)
    slope = m.terrace("#98908c", None, slope, 1.4, 3, .68)
    rim = m.terrace("#857d80", None, slope, 3, 4.2, .66)
    m.terrace("#6f696e", "#c98a62", rim, 4.2, 3.6, .72)
    for side, start, reach in (-1, 1.2, 4.6), (1, 1.4, 3.6):  # two streams run down to the sea
        for i in range(4):
            a, b = start + i * (reach - start) / 4, start + (i + 1) * (reach - start) / 4
            high = [4 - (n - start) * 3.2 / (reach - start) for n in (a, b)]
            m.face("#c58b66", (side * a - .4 - .28, high[0] + .25, -.5 * a), (side * a - .4 + .28, high[0] + .25, -.5 * a + .5),
                   (side * b - .4 + .3, high[1] + .25, -.5 * b + .5), (side * b - .4 - .3, high[1] + .25, -.5 * b))
    for x, z in (-5.6, -2.4), (-4.8, 3.8), (4.4, 3.6), (5, -2), (0, -5.6), (-2, 5.8):
        palm(m, x, z, .3)
    for x, z in (1.4, -5.4), (2.4, -5), (3.2, -4.2):
        house(m, x, z, m.between(0, 180), .9, .3)


@model
def isle_liner(m):
    """An ocean liner with its wake; there is dancing on deck."""
    m.face(SHOAL, (0, .02, 7), (3.4, .02, -9.8), (0, .02, -7), (-3.4, .02, -9.8))
    m.face(FOAM, (0, .04, 7.4), (1.9, .04, -8.6), (0, .04, -7), (-1.9, .04, -8.6))
    hull(m, "#5f7d95", "#cbb596", 3.2, 14, 1)
    m.block(WALL, 0, -.6, 2.2, 8.6, .7, 1)
    m.block(WALL, 0, -.2, 1.7, 6.4, .6, 1.7, top="#d8d0c0")
    m.sheet("#8bbccb", 0, -4.1, 1.2, 1.2, 1.72)
    for z in 1.6, -.2, -2:
        m.lathe("#c08d7c", 8, (.5, 0), (.42, 1.3), x=0, y=2.3, z=z, long=1.3)
        m.lathe("#5a6675", 8, (.42, 0), (.4, .25), (0, .25), x=0, y=3.6, z=z, long=1.3)
    for x in -1.25, 1.25:
        for z in -3, -1.4, .2, 1.8:
            with m.at(x, z, y=1.5):
                hull(m, WALL, WOOD, .35, .9)
