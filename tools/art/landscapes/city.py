"""The town. A tile has three by three blocks, and half a street on every side."""
from model import HALF, model, shade
from props import ROOFS, WALL, furrows, house, hull, leafy

ROAD, LINE, PAVEMENT, LAWN, TREE, WATER = "#a3a9b2", "#bfc3c8", "#c7c5bf", "#a6c092", "#84ad82", "#8dbbca"
PITCH = 2 * HALF / 3
SIDE = PITCH - 1.3
FLAT_ROOFS = "#9fb1c0", "#b5b3b4", "#c4a496", "#a5b8b4"


def building(m, x, z, wide, long, high, floors=0):
    wall, roof = m.any("#ddd5c6", "#d5c6b8", "#c9d0d4"), m.any(*FLAT_ROOFS)
    m.shadow(shade(PAVEMENT, .8), x, z, wide, long, high * .7)
    m.block(wall, x, z, wide, long, high, top=roof)
    m.sheet(shade(roof, .9), x + wide * .12, z + long * .1, wide * .35, long * .3, high + .02)
    for i in range(floors):
        low, left, front = (i + .4) * high / floors, x - wide * .4, z - long / 2 - .02
        m.face("#93a6b6", (left, low, front), (left, low + .25, front), (left + wide * .8, low + .25, front),
               (left + wide * .8, low, front))


def houses(m, x, z):
    m.field(LAWN, x, z, SIDE - .5, SIDE - .5)
    for a in -1.3, 1.3:
        for b in -1.3, 1.3:
            house(m, x + a, z + b, m.any(0, 90), 1.3)
    leafy(m, x, z + m.between(-1.5, 1.5), TREE, .9)


def terraces(m, x, z):
    m.field(LAWN, x, z, SIDE - .5, 1.6)
    for b in -1.7, 1.7:
        with m.at(x, z + b, 90):
            m.lathe(WALL, 4, (.71, 0), (.71, .8), wide=1.1, long=4.6)
            for i in range(3):
                m.gable(m.any(*ROOFS), 0, (i - 1) * 1.56, 1.3, 1.56, .5, .8)


def flats(m, x, z):
    for a, b in (-1.3, -1.3), (-1.3, 1.3), (1.3, 1.3):
        building(m, x + a, z + b, m.between(1.5, 2), m.between(1.5, 2), m.between(1, 1.9), 2)
    leafy(m, x + 1.3, z - 1.3, TREE, 1.1)


def offices(m, x, z):
    building(m, x - 1.2, z + .9, 2, 2, m.between(2.8, 3.6), 5)
    building(m, x + 1.4, z - .6, 1.6, 2.6, m.between(1.6, 2.4), 3)


def park(m, x, z):
    m.field(LAWN, x, z, SIDE - .3, SIDE - .3)
    m.patch(WATER, m.outline(x + .7, z - .6, 1.4, 1.1))
    m.keep_free(x + .7, z - .6, 1.3)
    for place in m.places(5, .55, x, z, 2, 2):
        leafy(m, *place, TREE, 1.1)


def car_park(m, x, z):
    m.field(shade(ROAD, 1.06), x, z - .9, SIDE - .5, 3)
    building(m, x, z + 1.7, 4.2, 1.3, .8)
    for i in range(10):
        if m.between(0, 1) < .6:
            m.block(m.any(*ROOFS, WALL), x + (i % 5 - 2) * .85, z - 1.8 + i // 5 * 1.6, .36, .75, .25, narrowing=.8)


def market(m, x, z):
    for i in range(6):
        m.gable(m.any("#c9a79a", "#a3bcc4", "#b9c4a0"), x + (i % 3 - 1) * 1.5, z - 1.6 + i // 3 * 1.4, 1, .9, .3, .4)
    house(m, x, z + 1.7, 90, 1.7, roof="#8fadbf")


def pitch(m, x, z):
    furrows(m, "#9bbd8e", x, z, SIDE - .6, 3.2, 5)
    m.field("#c4d6b8", x, z, .08, 3.2)
    for side in -1, 1:
        m.block("#9fb1c0", x, z + side * 2.1, 4.4, .7, .5, narrowing=.85)


def church(m, x, z):
    m.field(LAWN, x, z, SIDE - .5, SIDE - .5)
    house(m, x + .5, z, 90, 2, roof="#8fa9a6")
    m.block(WALL, x - 1.1, z, .9, .9, 2)
    m.block("#8fa9a6", x - 1.1, z, 1.05, 1.05, 1.2, 2, narrowing=0)
    leafy(m, x + 1.6, z - 1.8, TREE)


def basin(m, x, z):
    m.field(WATER, x, z, SIDE - .6, SIDE - .6)
    m.block("#b5a08c", x, z, .4, SIDE - .6, .15)
    for i in range(4):
        with m.at(x + m.any(-1, 1), z + i * 1.1 - 1.7, 90, y=.15):
            hull(m, WALL, m.any(*FLAT_ROOFS), .5, 1.3)


def works(m, x, z):
    m.block("#c4ada0", x - .5, z, 3.6, 3.6, .7)
    for i in range(3):
        m.gable("#a7adb6", x - 1.7 + i * 1.2, z, 1.2, 3.6, .45, .7)
    m.drum("#bd9a8c", x + 2, z + 1.2, .3, 2.4, sides=6, narrowing=.7)


def blocks(m, *kinds):
    """Row by row, as they are seen from above."""
    m.ground(ROAD)
    places = [((i % 3 - 1) * PITCH, (1 - i // 3) * PITCH) for i in range(9)]
    for x, z in places:
        m.field(PAVEMENT, x, z, SIDE, SIDE)
        for along in -1.5, 1.5:
            m.field(LINE, x + along, z + PITCH / 2, 1.1, .08)
            m.field(LINE, x + PITCH / 2, z + along, .08, 1.1)
    for kind, place in zip(kinds, places):
        kind(m, *place)


@model
def city_1(m):
    """Houses with gardens."""
    blocks(m, houses, houses, terraces, houses, park, houses, terraces, houses, houses)


@model
def city_2(m):
    """Offices."""
    blocks(m, flats, offices, flats, offices, offices, car_park, flats, park, offices)


@model
def city_3(m):
    """The old town."""
    blocks(m, terraces, church, terraces, houses, market, terraces, terraces, terraces, park)


@model
def city_4(m):
    """Sports grounds."""
    blocks(m, park, pitch, houses, flats, car_park, pitch, houses, park, terraces)


@model
def city_5(m):
    """The harbour."""
    blocks(m, works, basin, flats, basin, basin, market, terraces, car_park, basin)


@model
def city_6(m):
    """Works."""
    blocks(m, car_park, terraces, works, terraces, works, car_park, works, flats, houses)


@model
def city_7(m):
    """Parks."""
    blocks(m, houses, park, flats, park, church, park, flats, park, houses)


@model
def city_8(m):
    """Flats round a market."""
    blocks(m, flats, flats, pitch, terraces, market, flats, offices, houses, flats)


@model
def car(m):
    """It drives along x, in the colour of its renderer."""
    m.block("#ffffff", 0, 0, .95, .44, .22)
    m.block("#b4bcc6", 0, 0, .55, .4, .17, .22, top="#ffffff", narrowing=.8)
