#!/usr/bin/env python3
"""Writes the pictures of all badges, assets/pictures/badges/ and, for the places beside names, badges_small/.

    workshop/badges.py

Run it after a change of a sign or frame in workshop/assets/badges/, or for a new badge. A badge is a sign in a frame,
and the frame tells the level.
"""
import re
from pathlib import Path

WORKSHOP = Path(__file__).parent
DRAWINGS = WORKSHOP / "assets/badges"
PICTURES = WORKSHOP.parent / "assets/pictures"

FRAMES = ["copper", "silver", "gold", "ember"]  # of the levels 1 to 4
LEVELS = {
    "player_life_time": 4, "player_total_messages": 4, "player_became_moderator": 1, "player_clan_created": 1,
    "player_subscription_badge": 1, "first_spark": 1,
    "clover": 3, "heart": 3, "toadstool": 3, "comet": 3,
    "clan_age": 4, "clan_members": 3, "clan_messages": 3, "clan_place": 4,
}
SIZES = {"badges": 120, "badges_small": 32}


def drawing(file, prefix):
    """What stands inside the file's root, with names that no other drawing has."""
    content = re.search(r"<svg[^>]*>\n(.*)</svg>", (DRAWINGS / file).read_text(), re.DOTALL)[1]
    return re.sub(r'(id="|href="#|url\(#)', rf"\g<1>{prefix}-", content)


def badge(sign, frame, size):
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}" viewBox="0 0 60 60" '
            'stroke-linecap="round" stroke-linejoin="round">\n'
            f'{drawing(f"frames/{frame}.svg", "frame")}'
            '  <g transform="translate(13 13) scale(1.0625)">\n'
            f'{drawing(f"signs/{sign}.svg", "sign")}'
            '  </g>\n</svg>\n')


for folder, size in SIZES.items():
    (PICTURES / folder).mkdir(exist_ok=True)
    for sign, levels in LEVELS.items():
        for level, frame in enumerate(FRAMES[:levels], start=1):
            (PICTURES / folder / f"{sign}_{level}.svg").write_text(badge(sign, frame, size))
