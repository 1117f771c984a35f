"""The town. A tile has three by three blocks, and half a street on every side."""
import math

from model import HALF, bend, model, shade
from props import WALL, furrows, house, hull, leafy

ROAD, LINE, PAVEMENT, LAWN, TREE, WATER = "#a3a9b2", "#bfc3c8", "#c7c5bf", "#a6c092", "#84ad82", "#8dbbca"
PITCH = 2 * HALF / 3
SIDE = PITCH - 1.3
ROOFS = "#b9a399", "#b9a399", "#9eabb3", "#b0a18f"  # coins must shine on them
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
            house(m, x + a, z + b, m.any(0, 90), 1.3, roof=m.any(*ROOFS))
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
    blocks(m, houses, terraces, houses, pitch, houses, market, terraces, park, houses)


@model
def city_2(m):
    """Offices."""
    blocks(m, flats, offices, car_park, offices, flats, offices, park, offices, works)


@model
def city_3(m):
    """The old town."""
    blocks(m, terraces, church, houses, park, market, terraces, houses, terraces, car_park)


@model
def city_4(m):
    """Sports grounds."""
    blocks(m, park, pitch, houses, flats, car_park, terraces, pitch, park, flats)


@model
def city_5(m):
    """The harbour."""
    blocks(m, works, basin, flats, basin, market, basin, terraces, basin, car_park)


@model
def city_6(m):
    """Works."""
    blocks(m, car_park, works, terraces, works, flats, car_park, houses, works, park)


@model
def city_7(m):
    """Parks."""
    blocks(m, houses, park, flats, church, houses, park, flats, terraces, pitch)


@model
def city_8(m):
    """Flats round a market."""
    blocks(m, flats, terraces, pitch, houses, market, flats, offices, church, houses)


@model
def car(m):
    """It drives along x, in the colour of its renderer."""
    m.block("#ffffff", 0, 0, .95, .44, .22)
    m.block("#b4bcc6", 0, 0, .55, .4, .17, .22, top="#ffffff", narrowing=.8)


# --- Landmarks: rare, large, and seen from far away

@model
def city_funfair(m):
    """The fair is in town."""
    m.ground(ROAD)
    m.field("#b7c2a0", 0, 0, 18.6, 18.6)
    m.field(PAVEMENT, 0, 0, 2, 18.6)
    m.field(PAVEMENT, 0, -1, 18.6, 2)
    stripes = "#c98f86", "#e3d9c8"
    for x, z, radius in (-5, 4.4, 2.9), (5.6, -5.6, 2.2), (-6, -5.8, 1.7):  # tents and a roundabout
        with m.at(x, z):
            m.drum("#d8ccb8", 0, 0, radius * .94, .8, sides=12)
            for i in range(12):
                a, b = (math.tau * n / 12 for n in (i, i + 1))
                m.face(stripes[i % 2], (0, radius * .95, 0), (radius * math.sin(a), .8, radius * math.cos(a)),
                       (radius * math.sin(b), .8, radius * math.cos(b)))
    track = bend((2.6, 1.4), (8.6, 1.2), (8.4, 8.4), (5, 8.6), (5.4, 4), (2.4, 4.2), (2.4, 8.4))
    for i, ((x, z), (u, w)) in enumerate(zip(track, track[1:])):
        low, high = (1.4 + 1.1 * math.sin(n * .9) for n in (i, i + 1))
        a, b = (w - z) * .3 / max(.1, math.dist((x, z), (u, w))), (x - u) * .3 / max(.1, math.dist((x, z), (u, w)))
        m.face("#86a0b8", (x - a, low, z - b), (u - a, high, w - b), (u + a, high, w + b), (x + a, low, z + b))
        m.face("#86a0b8", (x + a, low, z + b), (u + a, high, w + b), (u - a, high, w - b), (x - a, low, z - b))
        if i % 2:
            m.block("#a9b4bf", x, z, .14, .14, low)
    with m.at(-.2, -5.6, 0, 1, 2.6, -40):  # the big wheel leans, so that one sees it from above
        for i in range(12):
            a, b = (math.tau * n / 12 for n in (i, i + 1))
            ring = [(2.9 * math.sin(a), 0, 2.9 * math.cos(a)), (2.9 * math.sin(b), 0, 2.9 * math.cos(b)),
                    (2.6 * math.sin(b), 0, 2.6 * math.cos(b)), (2.6 * math.sin(a), 0, 2.6 * math.cos(a))]
            spoke = [(0, 0, 0), (2.7 * math.sin(a - .04), 0, 2.7 * math.cos(a - .04)), (2.7 * math.sin(a + .04), 0, 2.7 * math.cos(a + .04))]
            for part in ring, spoke:  # seen from both sides
                m.face("#8aa3ba", *part)
                m.face("#8aa3ba", *part[::-1])
            m.block(m.any(*ROOFS), 2.9 * math.sin(a), 2.9 * math.cos(a), .55, .55, .4)
    for i in range(6):
        m.gable(m.any("#c9a79a", "#a3bcc4", "#b9c4a0"), -8 + i * 1.5, .9, 1, .9, .3, .4)


@model
def city_stadium(m):
    """Everybody is at the match."""
    m.ground(ROAD)
    m.field(PAVEMENT, 0, 0, 18.6, 18.6)
    oval = [(7.4 * math.sin(a), 8.6 * math.cos(a)) for a in (math.tau * i / 20 for i in range(20))]
    outer = m.terrace("#c9c2b6", None, oval, 0, 3, .97)
    edge = m.terrace("#8fa6ba", None, outer, 3, 3.3, .86)
    for i in range(3):
        edge = m.terrace(("#b58f88", "#a9b4c0", "#b58f88")[i], None, edge, 3 - i, 2 - i, .88)
    m.patch("#8fb784", edge)
    m.sheet("#9cc290", 0, 0, 4.6, 6.8, .06)
    for z in -2.3, 0, 2.3:
        m.sheet("#8fb784", 0, z, 4.6, 1.1, .07)
    m.sheet("#d5e2cc", 0, 0, 4.6, .08, .08)
    for x in -8, 8:
        for z in -8, 8:
            m.block("#a9b4bf", x, z, .3, .3, 4)
            m.block("#dfe4e4", x, z, 1, .4, .5, 4)


@model
def city_citadel(m):
    """The old star-shaped citadel in its moat."""
    m.ground(ROAD)
    m.field(LAWN, 0, 0, 18.6, 18.6)
    def star(inner, outer):
        return [((outer if i % 2 else inner) * math.sin(math.tau * i / 12), (outer if i % 2 else inner) * math.cos(math.tau * i / 12))
                for i in range(12)]
    m.patch(WATER, star(7, 9.2))
    m.terrace("#b9aa98", LAWN, star(5.2, 7.6), 0, .9, .94)
    m.terrace("#c4b5a2", "#c7c0b0", star(3.8, 5.4), .9, 1.5, .95)
    m.block("#b5a28e", 0, -6.6, 1.3, 4.4, .35)
    with m.at(0, 0, y=1.5):
        for x in -1.7, 1.7:
            for z in -1.7, 1.7:
                m.drum(WALL, x, z, .5, 1.5, sides=8)
                m.lathe("#8fa9a6", 8, (.65, 1.5), (0, 2.4), x=x, z=z)
        house(m, 0, 0, 0, 2.6, roof="#8fa9a6")
    for i in range(10):
        a = math.tau * i / 10
        leafy(m, 4.5 * math.sin(a), 4.5 * math.cos(a), TREE, .8, .9)
