/*
 * Registers the clans as a feature and starts them. The builder makes a ClansFeature if the
 * configuration enables "clans". InitProcess then collects settings from other features, creates
 * the ClanCore, connects the panels if there are screens, and leaves the link to the game for
 * later, when the game reports in. TheClans finds the same core through the running program.
 */
#include "clans/service/core/ClansFeature.h"

#include "backend/VORNFilesFeature.h"
#include "clans/service/gameserver/GameServerFeature.h"
#include "clans/ui/ClanPanelsController.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Clans {
namespace {

using GameCore::FeatureDependencyType;
using GameCore::Features::CoreDefaults::CoreDefaultsFeature;
using GameCore::Features::Screens::ScreensFeatureExtensions;
using GameCore::Features::Screens::ScreenType;
using GameCore::Features::VORNFiles::VORNFilesFeatureExtensions;

const GameCore::FeatureBuilder clansBuilder(FeatureDependencyType::Clans, [](const GameCore::GCConfig& config,
                                                                             GameCore::IAppEvents&) {
  return GameCore::BuildWhenEnabled<ClansFeature, ClansFeatureConfig>(config, "clans");
});

}  // namespace

void ClansFeatureConfig::Describe(Engine::Fields& field) {
  // The base class describes its own fields, which the list below doesn't contain.
  FeatureConfig::Describe(field);
  ENGINE_FIELDS(field, configuration, paramsFileName);
}

ClansFeature::ClansFeature(const ClansFeatureConfig& config)
    : Feature(FeatureDependencyType::Clans, "Clans Feature"), config(config) {}

std::vector<FeatureDependencyType> ClansFeature::DependencyMask() const {
  // InitProcess gets the GameServer feature and reads the parameter file through VORNFiles, so
  // these two have to stay in the list.
  return {FeatureDependencyType::Alerts,        FeatureDependencyType::Chronometer,
          FeatureDependencyType::GameServer,    FeatureDependencyType::Localization,
          FeatureDependencyType::Notifications, FeatureDependencyType::VORN,
          FeatureDependencyType::VORNFiles};
}

Engine::Task<> ClansFeature::InitProcess(GameCore::FeaturesInitOptions,
                                         GameCore::IFeatureStorage& featureStorage) {
  auto& gameServer = featureStorage.GetFeature<GameServer::GameServerFeature>();
  auto& coreDefaults = featureStorage.GetFeature<CoreDefaultsFeature>();
  // Core and both save methods dereference this pointer, so they can be used only from here on.
  core = std::make_unique<ClanCore>(
      ClanFullSettings{.configuration = config.configuration,
                       .parameters = ClanParams::Read(
                           VORNFilesFeatureExtensions::Parameters(featureStorage, config.paramsFileName)),
                       .profileConfiguration = gameServer.ProfileConfiguration(),
                       .softCurPack = coreDefaults.SoftCurrencyIconPack(),
                       .hardCurPack = coreDefaults.HardCurrencyIconPack(),
                       .scoreIconPack = coreDefaults.ScoreIconPack(),
                       .subsSprites = coreDefaults.SubscriptionSprites()},
      gameServer);
  // Screens are optional: without them the core still starts, just with no panels. This comes
  // after the core is created, because the panels controller is given its state.
  if (auto* feature = ScreensFeatureExtensions::Screens(featureStorage)) {
    auto& screens = feature->CoreScreensSystem();
    screens.ConnectPanels(ScreenType::Clans, std::make_unique<ClanPanelsController>(core->State(), screens));
  }
  // The game adapter is asked for only when the event comes, and it must be there by then. The
  // block holds coreDefaults by reference, so that feature has to live as long as the block can be
  // called.
  coreDefaults.OnGameConnectedToCore.Add(*this, [this, &coreDefaults] {
    core->ConnectWithGame(*coreDefaults.GameAdapter(), coreDefaults.AnalyticsAdapter());
  });
  // Nothing above waits, so this line is what makes the function a coroutine.
  co_return;
}

ClanCore& TheClans() {
  return GameCore::QVGC::Features()->GetFeature<ClansFeature>().Core();
}

}  // namespace Quenvale::Clans
