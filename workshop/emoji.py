#!/usr/bin/env python3
"""Writes which emoji texts show as pictures, assets/settings/emoji.json.

    sudo apt install unicode-data
    workshop/emoji.py

Run it for a new version of Unicode. Skin tones are left out: texts show everybody in the same one. Each emoji is named
by its code points, with their marks.
"""
from pathlib import Path

LIST = Path("/usr/share/unicode/emoji/emoji-test.txt")
SETTINGS = Path(__file__).parent.parent / "assets/settings/emoji.json"
SKIN_TONES = {f"{tone:X}" for tone in range(0x1F3FB, 0x1F400)}


def emoji():
    for line in LIST.read_text(encoding="utf-8").splitlines():
        points, _, rest = line.partition(";")
        if rest.strip().startswith("fully-qualified") and not SKIN_TONES & set(points.split()):
            yield "-".join(points.split()).lower()


names = ",\n".join(f'      "{name}"' for name in sorted(emoji()))
SETTINGS.write_text(f'{{\n  "EmojiSpritesConfig": {{\n    "names": [\n{names}\n    ]\n  }}\n}}\n')
