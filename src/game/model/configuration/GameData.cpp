/*
 * Binds the single values of the balance document to GameData, with limits on a few of them. The
 * tap, enemy and amulet settings are nested objects that their own types describe, while the other
 * values lie directly in the same object. A key is the only link between a member and the
 * document, so renaming a member is harmless but changing a key is not.
 */
#include "game/model/configuration/GameData.h"

namespace Quenvale::Emberfield::Model {

namespace {

// The upper end, one million, is well within the std::int32_t members that use it.
constexpr Engine::Between kCount{0, 1e6};

}  // namespace

void GameData::Describe(Engine::Fields& field) {
  field("daily_login_repeat_id", DailyLoginRepeatId);
  field("offline_farm_min_time", OfflineFarmMinTime);
  field("flying_bonus_cooldown", FlyingBonusCooldown);
  field("flying_bonus_active_time", FlyingBonusActiveTime);
  field("max_amulet_shards_per_day", MaxAmuletShardsPerDay, kCount);
  // Starts at 1 instead of the 0 of kCount, but shares its upper end.
  field("unit_lvl_cap", UnitLvlCap, Engine::Between(1, kCount.highest));

  // Only the contents of TapConfig are nested under this key; the charge and critical hit values
  // below are its siblings.
  field("tap_config", TapConfig);
  field("tap_charge_percent", TapChargePercent);
  field("tap_charge_multiplier", TapChargeMultiplier);
  field("base_tap_crit_chance", BaseTapCritChance);
  field("tap_crit_bonus", TapCritBonus);

  // The key is shorter than the member's name. The nested type sets its own limits, such as at
  // least 1 for boss_wave_period.
  field("enemies", EnemyProgressionConfig);

  field("forge_artefact_cost", ForgeArtefactCost);
  field("forge_artefact_hard_cost", ForgeArtefactHardCost);
  field("forge_free_artefact_period", ForgeFreeArtefactPeriod);
  field("forge_pro_artefact_period", ForgeProArtefactPeriod);
  field("forge_artefact_chance", ForgeArtefactChance);
  field("forge_artefact_hard_chance", ForgeArtefactHardChance);
  field("forge_artefact_pro_chance", ForgeArtefactProChance);
  field("forge_artefact_free_chance", ForgeArtefactFreeChance);
  field("forge_fail_compensation", ForgeFailCompensation);

  field("amulet_config", AmuletConfig);

  field("double_prestige_hard_price", DoublePrestigeHardPrice);
  field("prestige_reset_min_lvl", PrestigeResetMinLevel);
  // A factor of 1 leaves a value as it is, so the lower limit rules out a boost that reduces.
  field("megaboost_multiplier", MegaboostMultiplier, Engine::Between(1, kCount.highest));
  field("megaboost_time", MegaboostTime);
  field("store_item_cooldown", StoreItemCooldown);

  field("start_tap_upgrade_cost", StartTapUpgradeCost);
  field("tap_upgrade_cost_increase", TapUpgradeCostIncrease);
  field("base_artefact_upg_cost", BaseArtefactUpgradeCost);
  field("artefact_upg_add_cost", ArtefactUpgradeAdditionalCost);
  field("base_artefacts_to_upgrade", BaseArtefactsToUpgrade);
  field("artefacts_to_upgrade_multiplier", ArtefactsToUpgradeMultiplier);
  field("base_relic_create_price", BaseRelicCreatePrice);
  field("relic_create_multiplier", RelicCreateMultiplier);
  field("base_relic_upgrade_price", BaseRelicUpgradePrice);
  field("relic_upgrade_multiplier", RelicUpgradeMultiplier);
}

}  // namespace Quenvale::Emberfield::Model
