"""Shapes for things that stand on the ground and are seen from above: none has a bottom."""
import contextlib
import math
import random

HALF = 10  # of a tile's side
ALL = []


def model(build):
    ALL.append(build)
    return build


def numbers(*values):
    return " ".join(f"{round(value, 3 if abs(value) < .2 else 2) + 0:g}" for value in values)


def shade(color, factor):
    return "#" + "".join(f"{min(255, round(int(color[i:i + 2], 16) * factor)):02x}" for i in (1, 3, 5))


class Model:
    def __init__(self, name):
        self.chance = random.Random(name)
        self.lines = []
        self.flats = []  # written last and from the top down: what is hidden then costs nothing to paint
        self.depth = 0
        self.taken = []

    def text(self):
        return "".join(line + "\n" for line in self.lines + self.flats[::-1])

    def between(self, least, most):
        return self.chance.uniform(least, most)

    def any(self, *choices):
        return self.chance.choice(choices)

    def add(self, line):
        self.lines.append("    " * self.depth + line)

    @contextlib.contextmanager
    def at(self, x, z, turn=0, size=1, y=0, tilt=0):
        self.add(f"group at {numbers(x, y, z)}" + (f" turn {tilt} {round(turn)} 0" if turn or tilt else "") +
                 (f" size {numbers(size)}" if size != 1 else ""))
        self.depth += 1
        yield
        self.depth -= 1

    # --- What stands

    def face(self, color, *points):
        self.add(f"polygon color {color} points " + ", ".join(numbers(*point) for point in points))

    def lathe(self, color, sides, *profile, x=0, y=0, z=0, wide=1, long=1, turn=0):
        """Distances from the axis and heights, from the bottom up."""
        if len(profile) == 2:
            profile = profile[::-1]
        self.add(f"lathe at {numbers(x, y, z)}" + (f" turn 0 {round(turn)} 0" if turn else "") +
                 (f" size {numbers(wide, 1, long)}" if (wide, long) != (1, 1) else "") +
                 f" sides {sides} color {color} points " + ", ".join(numbers(*point) for point in profile))

    def block(self, color, x, z, wide, long, high, y=0, top=None, narrowing=1):
        corner = math.sqrt(.5)
        self.lathe(color, 4, (corner, 0), (corner * narrowing, high), x=x, y=y, z=z, wide=wide, long=long)
        if narrowing:
            self.sheet(top or color, x, z, wide * narrowing, long * narrowing, y + high)

    def drum(self, color, x, z, radius, high, y=0, sides=7, narrowing=1):
        self.lathe(color, sides, (radius, 0), (radius * narrowing, high), (0, high), x=x, y=y, z=z)

    def gable(self, color, x, z, wide, long, high, y):
        self.add(f"prism at {numbers(x, y + high / 2, z)} size {numbers(wide, high, long)} color {color}")

    def sheet(self, color, x, z, wide, long, y):
        a, b = wide / 2, long / 2
        self.face(color, (x - a, y, z - b), (x - a, y, z + b), (x + a, y, z + b), (x + a, y, z - b))

    def outline(self, x, z, wide, long, corners=11, roughness=.16):
        """Clockwise, and so that all of it is seen from its middle."""
        start = self.between(0, math.tau)
        angles = [start + math.tau * (i + self.between(-.25, .25)) / corners for i in range(corners)]
        reaches = [self.between(1 - roughness, 1 + roughness) for _ in angles]
        return [(x + math.sin(a) * wide * r, z + math.cos(a) * long * r) for a, r in zip(angles, reaches)]

    def terrace(self, color, top, outline, low, high, narrowing=.85):
        """Answers the outline of its top."""
        upper = grown(outline, narrowing)
        for i, (a, b) in enumerate(zip(outline, upper)):
            c, d = upper[(i + 1) % len(outline)], outline[(i + 1) % len(outline)]
            self.face(color, (b[0], high, b[1]), (a[0], low, a[1]), (d[0], low, d[1]), (c[0], high, c[1]))
        if top:
            self.face(top, *[(x, high, z) for x, z in fan(upper)])
        return upper

    # --- What is painted on the ground; each lies on all before it

    def paint(self, color, points, y=None):
        y = len(self.flats) * .002 if y is None else y
        self.flats.append(f"polygon color {color} points " + ", ".join(numbers(x, y, z) for x, z in points))

    def patch(self, color, outline):
        self.paint(color, fan(outline))

    def field(self, color, x, z, wide, long):
        a, b = wide / 2, long / 2
        self.paint(color, [(x - a, z - b), (x - a, z + b), (x + a, z + b), (x + a, z - b)])

    def ground(self, color):
        self.field(color, 0, 0, 2 * HALF + .04, 2 * HALF + .04)  # a little too large: nothing shows between two tiles

    def rolling_ground(self, color, cells=4):
        """Facets that catch the light a little differently. Its edges are level, to meet those of other tiles."""
        def corner(i, j):
            inside = 0 < i < cells and 0 < j < cells
            x, z = ((2 * n / cells - 1) * (HALF + .03) + inside * self.between(-1.4, 1.4) for n in (i, j))
            return x, self.between(-.75, -.02) if inside else -.35, z

        grid = [[corner(i, j) for j in range(cells + 1)] for i in range(cells + 1)]
        for i in range(cells):
            for j in range(cells):
                corners = [grid[i][j], grid[i][j + 1], grid[i + 1][j + 1], grid[i + 1][j]]
                corners = corners[(i + j) % 2:] + corners[:(i + j) % 2]
                self.flats.append(f"polygon color {color} points " + ", ".join(numbers(*each) for each in corners))

    def ribbon(self, color, wide, points, runs_out=False):
        """A path or a stream; it keeps the scattered things off. Where it runs out its ends are narrow, not cut off."""
        sides = []
        for i, (before, here, after) in enumerate(zip(points[:1] + points, points, points[1:] + points[-1:])):
            steps = min(i, len(points) - 1 - i)  # to the nearer end
            breadth = (.12, .6, .9)[steps] if runs_out and steps < 3 else 1
            length = math.dist(before, after) * 2 / wide / breadth
            x, z = (after[1] - before[1]) / length, (before[0] - after[0]) / length
            sides.append(((here[0] - x, here[1] - z), (here[0] + x, here[1] + z)))
            self.keep_free(*here, wide * .6 + .3)
        y = len(self.flats) * .002
        for (left, right), (next_left, next_right) in zip(sides, sides[1:]):
            self.paint(color, [left, next_left, next_right, right], y)

    def shadow(self, color, x, z, wide, long, high):
        """Of a block, away from the sun."""
        a, b, right, up = wide / 2, long / 2, high * .55, high * .3
        self.paint(color, [(x - a, z + b), (x - a + right, z + b + up), (x + a + right, z + b + up),
                           (x + a + right, z - b + up), (x + a, z - b)])

    # --- Strewing

    def keep_free(self, x, z, radius):
        self.taken.append((x, z, radius))

    def places(self, count, radius, x=0, z=0, wide=HALF, long=HALF, round_area=False):
        """Up to so many, clear of each other and of what is kept free."""
        for _ in range(count * 30):
            a, b = self.between(-1, 1), self.between(-1, 1)
            place = x + a * wide, z + b * long
            if round_area and math.hypot(a, b) > 1 or max(map(abs, place)) > HALF - radius * .7:
                continue
            if all(math.dist(place, other[:2]) > radius + other[2] for other in self.taken):
                self.keep_free(*place, radius)
                yield place
                count -= 1
                if count == 0:
                    return


def middle(outline):
    return [sum(values) / len(outline) for values in zip(*outline)]


def fan(outline):
    return [middle(outline)] + outline + outline[:1]


def grown(outline, factor):
    x, z = middle(outline)
    return [(x + (a - x) * factor, z + (b - z) * factor) for a, b in outline]


def bend(*points):
    """A smooth line from the first point to the last, drawn towards the others."""
    points = list(points)
    for _ in range(2):
        cuts = [(a[0] + (b[0] - a[0]) * part, a[1] + (b[1] - a[1]) * part)
                for a, b in zip(points, points[1:]) for part in (.25, .75)]
        points = points[:1] + cuts[1:-1] + points[-1:]
    return points
