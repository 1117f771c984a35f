#!/usr/bin/env python3
"""Draws the planes and landscapes that a pilot's page offers into content/pictures/outfits. Needs the built game.

A new plane is named here with its model; a new landscape needs its toy in content/pilots/stands.content.
"""
import re
import shutil
import subprocess
import sys
import tempfile
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
GAME = Path(sys.argv[1]).resolve() if len(sys.argv) > 1 else ROOT / "build/dev/game"
PLANES = {
    "plane_red": "plane_body",
    "plane_stunt": "plane_stunt",
    "plane_festival": "plane_festival",
    "ship_western": "plane_western",
    "plane_biplane": "plane_biplane",
    "plane_floats": "plane_floats",
    "plane_leaf": "plane_leaf",
    "plane_rocket": "plane_rocket",
    "plane_lamp": "plane_biplane",
}
LAMP = """
        object Lamp
            position 0 0 0.7
            rotation 8 0 0
            scale 1 1 0.32
            MeshRenderer
                mesh lamp_beam
                materials glass
"""
STUDIO = """
Material studio
    values _Light01 0.45 1 0.55, _Brightness 1.05
"""
SCENE = """
object Cam
    position 0 50 0
    rotation 90 0 0
    Camera
        isMain yes
        orthographic yes
        orthographicSize 1.08
        background {sky}
        usualMaterial studio
object Thing
    rotation {tilt} 0 0
    object Turned{blueprint}
        rotation 0 {turn} 0
        scale {scale}
{parts}
"""


def photograph(studio, name, **scene):
    (studio / "content/scenes/sitting.scene").write_text(SCENE.format(**scene))
    size = ["--set", "screenWidth=320", "--set", "screenHeight=200"]
    picture = ROOT / f"content/pictures/outfits/{name}.png"
    subprocess.run([studio / "game", "--headless", "--seconds", "0.5", "--scene", "sitting", "--data", studio / "data",
                    "--picture", picture, *size], cwd=studio, check=True)


def main():
    (ROOT / "content/pictures/outfits").mkdir(exist_ok=True)
    stands = re.findall(r"^blueprint stand_(\S+)", (ROOT / "content/pilots/stands.content").read_text(), re.M)
    with tempfile.TemporaryDirectory() as temporary:
        studio = Path(temporary)
        shutil.copytree(ROOT / "content", studio / "content")
        shutil.copy(GAME, studio / "game")  # it takes the content that lies beside it
        (studio / "content/look/studio.content").write_text(STUDIO)
        for plane, model in PLANES.items():
            parts = f"        MeshRenderer\n            mesh {model}" + (LAMP if plane == "plane_lamp" else "")
            sky = "#465088" if plane == "plane_lamp" else "#a9dcf5"
            photograph(studio, plane, sky=sky, tilt=48, turn=150, scale=0.95, blueprint="", parts=parts)
        for land in stands:
            photograph(studio, land, sky="#a9dcf5", tilt=38, turn=205, scale=0.22, blueprint=f" @stand_{land}", parts="")


main()
