#include "game/battle/views/BeamMissileController.h"
#include "game/battle/views/FeetMissileController.h"
#include "game/battle/views/MissileSpawner.h"
#include "game/battle/views/TapController.h"
#include "game/battle/views/ViewsTest.h"
#include "game/model/configuration/TapModulesConfig.h"
#include "pictures/SpriteView.h"
#include "scene/ObjectBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

template <class Config>
const Config& ShippedSettings(const std::string& name) {
  return dynamic_cast<const Config&>(Engine::GetSettings(name));
}

class MissileViewsTest : public ViewsTest {
 protected:
  Engine::SceneObject& Build(const std::string& document) {
    Engine::SceneObject& object = Engine::The<Engine::Scenes>().Active().AddObject("Missile");
    object.SetActive(false);
    Engine::ObjectBuilder builder("test", object);
    builder.Build(Engine::Json::Parse(document), object);
    builder.Finish();
    object.SetActive(true);
    return object;
  }
};

TEST_F(MissileViewsTest, AMissileIsSeenUntilItsBurstIsOver) {
  const struct {
    const char* fields;
    double lingers;
    bool keepsTrail;
  } cases[] = {{"", 1.7, false}, {R"(, "delayDestroy": 0.5, "destroyTrailOnHit": false)", 0.5, true}};
  for (const auto& one : cases) {
    Engine::SceneObject& object = Build(std::string(R"({ "components": [ { "MissileWithParticlesController": {
        "spriteRenderer": "", "moveParticles": ["Trail"], "endParticles": ["Short", "Long"])") +
                                        one.fields + R"( } }, { "SpriteView": {} } ], "children": [
        { "name": "Trail", "components": [{ "ParticleView": { "loops": true, "rate": 50, "lifetime": 3 } }] },
        { "name": "Short", "components": [{ "ParticleView": { "duration": 1, "lifetime": [0.1, 0.5] } }] },
        { "name": "Long", "components": [{ "ParticleView": { "duration": 0.5, "lifetime": [0.1, 1.2] } }] } ] })");
    const Engine::Ref<MissileController> missile = object.Get<MissileController>();
    missile->Init(nullptr, Model::MissileTrajectoryType::Direct, true);
    missile->Play();
    Pass(0.2);
    EXPECT_EQ(object.GetTransform().LocalScale().x, 2) << "it was charged";
    missile->PlayEndAnimations();
    missile->Destroy();
    EXPECT_FALSE(object.Get<Engine::SpriteView>().Enabled());
    EXPECT_EQ(object.GetPath("Trail").Get<Engine::ParticleSystem>().IsAlive(), one.keepsTrail);
    Pass(one.lingers - 0.1);
    EXPECT_TRUE(missile) << one.lingers;
    Pass(0.2);
    EXPECT_FALSE(missile) << one.lingers;
  }
}

TEST_F(MissileViewsTest, ABeamIsSeenAlthoughItsHitTakesNoTime) {
  const Engine::Ref<BeamMissileController> beam = Make<BeamMissileController>("battle/missiles/OrbRay");
  beam->Play();
  beam->Destroy();
  Pass(0.1);
  ASSERT_TRUE(beam);
  EXPECT_GT(beam->Object().GetPath("Beam").GetTransform().LocalScale().y, 2);
  Pass(1);
  EXPECT_FALSE(beam);
}

TEST_F(MissileViewsTest, AnEffectRemovesItself) {
  MissileSpawner& spawner = AddView<MissileSpawner>();
  const Engine::Ref<ITapController> effect =
      spawner.SpawnEffectAbility(Engine::Template("battle/effects/Summon"), {3, 4});
  EXPECT_EQ(effect->Object().GetTransform().Position(), Engine::Vector3(3, 4));
  Pass(effect->Duration());
  EXPECT_TRUE(effect);
  Pass(1);
  EXPECT_FALSE(effect);
}

// The settings' templates have to exist, and to be of the kind that the battle expects.
TEST_F(MissileViewsTest, EveryShotAndEffectOfTheGameCanBeShown) {
  MissileSpawner& spawner = AddView<MissileSpawner>();
  const auto shoot = [&](const std::string& who, const Model::MissileViewData& missile) {
    EXPECT_NO_THROW(spawner.Spawn(missile, false)) << who;
    if (missile.tapTemplate) EXPECT_NO_THROW(spawner.SpawnTap(missile.tapTemplate)) << who;
  };
  for (const auto& unit : ShippedSettings<Model::UnitsConfig>("game/Units").units) {
    shoot(unit.title, unit.viewData.missile);
  }
  for (const auto& module : ShippedSettings<Model::ModulesConfig>("game/Modules").modules) {
    shoot(module.label, module.viewData.missile);
  }
  for (const auto& module : ShippedSettings<Model::TapModulesConfig>("game/TapModules").modules) {
    shoot(module.label, module.viewData.missile);
    shoot(module.label, module.viewData.ChargedMissile());
    // Only this trajectory shows a tap's effect where the player tapped.
    EXPECT_EQ(module.viewData.missile.trajectoryType, Model::MissileTrajectoryType::LightningZigZag);
    EXPECT_TRUE(module.viewData.missile.tapTemplate);
  }
  for (const auto& skill : ShippedSettings<Model::AbilitiesConfig>("game/Skills").abilities) {
    const Model::AbilityEffect& effect = skill.viewData.abilityEffect;
    using enum Model::SkillType;
    if (skill.type == SuperStrike1 || skill.type == DeathStrike2) shoot(skill.title, effect.missileViewData);
    if (skill.type == DeathStrike2 || skill.type == WarCry3 || skill.type == Midas5) {
      EXPECT_NO_THROW(spawner.SpawnTap(effect.missileViewData.tapTemplate)) << skill.title;
    }
    if (skill.type != Summon6) continue;
    EXPECT_NO_THROW(spawner.SpawnTap(effect.summonViewData.openController));
    EXPECT_NO_THROW(spawner.SpawnTap(effect.summonViewData.closeController));
  }
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
