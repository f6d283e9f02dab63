#include <gtest/gtest.h>

#include "ui/settings/SettingsFeature.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

TEST(SettingsFeatureTest, KeepsTheSwitches) {
  SettingsFeature settings;
  settings.SaveNotFound();
  settings.SetMusicEnabled(false);
  SettingsFeature restored;
  restored.PrepareFromSave(settings.GenerateSaveData());
  EXPECT_TRUE(restored.SfxEnabled());
  EXPECT_FALSE(restored.MusicEnabled());
  EXPECT_TRUE(restored.VibrationEnabled());

  restored.PrepareFromSave(Engine::Json::Parse(R"({"ssfx": true})"));
  EXPECT_TRUE(restored.SfxEnabled());
  EXPECT_FALSE(restored.VibrationEnabled());
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Settings
