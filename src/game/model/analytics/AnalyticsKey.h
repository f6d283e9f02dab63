#pragma once

namespace Quenvale::Emberfield::Model::Analytics {

// The names of the game's analytics events and their parameters. Misspelled ones stay as they are.
struct AnalyticsKey {
  // Events.
  static constexpr const char* softCurrencySpending = "soft_currency_spending";
  static constexpr const char* hardCurrencySpending = "hard_currency_spending";
  static constexpr const char* tokensSpending = "tokens_spending";
  static constexpr const char* forgingCastsSpending = "forging_casts_spending";
  static constexpr const char* moduleResourceSpending = "module_resource_spending";
  static constexpr const char* prestigePointsSpending = "prestige_points_spending";
  static constexpr const char* amuletShardsSpending = "amulet_shards_spending";
  static constexpr const char* achievement = "achievement";
  static constexpr const char* evolveHero = "evolve_hero";
  static constexpr const char* completeAllMilestones = "complete_all_milestones";
  static constexpr const char* adsRewView = "ads_rew_view";

  // What gold was spent on.
  static constexpr const char* heroLevelUp = "hero_level_up";
  static constexpr const char* tapLevelUp = "tap_level_up";
  static constexpr const char* skillLevelUp = "skill_level_up";

  // What crystals were spent on.
  static constexpr const char* forge = "forge";
  static constexpr const char* levelUpModule = "level_up_module";
  static constexpr const char* doublePrestige = "double_prestige";
  static constexpr const char* spinRouletteForHard = "spin_roulette_for_hard";
  static constexpr const char* spinRouletteForAds = "spin_roulette_for_ads";
  static constexpr const char* buyForgingCasts = "buy_forging_casts";
  static constexpr const char* buyTokens = "buy_tokens";
  static constexpr const char* buyGoldSmall = "buy_gold_small";
  static constexpr const char* buyGoldMedium = "buy_gold_medium";
  static constexpr const char* buyGoldBig = "buy_gold_big";
  static constexpr const char* buyModuleChest = "buy_module_chest";

  // What booster tokens were spent on.
  static constexpr const char* autoTap = "auto_tap";
  static constexpr const char* goldBag = "gold_bag";
  static constexpr const char* timeWarp = "time_warp";
  static constexpr const char* destruction = "destruction";
  static constexpr const char* manaPotion = "mana_potion";
  static constexpr const char* luckyClover = "lucky_clover";

  // Which resource was spent on a module.
  static constexpr const char* magma = "magma";
  static constexpr const char* iron = "iron";
  static constexpr const char* crystal = "crystal";

  // What prestige points were spent on.
  static constexpr const char* createRelic = "create_relic";
  static constexpr const char* levelUpRelic = "level_up_relic";

  // What amulet shards were spent on.
  static constexpr const char* heroesDamage = "heroes_damage";
  static constexpr const char* modulesDamage = "modules_damage";
  static constexpr const char* chanceCriticalDamage = "chance_critical_damage";
  static constexpr const char* criticalDamagePower = "critical_damage_power";

  // What ads were watched for. Unused: the game's AdsManager sends names of its own.
  static constexpr const char* flyingBonus = "flying_bonus";
  static constexpr const char* increaseOfflineForAds = "increase_offline_for_ads";
  static constexpr const char* megaBoost = "mega_boost";
  static constexpr const char* adsSlotInStore = "ads_slot_in_store";
  static constexpr const char* refreshBooster = "refresh_booster";

  // Other parameters, unused too.
  static constexpr const char* playerId = "player_id";
  static constexpr const char* configVersion = "config_vercion";
  static constexpr const char* idAchievement = "id";
  static constexpr const char* idHero = "id";
  static constexpr const char* country = "country";
  static constexpr const char* platform = "platform";
  static constexpr const char* source = "source";
};

}  // namespace Quenvale::Emberfield::Model::Analytics
