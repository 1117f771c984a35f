#!/usr/bin/env python3
"""Writes the toadstool that the gallery shows as voxels. Run it at the project's root."""
import math
from pathlib import Path

RED, WHITE, CREAM, GRASS = range(4)
PALETTE = [(240, 80, 60), (255, 255, 255), (242, 216, 160), (124, 203, 82)]
FACES = {2: (-1, 0, 0), 4: (1, 0, 0), 8: (0, 1, 0), 16: (0, -1, 0), 32: (0, 0, -1), 64: (0, 0, 1)}
DOTS = [(0, 5, 0), (4, 3, 0), (-4, 3, 0), (0, 3, 4), (0, 3, -4), (3, 1, 4), (-3, 1, -4), (4, 1, -3), (-4, 1, 3)]


def colour_at(x, y, z):
    out = math.hypot(x, z)
    if y == -5:
        return GRASS if out < 4.3 else None
    if y < 1:
        return CREAM if out < 1.9 else None
    if math.hypot(out, (y - 0.5) * 1.15) > 5.4:
        return None
    return WHITE if any(math.dist((x, y, z), dot) < 1.1 for dot in DOTS) else RED


span = range(-5, 6)
cells = {(x, y, z): c for z in span for y in span for x in span if (c := colour_at(x, y, z)) is not None}
masks = {cell: sum(bit for bit, way in FACES.items() if tuple(map(sum, zip(cell, way))) not in cells) for cell in cells}
visible = [cell for cell in cells if masks[cell]]
lists = {
    "colorComponents": [part for colour in PALETTE for part in (*colour, 255)],
    "colorIndexes": [cells[cell] for cell in visible],
    "visabilityMask": [masks[cell] for cell in visible],
    "positionComponents": [part for cell in visible for part in cell],
}
lines = ["# Written by tools/art/voxels.py.", "", "QZVoxelDataHolder toadstool", "    content"]
lines += [f"        {name} {', '.join(map(str, values))}" for name, values in lists.items()]
Path("content/gallery/toadstool.content").write_text("\n".join(lines) + "\n")
