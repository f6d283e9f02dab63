#include "game/screens/forge/ForgeScreenController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ForgeScreenController> forgeScreenControllerType;

}  // namespace

void ForgeScreenController::OnStart() {
  buttonsContainer->Init();
  for (const auto& hero : heroItems) hero->Init(*artefactInfoPanel, *forgeEffect);
  currency->InitItems(currency->currencyTypes);
}

Engine::Ref<TapHandler> ForgeScreenController::GetTriggerTarget(Model::TutorialTriggerKey key) {
  if (key != Model::TutorialTriggerKey::FreeForge) return {};
  return Engine::Ref<TapHandler>(*buttonsContainer->FreeForgeButton()->TapHandler());
}

void ForgeScreenController::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, buttonsContainer, forgeEffect, heroItems, artefactInfoPanel, currency);
}

}  // namespace Quenvale::Emberfield::UI::Forge
