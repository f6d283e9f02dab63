#pragma once

#include <memory>
#include <vector>

#include "core/features/Feature.h"
#include "frame/Routine.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// The registry: holds the features, and starts each as soon as those that it waits for have started.
class FeatureStorage final : public IFeatureStorage {
 public:
  explicit FeatureStorage(std::vector<std::unique_ptr<Feature>> features) : features(std::move(features)) {}
  ~FeatureStorage() override;

  const std::vector<std::unique_ptr<Feature>>& AllFeatures() const override { return features; }

  // Runs on the host. The first failure ends the attempt; then it can be called again, and starts what is
  // missing. Ignored while a start is under way, and after a successful one.
  void Initialize(FeaturesInitOptions initOptions, Block<> onSuccess, FailBlock onFail,
                  Engine::Component& host);

 private:
  // One call of Initialize, as long as nothing has failed.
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
