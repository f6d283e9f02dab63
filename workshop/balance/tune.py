#!/usr/bin/env python3
"""Works out the numbers of the balance from the rules below and writes them into the settings of the game.

    workshop/balance/tune.py

All that grows with stages and levels stands here: health, prices, damage. What a designer sets one by one
(rewards, cooldowns, chances, looks, names) stands in the files only and is left as it is.
"""

from documents import read, write

# How far the tables reach.
LEVEL_CAP = 1000
STAGES = 600

# From one stage to the next the boss gets so much stronger and pays so much more, up to this stage.
# Health outgrows gold a little, which is what ends a run and makes the prestige worth it.
STAGE_STEPS = [(5, 1.6, 1.5), (20, 1.4, 1.33), (50, 1.296, 1.23), (STAGES, 1.24, 1.17)]
BOSS_HEALTH, BOSS_GOLD = 150, 20
ENEMY_HEALTH, ENEMY_GOLD = (0.18, 0.24), (0.2, 0.3)  # shares of the stage's boss
PRESTIGE_POINTS, PRESTIGE_GROWTH = 0.35, 1.06  # of the first stage; a stage

# A level of the tap module costs 9 % more than the one before, and each 25 levels it hits twice as hard.
TAP_PRICE, TAP_PRICE_GROWTH, TAP_DAMAGE, TAP_JUMP = 10, 1.09, 1, 2

# Price and attack of the first level, by hero. He attacks as often as his settings say.
HEROES = [(8, 6), (120, 18), (1e3, 75), (8e3, 340), (6e4, 1500), (5e5, 7500), (5e6, 4.2e4), (6e7, 2.7e5)]
HERO_PRICE_GROWTH = 1.08
HERO_FIRST_JUMP, HERO_JUMP, HERO_JUMP_LEVELS = 2, 2.5, 25  # at level 10; then at each 25th
# An evolved hero begins anew at level 1, a little stronger than he was, and three times as dear.
EVOLUTION_LEVEL, EVOLUTION_PRICE, EVOLUTION_ATTACK = 100, 20, 1.1
SUMMONED_HERO = 57  # comes by the skill only: nobody can pay him

# The price of each skill's first level; a level costs twice as much as the one before.
SKILL_PRICES = [200, 1500, 1.2e4, 8e4, 5e5, 4e6]
SKILL_LEVELS = 60
SKILL_VALUES = {
    "SuperStrike1": lambda level: 40 * 1.25 ** (level - 1),    # times the damage of a tap
    "DeathStrike2": lambda level: min(0.15 + 0.01 * level, 0.7),  # added chance of a critical hit
    "WarCry3": lambda level: 1 + 0.1 * level,
    "Damage4": lambda level: 1 + 0.2 * level,
    "Midas5": lambda level: 0.02 + 0.005 * level,              # of the next boss's gold, a tap
    "Summon6": lambda level: 1 + 0.15 * level,                 # times the damage of all heroes
}

# A module's hit is a share of the heroes' damage, its levels outlive the prestige.
MODULE_LEVELS, MODULE_PRICE, MODULE_PRICE_GROWTH, MODULE_SHARE = 30, 10, 1.25, 0.03

# Relics outlive the prestige too. They carry the player from one run to the next, so their damage grows by
# a factor as the enemies' health does.
RELIC_LEVELS = 60
RELIC_DAMAGE, RELIC_DAMAGE_GROWTH = 0.08, 1.45
RELIC_PRICE, RELIC_PRICE_GROWTH = 4, 1.6
# The second bonus of a relic at a level, by its kind; kinds of damage that are not here grow like the first
# bonus, the more the fewer hits they touch.
RELIC_SPECIALS = {
    "GoldOnline": lambda level: 1 + 0.05 * level,
    "GoldOffline": lambda level: 1 + 0.1 * level,
    "HelicopterReward": lambda level: 1 + 0.1 * level,
    "ChargedTapDamage": lambda level: 0.5 * level,
    "HpBossDecrease": lambda level: 0.01 * level,
    "SkillCoolDown": lambda level: 1.0 * level,  # per cent
    "CritChance": lambda level: 0.005 * level,
    "CritDamage": lambda level: 0.1 * level,
    "ArtefactForgingChance": lambda level: 0.005 * level,
    "TapDamageFromUnitDamage": lambda level: 0.002 * level,
    **{f"Skill{skill}Duration": lambda level: 0.05 * level for skill in range(2, 7)},
}
RELIC_SPECIAL_DAMAGE = 2


def rounded(number):
    """Three digits are as exact as anybody can tell."""
    short = float(f"{number:.3g}")
    return int(short) if short.is_integer() and short < 1e15 else short


def set_stages(config):
    enemies = config["data"]["enemies"]
    enemies.update(boss_base_hp=BOSS_HEALTH, boss_base_reward=BOSS_GOLD)
    enemies["progression"] = []
    for stage in range(1, STAGES + 1):
        health, gold = next((health, gold) for last, health, gold in STAGE_STEPS if stage <= last)
        enemies["progression"].append({
            "boss_hp_multiplier": health, "boss_reward_multiplier": gold,
            "regular_enemy_min_hp": ENEMY_HEALTH[0], "regular_enemy_max_hp": ENEMY_HEALTH[1],
            "regular_enemy_min_reward": ENEMY_GOLD[0], "regular_enemy_max_reward": ENEMY_GOLD[1],
            "prestige_points": rounded(PRESTIGE_POINTS * PRESTIGE_GROWTH ** (stage - 1)),
        })


def set_tap(config):
    config["data"]["unit_lvl_cap"] = LEVEL_CAP
    config["data"]["tap_config"] = {
        "base_tap_upgrade_price": TAP_PRICE, "base_tap_upgrade_multiplier": TAP_PRICE_GROWTH,
        "base_tap_damage": TAP_DAMAGE,
        "progression": [{"level": level, "damage_multiplier": TAP_JUMP}
                        for level in range(25, LEVEL_CAP + 1, 25)],
    }


def hero_jumps():
    later = range(HERO_JUMP_LEVELS, LEVEL_CAP + 1, HERO_JUMP_LEVELS)
    return [(10, HERO_FIRST_JUMP)] + [(level, HERO_JUMP) for level in later]


def evolved(price, attack):
    for level, jump in hero_jumps():
        if level <= EVOLUTION_LEVEL:
            attack *= jump
    return (price * HERO_PRICE_GROWTH ** EVOLUTION_LEVEL * EVOLUTION_PRICE,
            attack * EVOLUTION_LEVEL * EVOLUTION_ATTACK)


def set_heroes(units):
    by_id = {unit["id"]: unit for unit in units}
    for unit in units:
        unit["upgradePriceData"] = [
            {"multiplier": HERO_PRICE_GROWTH, "spikeLevel": LEVEL_CAP, "spikeMultiplier": 1}]
        unit["powerUpData"] = [{"level": level, "multiplier": jump} for level, jump in hero_jumps()]
        unit["evolutionLevel"] = EVOLUTION_LEVEL if unit["evolutions"] else LEVEL_CAP + 1

    for number, (price, attack) in enumerate(HEROES, start=1):
        set_hero(by_id[number], price, attack)
        for form in by_id[number]["evolutions"]:
            set_hero(by_id[form], *evolved(price, attack))
    set_hero(by_id[SUMMONED_HERO], 1e250, 1)


def set_hero(unit, price, attack):
    unit["basePrice"] = rounded(price)
    unit["baseAttack"] = rounded(attack * unit["attackCooldown"])  # who strikes seldom strikes hard


def set_skills(skills):
    for skill, price in zip(skills, SKILL_PRICES):
        skill["basePrice"] = rounded(price)
        skill["upgradePriceData"] = [{"multiplier": 2, "spikeLevel": LEVEL_CAP, "spikeMultiplier": 1}]
        value = SKILL_VALUES[skill["type"]]
        skill["baseValue"] = rounded(value(1))
        skill["powerUpData"] = [{"level": level, "multiplier": rounded(value(level))}
                                for level in range(1, SKILL_LEVELS + 1)]


def set_modules(modules):
    levels = range(1, MODULE_LEVELS + 1)
    for module in modules:
        module["upgradePrices"] = [round(MODULE_PRICE * MODULE_PRICE_GROWTH ** (level - 1)) for level in levels]
        module["damageProgression"] = [rounded(MODULE_SHARE * level * module["attackCooldown"]) for level in levels]


def set_relics(relics):
    levels = range(1, RELIC_LEVELS + 1)
    damage = [RELIC_DAMAGE * RELIC_DAMAGE_GROWTH ** (level - 1) for level in levels]
    for relic in relics:
        special = RELIC_SPECIALS.get(relic["specialType"], lambda level: RELIC_SPECIAL_DAMAGE * damage[level - 1])
        relic["totalDamageModificatorValues"] = [rounded(value) for value in damage]
        relic["specialModificatorValues"] = [rounded(special(level)) for level in levels]
        relic["upgradePrices"] = [rounded(RELIC_PRICE * RELIC_PRICE_GROWTH ** (level - 1)) for level in levels]


def change(name, *steps):
    document = read(name)
    for step in steps:
        step(document)
    write(name, document)


if __name__ == "__main__":
    change("parameters/main_defaults.json", set_stages, set_tap)
    change("settings/game/Units.json", lambda file: set_heroes(file["UnitsConfig"]["units"]))
    change("settings/game/Skills.json", lambda file: set_skills(file["AbilitiesConfig"]["abilities"]))
    change("settings/game/Modules.json", lambda file: set_modules(file["ModulesConfig"]["modules"]))
    change("settings/game/Relics.json", lambda file: set_relics(file["RelicsConfig"]["relics"]))
