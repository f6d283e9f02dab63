#include <gtest/gtest.h>

#include <memory>

#include "application/Application.h"
#include "application/Random.h"
#include "backend/ParameterReader.h"
#include "game/model/configuration/AbilitiesConfig.h"
#include "game/model/configuration/ArtefactsConfig.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/EnemyConfig.h"
#include "game/model/configuration/ModulesConfig.h"
#include "game/model/configuration/RelicsConfig.h"
#include "game/model/configuration/TutorialQuestsConfig.h"
#include "game/model/configuration/UnitsConfig.h"

namespace {

using namespace Quenvale::Emberfield::Model;

struct ConfigurationTest : testing::Test {
  Engine::Application application{{.headless = true}};
  UnitsConfig units;
  ColorViewConfig colors;
  MainConfig mainConfig;

  ConfigurationTest() {
    mainConfig.configs = {units};
    mainConfig.viewConfigs = {colors};
  }
};

TEST_F(ConfigurationTest, FindsSettingsByTheirType) {
  const Configuration configuration(mainConfig, R"({"version": "7", "from_a_newer_version": 1})", "{}");
  EXPECT_EQ(configuration.GetConfig<UnitsConfig>(), &units);
  EXPECT_EQ(configuration.GetViewConfig<ColorViewConfig>(), &colors);
  EXPECT_EQ(configuration.GetConfig<RelicsConfig>(), nullptr);
  EXPECT_EQ(configuration.GameConfig().Version, "7");
  EXPECT_FALSE(configuration.GameConfig().Collections.has_value());
}

TEST_F(ConfigurationTest, RefusesWhatItCannotRead) {
  EXPECT_ANY_THROW(Configuration(mainConfig, "", "{}"));
  EXPECT_ANY_THROW(Configuration(mainConfig, R"({"data": {"unit_lvl_cap": "many"}})", "{}"));
  mainConfig.configs.push_back(units);
  EXPECT_ANY_THROW(Configuration(mainConfig, "{}", "{}"));
}

TEST_F(ConfigurationTest, NamesThePlaceOfAMissingPictureOrSkeleton) {
  const auto problemOf = [](auto settings, const char* fields) -> std::string {
    try {
      Engine::ReadStrictly(Engine::Json::Parse(fields), settings, "file");
    } catch (const std::exception& error) {
      return error.what();
    }
    return "";
  };
  EXPECT_EQ(problemOf(RelicsConfig(), R"({"relics": [{"icon": ""}, {"icon": "relics/lost"}]})"),
            "file: relics.1.icon: there is no picture \"relics/lost\"");
  EXPECT_EQ(problemOf(EnemyConfig(), R"({"enemies": [{"viewData": {"skeletonAsset": "enemies/lost"}}]})"),
            "file: enemies.0.viewData.skeletonAsset: there is no skeleton \"enemies/lost\"");
}

TEST_F(ConfigurationTest, TakesNoBalanceThatTheGameCantWorkWith) {
  const auto document = [](const std::string& enemies, const std::string& chests) {
    return R"({"data": {"enemies": {)" + enemies + R"(}}, "collections": {"chests": [)" + chests + "]}}";
  };
  const std::string period = R"("boss_wave_period": 6)";
  const std::string chest = R"({"id": 2, "rewards": []})";
  const std::string builtIn = document(period, chest);
  const struct {
    std::string given;
    std::string problem;  // empty if it is accepted
  } cases[] = {
      {document(R"("boss_wave_period": 7, "boss_mood": 1)", chest + "," + chest), ""},
      {document("", chest), "data.enemies: has no \"boss_wave_period\""},
      {document(R"("boss_wave_time": 30)", chest), "data.enemies: has no \"boss_wave_period\""},
      {document(R"("boss_wave_period": 0)", chest),
       "data.enemies.boss_wave_period: is 0, but should be from 1"},
      {document(R"("boss_wave_period": "6")", chest), "data.enemies.boss_wave_period: is a text"},
      {document(period, ""), "collections.chests: is empty"},
      {document(period, chest + R"(, {"id": 3})"), "collections.chests.1: has no \"rewards\""},
      {"<html>", "No JSON"},
  };
  for (const auto& [given, problem] : cases) {
    std::string found;
    try {
      Quenvale::GameCore::ParameterReader::Check("main_defaults.json", given, builtIn);
    } catch (const std::exception& error) {
      found = error.what();
    }
    EXPECT_EQ(found.empty(), problem.empty()) << found;
    EXPECT_NE(found.find(problem), std::string::npos) << found;
  }
}

TEST_F(ConfigurationTest, DrawsRewardsThatTheStageAllows) {
  const FlyingBonusRewardData rewards{{{CurrencyType::Gold, 1, 5, 1},
                                       {CurrencyType::Crystals, 100, 6, 5},
                                       {CurrencyType::ForgeTokens, 1, 7, 2}}};
  auto& random = Engine::The<Engine::Random>();
  random.Queue(0.5);
  EXPECT_EQ(rewards.GetReward(3).Type(), CurrencyType::Gold);
  random.Queue(1.5);
  EXPECT_EQ(rewards.GetReward(3).Type(), CurrencyType::ForgeTokens);
  EXPECT_EQ(rewards.GetReward(0).Amount(), 5);
  EXPECT_ANY_THROW(FlyingBonusRewardData().GetReward(1));
}

TEST(ValuesByLevelTest, OfHeroes) {
  UnitData unit{.baseAttack = 4, .evolutionLevel = 50, .powerUpData = {{10, 2}, {25, 3}}};
  const std::pair<int, double> attacks[] = {{-1, 4}, {0, 0}, {9, 36}, {10, 80}, {30, 720}};
  for (const auto& [level, attack] : attacks) EXPECT_DOUBLE_EQ(unit.GetUnitAttack(level), attack);
  EXPECT_EQ(unit.GetNextPowerUpLevel(10), 25);
  EXPECT_EQ(unit.GetNextPowerUpLevel(25), 50);
  EXPECT_EQ(unit.GetPreviousPowerUpLevel(9), 0);
  EXPECT_EQ(unit.GetPreviousPowerUpLevel(30), 25);
  EXPECT_EQ(unit.GetNextPowerUpBonus(30), -1);

  unit.viewData.stages = {{1, "1"}, {100, "2"}};
  unit.viewData.icons.resize(1);
  EXPECT_EQ(unit.viewData.GetSkin(0), "1");
  EXPECT_EQ(unit.viewData.GetSkin(100), "2");
  EXPECT_EQ(&unit.viewData.GetIcon(99), &unit.viewData.icons[0]);
  EXPECT_ANY_THROW(unit.viewData.GetIcon(100));
}

TEST(ValuesByLevelTest, OfAllOthers) {
  const ModuleData module{.upgradePrices = {10, 20, 30}, .damageProgression = {0.1f, 0.2f, 0.3f}};
  const RelicData relic{.totalDamageModificatorValues = {0.1f, 0.2f, 0.5f}};
  const float attacks[] = {0, 0.1f, 0.2f, 0.3f, 0.3f};
  const float bonuses[] = {0, 0.1f, 0.2f, 0.5f, 0.5f};
  for (int level = 0; level <= 4; ++level) {
    EXPECT_EQ(module.GetModuleAttack(level), attacks[level]);
    EXPECT_EQ(relic.GetTotalModificatorValue(level), bonuses[level]);
  }
  EXPECT_EQ(relic.LastLevel(), 3);
  EXPECT_EQ(module.GetModulePrice(0), 10);
  EXPECT_EQ(module.GetModulePrice(3), 30);

  ArtefactsConfig artefacts;
  artefacts.upgradePrices = {2, 4, 8};
  EXPECT_EQ(artefacts.GetUpgradePrice(1), 2);
  EXPECT_EQ(artefacts.GetUpgradePrice(10), 8);

  const SkillData skill{.baseValue = 9, .powerUpData = {{1, 2}, {5, 3}}};
  const std::pair<int, double> values[] = {{-1, 9}, {0, 1}, {4, 2}, {5, 3}};
  for (const auto& [level, value] : values) EXPECT_EQ(skill.GetAbilityValue(level), value);
  const std::pair<ByLevel<AbilityPowerUpData>, int> lastLevels[] = {
      {{}, 1}, {{{1, 2}, {2, 2}, {3, 3}, {4, 3}}, 3}, {{{1, 2}, {5, 3}, {6, 1}}, 5}};
  for (const auto& [powerUps, last] : lastLevels) {
    EXPECT_EQ(SkillData{.powerUpData = powerUps}.LastLevel(), last) << "beyond it nobody gains anything";
  }

  EXPECT_FLOAT_EQ(AbilityData{.Value = 0.05f}.GetValue(10), 1.5f);
  EXPECT_EQ(TutorialQuestsConfig().Get(0), nullptr);
}

TEST(ColorViewConfigTest, WritesRichTextTags) {
  ColorViewConfig config;
  config.colors = {{ColorType::Green, {0, 1, 0, 1}}};
  EXPECT_EQ(config.GetStringColor(ColorType::Green), "<color=#00FF00FF>");
  EXPECT_EQ(config.GetStringColor(ColorType::Green, "5"), "<color=#00FF00FF>5</color>");
  EXPECT_ANY_THROW(config.GetColor(ColorType::Red));
}

}  // namespace
