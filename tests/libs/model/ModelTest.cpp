#include <gtest/gtest.h>

#include <string>
#include <unordered_set>
#include <vector>

#include "application/Application.h"
#include "application/Guid.h"
#include "events/Property.h"
#include "libs/model/CustomObservableExtensions.h"
#include "libs/model/Entity.h"
#include "libs/model/LocalizationSourceInstaller.h"
#include "libs/model/LocalizeKey.h"
#include "libs/model/ScriptableEntity.h"
#include "libs/model/Subject.h"

namespace {

using namespace CustomEditor::Models;

struct Hero final : Entity {
  int level = 3;
};
struct HeroData final : ScriptableEntity {};
struct OtherData final : ScriptableEntity {};
const EntityType<Hero> heroType;
const Engine::SettingsType<HeroData> heroData;
const Engine::SettingsType<OtherData> otherData;

TEST(ModelTest, ClonesGetAnIdentityOfTheirOwn) {
  const Engine::Application application;
  const auto hero = Entity::Create<Hero>();
  hero->SetTitle("Hero");
  hero->level = 7;
  const std::string id = hero->Id();
  EXPECT_TRUE(Engine::IsGuid(id));
  hero->GenerateId();
  EXPECT_EQ(hero->Id(), id);

  const auto copy = Clone(*hero);
  EXPECT_EQ(copy->level, 7);
  EXPECT_FALSE(*copy == *hero);
  EXPECT_EQ(copy->Title(), "Hero (Clone)");
  const auto second = Clone(*copy);
  second->RemoveCloneSuffix();
  EXPECT_EQ(second->Title(), "Hero");
  EXPECT_EQ(hero->Id(), id);

  const Entity& partly = *hero;
  EXPECT_THROW(Clone(partly), std::logic_error);
}

TEST(ModelTest, CreatesRecordsByTheirType) {
  const Engine::Application application;
  EXPECT_EQ(Entity::Create<Hero>(typeid(Hero))->level, 3);
  EXPECT_THROW(Entity::Create(typeid(HeroData)), std::runtime_error);

  const auto hero = ScriptableEntity::Create<ScriptableEntity>(typeid(HeroData));
  EXPECT_NE(dynamic_cast<HeroData*>(hero.get()), nullptr);
  EXPECT_FALSE(hero->Id().empty());
  EXPECT_THROW(ScriptableEntity::Create<HeroData>(typeid(OtherData)), std::runtime_error);
  EXPECT_EQ(ScriptableData::Create<HeroData>(typeid(OtherData)), nullptr);

  Hero record;
  record.SetId(hero->Id());
  EXPECT_TRUE(record == *hero);
}

TEST(ModelTest, KeysAreEqualByTheirText) {
  struct RoutKey final : BaseKey {
    using BaseKey::BaseKey;
  };
  const LocalizeKey key = "HERO";
  EXPECT_TRUE(key == RoutKey("HERO"));
  EXPECT_FALSE(key == LocalizeKey());
  EXPECT_FALSE(LocalizeKey().IsValid());
  const std::unordered_set<RoutKey> keys{RoutKey("HERO"), RoutKey("HERO"), RoutKey("TOWER")};
  EXPECT_EQ(keys.size(), 2u);
}

TEST(ModelTest, TellsThatSomethingHappened) {
  struct Listener {
    Engine::Lifetime lifetime;
  } listener;
  std::vector<std::string> heard;
  Subject subject;
  subject.Subscribe(listener, [&] { heard.push_back("next"); }, {}, [&] { heard.push_back("completed"); });
  subject.OnNext();
  subject.OnCompleted();
  subject.OnNext();
  Subject disposed;
  disposed.Subscribe(listener, [&] { heard.push_back("after its end"); });
  disposed.Dispose();
  disposed.OnNext();

  Engine::Property<int> level(1);
  CustomObservableExtensions::Subscribe(level, listener, [&] { heard.push_back("level"); });
  CustomObservableExtensions::SilentSubscribe(level, listener,
                                              [&](int value) { heard.push_back(std::to_string(value)); });
  level.SetValue(2);
  EXPECT_EQ(heard, (std::vector<std::string>{"next", "completed", "level", "level", "2"}));
}

TEST(ModelTest, InstallsLanguageSources) {
  const Engine::Application application;
  struct Reader {
    Engine::Lifetime lifetime;
  } reader;
  auto& sources = Engine::The<GlobalLanguageSources>();
  std::vector<std::string> read;
  sources.Changed.Add(reader, [&] { read = sources.names; });
  LocalizationSourcesConfig config;
  Engine::ReadStrictly(Engine::Json::Parse(R"({"sources": ["texts", "remote"]})"), config, "sources");
  LocalizationSourceInstaller::Install(config);
  EXPECT_EQ(read, (std::vector<std::string>{"texts", "remote"}));
}

}  // namespace
