/*
 * Fills the card with the skeleton, name and ability text of a hero's form and makes its button
 * raise Selected. Init can be called again to show another form.
 */
#include "game/screens/panels/EvolutionPathCard.h"

#include <string>

#include "game/model/configuration/UnitAbilitiesConfig.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::InfoPanels {

using GameCore::Features::Localization::LocalizationFeature;
using GameCore::Features::Localization::Modificator;

namespace {

const Engine::ComponentType<EvolutionPathCard> type;

constexpr const char* kSkin = "1";

}  // namespace

void EvolutionPathCard::Init(const Model::UnitData& unitData, const LocalizationFeature& localization,
                             const Model::UnitAbilitiesConfig& config, Model::IGameMediator& gameMediator) {
  data = &unitData;
  skeletonView->SetSkeleton(unitData.viewData.skeletonDataAsset, kSkin);
  title->SetText(localization.Get("Heroes/" + unitData.viewData.nameKey, Modificator::ToUpper));
  // The pointer is null when the config has no ability for this id. The description is then set to
  // an empty text, so nothing of an earlier form remains.
  const Model::AbilityData* ability = config.Get(unitData.abilityId).first;
  description->SetText(ability ? localization.Get("Evolutions/" + ability->Key) : "");

  // Drops the handler of an earlier Init; otherwise one press would raise Selected twice.
  clicks.Remove();
  clicks = button->Clicked().Add(*this, [this](auto&) { OnClicked(); });
  button->SoundHandler().Init(gameMediator, false);
}

void EvolutionPathCard::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, skeletonView, title, description);
}

}  // namespace Quenvale::Emberfield::UI::InfoPanels
