#include "clans/ui/kit/IconEditController.h"

#include "application/Application.h"
#include "application/Random.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<IconEditController> iconEditControllerType;

constexpr int kDraws = 3;  // attempts to draw another picture

}  // namespace

void IconEditController::OnStart() {
  previousButton->Clicked.Add(*this, [this] { SelectPrevious(); });
  nextButton->Clicked.Add(*this, [this] { SelectNext(); });
  randomButton->Clicked.Add(*this, [this] { SelectRandom(); });
  if (!icon) SelectRandom();
}

void IconEditController::SetIcon(const std::shared_ptr<GameCore::Icon>& newIcon) {
  const auto predefined = std::dynamic_pointer_cast<GameCore::PredefinedIcon>(newIcon);
  if (!predefined) return;
  icon = predefined;
  Changed();
}

int IconEditController::Count() const {
  return icons ? icons->Count() : 0;
}

void IconEditController::SelectNext() {
  if (Count() > 0) Select((Chosen() + 1) % Count());
}

void IconEditController::SelectPrevious() {
  if (Count() > 0) Select((Chosen() + Count() - 1) % Count());
}

void IconEditController::SelectRandom() {
  for (int i = 0; i < kDraws && Count() > 0; ++i) {
    const int drawn = Engine::The<Engine::Random>().Whole(0, Count());
    if (drawn != Chosen()) return Select(drawn);
  }
  SelectNext();
}

void IconEditController::Select(int id) {
  if (!icon) icon = std::make_shared<GameCore::PredefinedIcon>();
  icon->SetId(id);
  Changed();
}

void IconEditController::Changed() {
  OnIconChange.Raise();
  if (icons) iconImage->SetSprite(icons->GetIconByIndexOrDefault(icon->Id()).bigIcon);
}

}  // namespace Quenvale::Clans
