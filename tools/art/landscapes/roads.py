"""Country roads. A highway and a railway take turns from side to side; what lies between them is drawn by chance.
A lane runs along the edge between two tiles, on bridges that hide where the traffic of one tile ends."""
from model import model, shade
from props import STONE, WALL, WOOD, furrows, house, leafy, pond

GRASS, TREE, ROAD, LINE = "#9dbb87", "#7aa578", "#9298a2", "#c2c5c8"
CROPS = "#b9bf8a", "#8fb382", "#b3a488", "#a9c28e", "#c2bb94"
BRIDGE = 1  # half its width


def lane(m, crossing):
    m.ground(GRASS)
    for side in -1, 1:
        m.field(shade(ROAD, 1.12), side * (10 - BRIDGE / 2), 0, BRIDGE + .02, 20.04)
        m.block(STONE, side * (10 - BRIDGE / 2), 0, BRIDGE + .02, crossing + 1.4, .75, top=shade(ROAD, 1.16))
        m.block(WALL, side * (10 - BRIDGE), 0, .12, crossing + 1.4, .9)


def railway(m):
    lane(m, 3)
    m.field("#b0aa9e", 0, 0, 20.04, 3)
    for z in -.7, .7:
        m.field("#9c9084", 0, z, 20.04, .8)
        for rail in -.22, .22:
            m.field("#bfc2c6", 0, z + rail, 20.04, .07)


def trees(m, count, **area):
    for place in m.places(count, .7, **{"wide": 8, "long": 2.3, **area}):
        leafy(m, *place, TREE, m.between(1.1, 1.5))


@model
def highway(m):
    """Four lanes."""
    lane(m, 5.4)
    m.field(ROAD, 0, 0, 20.04, 5.4)
    m.field(shade(GRASS, .95), 0, 0, 20.04, .6)
    for side in -1, 1:
        m.field(LINE, 0, side * 2.55, 20.04, .06)
        for i in range(8):
            m.field(LINE, i * 2.5 - 8.75, side * 1.45, 1.1, .07)


@model
def railway_stop(m):
    """Two tracks and a platform."""
    railway(m)
    m.block("#c7c5bf", 0, 2, 8, .9, .2)
    m.block("#8fadbf", 0, 2.1, 4, .9, .1, .7)


@model
def railway_line(m):
    """Two tracks."""
    railway(m)
    house(m, 5, 2.2, 90, .8)


@model
def farmland_1(m):
    """Three fields."""
    for x in -5.8, 0, 5.8:
        furrows(m, m.any(*CROPS), x, 0, 5.4, 5.6, 5)


@model
def farmland_2(m):
    """A farm."""
    furrows(m, CROPS[0], -5.6, 0, 5.6, 5.6, 5)
    m.patch("#bdb49a", m.outline(1, 0, 2.9, 2.3))
    house(m, -.4, .8, 90, 1.4)
    house(m, 2, .4, 0, 1.8, wall="#b4857a", roof="#9ba5a8")
    m.lathe("#b9c0c4", 7, (.45, 0), (.45, 1.6), (0, 2), x=3.5, z=1.2)
    trees(m, 4, x=6.6, wide=1.5)


@model
def farmland_3(m):
    """An orchard."""
    m.field(shade(GRASS, 1.05), -2, 0, 12, 5.6)
    for i in range(12):
        leafy(m, i % 6 * 1.9 - 6.8, i // 6 * 2.4 - 1.3, TREE, 1.1)
    furrows(m, CROPS[2], 6.4, 0, 4, 5.6)


@model
def farmland_4(m):
    """A pond."""
    pond(m, -1, 0, 4, 2.3, "#b3c49a", "#86b7c4")
    trees(m, 9)


@model
def farmland_5(m):
    """A village."""
    m.field("#bdb49a", 0, 0, 18, .6)
    for i in range(7):
        house(m, i * 2.2 - 6.6, 1.5 if i % 2 else -1.5, m.any(0, 90), 1.3)
        if i % 3:
            leafy(m, i * 2.2 - 6.6, -1.6 if i % 2 else 1.6, TREE, 1.1)


@model
def farmland_6(m):
    """A filling station."""
    furrows(m, CROPS[1], -5.6, 0, 5.6, 5.6, 5)
    m.field(shade(ROAD, 1.14), 2.4, 0, 8, 5)
    m.block("#c4a496", 1, -.6, 3, 1.6, .15, .8)
    m.block(WALL, 4.6, 1, 2, 1.6, .8, top="#9fb1c0")


@model
def farmland_7(m):
    """A pasture."""
    m.field(CROPS[3], -1.5, 0, 13, 5.4)
    for z in -2.7, 2.7:
        m.sheet(WOOD, -1.5, z, 13, .09, .2)
    for x, z in m.places(7, .6, -1.5, 0, 5.5, 2):
        with m.at(x, z, m.between(0, 180)):
            m.block(m.any("#96786a", "#7f7270"), 0, 0, .3, .65, .3)
    trees(m, 3, x=7, wide=1)


@model
def farmland_8(m):
    """A mill between its fields."""
    for x in -5.4, 5.4:
        furrows(m, m.any(*CROPS), x, 0, 6.2, 5.6, 6)
    m.lathe(WALL, 6, (.75, 0), (.45, 1.6))
    m.lathe("#bd8f80", 6, (.55, 1.6), (0, 2.1))


@model
def lorry(m):
    """It drives along x; its load has the colour of its renderer."""
    m.block("#ffffff", -.25, 0, 1.2, .52, .52)
    m.block("#c4c8d0", .62, 0, .42, .5, .42, narrowing=.85)


@model
def wagon(m):
    """Of a train that goes along x, in the colour of its renderer."""
    m.block("#ffffff", 0, 0, 1.8, .62, .55, narrowing=.92)


# --- Landmarks: rare, beside the highway

@model
def country_balloons(m):
    """Where the balloons start."""
    m.field(shade(GRASS, 1.04), 0, 0, 17, 5.6)
    for x, z, size, colors in (-5.6, .2, 1.15, ("#b98f88", "#ddd2bf")), (0, -.3, 1.35, ("#86a3b4", "#d7d3c2")), (5.6, .3, 1.1, ("#a7ae86", "#ded5bf")):
        with m.at(x, z, m.between(0, 40), size, 1.6):
            profile = (.35, 0), (1.35, 1.1), (1.75, 2.1), (1.5, 3), (.7, 3.6), (.01, 3.7)
            for i, (a, b) in enumerate(zip(profile, profile[1:])):
                m.lathe(colors[i % 2], 12, a, b)
        m.block(WOOD, x, z - 1, .7, .7, .5)


@model
def country_maze(m):
    """A maze of hedges; somebody has been in there since Sunday."""
    m.field("#c9c3a6", 0, 0, 17, 5.8)
    hedge = "#7a9f74"
    for i in range(4):
        for side in -1, 1:
            m.block(hedge, m.between(-.6, .6), side * (2.7 - i * .75), 16.4 - i * 2.2, .3, .6)
            m.block(hedge, side * (8.2 - i * 1.1), 0, .3, 5.4 - i * 1.5, .6)
    m.lathe("#b0b4b2", 8, (.5, 0), (.4, .5), (0, .5))


@model
def country_airfield(m):
    """An air show on a meadow."""
    m.field(shade(GRASS, 1.05), 0, 0, 18, 5.8)
    m.field("#b4b7b4", 0, -1, 17, 1.5)
    for i in range(9):
        m.field(LINE, i * 1.9 - 7.6, -1, 1, .12)
    for i in range(5):
        with m.at(i * 2.6 - 6.4, 1.3, m.between(-20, 20)):
            color = m.any("#b98f88", "#86a3b4", "#a7ae86", "#c2b28a")
            m.block(color, 0, 0, .35, 1.6, .35)
            m.sheet(color, 0, .2, 2, .45, .42)
            m.sheet(color, 0, -.7, .8, .3, .42)
    m.gable("#8fadbf", 7.4, 1.2, 1.8, 2.2, .8, .6)
