#pragma once

#include <string>
#include <vector>

#include "core/drops/DropItemSystem.h"
#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::DropItems {

struct DropItemSystemFeatureConfig final : FeatureConfig {
  DropItemSystemConfiguration configuration;
  std::string tag;  // of the drop system's object
  std::vector<Engine::Template> installers;

  void Describe(Engine::Fields& field) override;
};

class DropItemSystemFeature final : public Feature {
 public:
  explicit DropItemSystemFeature(const DropItemSystemFeatureConfig& config);

  Engine::Ref<DropItemSystem> System() const { return system; }  // null if there is none
  bool IsActive() const { return static_cast<bool>(system); }
  const Engine::Ref<Engine::SceneObject>& DropItemSystemRoot() const { return dropItemSystemRoot; }

  // Looks for the system again: scenes may bring one, or take it away.
  void UpdateSystems();

  // The system of the feature in QVGC::Features(); null if there is none.
  static Engine::Ref<DropItemSystem> ActiveSystem();
  // Lets up to 50 icons fly above all panels, to the first of `receivers` that counts such drops, or else to
  // any other receiver that does. To let them fly above an alert, pass the alert's object as `above`.
  static void DropAbovePanels(const DropItemData& dropItem,
                              const std::vector<Engine::Ref<DropItemReceiver>>& receivers,
                              Engine::Ref<Engine::SceneObject> above = {});

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void Install(const Engine::Template& installer);

  const DropItemSystemFeatureConfig& config;
  Engine::Ref<DropItemSystem> system;
  Engine::Ref<Engine::SceneObject> dropItemSystemRoot;
};

}  // namespace Quenvale::GameCore::DropItems
