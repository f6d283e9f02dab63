#include "game/screens/relics/RelicsScreenController.h"

#include "application/Application.h"
#include "application/Random.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/relics/RelicsManager.h"
#include "game/screens/upgrades/Pay.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Relics {

using Model::CurrencyType;

namespace {

const Engine::ComponentType<RelicsScreenController> relicsScreenControllerType;

}  // namespace

void RelicsScreenController::OnStart() {
  auto& relics = TheGame().RelicsManager();
  for (const Model::RelicSaveData& relic : relics.Relics()) {
    auto& made = item.Create(*list).Get<RelicItem>();
    made.Init(relic.Id, *relicInfoPanel);
    relicItems.emplace_back(made);
  }
  for (const auto& button : {createRelicButton, createRelicEmptyButton}) {
    button->Clicked().Add(*this, [this](auto&) { OnCreateRelicButtonClicked(); });
  }
  relics.RelicUpgraded.Add(*this, [this](std::int32_t) { UpdateView(); });
  currency->InitItems(currency->currencyTypes);
  UpdateView();
}

void RelicsScreenController::UpdateView() {
  auto& relics = TheGame().RelicsManager();
  const std::int32_t found = relics.RelicsCount();
  const std::int32_t total = relics.Config().TotalCount();
  empty->SetActive(found == 0);
  content->SetActive(found > 0);
  buttonsTop->SetActive(found != total);
  fullTop->SetActive(found == total);

  const std::string count = Engine::Format("{0}/{1}", found, total);
  count1->SetText(count);
  count2->SetText(InCapitals("MAX") + ": " + count);
  for (const auto& price : {createPrice1, createPrice2}) {
    price->Show(CurrencyType::PrestigePoints, relics.GetPurchasePrice());
  }
  for (const auto& each : relicItems) {
    if (!each->IsFound()) each->Object().SetAsLastSibling();
  }
}

void RelicsScreenController::OnCreateRelicButtonClicked() {
  auto& relics = TheGame().RelicsManager();
  const auto missing = relics.NotPurchasedRelics();
  if (missing.empty()) return;
  const char* purpose = Model::Analytics::AnalyticsKey::createRelic;
  if (!Pay(CurrencyType::PrestigePoints, relics.GetPurchasePrice(), purpose)) return;

  const int drawn = Engine::The<Engine::Random>().Whole(0, static_cast<int>(missing.size()));
  const std::int32_t id = missing[static_cast<std::size_t>(drawn)].Id;
  relics.UpgradeRelic(id);
  createRelicButton->onPlayEffects.Raise();
  createRelicEmptyButton->onPlayEffects.Raise();
  relicCreatedPanel->Show(relics.Config().Get(id));
}

Engine::Ref<TapHandler> RelicsScreenController::GetTriggerTarget(Model::TutorialTriggerKey key) {
  if (key != Model::TutorialTriggerKey::CreateRelic) return {};
  return Engine::Ref<TapHandler>(*createRelicEmptyButton->TapHandler());
}

void RelicsScreenController::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, currency, createRelicButton, createRelicEmptyButton, createPrice1, createPrice2,
                buttonsTop, fullTop, count1, count2, empty, content, list, item, relicInfoPanel,
                relicCreatedPanel);
}

}  // namespace Quenvale::Emberfield::UI::Relics
