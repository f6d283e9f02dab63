#include "game/screens/shell/TimerView.h"

#include "game/screens/widgets/TimeText.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<TimerView> timerViewType;

}  // namespace

void TimerView::UpdateView(std::int64_t seconds) {
  if (!isActive) Show();
  time->SetText(Utils::TimeText(GameCore::TimeSpan(seconds)));
}

void TimerView::SetActive(bool active) {
  isActive = active;
  Object().SetActive(active);
}

}  // namespace Quenvale::Emberfield::UI
