#include "game/screens/infopanels/EvolutionPathCard.h"

#include <string>

#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/UnitAbilitiesConfig.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::InfoPanels {

namespace {

const Engine::ComponentType<EvolutionPathCard> evolutionPathCardType;

constexpr const char* kSkin = "1";

}  // namespace

void EvolutionPathCard::Init(const Model::UnitData& form, bool isOften) {
  data = &form;
  strikesOften = isOften;
  skeletonView->SetSkeleton(form.viewData.skeletonDataAsset, kSkin);
  button->Clicked().Add(*this, [this](auto&) { OnClicked(); });
  UpdateView();
}

void EvolutionPathCard::ShowPast(bool isNew, bool isLastChoice) {
  newMark->SetActive(isNew);
  lastTimeMark->SetActive(isLastChoice);
}

void EvolutionPathCard::UpdateView() {
  const auto& abilities = *TheGame().Configuration().GetConfig<Model::UnitAbilitiesConfig>();
  const Model::AbilityData* ability = abilities.Get(data->abilityId).first;
  title->SetText(InCapitals("Heroes/" + data->viewData.nameKey));
  pace->SetText(Texts().Get(strikesOften ? "Evolutions/OFTEN" : "Evolutions/SELDOM"));
  description->SetText(ability ? Texts().Get("Evolutions/" + ability->Key) : "");
}

void EvolutionPathCard::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, skeletonView, title, pace, description, newMark, lastTimeMark);
}

}  // namespace Quenvale::Emberfield::UI::InfoPanels
