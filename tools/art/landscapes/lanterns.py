"""The lantern festival, in the evening. Its lanterns are square and dull: small bright balls would pass for shots."""
import math

from model import bend, grown, model, shade
from props import furrows, hull, leafy, pond, rock

GRASS, YARD, WATER, TREE, PLUM = "#76a39a", "#9aa596", "#6b97b8", "#62998a", "#8f9cb4"
WALL, RED, ROOFS, STONE = "#d3c6b4", "#b0746a", ("#687891", "#687891", "#5f8689", "#a8746a"), "#9ea3a8"
LIGHT = "#c4b08c"
QUAY = 2.6  # from the middle of the canal


def roof(m, color, wide, long, y):
    """Its eaves sweep outwards."""
    m.lathe(color, 4, (.71, 0), (.42, .16), y=y, wide=wide, long=long)
    m.lathe(shade(color, 1.08), 4, (.42, .16), (0, .62), y=y, wide=wide, long=long)


def hall(m, x, z, wide=1.7, long=1.3, floors=1, color=None, y=0):
    color = color or m.any(*ROOFS)
    with m.at(x, z, y=y):
        for i in range(floors):
            size = 1 - i * .16
            m.lathe(RED if floors > 1 else WALL, 4, (.5, 0), (.5, .6), y=i * .7, wide=wide * size, long=long * size)
            roof(m, color, wide * size, long * size, i * .7 + .55)
    m.keep_free(x, z, max(wide, long) * .6)


def garden(m):
    m.rolling_ground(GRASS)
    for factor in .93, 1.07, 1.07:
        m.patch(shade(GRASS, factor), m.outline(m.between(-6, 6), m.between(-6, 6), m.between(2, 3.4), m.between(2, 3.4)))


def poles(m, count=7):
    for place in list(m.places(count, 1.1)):
        paper_lantern(m, *place, m.between(.9, 1.3))


def lanterns(m, x, z, wide):
    """A row on a string, and their light on the ground."""
    m.patch(shade(LIGHT, .9), m.outline(x, z, wide * .56, .9, 12, .05))
    m.patch(LIGHT, m.outline(x, z, wide * .53, .58, 12, .05))
    m.sheet("#6f6a74", x, z, wide, .04, .95)
    count = round(wide / .8)
    for i in range(count):
        place, color = x + (i + .5 - count / 2) * .8, m.any("#b8665c", "#b8665c", "#c79a62", "#a9707e")
        m.sheet("#d9bd8a", place, z, .46, .5, 1)
        m.sheet(color, place, z, .46, .34, 1.02)


def gate(m, x, z):
    for side in -1, 1:
        m.block(RED, x + side * .8, z, .2, .2, 1)
    with m.at(x, z):
        roof(m, ROOFS[0], 2.5, .8, 1)


def paper_lantern(m, x, z, size=1):
    """On a pole, with its light around it: squares of paper, since a bright ball would pass for a shot."""
    m.patch(shade(LIGHT, .88), m.outline(x, z, 1.1 * size, 1.1 * size, 10, .05))
    m.patch(LIGHT, m.outline(x, z, .7 * size, .7 * size, 10, .05))
    m.block(m.any("#b8665c", "#c79a62", "#a9707e"), x, z, .5 * size, .5 * size, .6 * size, .5, top="#d9bd8a", narrowing=.8)
    m.keep_free(x, z, .8 * size)


def trees(m, count, **area):
    for place in m.places(count, .75, **area):
        leafy(m, *place, m.any(TREE, TREE, PLUM), m.between(1.1, 1.6))


def yard(m, x, z, wide, long):
    m.field(shade(YARD, .88), x, z, wide + .4, long + .4)
    m.field(YARD, x, z, wide, long)


@model
def lanterns_1(m):
    """A pagoda in its yard."""
    garden(m)
    yard(m, 0, 0, 9, 10)
    m.block(STONE, 0, 1, 4.4, 4.4, .25)
    hall(m, 0, 1, 3, 3, 4, ROOFS[3], .25)
    gate(m, 0, -5)
    for x in -3.4, 3.4:
        hall(m, x, -2.6, 1.4, 2.2)
    m.keep_free(0, 0, 6.4)
    poles(m)
    trees(m, 14)


@model
def lanterns_2(m):
    """A street hung with lanterns."""
    garden(m)
    yard(m, 0, 0, 3, 17)
    for i in range(6):
        for x in -2.8, 2.8:
            hall(m, x, i * 2.6 - 6.5, 1.8, 2)
        lanterns(m, 0, i * 2.6 - 6.5, 4)
        m.keep_free(0, i * 2.6 - 6.5, 2.4)
    poles(m, 2)
    trees(m, 14)


@model
def lanterns_3(m):
    """A garden pond with a tea house."""
    garden(m)
    pond(m, 0, 0, 6.2, 5, shade(GRASS, 1.12), WATER)
    hall(m, 1, .8, 2, 2, 2, y=.1)
    for x, z, wide, long in (1, -1.2, .5, 2), (0, -2.2, 2.5, .5), (-1, -3.6, .5, 2.6):
        m.block(RED, x, z, wide, long, .2)
    for x, z in (-3, 1.4), (3.6, -1.2):
        rock(m, x, z, STONE, 1.2)
    poles(m)
    trees(m, 16)


@model
def lanterns_4(m):
    """Rice terraces."""
    garden(m)
    outline = m.outline(0, 0, 7.6, 7.2, 13, .12)
    for i, color in enumerate(("#8aa98e", "#7ba3a6", "#93ae8c", "#80a7a4")):
        outline = grown(m.terrace(shade(GRASS, .85), color, outline, i * .35, i * .35 + .35, .96), .76 - i * .04)
    hall(m, 0, 0, y=1.4)
    m.keep_free(0, 0, 7.8)
    poles(m)
    trees(m, 9)


@model
def lanterns_5(m):
    """The square where the dragon dances."""
    garden(m)
    yard(m, 0, 0, 12, 12)
    m.field(shade(YARD, .94), 0, 0, 8, 8)
    for x in -4, 0, 4:
        hall(m, x, 7.4, 2.8, 1.7, 1 if x else 2)
    gate(m, 0, -6.2)
    for x in -3.8, 3.8:
        lanterns(m, x, -5.3, 4)
    m.keep_free(0, 0, 8.2)
    poles(m)
    trees(m, 8)


@model
def lanterns_6(m):
    """Steep hills with a shrine."""
    garden(m)
    m.ribbon(YARD, .8, bend((-1, -9), (2, -4), (-2, 1), (2, 4), (0, 9)), True)
    for x, z, radius, high in (-5, -3, 2.6, 3), (5.4, 0, 2.8, 2.4), (-4.4, 5.4, 2.2, 2.6):
        foot = m.terrace(shade(TREE, 1.1), None, m.outline(x, z, radius, radius, 8), 0, high * .3, .7)
        m.terrace(STONE, shade(TREE, 1.15), foot, high * .3, high, .65)
        m.keep_free(x, z, radius)
    hall(m, 5.4, 0, 1.3, 1.3, 2, y=2.4)
    poles(m)
    trees(m, 14)


@model
def lanterns_7(m):
    """A night market."""
    garden(m)
    yard(m, 0, 0, 11, 10)
    for row in range(3):
        for i in range(5):
            m.gable(m.any(RED, "#b8916c", "#6f9496", "#8a86a6"), i * 2 - 4, row * 3.2 - 3.4, 1.3, 1.1, .35, .5)
        lanterns(m, 0, row * 3.2 - 2.2, 9.6)
    m.keep_free(0, 0, 7.2)
    poles(m)
    trees(m, 12)


@model
def lanterns_8(m):
    """A palace behind its wall."""
    garden(m)
    yard(m, 0, 0, 11, 13)
    for side in -1, 1:
        m.block(RED, side * 5.5, 0, .4, 13, .6, top=ROOFS[0])
        m.block(RED, 0, side * 6.5, 11, .4, .6, top=ROOFS[0])
        for z in -6.5, 6.5:
            hall(m, side * 5.5, z, 1.4, 1.4, y=.4)
        hall(m, side * 3.4, -1.5, 1.5, 3)
    m.field(shade(YARD, 1.08), 0, -2.5, 1.4, 8)
    hall(m, 0, 3, 4.6, 2.6, 2, "#ad8f6c")
    m.keep_free(0, 0, 8.6)
    poles(m)
    trees(m, 6)


@model
def canal(m):
    """It runs from side to side, under a bridge at each end of the tile. Its banks are models of their own."""
    garden(m)
    m.field(YARD, 0, 0, 20.04, 2 * QUAY + 1.6)
    m.field(WATER, 0, 0, 20.04, 2 * QUAY - .6)
    m.field(shade(WATER, .88), 0, QUAY - .5, 20.04, .4)
    for side in -1, 1:
        m.block(STONE, side * 9.4, 0, 1.24, 2 * QUAY + .6, .7)
        m.block(RED, side * 8.8, 0, .16, 2 * QUAY + .6, .9)


@model
def bank_1(m):
    """Houses by the canal."""
    for x in -6.6, -3.3, 0, 3.3, 6.6:
        hall(m, x, m.between(-1, -.4), 2.2, 1.6)
    trees(m, 4, z=1.8, long=.6)


@model
def bank_2(m):
    """A grove by the canal."""
    hall(m, 2, 0, 1.8, 1.8, 3)
    trees(m, 10, long=2)


@model
def bank_3(m):
    """Gardens by the canal."""
    for x, color in (-6, "#8aa98e"), (-1.4, "#7ba3a6"), (6.4, "#93ae8c"):
        furrows(m, color, x, 0, 4.2, 4.2)
    hall(m, 2.5, 0)


@model
def bank_4(m):
    """Stalls by the canal."""
    yard(m, 0, 0, 11, 3.6)
    for i in range(5):
        m.gable(m.any(RED, "#b8916c", "#6f9496"), i * 2 - 4, .6, 1.3, 1.1, .35, .5)
    lanterns(m, 0, -1.2, 9.6)
    for x in -7.6, 7.6:
        trees(m, 2, x=x, wide=1, long=2)


@model
def sampan(m):
    """A boat that goes along x."""
    with m.at(0, 0, 90):
        hull(m, "#7d6c6c", "#9c8878", .65, 1.9)
        m.gable(RED, 0, -.15, .7, .8, .3, .25)


@model
def dragon_head(m):
    """Of paper."""
    m.block(RED, 0, .1, .8, 1, .6, narrowing=.8)
    for x in -.28, .28:
        m.lathe("#b8916c", 3, (.14, .5), (0, 1.1), x=x, z=-.2)


@model
def dragon_body(m):
    """One piece of it."""
    m.gable(RED, 0, 0, .7, .85, .45, 0)
    m.gable("#b8916c", 0, 0, .2, .6, .2, .38)


# --- Landmarks: rare, large, and seen from far away

@model
def lanterns_lotus(m):
    """The great paper lotus on its lake, lit from within."""
    garden(m)
    pond(m, 0, 0, 8, 7.6, shade(GRASS, 1.12), WATER)
    m.patch("#8fb0bc", m.outline(0, 0, 5.6, 5.4, 14, .04))
    m.patch("#a9c0bd", m.outline(0, 0, 4.6, 4.4, 14, .04))
    for count, reach, high, color, wide in (9, 4.4, 1, "#b9838c", 1.5), (8, 3.3, 1.9, "#c7969a", 1.3), (6, 2.1, 2.6, "#d3aaa6", 1):
        for i in range(count):
            with m.at(0, 0, 360 * i / count + count * 7):
                for turned in 0, 1:
                    petal = [(0, .3, .5), (-wide, high * .55, reach * .62), (0, high, reach), (wide, high * .55, reach * .62)]
                    m.face(shade(color, .92 if turned else 1), *(petal[::-1] if turned else petal))
    m.lathe("#d9c08e", 9, (.9, .3), (.7, 1.1), (0, 1.3))
    for i in range(10):
        a = math.tau * i / 10 + .3
        m.sheet(RED if i % 2 else "#b8916c", 6.4 * math.sin(a), 6.1 * math.cos(a), .5, .5, .2)
    m.keep_free(0, 0, 8.2)
    trees(m, 7)


@model
def lanterns_lion(m):
    """A lion of red cloth, as large as a street, and the drummers in front of him."""
    garden(m)
    yard(m, 0, 0, 15, 15)
    mane, gold, cloth = "#b98d62", "#cbb083", "#a8635e"
    for i in range(7):
        m.lathe(shade(cloth, 1 if i % 2 else 1.1), 8, (2.3 - i * .12, 0), (2 - i * .12, 1.5), (0, 1.9), x=math.sin(i * .7) * .9, z=5.6 - i * 1.25)
    with m.at(-.5, -3.6, 0, 1, .3):
        for i in range(12):
            a = math.tau * i / 12
            m.lathe(mane, 4, (.7, 0), (0, 1.5), x=2.5 * math.sin(a), z=2.3 * math.cos(a))
        m.lathe(gold, 12, (2.3, 0), (2, 1.7), (0, 2))
        for x in -.85, .85:
            m.lathe("#e5ddcc", 8, (.55, 1.9), (.4, 2.2), (0, 2.25), x=x, z=.3)
            m.sheet("#4b4a58", x, .2, .34, .34, 2.28)
        m.block(cloth, 0, -1.1, 2.2, .7, .5, 1.6)
    for x in -4.6, -2.6, 2.2, 4.2:
        m.drum(RED, x, -6.4, .6, .7, sides=9)
        m.drum("#d8ccb8", x, -6.4, .5, .04, .7, sides=9)
    for x in -6.4, 6.4:
        for i in range(7):
            m.sheet(RED if i % 2 else "#b8916c", x, i * 2 - 6, .6, .8, 1)
    m.keep_free(0, 0, 9)


@model
def lanterns_tower(m):
    """Nine storeys, and a lantern on each corner of each."""
    garden(m)
    yard(m, 0, 0, 12, 12)
    m.block(STONE, 0, 0, 9, 9, .4)
    m.block(shade(STONE, 1.06), 0, 0, 7.4, 7.4, .4, .4)
    hall(m, 0, 0, 5.6, 5.6, 5, "#5f8689", .8)
    for floor in range(4):
        reach = 2.9 - floor * .42
        for x in -1, 1:
            for z in -1, 1:
                m.sheet(RED, x * reach, z * reach, .42, .42, 1.7 + floor * .7)
    for x in -5, 5:
        for z in -5, 5:
            hall(m, x, z, 1.6, 1.6, 2)
    m.keep_free(0, 0, 8.4)
    trees(m, 6)
