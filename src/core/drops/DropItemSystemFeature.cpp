/*
 * Brings the drop system into the game and gives other code access to it. InitProcess first
 * creates the configured installers under the root, which tags their systems, and then
 * UpdateSystems picks a system by that tag and hands it the configuration. Receivers and view
 * builders reach the result through ActiveSystem, while DropAbovePanels starts a drop directly.
 */
#include "core/drops/DropItemSystemFeature.h"

#include <algorithm>

#include "core/drops/DropItemReceiver.h"
#include "core/drops/DropItemSystemInstaller.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore::DropItems {
namespace {

const Engine::ComponentType<DropItemSystemInstaller> dropItemSystemInstallerType;
const FeatureBuilder dropItemSystemBuilder(FeatureDependencyType::DropItemSystem, [](const GCConfig& config,
                                                                                     IAppEvents&) {
  return BuildWhenEnabled<DropItemSystemFeature, DropItemSystemFeatureConfig>(config, "dropItemSystem");
});

}  // namespace

void DropItemSystemFeatureConfig::Describe(Engine::Fields& field) {
  FeatureConfig::Describe(field);
  ENGINE_FIELDS(field, configuration, tag, installers);
}

// The settings are kept by reference, so they must outlive the feature.
DropItemSystemFeature::DropItemSystemFeature(const DropItemSystemFeatureConfig& config)
    : Feature(FeatureDependencyType::DropItemSystem, "DropItemSystem Feature"), config(config) {}

Engine::Task<> DropItemSystemFeature::InitProcess(FeaturesInitOptions initOptions, IFeatureStorage&) {
  dropItemSystemRoot = initOptions.DropItemSystemsRoot;
  // Without a root nothing is installed, but a system that a scene brings can still be found
  // below. The start also succeeds if there is none; IsActive then returns false.
  if (dropItemSystemRoot) {
    for (const auto& installer : config.installers) Install(installer);
  }
  UpdateSystems();
  co_return;
}

void DropItemSystemFeature::Install(const Engine::Template& installer) {
  auto& copy = installer.Create(*dropItemSystemRoot).Get<DropItemSystemInstaller>();
  // UpdateSystems compares this tag, so it must be set before the search. An installer may hold no
  // system, only parts for one.
  if (copy.System()) copy.System()->Object().SetTag(config.tag);
  // Must stay last: the base version destroys the installer component that copy refers to.
  copy.PostInstall();
}

void DropItemSystemFeature::UpdateSystems() {
  // Cleared first, so a system that has vanished or changed its tag isn't kept when the search
  // finds no other. The first match wins.
  system = {};
  for (const auto& found : Engine::The<Engine::Scenes>().FindAll<DropItemSystem>()) {
    if (found->Object().Tag() != config.tag) continue;
    system = found;
    system->SetConfig(config.configuration);
    return;
  }
}

Engine::Ref<DropItemSystem> DropItemSystemFeature::ActiveSystem() {
  const IFeatureStorage* features = QVGC::Features();
  const auto* feature = features ? features->FindFeature<DropItemSystemFeature>() : nullptr;
  return feature ? feature->System() : Engine::Ref<DropItemSystem>();
}

void DropItemSystemFeature::DropAbovePanels(const DropItemData& dropItem,
                                            const std::vector<Engine::Ref<DropItemReceiver>>& receivers,
                                            Engine::Ref<Engine::SceneObject> above) {
  // Replaces the configured maxItems for this drop. Icons already in the air count too: with 45 of
  // them, at most 5 more start.
  constexpr int kMostIcons = 50;  // in the air at once
  const auto* feature = QVGC::Features()->FindFeature<DropItemSystemFeature>();
  if (!feature || !feature->IsActive()) return;
  // The listed receivers must not be null. If none fits, the empty reference passed below makes
  // DropItem search the registered ones.
  const auto receiver = std::ranges::find_if(receivers, [&](const auto& listed) {
    return listed->DropTag() == dropItem.DropTag() && listed->TypeEquals(dropItem);
  });
  feature->System()->DropItem(dropItem,
                              receiver != receivers.end() ? *receiver : Engine::Ref<DropItemReceiver>(),
                              above ? above : feature->DropItemSystemRoot(), kMostIcons);
}

}  // namespace Quenvale::GameCore::DropItems
