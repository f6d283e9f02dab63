#include <gtest/gtest.h>

#include "application/Application.h"
#include "core/host/QVGCInstance.h"
#include "device/Device.h"
#include "ui/settings/SettingsFeature.h"
#include "ui/vibration/VibrationFeature.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

class SettingsFeatureTest : public testing::Test {
 protected:
  SettingsFeatureTest() {
    std::vector<std::unique_ptr<Feature>> features;
    features.push_back(std::make_unique<Vibration::VibrationFeature>());
    auto& core = Engine::The<QVGCInstance>();
    core.features = std::make_unique<FeatureStorage>(std::move(features));
    vibration = core.features->FindFeature<Vibration::VibrationFeature>();
  }

  Engine::Application application{{.headless = true}};
  Vibration::VibrationFeature* vibration = nullptr;
};

TEST_F(SettingsFeatureTest, KeepsTheSwitches) {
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

TEST_F(SettingsFeatureTest, VibratesOnlyWhenThePlayerWantsItAndThePhoneCan) {
  auto& device = Engine::The<Engine::Device>();
  SettingsFeature settings;
  settings.SaveNotFound();
  vibration->FewVibrates();
  EXPECT_EQ(device.LastVibration(), (std::vector<std::int64_t>{0, 40, 60, 40, 60, 40}));

  device.SetHasVibrator(false);
  vibration->MediumVibrate();
  device.SetHasVibrator(true);
  settings.SetVibrationEnabled(false);
  vibration->MediumVibrate();
  EXPECT_EQ(device.VibrationCount(), 1);

  // There is a record of the vibration, but none of the settings.
  vibration->PrepareFromSave(Engine::Json::Parse(R"({"enbl": true})"));
  settings.SaveableSaveNotFound();
  EXPECT_TRUE(settings.VibrationEnabled());
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Settings
