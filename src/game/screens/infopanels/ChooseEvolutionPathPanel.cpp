#include "game/screens/infopanels/ChooseEvolutionPathPanel.h"

#include <algorithm>
#include <stdexcept>

#include "game/model/IGameMediator.h"
#include "game/model/alerts/AlertsManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/UnitsConfig.h"
#include "game/model/requests/RoutArguments.h"
#include "game/model/sound/SoundManager.h"
#include "game/model/tower/TowerManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::InfoPanels {

using ::Emberfield::Services::Router::RoutArgKeys;

namespace {

const Engine::ComponentType<ChooseEvolutionPathPanel> chooseEvolutionPathPanelType;

constexpr const char* kFirstSkin = "1";
constexpr const char* kLastSkin = "3";
constexpr float kTimeToAdmire = 1.5f;

}  // namespace

Engine::Task<> ChooseEvolutionPathPanel::Init() {
  co_await UICanvas::Init();
  const auto argument =
      Router().GetRoutArgData<Model::EvolutionRoutArg>(RoutArgKeys::Alerts::EvolutionPath::evolutionRoutArg);
  if (!argument.UnitData) throw std::runtime_error("No hero is given who could evolve");
  slotId = argument.SlotId;
  isChosen = false;
  Engine::StopMotions(*this);

  evolving = argument.UnitData;
  UpdateView();
  ClearCards();
  CreateCards(*evolving);
  choice->SetActive(true);
  ShowHero(*evolving, kLastSkin);
  TheGame().TowerManager().OnResetState.Add(Disp(), [this] { Close(); });
}

void ChooseEvolutionPathPanel::UpdateView() {
  title->SetText(
      Texts().Get("X_EVOLVED", Modificator::ToUpper, Texts().Get("Heroes/" + evolving->viewData.nameKey)));
}

void ChooseEvolutionPathPanel::ClearCards() {
  for (const auto& card : cards) {
    if (card) Engine::Destroy(card->Object());
  }
  cards.clear();
}

// The form that the player hasn't chosen for longest comes first, so that runs differ.
void ChooseEvolutionPathPanel::CreateCards(const Model::UnitData& current) {
  const auto& units = *TheGame().Configuration().GetConfig<Model::UnitsConfig>();
  const auto lastChoice = [](std::int32_t id) { return TheGame().TowerManager().LastChoiceOf(id); };
  std::vector<std::int32_t> forms = current.evolutions;
  std::ranges::stable_sort(forms, {}, lastChoice);
  const bool hasChosen = lastChoice(forms.back()) > 0;
  float slowest = 0;
  for (const std::int32_t id : forms) slowest = std::max(slowest, units.Get(id).attackCooldown);
  for (const std::int32_t id : forms) {
    auto& card = cardTemplate.Create(*content).Get<EvolutionPathCard>();
    card.Init(units.Get(id), units.Get(id).attackCooldown < slowest);
    if (hasChosen) card.ShowPast(lastChoice(id) == 0, id == forms.back());
    card.Selected.Add(*this, [this](const Model::UnitData& data) { OnCardSelected(data); });
    cards.emplace_back(card);
  }
}

void ChooseEvolutionPathPanel::ShowHero(const Model::UnitData& data, std::string_view skin) {
  skeleton->SetSkeleton(data.viewData.skeletonDataAsset, skin);
  skeleton->Play(0, "idle", true);
}

void ChooseEvolutionPathPanel::OnCardSelected(const Model::UnitData& data) {
  if (isChosen || !IsDeliberatePress()) return;
  if (!TheGame().TowerManager().ApplyUnitEvolution(slotId, data)) return Close();
  isChosen = true;
  TheGame().SoundManager().PlaySound(Model::SoundType::UnitEvolve);
  choice->SetActive(false);
  particles->Play();
  ShowHero(data, kFirstSkin);
  Engine::After(*this, kTimeToAdmire, [this] { Close(); });
}

// A player who puts off one choice isn't asked about other waiting heroes either.
void ChooseEvolutionPathPanel::CloseByPlayer() {
  if (!isChosen) TheGame().AlertsManager().DropWaiting(Key());
  Close();
}

void ChooseEvolutionPathPanel::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, cardTemplate, choice, content, skeleton, particles, title);
}

}  // namespace Quenvale::Emberfield::UI::InfoPanels
