#pragma once

#include <vector>

#include "core/features/Feature.h"
#include "core/host/HostedFeatures.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::GameCore::Features::BackPress {

class BackPressBehaviour;

// Offers the back key to its listeners, from the highest layer down and the newest first, until one uses it.
// If none does, it asks the player whether to leave the game.
class BackPressFeature final : public Feature, public IHostBackPress {
 public:
  BackPressFeature() : Feature(FeatureDependencyType::BackPress, "BackPress Feature") {}

  Engine::Event<> OnCancel;  // the player stays after all; see also OnExit of IHostBackPress

  // While disabled, the back key does nothing. The host enables it when it launches the game.
  void Enable() override;
  void Disable();

  // Also works before InitProcess. A listener that is there already keeps its place.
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
