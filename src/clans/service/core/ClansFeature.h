/*
 * Owns the ClanCore and ties it to the program's features and to the save. The core is empty until
 * InitProcess has created it, and loading, saving and Core all go straight to it, so they must
 * come after the start.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "clans/service/core/ClanCore.h"
#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"

namespace Quenvale::Clans {

struct ClansFeatureConfig final : GameCore::FeatureConfig {
  ClansConfiguration configuration;
  std::string paramsFileName;

  void Describe(Engine::Fields& field) override;
};

class ClansFeature final : public GameCore::Feature, public GameCore::ICoreSaveable {
 public:
  explicit ClansFeature(const ClansFeatureConfig& config);

  std::vector<GameCore::FeatureDependencyType> DependencyMask() const override;

  ClanCore& Core() const { return *core; }  // once the feature has started

  // Names the clans' record in the save. With another key, records in existing saves would no
  // longer be found.
  std::string SaveKey() const override { return "clns"; }
  Engine::Json GenerateSaveData() override { return core->ToJson(); }
  void PrepareFromSave(const Engine::Json& saveData) override { core->InitState(saveData); }

 protected:
  Engine::Task<> InitProcess(GameCore::FeaturesInitOptions initOptions,
                             GameCore::IFeatureStorage& featureStorage) override;

 private:
  // Only a reference, and the core's settings refer to the configuration inside it. The config
  // must therefore outlive both the feature and the core.
  const ClansFeatureConfig& config;
  std::unique_ptr<ClanCore> core;
};

struct ClanFeatureExtensions {
  static ClansFeature* Clans(const GameCore::IFeatureStorage& storage) {
    return storage.FindFeature<ClansFeature>();
  }
};

// The clans of the running program, for panels and pages. Throws without the feature.
ClanCore& TheClans();

}  // namespace Quenvale::Clans
