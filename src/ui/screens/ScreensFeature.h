#pragma once

#include "core/features/Feature.h"
#include "core/host/HostedFeatures.h"
#include "ui/screens/controllers/ScreensController.h"

namespace Quenvale::GameCore::Features::Screens {

// Shows the panels of the game core, and the pages within them.
class ScreensFeature final : public Feature, public IHostScreens {
 public:
  explicit ScreensFeature(const ScreensFeatureConfig& config)
      : Feature(FeatureDependencyType::Screens, "Screens Feature"), screensController(config.coreScreens) {}

  ICoreScreensSystem& CoreScreensSystem() { return screensController; }

  void OpenClans() override;
  void ShowClans() override;
  void HideClans() override;
  void OpenLanguages(Block<> onCloseAction) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  Controllers::ScreensController screensController;
};

struct ScreensFeatureExtensions {
  static ScreensFeature* Screens(const IFeatureStorage& storage) {
    return storage.FindFeature<ScreensFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Screens
