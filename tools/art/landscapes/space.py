"""Space. The stars behind it are no part of a tile; all that drifts here is dim, and what is round is large."""
import math

from model import model, shade

ROCK, HULL, PANEL = "#666b92", "#8992b0", "#4a64a0"


def boulder(m, x, z, size, color=ROCK):
    turn = " ".join(str(round(m.between(0, 360))) for _ in range(3))
    m.add(f"sphere at {x:.1f} {m.between(-3, 0):.1f} {z:.1f} turn {turn} size {size * 1.4:.2f} {size:.2f} {size * .85:.2f} "
          f"detail 0 color {shade(color, m.between(.85, 1.1))}")


def rubble(m, count, color=ROCK, **area):
    for place in m.places(count, 1.1, **area):
        boulder(m, *place, m.between(.6, 1.5), color)


def planet(m, x, z, radius, *colors, ring=None):
    """Its colours are bands from pole to pole."""
    with m.at(x, z, m.between(-60, 60), y=-radius * .7, tilt=35):
        bands = 9
        for i in range(bands):
            profile = [(radius * math.sin(math.pi * n / bands), -radius * math.cos(math.pi * n / bands)) for n in (i, i + 1)]
            m.lathe(colors[i % len(colors)], 18, *profile)
        for inner, outer, factor in ((1.3, 1.55, 1), (1.62, 1.75, .85)) if ring else ():
            m.lathe(shade(ring, factor), 26, (radius * outer, 0), (radius * inner, .01))
    m.keep_free(x, z, radius * (1.8 if ring else 1.1))


def panels(m, x, z, count):
    for i in range(count):
        m.sheet(PANEL, x + (i - (count - 1) / 2) * .75, z, .65, 1.9, .1)


@model
def space_1(m):
    """A field of rocks."""
    rubble(m, 13)


@model
def space_2(m):
    """A planet with rings."""
    planet(m, -1.5, 0, 3.7, "#7d76a6", "#8b80a8", "#736ea0", ring="#62679a")
    rubble(m, 3)


@model
def space_3(m):
    """A station."""
    with m.at(2, 1, 25, y=-1):
        m.block(HULL, 0, 0, 9, .3, .2)
        for z in -1.6, 0, 1.6:
            m.block(HULL, 0, z, 1.2, 1.45, .7, narrowing=.75)
        for x in -3.2, 3.2:
            for z in -1.25, 1.25:
                panels(m, x, z, 4)
    m.keep_free(2, 1, 5.5)
    rubble(m, 3)


@model
def space_4(m):
    """A world of water, and its moon."""
    planet(m, 3, -1, 4.6, "#467ba0", "#4c86a2", "#4a80a4", "#5590a0")
    planet(m, -5.4, 5.4, 1.7, "#70769a", "#6a7094")
    rubble(m, 2)


@model
def space_5(m):
    """A base on a drifting rock."""
    outline = m.outline(-2, 0, 5, 4.2)
    top = m.terrace(shade(ROCK, .85), None, outline, -1.6, -.6, .96)
    m.terrace(shade(ROCK, .95), ROCK, top, -.6, 0, .82)
    for x, z, radius in (-3.8, 1.2, .9), (-.4, -1.8, .7), (-3.4, -1.6, .5):
        m.patch(shade(ROCK, .86), m.outline(x, z, radius, radius, 8, .05))
    m.lathe("#7a9ab4", 8, (1, 0), (.75, .55), (0, .85), x=-.6, z=1)
    m.block(HULL, -1.9, -.1, 1.5, .6, .45)
    m.keep_free(-2, 0, 5.2)
    rubble(m, 4)


@model
def space_6(m):
    """A belt of ice."""
    for i in range(13):
        boulder(m, i * 1.35 - 8, i * 1.1 - 6.6 + m.between(-2, 2), m.between(.6, 1.3), "#55729a")


@model
def space_7(m):
    """A rusty giant."""
    planet(m, 1, 0, 5.8, "#8a6c80", "#96767f", "#80667e", "#927c88")
    rubble(m, 3)


@model
def space_8(m):
    """A freighter that nobody steers any more."""
    with m.at(-2, -1, -35, y=-1.5):
        m.block(shade(HULL, .8), 0, 0, .7, 9, .4)
        m.block(HULL, 0, 4.8, 1.9, 1.8, .9, narrowing=.6)
        m.block(shade(HULL, .9), 0, -4.6, 2.6, 1.4, .8, narrowing=.8)
        for i in range(9):
            m.block(m.any("#5d7f9c", "#85718c", "#648a8c"), i % 2 * 1.5 - .75, i // 2 * 1.45 - 2.9, 1, 1.25, .6)
    m.keep_free(-2, -1, 5)
    rubble(m, 4)


@model
def space_9(m):
    """Almost nothing."""
    rubble(m, 4, z=6, long=3)


@model
def asteroid(m):
    """A large one, to tumble."""
    m.add(f"sphere size 3 2.2 2 detail 0 color {ROCK}")
    m.add(f"sphere at .8 .4 .2 turn 30 40 0 size 1.8 detail 0 color {shade(ROCK, 1.06)}")


@model
def far_satellite(m):
    """Its dish looks along z."""
    m.block(HULL, 0, 0, .6, .8, .5, -.25)
    m.add(f"cone at 0 0 .55 turn -90 0 0 size 1 .35 1 sides 7 color {shade(HULL, .9)}")
    for x in -1.15, 1.15:
        m.add(f"box at {x} 0 0 size 1.4 .05 .7 color {PANEL}")


@model
def tether(m):
    """A line along x, for a TransformStretchbetweener."""
    m.sheet(shade(HULL, .8), 0, 0, 1 / .6, .07, 0)
