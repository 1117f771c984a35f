"""The western desert. Its sand is dusty, not yellow: coins must shine on it."""
import math

from model import bend, grown, model, shade
from props import WOOD, house, palm, pond, rock

SAND, LIGHT, DARK, CLIFF, CACTUS, SHRUB = "#d6bb9a", "#dec7a8", "#c9ab8b", "#c08c6c", "#86a47c", "#b2a880"


def desert(m):
    """Blown sand lies on it here and there, and hard ground shows."""
    m.rolling_ground(SAND)
    for color in shade(SAND, .955), "#d9b693", "#dcc5a2":
        m.patch(color, m.outline(m.between(-6, 6), m.between(-6, 6), m.between(2, 3.6), m.between(1.6, 3)))


def cactus(m, x, z):
    with m.at(x, z, m.between(-35, 35), m.between(1, 1.4)):
        m.add(f"extrude size 1 1 .16 color {CACTUS} points -.09 0, -.09 .42, -.36 .42, -.36 .82, -.21 .82, -.21 .56, -.09 .56, "
              "-.09 1.05, .09 1.05, .09 .44, .21 .44, .21 .68, .36 .68, .36 .3, .09 .3, .09 0")


def dune(m, x, z, size):
    with m.at(x, z, m.between(-15, 15), size):
        m.face(LIGHT, (0, .2, .4), (.5, .15, .32), (1, 0, .05), (.6, 0, -.2), (0, 0, -.3), (-.6, 0, -.2), (-1, 0, .05),
               (-.5, .15, .32))
        m.face(DARK, (0, .2, .4), (-.5, .15, .32), (-1, 0, .05), (-.55, 0, .55), (0, 0, .7), (.55, 0, .55), (1, 0, .05),
               (.5, .15, .32))


def mesa(m, x, z, wide, long, high):
    outline = m.outline(x, z, wide, long, 9)
    m.patch(DARK, [(a + high * .3, b + high * .15) for a, b in grown(outline, 1.08)])
    outline = m.terrace(shade(CLIFF, 1.06), None, outline, 0, high * .3, .76)
    outline = m.terrace(shade(CLIFF, .93), None, outline, high * .3, high * .65, .95)
    m.terrace(CLIFF, shade(CLIFF, 1.1), outline, high * .65, high, .94)
    m.keep_free(x, z, max(wide, long))


def waste(m, dunes=2, cacti=3):
    """What fills the rest of every tile."""
    for place in m.places(dunes, 2):
        dune(m, *place, m.between(1.8, 2.6))
    for place in m.places(cacti, .7):
        cactus(m, *place)
    for place in m.places(7, .7):
        rock(m, *place, m.any(SHRUB, SHRUB, shade(CLIFF, 1.08)), m.between(.5, .9))


def shop(m, x, z, turn):
    with m.at(x, z, turn):
        color = m.any(WOOD, "#b99f86", "#a8908a", "#9ba59f")
        m.block(color, 0, 0, 1.2, 1.4, .7, top=shade(color, .9))
        m.block(shade(color, 1.12), 0, -.7, 1.25, .12, 1.1)
        m.sheet("#dcccb2", 0, -.98, 1.2, .45, .5)


def water_tower(m, x, z):
    m.lathe(shade(WOOD, .8), 4, (.45, 0), (.3, .8), x=x, z=z)
    m.lathe(WOOD, 6, (.5, .8), (.5, 1.3), (0, 1.6), x=x, z=z)


def fence(m, x, z, wide, long):
    for side in -.5, .5:
        m.sheet(shade(WOOD, .85), x + side * wide, z, .1, long, .25)
        m.sheet(shade(WOOD, .85), x, z + side * long, wide, .1, .25)


@model
def western_1(m):
    """Dunes."""
    desert(m)
    waste(m, 8, 4)


@model
def western_2(m):
    """Table mountains."""
    desert(m)
    mesa(m, -3, 3, 4, 3.2, 2.6)
    mesa(m, 4.4, -3.6, 2.6, 2.8, 2)
    mesa(m, 3.6, 5.6, 1.3, 1.2, 2.4)
    waste(m)


@model
def western_3(m):
    """An oasis."""
    desert(m)
    m.patch("#bdb98a", m.outline(1, 0, 5, 4))
    pond(m, 1, 0, 2.9, 2.1, "#a3ba8a", "#86bdc2")
    for place in m.places(8, .55, 1, 0, 4.3, 3.4, True):
        palm(m, *place)
    m.keep_free(1, 0, 4.5)
    waste(m, 3, 2)


@model
def western_4(m):
    """A railway from one hill into the next."""
    desert(m)
    m.field(DARK, -2, 0, 1.2, 12)
    for i in range(14):
        m.field(shade(WOOD, .9), -2, i * .75 - 4.9, .9, .2)
    for x in -2.25, -1.75:
        m.field("#85838a", x, 0, .09, 12)
    mesa(m, -2, 7, 2.8, 2.4, 2)
    mesa(m, -2, -7, 2.6, 2.4, 1.6)
    m.block("#c4b29c", -.5, .5, 1.2, 4, .15)
    house(m, .4, .6, 0, 1.6, wall=WOOD, roof="#9ba59f")
    water_tower(m, -3.6, 2)
    for z in -3, 0, 3:
        m.keep_free(-1.5, z, 3)
    waste(m)


@model
def western_5(m):
    """A town of one street."""
    desert(m)
    m.ribbon(LIGHT, 2.2, bend((-1, -9), (.6, -5), (0, 0), (-.4, 5), (1.5, 9)), True)
    for z in -4.2, -2.5, -.8, 1, 2.8:
        for side in -1, 1:
            shop(m, side * 2.3, z + side * .3, side * 90)
        m.keep_free(0, z, 3.4)
    house(m, -2.4, 5, 90, 1.3)
    water_tower(m, 4.2, 3.6)
    waste(m, 2)


@model
def western_6(m):
    """A dry river between rocks."""
    desert(m)
    bed = bend((-8.5, -7), (-1, -6), (-3, 1), (4, 2), (3, 6), (8.5, 8))
    m.ribbon(DARK, 2.4, bed)
    m.ribbon(shade(DARK, .94), 1.1, bed[1:-1])
    for place in bed[0], bed[-1]:
        m.patch(DARK, m.outline(*place, 1.3, 1.3))
    mesa(m, 3.8, -3.6, 2.4, 2, 1.4)
    mesa(m, -4.4, 5.4, 2.6, 2.2, 1.8)
    waste(m, 1, 4)


@model
def western_7(m):
    """A ranch with its windpump."""
    desert(m)
    m.patch("#c2b88c", m.outline(1, 0, 6.4, 5.4))
    m.field(DARK, 3, -1.6, 4.4, 3.4)
    fence(m, 3, -1.6, 4.4, 3.4)
    for x, z in m.places(6, .45, 3, -1.6, 1.7, 1.2):
        with m.at(x, z, m.between(0, 180)):
            m.block(m.any("#96786a", "#7f7270"), 0, 0, .28, .6, .3)
    house(m, -2, 1.6, 90, 1.5, wall=WOOD)
    house(m, 1.6, 2.6, 0, 1.7, wall="#b4857a", roof="#9ba59f")
    m.lathe(shade(WOOD, .85), 4, (.4, 0), (0, 2), x=-2.4, z=-2)
    m.keep_free(1, 0, 5.4)
    waste(m, 2)


@model
def western_8(m):
    """Needles of rock."""
    desert(m)
    for place in list(m.places(5, 2.2, wide=7.5, long=7.5)):
        mesa(m, *place, m.between(1.1, 1.8), m.between(1.1, 1.6), m.between(2.2, 3.2))
    waste(m, 1)


@model
def western_9(m):
    """Covered wagons on their trail."""
    desert(m)
    trail = bend((7, -9), (5, -3), (-3, -1), (-4, 5), (-1, 9))
    m.ribbon(LIGHT, 1.3, trail, True)
    for (x, z), turn in zip(trail[3:9:2], (-50, -70, -30)):
        with m.at(x, z, turn):
            m.block(WOOD, 0, .1, .55, 1.2, .25)
            m.gable("#e6dcc8", 0, 0, .65, .95, .45, .25)
            m.block("#96786a", 0, 1.1, .4, .55, .3)
    waste(m, 3, 6)


@model
def locomotive(m):
    """It waits at the stop with two wagons."""
    m.block("#727884", 0, 1.5, .5, 1.1, .5, narrowing=.8)
    m.block("#8b7672", 0, .8, .65, .55, .8)
    m.drum("#60656f", 0, 1.8, .12, .45, .45, 5, 1.5)
    for z in -.3, -1.7:
        m.block("#a3867a", 0, z, .65, 1.25, .6, top="#b9aa9a")


@model
def wind_wheel(m):
    """Blades that turn about z."""
    m.add("repeat 5 turn 0 0 72")
    m.depth += 1
    m.face("#d9d4c8", (0, 0, 0), (-.2, .8, 0), (.2, .8, 0))


@model
def tumbleweed(m):
    """A dry bush."""
    m.add(f"sphere size .55 detail 0 color {shade(SHRUB, .88)}")


# --- Landmarks: rare, large, and seen from far away

@model
def western_bones(m):
    """Somebody very large lay down here."""
    desert(m)
    bone = "#e8ddc6"
    spine = bend((6.6, -6.8), (4, -3.6), (.6, -1), (-1.6, 2.6), (-4.4, 5.4))
    for i, (x, z) in enumerate(spine):
        part = i / (len(spine) - 1)
        size = .35 + .75 * math.sin(math.pi * min(1, part * 1.1))
        m.block(bone, x, z, size, size * .8, size * .7)
        if not .25 < part < .85:
            continue
        for side in -1, 1:
            reach = 3 * math.sin(math.pi * (part - .15) / .8)
            for low, high, turned in (0, 1, 0), (0, 1, 1):
                rib = [(x, .8, z - .14), (x, .8, z + .14), (x + side * reach * .8, .9, z + side * reach * .5 + .14),
                       (x + side * reach, 0, z + side * reach * .62), (x + side * reach * .8, .9, z + side * reach * .5 - .14)]
                m.face(bone, *(rib[::-1] if turned else rib))
    with m.at(-5.6, 6.8, -40, 1.5):
        m.lathe(bone, 7, (.9, 0), (.8, .7), (.3, .95), (0, .95), long=1.25)
        m.block(bone, 0, 1.2, .9, 1.2, .5, narrowing=.75)
        for x in -.42, .42:
            m.sheet("#7c6a5c", x, .35, .36, .42, .98)
    m.keep_free(0, 0, 6)
    waste(m, 1, 3)


@model
def western_cat(m):
    """A table mountain that has been a cat since before there were pilots."""
    desert(m)
    head = [(-4.6, 6.4), (-1.8, 4.4), (1.8, 4.4), (4.6, 6.4), (5.4, 1.6), (4.6, -2.4), (2.2, -5), (-2.2, -5), (-4.6, -2.4), (-5.4, 1.6)]
    m.patch(DARK, [(x * 1.08 + .9, z * 1.08 + .5) for x, z in head])
    outline = m.terrace(shade(CLIFF, 1.06), None, head, 0, 1, .93)
    outline = m.terrace(shade(CLIFF, .93), None, outline, 1, 2, .97)
    m.terrace(CLIFF, shade(CLIFF, 1.14), outline, 2, 2.8, .95)
    for side in -1, 1:
        m.face("#7f6253", (side * 2.1 - .9, 2.84, 1.2), (side * 2.1, 2.84, 1.9), (side * 2.1 + .9, 2.84, 1.2), (side * 2.1, 2.84, .7))
        m.face(shade(CLIFF, .88), (side * 3.9, 2.84, 4.6), (side * 4, 2.84, 2.8), (side * 2.4, 2.84, 3.6))
        m.face(shade(CLIFF, .88), (side * 2.4, 2.84, 3.6), (side * 4, 2.84, 2.8), (side * 3.9, 2.84, 4.6))
        for i in range(3):
            m.sheet("#8a6c5c", side * 3.4, -1 - i * .6, 1.7, .13, 2.84)
    m.face("#8a5f55", (-.6, 2.86, -.7), (.6, 2.86, -.7), (0, 2.86, -1.5))
    m.sheet("#8a6c5c", 0, -2, .14, 1, 2.86)
    m.keep_free(0, 0, 6.8)
    waste(m, 1, 3)


@model
def western_crater(m):
    """What came down last night, and those who came to look."""
    desert(m)
    outline = m.outline(0, .4, 5.4, 5, 14, .06)
    rim = m.terrace(shade(SAND, .95), None, outline, 0, .9, .82)
    inner = m.terrace(shade(DARK, .9), None, rim, .9, .35, .72)
    m.terrace(shade(DARK, .84), shade(DARK, .78), inner, .35, .08, .75)
    with m.at(.3, .6, 20, 1.5, .3, 14):
        m.lathe("#8fa3ae", 14, (0, 0), (1.5, .3), (1.5, .4), (.6, .7), (0, .7))
        m.lathe("#93c0a6", 10, (.62, .7), (.45, 1.1), (0, 1.2))
    m.keep_free(0, .4, 6)
    for x, z, turn in (-6.2, -4.8, 30), (-4.6, -6.6, 60), (6.4, -5, 110):
        with m.at(x, z, turn):
            m.gable(m.any("#b9a58a", "#9ba59f"), 0, 0, 1.2, 1.4, .7, 0)
        m.keep_free(x, z, 1.2)
    waste(m, 1, 4)
