#include "ui/backpress/BackPressFeature.h"

#include <algorithm>
#include <utility>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "scene/Scenes.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/backpress/AlertExtensions.h"
#include "ui/backpress/BackPressBehaviour.h"

namespace Quenvale::GameCore::Features::BackPress {
namespace {

const FeatureBuilder backPressBuilder(FeatureDependencyType::BackPress, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<BackPressFeature>();
});

// The newest view isn't always the topmost: the offline income may open under a panel, and a panel under an
// alert. Alerts share a canvas with panels, so their root tells them apart.
std::pair<int, bool> LayerOf(const Engine::Ref<IBackPressListener>& listener) {
  const auto* view = dynamic_cast<const Engine::Component*>(listener.Find());
  const auto canvas = view ? Engine::Canvas::RootOf(view->Object()) : Engine::Ref<Engine::Canvas>();
  if (!canvas) return {};
  const auto* alerts = Alerts::AlertsFeatureExtensions::Alerts(*QVGC::Features());
  return {canvas->SortingOrder(), alerts && alerts->Root() && view->Object().IsBelow(*alerts->Root())};
}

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
  auto asked = listeners;  // a copy: most leave the list when the key closes them
  std::ranges::stable_sort(asked, {}, LayerOf);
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
