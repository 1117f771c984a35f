"""Writes content/models/terrain: python3 tools/art/landscapes

A module for each landscape. A function that is marked with @model becomes the model of its name."""
import pathlib
import sys

sys.dont_write_bytecode = True

import city, forest, islands, lanterns, roads, space, western
import model

TERRAIN = pathlib.Path(__file__).resolve().parents[3] / "content" / "models" / "terrain"

for old in TERRAIN.rglob("*.model"):
    old.unlink()
for build in model.ALL:
    folder = TERRAIN / build.__module__
    folder.mkdir(parents=True, exist_ok=True)
    made = model.Model(build.__name__)
    build(made)
    note = f"# {build.__doc__} Written by tools/art/landscapes/{build.__module__}.py.\n"
    (folder / (build.__name__ + ".model")).write_text(note + made.text())
