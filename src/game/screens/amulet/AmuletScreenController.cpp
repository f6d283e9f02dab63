#include "game/screens/amulet/AmuletScreenController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Amulet {
namespace {

const Engine::ComponentType<AmuletScreenController> amuletScreenControllerType;

}  // namespace

void AmuletScreenController::OnStart() {
  infoButton->Clicked().Add(*this, [this](auto&) { infoPanel->Open(); });
  currency->InitItems(currency->currencyTypes);
  for (const auto& part : parts) part->Init();
}

Engine::Ref<TapHandler> AmuletScreenController::GetTriggerTarget(Model::TutorialTriggerKey key) {
  return key == Model::TutorialTriggerKey::OpenAmuletInfo ? firstStone : Engine::Ref<TapHandler>();
}

void AmuletScreenController::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, infoButton, infoPanel, currency, parts, firstStone);
}

}  // namespace Quenvale::Emberfield::UI::Amulet
