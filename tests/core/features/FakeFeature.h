#pragma once

#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "core/features/Feature.h"
#include "core/results/DelegateUtils.h"

// A feature whose start goes as the test says. All of a test write into one story which of them were started.
class FakeFeature : public Quenvale::GameCore::Feature {
 public:
  using Kind = Quenvale::GameCore::FeatureDependencyType;
  enum class Start { Succeeds, Waits, Throws };

  FakeFeature(std::string& story, Kind kind, std::vector<Kind> mask = {}, Start start = Start::Succeeds)
      : Feature(kind, Engine::NameOf(kind)), start(start), story(story), mask(std::move(mask)) {}

  std::vector<Kind> DependencyMask() const override { return mask; }

  // Ends a start that waits.
  void Succeed() {
    Initialized();
    Quenvale::GameCore::DelegateUtils::SafeInvoke(onSuccess);
  }
  void Fail() {
    NotInitialized();
    onFail(7, "no luck");
  }

  Start start;

 protected:
  void InitProcess(const Quenvale::GameCore::FeaturesInitOptions&, Quenvale::GameCore::IFeatureStorage&,
                   Quenvale::GameCore::Block<> success, Quenvale::GameCore::FailBlock fail) override {
    story += Name() + " ";
    onSuccess = std::move(success);
    onFail = std::move(fail);
    if (start == Start::Throws) throw std::runtime_error("broken settings");
    if (start == Start::Succeeds) Succeed();
  }

 private:
  std::string& story;
  std::vector<Kind> mask;
  Quenvale::GameCore::Block<> onSuccess;
  Quenvale::GameCore::FailBlock onFail;
};
