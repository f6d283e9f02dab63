#include "clans/ui/widgets/CloseKeyboardButtons.h"

#include "application/Application.h"
#include "input/Input.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<FixedCloseKeyboardButton> fixedCloseKeyboardButtonType;
const Engine::ComponentType<FloatingCloseKeyboardButton> floatingCloseKeyboardButtonType;

}  // namespace

void FixedCloseKeyboardButton::OnFrame() {
  const bool isOpen = Engine::The<Engine::Input>().KeyboardHeight() > 0;
  if (isOpen == keyboardOpened) return;
  keyboardOpened = isOpen;
  ShowButtons();
}

void FixedCloseKeyboardButton::ShowButtons() {
  closeKeyboardButton->SetActive(keyboardOpened);
  closeButton->SetActive(!keyboardOpened);
}

void FloatingCloseKeyboardButton::UpdatePosition(float verticalOffset) {
  Engine::StopMotions(*this);
  if (verticalOffset <= 0) return container->SetActive(false);
  auto& rect = container->Rect();
  rect.SetAnchoredPosition({rect.AnchoredPosition().x, -verticalOffset});
  Engine::AfterRealTime(*this, appearTime, [this] { container->SetActive(true); });
}

}  // namespace Quenvale::Clans
