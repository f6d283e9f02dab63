#include "shelf/versus/ui/attack/VersusEventSubMenuExpandController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

constexpr float kGrowTime = 0.3f;

const Engine::ComponentType<VersusEventSubMenuExpandController> versusSubMenuExpandType;

}  // namespace

void VersusEventSubMenuExpandController::Inject(VersusEventSubMenuContainer& newContainer) {
  container = newContainer;
  toggleButton->Clicked.Add(*this, &VersusEventSubMenuExpandController::ToggleExpand);
  container->blockButton->Clicked.Add(*this, [this] {
    if (Object().IsActive()) ToggleExpand();
  });
  SetExpanded(false, true);
}

void VersusEventSubMenuExpandController::SetExpanded(bool newExpanded, bool force) {
  if (expanded == newExpanded && !force) return;
  expanded = newExpanded;
  CancelTweenAnimations();
  expanded ? Expand(force) : Hide(force);
}

void VersusEventSubMenuExpandController::Expand(bool force) {
  container->blockButton->Object().SetActive(true);
  const auto height = static_cast<float>(expandedHeight);
  if (force) {
    menuLayout->SetMinimumHeight(height);
    shadow->SetAlpha(0);
    return UpdateView();
  }
  Engine::Animate(*this).Fade(*shadow, 0, 0.1f).Call([this] { UpdateView(); });
  Engine::Animate(*this).To(*menuLayout, &Engine::LayoutElement::MinimumHeight,
                            &Engine::LayoutElement::SetMinimumHeight, height, kGrowTime);
}

void VersusEventSubMenuExpandController::Hide(bool force) {
  UpdateView();
  const auto height = static_cast<float>(defaultHeight);
  if (force) {
    scroll->SetVerticalPosition(1);
    menuLayout->SetMinimumHeight(height);
    return shadow->SetAlpha(1);
  }
  Engine::Animate(*this).Delay(0.15f).Fade(*shadow, 1, kGrowTime);
  Engine::Animate(*this).To(*scroll, &Engine::ScrollView::VerticalPosition,
                            &Engine::ScrollView::SetVerticalPosition, 1.0f, 0.1f);
  Engine::Animate(*this).Delay(0.1f).To(*menuLayout, &Engine::LayoutElement::MinimumHeight,
                                        &Engine::LayoutElement::SetMinimumHeight, height, kGrowTime);
}

void VersusEventSubMenuExpandController::UpdateView() {
  toggleGraphic->Rect().SetLocalScale({1, expanded ? -1.0f : 1.0f, 1});
  container->blockButton->Object().SetActive(expanded);
  scroll->SetVertical(expanded);
}

void VersusEventSubMenuExpandController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, scroll, toggleButton, toggleGraphic, menuLayout, defaultHeight, expandedHeight,
                shadow);
}

}  // namespace Quenvale::Clans
