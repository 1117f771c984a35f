"""What stands in more than one landscape. All of it is paler than what flies, and smaller than the plane."""
from model import shade

WALL, WOOD, STONE = "#e9e1d0", "#ab9078", "#b0b4b2"
ROOFS = "#cf9a86", "#cf9a86", "#8fadbf", "#bd8f80"


def house(m, x, z, turn=0, size=1, y=0, roof=None, wall=WALL):
    with m.at(x, z, turn, size, y):
        m.lathe(wall, 4, (.71, 0), (.71, .5), wide=.7, long=1)
        m.gable(roof or m.any(*ROOFS), 0, 0, .88, 1.12, .38, .5)


def leafy(m, x, z, color, size=1, y=0):
    m.lathe(shade(color, m.between(.95, 1.05)), 5, (.4 * size, .1), (.62 * size, .55 * size), (.3 * size, 1.05 * size),
            (0, 1.05 * size), x=x, y=y, z=z, turn=m.between(0, 72))


def fir(m, x, z, color, size=1, y=0):
    color, turn = shade(color, m.between(.94, 1.06)), m.between(0, 72)
    m.lathe(color, 5, (.68 * size, 0), (0, 1.35 * size), x=x, y=y, z=z, turn=turn)
    m.lathe(shade(color, 1.07), 5, (.45 * size, .8 * size), (0, 1.9 * size), x=x, y=y, z=z, turn=turn + 36)


def palm(m, x, z, y=0):
    with m.at(x, z, m.between(0, 72), m.between(.9, 1.25), y):
        m.lathe(WOOD, 3, (.1, 0), (.06, .8))
        m.add("repeat 5 turn 0 72 0")
        m.depth += 1
        m.face(m.any("#6fa77a", "#7bb080"), (0, .82, 0), (-.17, .86, .36), (0, .64, .78), (.17, .86, .36))
        m.depth -= 1


def rock(m, x, z, color=STONE, size=1, y=0):
    m.lathe(color, 5, (.55 * size, 0), (.3 * size, .42 * size), (0, .5 * size), x=x, y=y, z=z,
            wide=m.between(1, 1.5), turn=m.between(0, 360))


def hull(m, color, deck, wide, long, high=.2):
    outline = [(0, long * .55), (wide / 2, long * .2), (wide * .42, -long * .45), (-wide * .42, -long * .45),
               (-wide / 2, long * .2)]
    m.terrace(color, deck, outline, 0, high, .92)


def pond(m, x, z, wide, long, bank, water):
    outline = m.outline(x, z, wide, long)
    m.patch(bank, outline)
    m.patch(water, [(x + (a - x) * .86, z + (b - z) * .86) for a, b in outline])
    for part in (-.5, 0, .5):
        m.keep_free(x + part * max(wide - long, 0) * 2, z + part * max(long - wide, 0) * 2, min(wide, long))


def furrows(m, color, x, z, wide, long, count=4):
    m.field(color, x, z, wide, long)
    for i in range(count):
        m.field(shade(color, .95), x + (i + .5 - count / 2) * wide / count, z, wide / count * .45, long - .3)
