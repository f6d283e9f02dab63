#pragma once

#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "core/features/Feature.h"
#include "core/results/Answer.h"

// A feature whose start goes as the test says. It adds its name to `story` when it starts.
class FakeFeature : public Quenvale::GameCore::Feature {
 public:
  using Kind = Quenvale::GameCore::FeatureDependencyType;
  enum class Start { Succeeds, Waits, Throws };

  FakeFeature(std::string& story, Kind kind, std::vector<Kind> mask = {}, Start start = Start::Succeeds)
      : Feature(kind, Engine::NameOf(kind)), start(start), story(story), mask(std::move(mask)) {}

  std::vector<Kind> DependencyMask() const override { return mask; }

  // Ends a start that waits.
  void Succeed() { waiting.SetResult({}); }
  void Fail() { waiting.SetError(std::make_exception_ptr(Quenvale::GameCore::Failure(7, "no luck"))); }

  Start start;

 protected:
  Engine::Task<> InitProcess(Quenvale::GameCore::FeaturesInitOptions,
                             Quenvale::GameCore::IFeatureStorage&) override {
    story += Name() + " ";
    if (start == Start::Throws) throw std::runtime_error("broken settings");
    waiting = {};
    if (start == Start::Waits) co_await waiting;
  }

 private:
  std::string& story;
  std::vector<Kind> mask;
  Engine::TaskSource<Engine::Done> waiting;
};
