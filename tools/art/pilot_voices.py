#!/usr/bin/env python3
"""Writes content/sounds/pilot_voices.content: what each pilot says in flight, after a hit, and when he falls.

    tools/art/pilot_voices.py

The cat's voice is written by hand, in voices.content.
"""
from pathlib import Path
from typing import NamedTuple


class Voice(NamedTuple):
    tone: str
    note: str  # on which it speaks
    bend: int  # half tones that each syllable slides
    syllable: float  # seconds
    bright: int  # Hz, above which it is muffled
    call: str  # half tones above the note; "-" holds and "." is silent
    vibrato: float = 0
    breath: float = 0
    echo: float = 0  # seconds


VOICES = {
    "dog": Voice("saw", "E4", -7, 0.11, 1300, "0 . 2", breath=0.3),
    "rabbit": Voice("sine", "C6", 4, 0.06, 4000, "0 0 4 0"),
    "fox": Voice("saw", "A5", -5, 0.07, 2400, "0 3 . 5"),
    "penguin": Voice("square", "D5", 3, 0.09, 1700, "0 0 0 5 -", vibrato=0.6),
    "unicorn": Voice("sine", "G5", 0, 0.09, 5000, "0 4 7 12 -", vibrato=0.4, echo=0.13),
    "octopus": Voice("sine", "G3", 12, 0.08, 1500, "0 5 2 9"),
    "duck": Voice("saw", "A4", -4, 0.13, 2100, "0 0 . -2", breath=0.15),
    "random": Voice("triangle", "E5", 5, 0.1, 800, "0 . 7"),
    "seal": Voice("saw", "C4", 5, 0.15, 1100, "0 . 0 . 0"),
    "parrot": Voice("square", "G5", -8, 0.14, 2800, "0 5 -", breath=0.3),
    "shark": Voice("square", "D3", -12, 0.07, 1200, "0 0 . 0 0", breath=0.7),
    "ladybird": Voice("triangle", "E6", 2, 0.04, 5000, "0 2 0 2 0 2 7"),
    "hamster": Voice("triangle", "A5", 7, 0.05, 4200, "0 0 . 3 3"),
    "bear": Voice("saw", "A2", -3, 0.32, 750, "0 -2", vibrato=0.5, breath=0.25),
    "owl": Voice("sine", "A4", -1, 0.2, 1200, "3 . 0 -", breath=0.05, echo=0.2),
    "bison": Voice("saw", "G2", 3, 0.55, 620, "0", vibrato=0.2, breath=0.15),
    "frog": Voice("square", "D3", 6, 0.045, 1300, "0 0 0 . 7 7"),
    "koala": Voice("triangle", "G3", -5, 0.36, 900, "5 0", breath=0.4),
    "elephant": Voice("saw", "D4", 7, 0.24, 2600, "0 5 -", vibrato=0.7),
    "horse": Voice("saw", "E5", -2, 0.06, 2000, "5 4 2 0 -3 -5", vibrato=1.5),
    "cactus": Voice("saw", "G3", 1, 0.14, 1700, "0 7 5 -", echo=0.17),
    "deer": Voice("triangle", "D5", 2, 0.2, 1600, "0 7", vibrato=0.15, breath=0.1),
    "lion": Voice("saw", "C3", -7, 0.5, 1100, "2", vibrato=1, breath=0.6),
    "tabby": Voice("saw", "G5", -3, 0.16, 1900, "0 4", vibrato=0.2),
    "panda": Voice("triangle", "C4", 2, 0.16, 1000, "0 2 0", vibrato=0.3),
    "dragon": Voice("saw", "E3", 6, 0.28, 1600, "0 3", breath=0.9),
    "tiger": Voice("saw", "D3", 1, 0.05, 1000, "0 1 2 3 2 1 0", breath=0.35),
    "magpie": Voice("square", "C5", -3, 0.05, 3000, "0 0 0 0 0", breath=0.5),
    "raccoon": Voice("triangle", "G5", -4, 0.055, 2600, "4 2 4 2 0", breath=0.2),
    "poodle": Voice("saw", "D5", 6, 0.08, 2300, "0 . 0 7"),
    "monkey": Voice("sine", "E4", 7, 0.11, 2200, "0 0 9 9"),
    "rooster": Voice("saw", "G4", 1, 0.1, 2500, "0 5 5 9 - - -", vibrato=0.4),
    "tortoise": Voice("triangle", "E3", -2, 0.42, 700, "0 -3", vibrato=0.25),
    "robot": Voice("square", "C5", 0, 0.06, 2200, "0 12 5 . 7"),
    "alien": Voice("sine", "D5", 12, 0.09, 4000, "0 -5 6", vibrato=2, echo=0.11),
    "sheep": Voice("saw", "G4", -1, 0.5, 1500, "0", vibrato=1.3, echo=0.15),
    "moon": Voice("sine", "E4", 0, 0.26, 1400, "7 4 0", vibrato=0.2, echo=0.26),
    "ghost": Voice("sine", "C5", -5, 0.45, 1800, "0 3", vibrato=1, breath=0.1, echo=0.22),
    "snowman": Voice("triangle", "A4", 0, 0.05, 3000, "0 1 0 1 0 1 0", breath=0.45),
    "pumpkin": Voice("square", "A3", -3, 0.12, 900, "7 5 3 0", echo=0.12),
    "dino": Voice("triangle", "C4", -9, 0.04, 3200, "0 7 3 10 5 12", breath=0.3),
    "piggy": Voice("saw", "A3", 8, 0.08, 1200, "0 . 0", breath=0.4),
}
CAT = {"flavor": "catCalls, catAsks, catPurrs, catHums", "kill": "catRejoices", "death": "catFalls"}
NAMES = "C C# D D# E F F# G G# A A# B".split()


def number(note):
    return NAMES.index(note[:-1]) + 12 * int(note[-1])


def hertz(half_tones_above_a4):
    return round(440 * 2 ** (half_tones_above_a4 / 12))


def layers(voice, pitch, slide_to, decay, sustain=0):
    lines = ["layers", "    - throat", f"tone {voice.tone}", f"pitch {pitch}", f"slideTo {slide_to}", "attack 0.015",
             f"decay {decay}", f"lowPass {voice.bright}", "resonance 0.3"]
    lines += [f"sustain {sustain}"] * bool(sustain) + [f"vibrato {voice.vibrato}"] * bool(voice.vibrato)
    if voice.breath:
        lines += ["    - breath", "tone noise", f"volume {voice.breath}", "attack 0.015", f"decay {decay}",
                  f"lowPass {voice.bright}"]
    return [line if line == "layers" or "- " in line else " " * 8 + line for line in lines]


def block(head, lines):
    return "\n".join([head] + ["    " + line for line in lines])


def echo(voice):
    return [f"echo {voice.echo}", "echoVolume 0.25"] if voice.echo else []


def phrase(name, instrument, voice, steps, syllable):
    pitches = [step if step in "-." else number(voice.note) + int(step) for step in steps]
    notes = " ".join(each if isinstance(each, str) else f"{NAMES[each % 12]}{each // 12}" for each in pitches)
    return block(f"SoundRecipe {name}", echo(voice) + [f"stepsPerMinute {round(50 / syllable)}", "tracks", "    -",
                                                       f"        instrument {instrument}", f"        notes {notes}"])


def recipes(pilot, voice):
    name, pitch = f"{pilot}Pilot", number(voice.note) - number("A4")
    yield block(f"SoundInstrument {name}", layers(voice, 440, hertz(voice.bend), voice.syllable, 0.3))
    yield phrase(f"{name}Calls", name, voice, voice.call.split(), voice.syllable)
    yield phrase(f"{name}Asks", name, voice, ["0", "-2", "3"], min(voice.syllable * 1.3, 0.25))
    yield phrase(f"{name}Rejoices", name, voice, ["4", "7", "12"], min(voice.syllable, 0.11))
    yield block(f"SoundRecipe {name}Falls", echo(voice) + layers(voice, hertz(pitch + 10), hertz(pitch - 9), 0.9))


def library():
    for field, kind, endings, volume in (("playerFlavorSounds", "flavor", ("Calls", "Asks"), 0.09),
                                         ("playerKillSounds", "kill", ("Rejoices",), 0.12),
                                         ("playerDeathScreams", "death", ("Falls",), 0.2)):
        yield field
        clips = {pilot: ", ".join(f"{pilot}Pilot{ending}" for ending in endings) for pilot in VOICES}
        for pilot, names in {"cat_zoomly": CAT[kind], **clips}.items():
            yield from ("    -", f"        key goodguy_{pilot}", "        audioList")
            lines = [f"clipList {names}", f"volume {volume}", "pitchCurve 0 0.95, 1 1.05", "mixingGroup characters"]
            yield from (" " * 12 + line for line in lines + ["dampenOverlaps yes"] * (kind == "kill"))


def main():
    parts = ["# Written by tools/art/pilot_voices.py: change the voices there."]
    parts += ["\n".join(recipes(pilot, voice)) for pilot, voice in VOICES.items()]
    parts.append(block("blueprint PilotVoices", block("SoundLibrary", library()).split("\n")))
    (Path(__file__).resolve().parents[2] / "content/sounds/pilot_voices.content").write_text("\n\n".join(parts) + "\n")


if __name__ == "__main__":
    main()
