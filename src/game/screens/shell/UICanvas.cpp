#include "game/screens/shell/UICanvas.h"

#include "core/host/QVGC.h"
#include "game/screens/shell/GameOnScreen.h"
#include "scene/ComponentType.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::Emberfield::UI {

using GameCore::QVGC;
using GameCore::Features::Alerts::AlertsFeatureExtensions;
using GameCore::Features::BackPress::BackPressFeatureExtensions;

namespace {

const Engine::ComponentType<UICanvas> type;

}  // namespace

Engine::Task<> UICanvas::Init() {
  co_await RoutContainer::Init();
  router = &GameOnScreen().RouterService();
  // Panels within the screen open later, and are asked before it.
  auto* backPress = BackPressFeatureExtensions::BackPress(*QVGC::Features());
  backPress->RemoveListener(*this);
  backPress->AddListener(*this);
}

bool UICanvas::OnBackPress() {
  const auto* alerts = AlertsFeatureExtensions::Alerts(*QVGC::Features());
  if (alerts && alerts->IsHasAnyAlert()) return false;  // they lie above all screens
  const auto& shown = Router().CurrentRouts();
  if (Data()->StaysOpen() || shown.IsEmpty() || !(shown[0] == this)) return false;
  CloseByPlayer();
  return true;
}

void UICanvas::OnStart() {
  if (!closeButton) return;
  closeButton->Clicked().Add(*this, [this](auto&) { CloseByPlayer(); });
  closeButton->SoundHandler().Init(GameOnScreen(), false);
}

}  // namespace Quenvale::Emberfield::UI
