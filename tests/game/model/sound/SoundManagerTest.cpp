#include <gtest/gtest.h>

#include <set>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "data/Assets.h"
#include "frame/FrameLoop.h"
#include "game/model/TestManagers.h"
#include "game/model/sound/AudioSourceContorller.h"
#include "game/model/sound/SoundManager.h"
#include "scene/Scenes.h"
#include "sound/Sound.h"

namespace Quenvale::Emberfield::Model {
namespace {

TEST(SoundManagerTest, TheSceneIsHeardAsFarAsThePlayerWantsIt) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  GameCore::DInjector::CreateCompositionRoot(GameCore::CompositionTag::Root)->Add<IGameMediator>(&mediator);
  auto& settings = *Engine::The<GameCore::QVGCInstance>()
                        .features->FindFeature<GameCore::Features::Settings::SettingsFeature>();
  settings.SetMusicEnabled(false);
  Engine::The<Engine::Scenes>().Active().AddObject("Audio").Add<AudioSourceContorller>();
  Engine::The<Engine::FrameLoop>().Frame();

  auto& sound = Engine::The<Engine::Sound>();
  EXPECT_EQ(sound.Music(), "valley");
  EXPECT_TRUE(sound.MusicMuted());
  settings.SetMusicEnabled(true);
  EXPECT_FALSE(sound.MusicMuted());

  managers.sounds.PlaySound(SoundType::CreateBoss);
  managers.sounds.PlaySound(SoundType::Default);
  settings.SetSfxEnabled(false);
  managers.sounds.PlaySound(SoundType::CreateBoss);
  EXPECT_EQ(sound.TimesPlayed("boss"), 1);
  EXPECT_ANY_THROW(managers.sounds.PlaySound(SoundType::BattleCry)) << "there is no sound for it";
}

TEST(SoundConfigTest, TheLastTapSoundIsNeverDrawn) {
  Engine::Application application{{.headless = true}};
  SoundConfig config;
  config.tapSound = {{.AudioClip = "a"}, {.AudioClip = "b"}, {.AudioClip = "c"}};
  std::set<AudioClip> drawn;
  for (int i = 0; i < 100; ++i) drawn.insert(config.GetRandomTapSound());
  EXPECT_EQ(drawn, (std::set<AudioClip>{"a", "b"}));
  config.tapSound.resize(1);
  EXPECT_EQ(config.GetRandomTapSound(), "a");
}

TEST(SoundConfigTest, TheGameHasAllItsSounds) {
  Engine::Application application{{.headless = true, .assetFolder = GAME_ASSETS}};
  const auto& config = dynamic_cast<const SoundConfig&>(Engine::GetSettings("game/Sounds"));
  std::set<AudioClip> clips;
  for (const SoundType type : Engine::AllOf<SoundType>()) clips.insert(config.GetSound(type));
  EXPECT_GE(config.tapSound.size(), 2u) << "the last one is never heard";
  for (const TapSoundData& tap : config.tapSound) clips.insert(tap.AudioClip);
  clips.erase("");
  for (const AudioClip& clip : clips) EXPECT_TRUE(Engine::SoundExists(clip)) << clip.name;
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
