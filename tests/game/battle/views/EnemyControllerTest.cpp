#include "game/battle/components/Enemies.h"
#include "game/battle/views/EnemyController.h"
#include "game/battle/views/EnemySpawner.h"
#include "game/battle/views/HpController.h"
#include "game/battle/views/ViewsTest.h"
#include "scene/ObjectBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class EnemyControllerTest : public ViewsTest {
 protected:
  EnemyController& Spawn(Model::EnemyGroupType group) {
    viewData.groupType = group;
    auto& enemy = Make<EnemyController>("battle/Enemy");
    enemy.Init(viewData, {437, 1260}, healthUpdated);
    return enemy;
  }
  std::size_t CountPlaying(const EnemyController& enemy, std::string_view animation) {
    return std::ranges::count_if(enemy.Object().AllBelow<Engine::SkeletonView>(),
                                 [&](const auto& figure) { return figure->Playing(0) == animation; });
  }

  Model::EnemyViewData viewData = [] {
    Model::EnemyViewData data;
    Engine::ReadStrictly(Engine::Json::Parse(R"({ "skeletonAsset": "enemies/bat", "skin": "default" })"),
                         data, "test");
    return data;
  }();
  EnemyHealthEvent healthUpdated;
};

TEST_F(EnemyControllerTest, AllFiguresOfAGroupAreHitAndDieTogether) {
  int told = 0;
  healthUpdated.Add(managers.battle, [&](const Model::HealthSaveData&, bool) { ++told; });
  const struct {
    Model::EnemyGroupType group;
    std::size_t figures;
  } cases[] = {{Model::EnemyGroupType::Single, 1}, {Model::EnemyGroupType::Trio, 3}};
  for (const auto& one : cases) {
    auto& enemy = Spawn(one.group);
    told = 0;
    enemy.UpdateHealth({}, true, false);
    EXPECT_EQ(told, 1);
    EXPECT_EQ(CountPlaying(enemy, "damage"), one.figures);
    Pass(0.3);
    EXPECT_EQ(CountPlaying(enemy, "idle"), one.figures);

    EXPECT_EQ(enemy.PlayDeathAnimation(true), -1) << "nobody says how fast";
    const Engine::Entity pace = world.Create(AnimMultiplier{2});
    EXPECT_NEAR(enemy.PlayDeathAnimation(true), 0.31, 0.001);
    EXPECT_EQ(enemy.PlayDeathAnimation(false), 0);
    EXPECT_EQ(CountPlaying(enemy, "death"), one.figures);
    world.Delete(pace);
  }
}

TEST_F(EnemyControllerTest, ABossIsLargerThanHisYoungWearsACrownAndLandsThoughHeIsHit) {
  Engine::ReadStrictly(
      Engine::Json::Parse(
          R"({ "skeletonAsset": "enemies/night_owl", "skin": "default", "groupType": "Single", "targetOffset": [0, 100, 0] })"),
      viewData, "test");
  auto& young = Make<EnemyController>("battle/Enemy");
  young.Init(viewData, {437, 1260}, healthUpdated);
  auto& boss = Make<EnemyController>("battle/Enemy");
  boss.Init(viewData, {437, 1260}, healthUpdated, 34);
  auto& figure = *boss.Object().FindBelow<Engine::SkeletonView>();

  EXPECT_GT(boss.ViewData().targetOffset.y, 1.5f * young.ViewData().targetOffset.y);
  EXPECT_EQ(figure.Skin(), "great");
  EXPECT_GT(figure.Bounds().max.y, 300) << "in the air";
  for (int hit = 0; hit < 10; ++hit) {
    boss.UpdateHealth({}, true, false);
    Pass(0.05);
  }
  EXPECT_LT(figure.Bounds().max.y, 200);
  EXPECT_TRUE(boss.Object().GetPath("Aura").IsActive());
}

TEST_F(EnemyControllerTest, TheNumbersOfHitsAreUsedAgain) {
  auto& enemy = Spawn(Model::EnemyGroupType::Single);
  const auto texts = [&] { return enemy.Object().AllBelow<InGameText>(true); };
  for (int round = 0; round < 3; ++round) {
    enemy.PlayDamageTextEffect(1500, true, true);
    enemy.PlayDamageTextEffect(3, true, false);
    ASSERT_EQ(texts().size(), 2u);
    const auto& charged = texts()[0]->Object();
    EXPECT_EQ(charged.GetTransform().LocalScale().x, 2);
    EXPECT_EQ(charged.Get<Engine::WorldText>().GetText(), "1.50K");
    Pass(1.3);
    EXPECT_FALSE(charged.IsActive());
  }
}

TEST_F(EnemyControllerTest, CanBeToldOfHitsUntilTheFrameInWhichHeGoesHasEnded) {
  auto& enemy = Spawn(Model::EnemyGroupType::Single);
  enemy.Destroy();
  enemy.UpdateHealth({}, true, false);
  EXPECT_NO_THROW(enemy.PlayDamageTextEffect(5, false, false));
}

TEST_F(EnemyControllerTest, ABarFollowsTheHealthAsLongAsItIsShown) {
  auto& scene = Engine::The<Engine::Scenes>().Active();
  auto& spawner = scene.AddObject("Spawner").Add<EnemySpawner>();
  Model::HealthSaveData old{.Hp = 30, .MaxHp = 100};
  world.Create(Enemy{}, Health{&old});

  Engine::SceneObject& canvas = scene.AddObject("Canvas", Engine::SceneObject::Kind::Rect);
  canvas.SetActive(false);
  Engine::ObjectBuilder builder("test", canvas);
  builder.Build(Engine::Json::Parse(R"({ "components": [
      { "Canvas": {} }, { "Slider": {} }, { "Text": {} }, { "HpController": { "slider": "", "hpText": "" } } ] })"),
                canvas);
  builder.Finish();
  canvas.SetActive(true);
  const auto& slider = canvas.Get<Engine::Slider>();
  Pass(0.6);
  EXPECT_NEAR(slider.Value(), 0.3, 0.001) << "the enemy was there before";

  const struct {
    Model::HealthSaveData health;
    const char* text;
    float share;
  } cases[] = {{{.Hp = 250, .MaxHp = 1000}, "250 HP", 0.25f}, {{.Hp = 0.6, .MaxHp = 100}, "0 HP", 0}};
  for (const auto& one : cases) {
    spawner.OnEnemyHealthUpdated.Raise(one.health, false);
    EXPECT_EQ(canvas.Get<Engine::Text>().GetText(), one.text);
    Pass(0.6);
    EXPECT_NEAR(slider.Value(), one.share, 0.001) << one.text;
  }
  canvas.SetActive(false);
  spawner.OnEnemyHealthUpdated.Raise({.Hp = 5, .MaxHp = 10}, false);
  Pass(0.6);
  EXPECT_EQ(slider.Value(), 1);

  managers.battle.Enemy().Health = {.Hp = 70, .MaxHp = 70};
  canvas.SetActive(true);
  EXPECT_EQ(canvas.Get<Engine::Text>().GetText(), "70 HP")
      << "the bar is full before the next enemy is there";
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
