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


# --- Landmarks: rare, large, and seen from far away

@model
def space_pad(m):
    """A rocket on its pad, on a moon that is just large enough."""
    outline = m.outline(0, 0, 7.2, 6.6, 13)
    top = m.terrace(shade(ROCK, .82), None, outline, -2.4, -.9, .96)
    m.terrace(shade(ROCK, .92), ROCK, top, -.9, 0, .84)
    for x, z, radius in (-4.2, 2.2, 1), (3.6, 3.4, .8), (4.2, -2.4, .6):
        m.patch(shade(ROCK, .86), m.outline(x, z, radius, radius, 8, .05))
    m.lathe(shade(HULL, .8), 8, (2.6, 0), (2.4, .3), (0, .3), x=-.4, z=-.6)
    m.sheet("#a8845f", -.4, -.6, 2.6, .3, .32)
    m.sheet("#a8845f", -.4, -.6, .3, 2.6, .32)
    with m.at(-.4, -.6, 0, 1, .3, 24):
        m.lathe("#a9b2cc", 10, (.5, 0), (.75, .8), (.75, 3), (.4, 4.2), (0, 4.8))
        m.lathe("#a26a74", 10, (.76, 2.6), (.76, 3))
        for turn in 0, 120, 240:
            with m.at(0, 0, turn):
                m.block("#a26a74", 0, .95, .12, .9, 1.2, narrowing=.4)
    m.block(HULL, -2.6, -1.6, .6, .6, 3.8)
    m.block(HULL, -1.6, -1.2, 1.8, .25, .2, 2.8)
    m.lathe("#7a9ab4", 8, (1.1, 0), (.8, .6), (0, .95), x=2.6, z=.4)
    m.keep_free(0, 0, 7.4)
    rubble(m, 2)


@model
def space_wheel(m):
    """A city that turns."""
    with m.at(0, 0, 15, y=-2, tilt=10):
        for outer, inner, low, color in (8.4, 7.2, 0, HULL), (7.2, 7, .3, PANEL), (8.6, 8.4, -.2, PANEL):
            m.lathe(shade(color, .85), 28, (outer, low), (outer, low + .8))
            m.lathe(color, 28, (outer, low + .8), (inner, low + .8))
            m.lathe(shade(color, .8), 28, (inner, low + .8), (inner, low))
        for turn in range(0, 360, 60):
            with m.at(0, 0, turn):
                m.block(shade(HULL, .9), 0, 4.4, .5, 5.6, .4, .2)
                m.block("#8aa0b8", 0, 7.8, 1.1, .8, .5, .8)
        m.lathe(HULL, 10, (1.9, 0), (1.6, 1.2), (.8, 1.8), (0, 1.8))
        m.lathe("#6f93b4", 10, (.8, 1.8), (.5, 2.3), (0, 2.4))
    m.keep_free(0, 0, 8.6)


@model
def space_comet(m):
    """It comes by every seventy-six years."""
    with m.at(3.4, 4.4, 38, y=-2):
        for wide, long, color in (3.4, 15, "#4d6285"), (2, 12, "#58739a"), (.9, 9, "#6a8bb0"):
            m.sheet(color, 0, 0, .01, .01, 0)
            y = (4 - wide) * .1
            m.face(color, (-wide, y, 0), (wide, y, 0), (wide * .45, y, -long), (0, y, -long * .86), (-wide * .45, y, -long))
        m.add("sphere at 0 .6 .4 turn 20 40 0 size 4.4 3.6 4 detail 1 color #8fb0c8")
        m.add("sphere at .6 1.4 .9 turn 60 10 0 size 2.6 2.4 2.4 detail 0 color #a4c2d4")
    m.keep_free(0, 0, 8)
