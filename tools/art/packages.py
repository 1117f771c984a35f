"""Whoever imports this is told which package is missing, instead of a traceback."""
import sys

PACKAGES = {"PIL": "python3-pil", "fontTools": "python3-fonttools"}  # Debian's names


def explain(kind, error, trace):
    package = PACKAGES.get(str(getattr(error, "name", "")).split(".")[0])
    if not isinstance(error, ImportError) or not package:
        return sys.__excepthook__(kind, error, trace)
    print(f"{sys.argv[0]} needs {package}: sudo apt-get install {package}", file=sys.stderr)


sys.excepthook = explain
