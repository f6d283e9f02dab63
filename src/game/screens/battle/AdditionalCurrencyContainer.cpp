#include "game/screens/battle/AdditionalCurrencyContainer.h"

#include "application/Application.h"
#include "data/Preferences.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/screens/widgets/CurrencyName.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Battle {

using Model::CurrencyType;

namespace {

const Engine::ComponentType<AdditionalCurrencyContainer> additionalCurrencyContainerType;

constexpr float kHiddenPlace = 450;  // x; to the left, because the parent is mirrored
constexpr float kCurrencyFlight = 0.7f;
constexpr std::int32_t kTimesToSayName = 3;

}  // namespace

void AdditionalCurrencyContainer::OnStart() {
  auto& gameMediator = TheGame();
  viewConfig = gameMediator.Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  currencyManager = &gameMediator.CurrencyManager();
  smoothCountText.emplace(*currencyText, gameMediator.TimeManager());
  currencyManager->CurrencyAmountChanged.Add(*this, &AdditionalCurrencyContainer::OnCurrencyChanged);
}

void AdditionalCurrencyContainer::OnCurrencyChanged(CurrencyType type) {
  if (type == CurrencyType::Gold) return;
  const bool isThere = moveSequence.IsRunning() && type == shownType;
  shownType = type;
  if (!isThere) ShowName();
  currencyIcon->SetSprite(viewConfig->Get(type).icon);
  Slide();
  Count(type);
}

void AdditionalCurrencyContainer::ShowName() {
  auto& preferences = Engine::The<Engine::Preferences>();
  const std::string key = "purse_said_" + std::string(Engine::NameOf(shownType));
  const std::int32_t timesSaid = preferences.GetInt(key);
  currencyName->Object().SetActive(timesSaid < kTimesToSayName);
  if (timesSaid >= kTimesToSayName) return;
  preferences.SetInt(key, timesSaid + 1);
  currencyName->SetText(GameCore::Features::Localization::TheTexts().Get(UI::NameOf(shownType)));
}

void AdditionalCurrencyContainer::Slide() {
  moveSequence.Stop();
  const Engine::Vector3 place = anchor->GetTransform().LocalPosition();
  moveSequence = Engine::Animate(*this)
                     .MoveLocal(*anchor, {0, place.y, place.z}, 0.3f)
                     .Pause(1.5f)
                     .MoveLocal(*anchor, {kHiddenPlace, place.y, place.z}, 0.2f);
}

void AdditionalCurrencyContainer::Count(CurrencyType type) {
  smoothCountText->SetValue(currencyManager->GetPreviousCurrencyAmount(type), true);
  Engine::After(*this, kCurrencyFlight, [this, type] {
    if (type == shownType) smoothCountText->SetValue(currencyManager->GetCurrencyAmount(type), false);
  });
}

void AdditionalCurrencyContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, anchor, currencyIcon, currencyText, currencyName);
}

}  // namespace Quenvale::Emberfield::UI::Battle
