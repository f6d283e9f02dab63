/*
 * Opens the prestige screen from a button that is locked until the battle reaches a configured
 * stage. OnCreated reads that stage, and each StageChanged event makes UpdateView compare again. A
 * press makes the same comparison through IsOpen.
 */
#include "game/screens/prestige/PrestigeItem.h"

#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

const Engine::ComponentType<PrestigeItem> type;

}  // namespace

void PrestigeItem::OnCreated() {
  Model::IGameMediator& gameMediator = TheGame();
  // Has to be read before the first UpdateView, since IsOpen compares with it.
  minStage = gameMediator.Configuration().GameConfig().Data.PrestigeResetMinLevel;
  button->Clicked().Add(*this, [this](auto&) { OnButtonClicked(); });
  button->SoundHandler().Init(gameMediator, false);
  gameMediator.BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  UpdateView();
}

bool PrestigeItem::IsOpen() const {
  // The stage itself counts: with minStage 30, stage 29 is locked and stage 30 is open.
  return TheGame().BattleManager().StageNumber() >= minStage;
}

void PrestigeItem::UpdateView() {
  locked->SetActive(!IsOpen());
  if (IsOpen()) return;
  const auto* localization =
      GameCore::QVGC::Features()->FindFeature<GameCore::Features::Localization::LocalizationFeature>();
  lockedText->SetText(Engine::Format(
      "<sprite=4> {0} {1}",
      localization->Get("STAGE", GameCore::Features::Localization::Modificator::ToUpper), minStage));
}

void PrestigeItem::OnButtonClicked() {
  // The lock is a picture and does not disable the button, so the stage is checked here too.
  if (IsOpen()) prestigeScreen->Open();
}

void PrestigeItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, prestigeScreen, locked, lockedText);
}

}  // namespace Quenvale::Emberfield::UI::Tower
