#pragma once

#include <string>

#include "frame/Task.h"
#include "monetisation/ads/outside/MediationSdk.h"
#include "motion/Motion.h"

namespace Quenvale::GameCore::Features::Ads {

// Loads ads of one kind, one at a time. A load that fails, or gets no answer, is soon tried again.
class ApplovinMaxAdLoader {
 public:
  explicit ApplovinMaxAdLoader(MediationSdk::Ads& ads);

  Engine::Lifetime lifetime;
  Engine::Event<bool> ReadyChanged;

  // Before this call there are no ads.
  void Start(const std::string& newUnit, bool loadNow);

  bool IsReady() const { return ads.IsReady(unit); }
  void Load();  // unless an ad is there or on its way
  Engine::Task<bool> LoadAsync();
  void Show() { ads.Show(unit); }

 private:
  bool IsLoading() const { return patience.IsRunning(); }
  void EndLoad(bool isLoaded);

  MediationSdk::Ads& ads;
  std::string unit;
  Engine::Motion patience;
  Engine::Motion retry;
};

}  // namespace Quenvale::GameCore::Features::Ads
