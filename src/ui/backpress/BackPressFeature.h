#pragma once

#include <vector>

#include "core/features/Feature.h"
#include "core/host/HostedFeatures.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::GameCore::Features::BackPress {

class BackPressBehaviour;

// Gives the back key to the uppermost listener that takes it, which is the newest in the highest layer. If
// nobody does, it asks whether to leave the game.
class BackPressFeature final : public Feature, public IHostBackPress {
 public:
  BackPressFeature() : Feature(FeatureDependencyType::BackPress, "BackPress Feature") {}

  Engine::Event<> OnCancel;  // the player stays after all; see also OnExit of IHostBackPress

  // Off from the start until the host launches the game. Off, the key does nothing.
  void Enable() override;
  void Disable();

  // Works before the start too. A listener that is there already keeps its place.
  template <class Listener>
  bool AddListener(Listener& listener) {
    return AddListener(Engine::Ref<IBackPressListener>(listener, listener.lifetime.GetWatch()));
  }
  bool AddListener(Engine::Ref<IBackPressListener> listener);
  bool RemoveListener(const IBackPressListener& listener);

  void ProcessBackPress();

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void AcceptClose();

  std::vector<Engine::Ref<IBackPressListener>> listeners;  // the newest comes last
  Engine::Ref<BackPressBehaviour> behaviour;
};

struct BackPressFeatureExtensions {
  static BackPressFeature* BackPress(const IFeatureStorage& storage) {
    return storage.FindFeature<BackPressFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::BackPress
