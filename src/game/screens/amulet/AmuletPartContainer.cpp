#include "game/screens/amulet/AmuletPartContainer.h"

#include "game/model/IGameMediator.h"
#include "game/model/alerts/Hint.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/tower/Strength.h"
#include "game/screens/upgrades/FromTo.h"
#include "game/screens/upgrades/Pay.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "text/NumberFormat.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::UI::Amulet {

using Model::AmuletPartType;
using Model::CurrencyType;
using Model::Analytics::AnalyticsKey;

namespace {

const Engine::ComponentType<AmuletPartContainer> amuletPartContainerType;

const char* PurposeOf(AmuletPartType type) {
  switch (type) {
    case AmuletPartType::Green:
      return AnalyticsKey::heroesDamage;
    case AmuletPartType::Blue:
      return AnalyticsKey::modulesDamage;
    case AmuletPartType::Red:
      return AnalyticsKey::chanceCriticalDamage;
    case AmuletPartType::Purple:
      return AnalyticsKey::criticalDamagePower;
    case AmuletPartType::Center:
      break;
  }
  return "";
}

double GainOf(AmuletPartType type, double share) {
  switch (type) {
    case AmuletPartType::Green:
      return Model::Strength().GainOfHeroes(share);
    case AmuletPartType::Blue:
      return Model::Strength().GainOfModules(share);
    default:
      return share;
  }
}

}  // namespace

void AmuletPartContainer::Init() {
  if (activateButton) activateButton->Clicked().Add(*this, [this](auto&) { OnActivateButtonClicked(); });
  auto& amulet = TheGame().AmuletManager();
  const auto update = [this](auto&&...) { UpdateView(); };
  amulet.OnResetState.Add(*this, update);
  amulet.OnAmuletPartActivated.Add(*this, update);
  amulet.OnAmuletPartDeactivated.Add(*this, update);
  UpdateView();
}

void AmuletPartContainer::UpdateView() {
  const auto& amulet = TheGame().AmuletManager();
  if (activatePrice) activatePrice->Show(CurrencyType::AmuletShards, amulet.CalculatePrice(type));
  level->SetText(std::to_string(amulet.GetLevel(type)));
  progressSlider->SetValue(amulet.GetProgressValue(type));

  const bool isActive = amulet.GetAmulet(type).Activated;
  const std::string gain = Engine::Format("+{0}%", Engine::RoundHalfEven(amulet.GetValue(type) * 100));
  const auto& colors = *TheGame().Configuration().GetViewConfig<Model::ColorViewConfig>();
  value->SetText(isActive ? colors.GetStringColor(Model::ColorType::Green, gain) : gain);
  ShowLight(isActive);
  ShowGain(isActive);
}

// Heroes and relics may have grown.
void AmuletPartContainer::OnEnabled() {
  ShowGain(TheGame().AmuletManager().GetAmulet(type).Activated);
}

void AmuletPartContainer::ShowGain(bool isActive) {
  if (!inAll) return;
  const double promised = TheGame().AmuletManager().GetValue(type);
  const double gain = GainOf(type, promised);
  inAll->Object().SetActive(!isActive && gain < promised / 2);
  inAll->SetText(kDamageSign + Engine::Format("+{0}%", Engine::FormatNumber(gain * 100, "0.##")));
}

void AmuletPartContainer::ShowLight(bool isActive) {
  if (activatePrice) activatePrice->SetResting(isActive);
  activeGlow->SetActive(isActive);
  if (activeTube) activeTube->SetActive(isActive);
  activePart->SetActive(isActive);
}

void AmuletPartContainer::OnActivateButtonClicked() {
  auto& amulet = TheGame().AmuletManager();
  // A new charge would replace the hours that are left.
  if (amulet.GetAmulet(type).Activated) return ShowHint(Texts().Get("AMULET_BURNS"));
  const double price = amulet.CalculatePrice(type);
  const double missing = price - TheGame().CurrencyManager().GetCurrencyAmount(CurrencyType::AmuletShards);
  if (missing > 0) return ShowHint(Engine::Format(Texts().Get("AMULET_SHARDS_MISSING"), missing));
  if (!Pay(CurrencyType::AmuletShards, price, PurposeOf(type))) return;
  amulet.Light(type);
  activateButton->onPlayEffects.Raise();
}

void AmuletPartContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, activateButton, activatePrice, level, progressSlider, value, inAll, activeGlow,
                activeTube, activePart);
}

}  // namespace Quenvale::Emberfield::UI::Amulet
