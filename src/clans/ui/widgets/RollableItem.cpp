#include "clans/ui/widgets/RollableItem.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<RollableItem> rollableItemType;

constexpr float kRollTime = 0.3f;

}  // namespace

void RollableItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, layoutElement, rolldownButton, rolldownGroup, rollupButton, unrolledHeight, content,
                rollDownAlpha, switchButton);
}

void RollableItem::OnCreated() {
  if (rolldownButton) rolldownButton->Clicked.Add(*this, [this] { SetRollup(false, true); });
  if (rollupButton) rollupButton->Clicked.Add(*this, [this] { SetRollup(true, true); });
}

void RollableItem::SetRollup(bool isRollup, bool force) {
  if (isRolledUp == isRollup && !force) return;
  isRolledUp = isRollup;
  isRolledUp ? RollUp() : RollDown();
}

void RollableItem::RollDown() {
  constexpr float kButtonFadeTime = 0.1f;
  CancelTweenAnimations();
  Engine::Animate(*rolldownGroup)
      .InRealTime()
      .Fade(*rolldownGroup, rollDownAlpha, kButtonFadeTime)
      .WhenDone([this] {
        if (rolldownButton) rolldownButton->Object().SetActive(false);
        if (switchButton && rollupButton) rollupButton->Object().SetActive(true);
      });
  ResizeTo(content->SizeAlong(Engine::Axis::Vertical).preferred);
}

void RollableItem::RollUp() {
  constexpr float kButtonDelay = 0.15f;
  CancelTweenAnimations();
  if (rolldownButton) rolldownButton->Object().SetActive(true);
  if (switchButton && rollupButton) rollupButton->Object().SetActive(false);
  Engine::Animate(*rolldownGroup)
      .InRealTime()
      .Delay(kButtonDelay)
      .Fade(*rolldownGroup, 1 - rollDownAlpha, kRollTime);
  ResizeTo(unrolledHeight);
}

void RollableItem::ResizeTo(float height) {
  layoutElement->SetMinimumWidth(Object().Rect().Size().x);
  Engine::Animate(*layoutElement)
      .InRealTime()
      .To(*layoutElement, &Engine::LayoutElement::MinimumHeight, &Engine::LayoutElement::SetMinimumHeight,
          height, kRollTime);
}

void RollableItem::CancelTweenAnimations() {
  Engine::StopMotions(*layoutElement);
  Engine::StopMotions(*rolldownGroup);
}

}  // namespace Quenvale::Clans
