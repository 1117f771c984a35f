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
