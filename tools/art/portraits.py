#!/usr/bin/env python3
"""Draws the two portraits that the cockpit shows of each pilot into content/pictures/portraits, and the window's icon.
Needs python3-pil.

A pilot goodguy_NAME looks like the model head_NAME_1.
"""
import re
import shutil
import subprocess
import tempfile
from pathlib import Path

import packages  # first: it names what is missing
from PIL import Image, ImageChops, ImageDraw

ROOT = Path(__file__).resolve().parents[2]
CONTENT = ROOT / "content"
PREVIEW = ROOT / "build/dev/preview-models"
SIZE = (400, 220)
BACKDROPS = {"neutral": ("#8fd6ff", "#b4e4ff"), "alert": ("#f4645a", "#ff9d92")}
WIDE_EYES = """mirror x
    sphere at .13 .02 0 size .22 .26 .12 color #ffffff
    sphere at .12 .02 .06 size .06 .07 .03 color #35294f
"""


def photograph(studio, model):
    (studio / "content/models/sitter.model").write_text(model)
    subprocess.run([PREVIEW, "shot.png", "sitter"], cwd=studio, check=True, stdout=subprocess.DEVNULL)
    return Image.open(studio / "shot.png").convert("RGB")


def cut_out(shot):
    """The sky behind it changes only from top to bottom, and the right edge shows nothing else."""
    sky = shot.crop((shot.width - 1, 0, shot.width, shot.height)).resize(shot.size)
    shot.putalpha(ImageChops.difference(shot, sky).convert("L").point(lambda value: 255 if value > 3 else 0))
    head = shot.crop(shot.getchannel("A").getbbox())
    head.thumbnail((SIZE[0], SIZE[1] - 10), Image.Resampling.LANCZOS)
    return head


def portrait(head, mood):
    ground, rays = BACKDROPS[mood]
    picture = Image.new("RGB", (SIZE[0] * 3, SIZE[1] * 3), ground)
    x, y = picture.width / 2, picture.height / 2
    for turn in range(0, 360, 30):
        ImageDraw.Draw(picture).pieslice((x - 900, y - 900, x + 900, y + 900), turn, turn + 15, rays)
    picture = picture.resize(SIZE, Image.Resampling.BOX)
    picture.paste(head, ((SIZE[0] - head.width) // 2, SIZE[1] - head.height + 4), head)
    return picture


def icon(portrait):
    tile = portrait.crop(((SIZE[0] - SIZE[1]) // 2, 0, (SIZE[0] + SIZE[1]) // 2, SIZE[1]))
    corners = Image.new("L", (SIZE[1] * 4, SIZE[1] * 4), 0)
    ImageDraw.Draw(corners).rounded_rectangle((0, 0, SIZE[1] * 4 - 1, SIZE[1] * 4 - 1), SIZE[1], 255)
    tile.putalpha(corners.resize(tile.size, Image.Resampling.BOX))
    return tile.resize((128, 128), Image.Resampling.LANCZOS)


def main():
    subprocess.run([ROOT / "tools/build", "dev", PREVIEW.name], check=True)
    folder = CONTENT / "pictures/portraits"
    folder.mkdir(exist_ok=True)
    with tempfile.TemporaryDirectory() as temporary:
        studio = Path(temporary)
        shutil.copytree(CONTENT / "models", studio / "content/models")
        (studio / "content/models/eyes_wide.model").write_text(WIDE_EYES)
        for pilot in re.findall(r"^enablecharacter\t(\S+)", (CONTENT / "texts/configuration.txt").read_text(), re.M):
            calm = (CONTENT / f"models/pilots/head_{pilot.split('_')[1]}_1.model").read_text()
            for mood, face in (("neutral", calm), ("alert", calm.replace("eyes_open", "eyes_wide"))):
                (studio / "content/models/face.model").write_text(face)
                head = cut_out(photograph(studio, "use face turn -22 14 0\n"))
                portrait(head, mood).save(folder / f"{pilot}_reaction_{mood}.jpg", quality=88)
    icon(Image.open(folder / "goodguy_cat_zoomly_reaction_neutral.jpg")).save(CONTENT / "pictures/icon.png")


if __name__ == "__main__":
    main()
