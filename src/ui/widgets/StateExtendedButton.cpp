#include "ui/widgets/StateExtendedButton.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<StateExtendedButton> stateExtendedButtonType;

}  // namespace

void StateExtendedButton::OnCreated() {
  icon = AtlasImage(targetImage);
  Button::OnCreated();
  ShowTextOrIcon();
}

void StateExtendedButton::OnEnabled() {
  Button::OnEnabled();
  UpdateView();
}

void StateExtendedButton::ShowLook(Look newLook) {
  Button::ShowLook(newLook);
  UpdateView();
}

ControlStates::State StateExtendedButton::UnflaggedState() const {
  return GetLook() == Look::Disabled ? State::Disabled : State::Normal;
}

void StateExtendedButton::ShowState(State state) {
  Engine::Detach(ChangeLookTo(state));
}

Engine::Task<> StateExtendedButton::ChangeLookTo(State state) {
  if (const Engine::Color* color = graphicsColors.Find(state)) {
    co_await SetViewState(*color, *spriteNames.Find(state), *backgroundColors.Find(state));
  }
  if (!IsDestroyed()) ShowTextOrIcon();
}

Engine::Task<> StateExtendedButton::SetViewState(Engine::Color graphicsColor, std::string iconKey,
                                                 Engine::Color backgroundColor) {
  if (targetText) targetText->SetColor(graphicsColor);
  if (backgroundImage) backgroundImage->SetColor(backgroundColor);
  if (targetImage) targetImage->SetColor(graphicsColor);
  return icon.Show(std::move(iconKey));
}

void StateExtendedButton::ShowTextOrIcon() {
  const bool hasIcon = targetImage && targetImage->GetSprite();
  if (targetText) targetText->Object().SetActive(!hasIcon || textAlwaysShow);
  if (targetImage) targetImage->Object().SetActive(hasIcon || imageAlwaysShow);
}

void StateExtendedButton::Describe(Engine::Fields& field) {
  Button::Describe(field);
  ENGINE_FIELDS(field, textAlwaysShow, imageAlwaysShow, targetText, targetImage, backgroundImage);
  graphicsColors.Describe(field, {"graphicsNormalColor", "graphicsLoadingColor", "graphicsSuccessColor",
                                  "graphicsErrorColor", "graphicsDisabledColor"});
  backgroundColors.Describe(field,
                            {"backgroundNormalColor", "backgroundLoadingColor", "backgroundSuccessColor",
                             "backgroundErrorColor", "backgroundDisabledColor"});
  spriteNames.Describe(field, {"normalSpriteName", "loadingSpriteName", "successSpriteName",
                               "errorSpriteName", "disabledSpriteName"});
}

}  // namespace Quenvale::GameCore::Views
