#include "application/Log.h"
#include "game/battle/BattleTest.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/battle/world/SumOf.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using enum Model::ModificatorType;
using Source = ModificatorSourceType;

class ModificatorsTest : public BattleTest {
 protected:
  ModificatorsTest() {
    managers.StartAll();
    managers.battle.SetWorld(&world);
    managers.tower.UpdateModificator.Add(managers.tower, [this] { ++updates; });
    Engine::The<Engine::Log>().listener = [this](Engine::LogLevel level, auto, std::string_view message) {
      if (level == Engine::LogLevel::Error) errors.emplace_back(message);
    };
  }
  void Begin() { Use({"RelicModificatorsSystem", "UpdateModificatorsSystem"}); }
  void Send(Source source, std::int32_t id, std::vector<Model::ModificatorType> types,
            std::vector<float> values) {
    world.Create(UpdateModificator{source, id, std::move(types), std::move(values)});
    Frame();
    EXPECT_EQ(Count<UpdateModificator>(), 0u);
  }

  Model::TestManagers managers{mediator};
  int updates = 0;
  std::vector<std::string> errors;
};

TEST_F(ModificatorsTest, ASourceHasOneValueOfEachKind) {
  Begin();
  world.Create(TowerUnit{.SlotId = 1}, TapDamageModificator{1});
  const Engine::Entity hero = world.Create(TowerUnit{.SlotId = 3});
  Send(Source::Hero, 3, {TapDamage, CritChance, TotalDamage}, {0.5f, 0.25f, 0.5f});
  EXPECT_EQ(world.Get<TapDamageModificator>(hero).Value, 0.5f);
  EXPECT_EQ(world.Get<CritChanceModificator>(hero).Value, 0.25);
  EXPECT_EQ(SumOf<TapDamageModificator>(world), 1.5f);
  EXPECT_EQ(SumOf<TotalDamageModificator>(world), 0.5);

  Send(Source::Hero, 3, {TapDamage, TotalDamage}, {0.75f, 0.75f});
  EXPECT_EQ(SumOf<TapDamageModificator>(world), 1.75f);
  EXPECT_EQ(SumOf<TotalDamageModificator>(world), 0.75) << "it does not add up";
  EXPECT_EQ(updates, 2);
}

TEST_F(ModificatorsTest, SomeKindsAreOfOneModuleOrSkill) {
  Begin();
  const Engine::Entity hero = world.Create(TowerUnit{.SlotId = 3});
  Model::ModuleSaveData data{.Id = 1, .SlotId = 0};
  const Engine::Entity module = world.Create(Module{.Data = &data});
  Send(Source::Hero, 3, {Module2Damage, Skill6Damage, Skill3Duration}, {0.5f, 0.25f, 2});
  Send(Source::Module, 0, {Module2Damage}, {0.25f});
  EXPECT_EQ(world.Get<ModuleDamageModificator>(module).Id, 1);
  EXPECT_EQ(world.Get<SkillDamageModificator>(hero).Type, Model::SkillType::Summon6);
  EXPECT_EQ(world.Get<SkillDurationModificator>(hero).Type, Model::SkillType::WarCry3);
  for (const std::int32_t slot : {0, 1, 2}) {
    EXPECT_EQ(SumFor(world, &ModuleDamageModificator::Id, slot), slot == 1 ? 0.75f : 0) << slot;
  }
}

TEST_F(ModificatorsTest, EveryKindHasItsComponent) {
  Begin();
  for (const Model::ModificatorType type : Engine::AllOf<Model::ModificatorType>()) {
    const Engine::Entity relic = world.Create(RelicModificator{7});
    Send(Source::Relic, 7, {type}, {0.5f});
    EXPECT_EQ(errors.size(), type == None ? 1u : 0u) << Engine::NameOf(type);
    errors.clear();
    world.Delete(relic);
  }
}

TEST_F(ModificatorsTest, WhatIsUnknownIsLoggedAndTheRestApplies) {
  Begin();
  const Engine::Entity relic = world.Create(RelicModificator{7});
  Send(Source::Relic, 7, {None, GoldOnline}, {1, 1.5f});
  EXPECT_EQ(errors, std::vector<std::string>{"modificator type not defined! None"});
  EXPECT_EQ(world.Get<OnlineGoldModificator>(relic).Value, 1.5f);
  Send(Source::Hero, 5, {GoldOnline}, {2});
  EXPECT_EQ(errors.size(), 2u) << "there is no such hero";
  EXPECT_EQ(Count<OnlineGoldModificator>(), 1u);
}

TEST_F(ModificatorsTest, ARelicCountsTheSameAfterAnUpgradeAndAfterAStart) {
  managers.relics.UpgradeRelic(4);
  for (const Engine::Entity early : world.Filter<RelicModificator>()) world.Delete(early);
  Begin();
  Frame();
  EXPECT_EQ(Count<RelicModificator>(), 1u);
  EXPECT_FLOAT_EQ(SumOf<TotalDamageModificator>(world), 0.1f);

  managers.relics.UpgradeRelic(4);
  Frame();
  EXPECT_EQ(Count<RelicModificator>(), 1u);
  EXPECT_FLOAT_EQ(SumOf<TotalDamageModificator>(world), 0.2f);
  EXPECT_EQ(SumOf<HpBossDecreaseModificator>(world), 0.02f);
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
