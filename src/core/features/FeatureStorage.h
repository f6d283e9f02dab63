#pragma once

#include <memory>
#include <vector>

#include "core/features/Feature.h"
#include "frame/Routine.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// The registry: holds the features, and starts each one as soon as the features that it needs have started.
class FeatureStorage final : public IFeatureStorage {
 public:
  explicit FeatureStorage(std::vector<std::unique_ptr<Feature>> features) : features(std::move(features)) {}
  ~FeatureStorage() override;

  const std::vector<std::unique_ptr<Feature>>& AllFeatures() const override { return features; }

  // Starts the features, as a routine of `host`. The first failure ends the attempt; another call then starts
  // the missing ones. Ignored while a start is running, and after a successful one.
  void Initialize(FeaturesInitOptions initOptions, Block<> onSuccess, FailBlock onFail,
                  Engine::Component& host);

 private:
  // One call of Initialize.
  struct Attempt {
    FeaturesInitOptions initOptions;
    Block<> onSuccess;
    FailBlock onFail;
    bool failed = false;
  };

  Engine::Task<> Start(std::shared_ptr<Attempt> attempt);
  void StartFeature(Feature& feature, const std::shared_ptr<Attempt>& attempt);
  void Fail(Attempt& attempt);
  bool AreAllInitialized() const;

  std::vector<std::unique_ptr<Feature>> features;
  InitializeState initState = InitializeState::NotInitialized;
  Engine::Routine start;
};

}  // namespace Quenvale::GameCore
