#include "ui/screens/ScreensFeature.h"

#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::GameCore::Features::Screens {
namespace {

const FeatureBuilder screensBuilder(FeatureDependencyType::Screens, [](const GCConfig& config, IAppEvents&) {
  return BuildWhenEnabled<ScreensFeature, ScreensFeatureConfig>(config, "screens");
});

}  // namespace

Engine::Task<> ScreensFeature::InitProcess(FeaturesInitOptions initOptions, IFeatureStorage&) {
  screensController.Start(initOptions.ScreensFeatureInitOptions);
  co_return;
}

void ScreensFeature::OpenClans() {
  if (auto* clans = screensController.FindPanels(ScreenType::Clans)) clans->Open();
}

void ScreensFeature::ShowClans() {
  if (auto* clans = screensController.FindPanels(ScreenType::Clans)) clans->ShowRoot(false);
}

void ScreensFeature::HideClans() {
  if (auto* clans = screensController.FindPanels(ScreenType::Clans)) clans->HideRoot();
}

// Always calls `onCloseAction`, since the game's start waits for it.
void ScreensFeature::OpenLanguages(Block<> onCloseAction) {
  auto options = std::make_shared<Options::LanguagesFragmentOptions>();
  options->OnCloseAction = onCloseAction;
  if (!screensController.OpenFragment(CoreFragmentKind::Languages, options)) {
    DelegateUtils::SafeInvoke(onCloseAction);
  }
}

}  // namespace Quenvale::GameCore::Features::Screens
