#include "ui/backpress/BackPressFeature.h"

#include <algorithm>

#include "application/Application.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"
#include "scene/Scenes.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/backpress/AlertExtensions.h"
#include "ui/backpress/BackPressBehaviour.h"

namespace Quenvale::GameCore::Features::BackPress {
namespace {

const FeatureBuilder builder(FeatureDependencyType::BackPress, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<BackPressFeature>();
});

}  // namespace

Engine::Task<> BackPressFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  auto& object = Engine::The<Engine::Scenes>().Surviving().AddObject("~~" + Name());
  behaviour = object.Add<BackPressBehaviour>();
  behaviour->Inject(*this);
  Disable();
  co_return;
}

void BackPressFeature::Enable() {
  behaviour->SetEnabled(true);
}
void BackPressFeature::Disable() {
  behaviour->SetEnabled(false);
}

bool BackPressFeature::AddListener(Engine::Ref<IBackPressListener> listener) {
  if (!listener || std::ranges::count(listeners, listener) > 0) return false;
  listeners.push_back(std::move(listener));
  return true;
}

bool BackPressFeature::RemoveListener(const IBackPressListener& listener) {
  return std::erase_if(listeners, [&](const auto& entry) { return entry == &listener; }) > 0;
}

void BackPressFeature::ProcessBackPress() {
  std::erase_if(listeners, [](const auto& entry) { return !entry; });
  const auto asked = listeners;  // most leave the list when the key closes them
  for (auto listener = asked.rbegin(); listener != asked.rend(); ++listener) {
    if (*listener && (*listener)->OnBackPress()) return;
  }
  auto* alerts = Alerts::AlertsFeatureExtensions::Alerts(*QVGC::Features());
  if (!alerts) return;
  AlertExtensions::AddExitAlert(*alerts, Engine::Bound(*this, [this] { AcceptClose(); }),
                                Engine::Bound(*this, [this] { OnCancel.Raise(); }));
}

void BackPressFeature::AcceptClose() {
  OnExit.Raise();
  QVGC::Quit();
}

}  // namespace Quenvale::GameCore::Features::BackPress
