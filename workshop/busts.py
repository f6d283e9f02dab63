#!/usr/bin/env python3
"""Writes the busts of all heroes, assets/pictures/heroes/: each shows a skin of the hero's skeleton at rest.

    workshop/busts.py             # all
    workshop/busts.py wren odo    # those of these heroes and of the forms they evolve into

Run it after a change of a hero's parts or skeleton. A new form needs its line in BACKGROUNDS.
"""
import json
import re
import sys
from pathlib import Path

ASSETS = Path(__file__).parent.parent / "assets"
SKELETONS = ASSETS / "skeletons/heroes"
PICTURES = ASSETS / "pictures"

FRAMES = {"1": "stone", "2": "steel", "3": "gold"}  # of the skins
BACKGROUNDS = {
    "brannoc": "danger",
    "brannoc_brassthunder": "danger",
    "brannoc_earthshaker": "wood",
    "brannoc_heartbeat": "violet",
    "brannoc_mammothstep": "frost",
    "brannoc_marchsong": "frost",
    "brannoc_thunderskin": "violet",
    "corvin": "violet",
    "corvin_cometcall": "ember",
    "corvin_moonherald": "frost",
    "corvin_nightkeeper": "frost",
    "corvin_skyserpent": "frost",
    "corvin_starhour": "gold",
    "corvin_sunbreaker": "violet",
    "emberwarden": "ember",
    "ivo": "gold",
    "ivo_dawnbringer": "ember",
    "ivo_farlight": "frost",
    "ivo_hundredlights": "frost",
    "ivo_lastlight": "frost",
    "ivo_noonfire": "frost",
    "ivo_skyrocket": "violet",
    "maren": "leaf",
    "maren_lotusdream": "violet",
    "maren_mistwife": "frost",
    "maren_moondew": "violet",
    "maren_snapdragon": "danger",
    "maren_thornmother": "violet",
    "maren_wildqueen": "ember",
    "odo": "ember",
    "odo_brightforge": "frost",
    "odo_coalfist": "danger",
    "odo_magmaheart": "ember",
    "odo_sparkstorm": "gold",
    "odo_steamwright": "steel",
    "odo_worldanvil": "frost",
    "sable": "frost",
    "sable_avalanche": "frost",
    "sable_bearsister": "ember",
    "sable_northwind": "violet",
    "sable_snowglobe": "violet",
    "sable_stillwater": "violet",
    "sable_whitefang": "steel",
    "tull": "steel",
    "tull_hailmaker": "violet",
    "tull_owlwatch": "violet",
    "tull_quillback": "leaf",
    "tull_towerfall": "ember",
    "tull_twobolt": "leaf",
    "tull_wallbreaker": "ember",
    "wren": "leaf",
    "wren_goldnest": "gold",
    "wren_hareluck": "frost",
    "wren_hawkeye": "wood",
    "wren_longnight": "violet",
    "wren_starveil": "violet",
    "wren_sunfletch": "gold",
}

# Where a hero's face is, seen from his feet: it comes to the middle of the window. A form can have an entry of its own,
# with its scale as the third number.
FACES = {
    "brannoc": (1, 37),
    "brannoc_brassthunder": (1, 38, 0.86),
    "brannoc_mammothstep": (2, 41, 0.82),
    "corvin": (1, 37),
    "corvin_skyserpent": (2, 40, 0.79),
    "corvin_starhour": (2, 48, 0.92),
    "emberwarden": (1, 38),
    "ivo": (2, 37),
    "ivo_farlight": (2, 45, 1.1),
    "ivo_skyrocket": (0, 34, 0.85),
    "maren": (2, 36),
    "maren_lotusdream": (1, 39, 1.08),
    "maren_snapdragon": (3, 30, 1.08),
    "odo": (1, 34),
    "odo_magmaheart": (1, 35, 0.88),
    "odo_sparkstorm": (2, 37, 0.88),
    "odo_steamwright": (2, 41, 1.05),
    "odo_worldanvil": (2, 36, 1.1),
    "sable": (1, 35),
    "sable_bearsister": (1, 42, 0.83),
    "sable_snowglobe": (1, 41, 0.93),
    "tull": (0, 34),
    "tull_hailmaker": (1, 39),
    "tull_owlwatch": (1, 30, 1.1),
    "tull_quillback": (-2, 31, 1.05),
    "tull_towerfall": (1, 38),
    "wren": (-1, 34),
    "wren_goldnest": (-1, 44, 1.12),
    "wren_hareluck": (3, 42, 0.84),
    "wren_starveil": (0, 37, 0.88),
    "wren_sunfletch": (0, 37, 0.88),
}
SCALE = 1.08

BUST = """\
<!-- Written by workshop/busts.py. -->
<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64" stroke-linecap="round" stroke-linejoin="round">
  <rect class="ink" width="64" height="64" rx="15"/>
  <rect class="{frame}" x="2" y="2" width="60" height="60" rx="13"/>
  <path class="ink" fill-opacity="0.28" d="M2 46H62V49A13 13 0 0 1 49 62H15A13 13 0 0 1 2 49Z"/>
  <rect class="ink" x="5" y="5" width="54" height="54" rx="10"/>
  <clipPath id="window"><rect x="7" y="7" width="50" height="50" rx="8"/></clipPath>
  <g clip-path="url(#window)">
    <rect class="{background}" x="7" y="7" width="50" height="50"/>
    <rect class="ink" fill-opacity="0.45" x="7" y="7" width="50" height="50"/>
    <circle class="{background}" fill-opacity="0.6" cx="32" cy="36" r="22"/>
    <g transform="translate({x} {y}) scale({scale})">
{parts}    </g>
  </g>
</svg>
"""


def number(value):
    return f"{round(value, 2) + 0:g}"


def transform(places):
    """What brings a picture to the last of these places, each of which is seen from the one before."""
    steps = []
    x = y = 0
    for place in places:
        right, up = place.get("at", (0, 0))
        x, y = x + right, y - up
        if "turn" in place or "scale" in place:
            scale = place.get("scale", 1)
            across, along = scale if isinstance(scale, list) else (scale, scale)
            steps += [f"translate({number(x)} {number(y)}) rotate({-place.get('turn', 0)}) scale({across} {along})"]
            x = y = 0
    if number(x) != "0" or number(y) != "0":
        steps += [f"translate({number(x)} {number(y)})"]
    return f' transform="{" ".join(steps)}"' if steps else ""


def bones_to(bone, bones):
    """From the root to this one."""
    if bone not in bones:
        return []
    return [*bones_to(bones[bone].get("parent"), bones), bones[bone]]


def part(slot, look, skeleton):
    """The picture that a slot shows, on its bone."""
    name, bone = (slot, slot) if isinstance(slot, str) else (slot["name"], slot["bone"])
    look = {"picture": look} if isinstance(look, str) else look
    picture = look["picture"] if "/" in look["picture"] else skeleton["pictures"] + look["picture"]

    root, content = re.fullmatch(r"(?:<!--.*?-->\s*)?<svg([^>]*)>\n(.*)</svg>\s*",
                                 (PICTURES / f"{picture}.svg").read_text(), re.DOTALL).groups()
    left, top, width, height = map(float, re.search(r'viewBox="([^"]*)"', root)[1].split())
    pivot = re.search(r'data-pivot="([^"]*)"', root)
    across, up = map(float, pivot[1].split()) if pivot else (0.5, 0.5)
    joint = {"at": (-left - across * width, top + (1 - up) * height)}

    content = re.sub(r'(id="|href="#|url\(#)([\w-]+)', rf"\1\2-{name}", content)  # ids are unique in a bust
    content = re.sub(r"^(?=.)", "      ", content, flags=re.MULTILINE)
    return f"      <g{transform([*bones_to(bone, skeleton['bones']), look, joint])}>\n{content}      </g>\n"


def bust(hero, skin, skeleton):
    names = [slot if isinstance(slot, str) else slot["name"] for slot in skeleton["slots"]]
    first = next(iter(skeleton["skins"].values()))
    looks = {name: name for name in names} | first | skeleton["skins"][skin]
    right, up, *own_scale = FACES.get(hero) or FACES[hero.split("_")[0]]
    scale = own_scale[0] if own_scale else SCALE
    return BUST.format(
        frame=FRAMES[skin], background=BACKGROUNDS[hero], scale=scale,
        x=number(32 - scale * right), y=number(33 + scale * up),
        parts="".join(part(slot, looks[name], skeleton)
                      for slot, name in zip(skeleton["slots"], names) if looks[name]))


for file in sorted(SKELETONS.glob("*.json")):
    if sys.argv[1:] and file.stem.split("_")[0] not in sys.argv[1:]:
        continue
    figure = json.loads(file.read_text())
    for skin in figure["skins"]:
        (PICTURES / f"heroes/{file.stem}_{skin}.svg").write_text(bust(file.stem, skin, figure))
