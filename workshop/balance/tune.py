#!/usr/bin/env python3
"""Brings the numbers up to date that follow from others, by the rules below:

    workshop/balance/tune.py

- assets/parameters/main_defaults.json: what each stage's enemies have and pay, and when taps hit harder
- assets/settings/game/Units.json: price and attack of the evolved heroes, from those of the hero himself

All else is edited in the files and left as it is, also what these rules start from: the health and gold of the
first boss, a hero's basePrice and baseAttack, and how they grow (assets/settings/game/growth/).
"""

from documents import read, write

# From one stage to the next the boss gets so much stronger and pays so much more, up to this stage.
# Health outgrows gold a little, which is what ends a run and makes the prestige worth it.
STAGES = 600
STAGE_STEPS = [(5, 1.6, 1.5), (20, 1.4, 1.33), (50, 1.376, 1.23), (STAGES, 1.24, 1.17)]
ENEMY_HEALTH, ENEMY_GOLD = (0.18, 0.24), (0.2, 0.3)  # shares of the stage's boss
PRESTIGE_POINTS, PRESTIGE_GROWTH = 0.35, 1.06  # of the first stage; a stage

TAP_JUMP, TAP_JUMP_LEVELS = 2, 25  # each 25 levels a tap hits twice as hard

# An evolved hero begins anew at level 1, a little stronger than he was, and so much dearer.
EVOLUTION_PRICE, EVOLUTION_ATTACK = 8.5, 1.1


def rounded(number):
    """Three digits are as exact as anybody can tell."""
    short = float(f"{number:.3g}")
    return int(short) if short.is_integer() and short < 1e15 else short


def set_stages(data):
    def of_stage(stage):
        health, gold = next((health, gold) for last, health, gold in STAGE_STEPS if stage <= last)
        return {
            "boss_hp_multiplier": health, "boss_reward_multiplier": gold,
            "regular_enemy_min_hp": ENEMY_HEALTH[0], "regular_enemy_max_hp": ENEMY_HEALTH[1],
            "regular_enemy_min_reward": ENEMY_GOLD[0], "regular_enemy_max_reward": ENEMY_GOLD[1],
            "prestige_points": rounded(PRESTIGE_POINTS * PRESTIGE_GROWTH ** (stage - 1)),
        }
    data["enemies"]["progression"] = [of_stage(stage) for stage in range(1, STAGES + 1)]


def set_tap(data):
    levels = range(TAP_JUMP_LEVELS, data["unit_lvl_cap"] + 1, TAP_JUMP_LEVELS)
    data["tap_config"]["progression"] = [{"level": level, "damage_multiplier": TAP_JUMP} for level in levels]


def growth(name):
    return read(f"settings/{name}.json")["LevelTable"]["rows"]


def set_evolved_heroes(units):
    by_id = {unit["id"]: unit for unit in units}
    for hero in units:
        for form in hero["evolutions"]:
            evolve(hero, by_id[form])


def evolve(hero, form):
    """A form that strikes more seldom than the hero strikes harder."""
    level = hero["evolutionLevel"]
    attack = hero["baseAttack"] * level * EVOLUTION_ATTACK
    for jump in growth(hero["powerUpData"]):
        if jump["level"] <= level:
            attack *= jump["multiplier"]
    price = hero["basePrice"] * growth(hero["upgradePriceData"])[0]["multiplier"] ** level * EVOLUTION_PRICE
    form["basePrice"] = rounded(price)
    form["baseAttack"] = rounded(attack * form["attackCooldown"] / hero["attackCooldown"])


def change(name, *steps):
    document = read(name)
    for step in steps:
        step(document)
    write(name, document)


if __name__ == "__main__":
    change("parameters/main_defaults.json", lambda file: set_stages(file["data"]), lambda file: set_tap(file["data"]))
    change("settings/game/Units.json", lambda file: set_evolved_heroes(file["UnitsConfig"]["units"]))
