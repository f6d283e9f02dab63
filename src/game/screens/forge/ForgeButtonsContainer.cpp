#include "game/screens/forge/ForgeButtonsContainer.h"

#include <utility>

#include "core/clock/TimeModule.h"
#include "game/model/IGameMediator.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/guidance/Attention.h"
#include "game/model/sound/SoundManager.h"
#include "game/model/store/StoreManager.h"
#include "game/screens/upgrades/Pay.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "text/NumberFormat.h"

namespace Quenvale::Emberfield::UI::Forge {

using Model::CurrencyType;
using Model::Analytics::AnalyticsKey;
using Model::Artefacts::ArtefactSource;

namespace {

const Engine::ComponentType<ForgeButtonsContainer> forgeButtonsContainerType;

bool IsOver(std::int64_t time) {
  return GameCore::Features::Chronometer::TimeModule::TotalTime() >= time;
}

}  // namespace

void ForgeButtonsContainer::Init() {
  BaseItem::Init();
  data = &TheGame().Configuration().GameConfig().Data;
  artefactsManager = &TheGame().ArtefactsManager();
  forgePrice->Show(CurrencyType::ForgeTokens, data->ForgeArtefactCost);
  forgeHardPrice->Show(CurrencyType::Crystals, data->ForgeArtefactHardCost);

  forgeButton->Clicked().Add(*this, [this](auto&) { OnForgeButtonClicked(); });
  freeForgeButton->Clicked().Add(*this, [this](auto&) { OnFreeForgeButtonClicked(); });
  hardForgeButton->Clicked().Add(*this, [this](auto&) { OnHardForgeButtonClicked(); });
  proForgeButton->Clicked().Add(*this, [this](auto&) { OnProForgeButtonClicked(); });
  freeTimerContainer->OnComplete.Add(*this, [this] { UpdateView(); });
  proTimerContainer->OnComplete.Add(*this, [this] { UpdateView(); });
  artefactsManager->OnActiveCounter.Add(*this, [this] { UpdateView(); });
  artefactsManager->TimersUpdated.Add(*this, [this] { UpdateTimers(); });
  forgeEffect->Finished.Add(*this, [this] { ShowResult(); });
  UpdateTimers();
}

void ForgeButtonsContainer::OnEnabled() {
  if (result) ShowResult();
}

bool ForgeButtonsContainer::WaitsForPlayer() const {
  return TheGame().Attention().CountWaiting(Model::TabType::Modules) > 0;
}

void ForgeButtonsContainer::UpdateTimers() {
  const auto start = [](Utils::TimerContainer& timer, std::int64_t from, std::int64_t to) {
    if (!IsOver(to)) timer.StartTimer(from, to, true);
  };
  start(*freeTimerContainer, artefactsManager->FreeForgeTime(), artefactsManager->FreeForgeEnd());
  start(*proTimerContainer, artefactsManager->ProForgeTime(), artefactsManager->ProForgeEnd());
  UpdateView();
}

void ForgeButtonsContainer::ShowChances() {
  const auto show = [this](Engine::Text& text, ArtefactSource source) {
    const float chance = std::min(artefactsManager->ChanceOf(source), 1.0f);
    text.SetText(Engine::Format(Texts().Get("FORGE_CHANCE"), Engine::FormatNumber(chance * 100, "0")));
  };
  show(*tokenChance, ArtefactSource::Token);
  show(*hardChance, ArtefactSource::Hard);
  show(*freeChance, ArtefactSource::Free);
}

// The very first attempt is free. Later, a player has to use his tokens first.
void ForgeButtonsContainer::UpdateView() {
  ShowChances();
  const bool isFirst = artefactsManager->IsFirstAttempt();
  const bool paysTokens = !isFirst && artefactsManager->HasTokens();
  const bool isFreeReady = IsOver(artefactsManager->FreeForgeEnd());
  const bool isFree = isFirst || (!paysTokens && isFreeReady);
  forgeButton->Object().SetActive(paysTokens);
  freeForgeButton->Object().SetActive(isFree);
  freeWaits->SetActive(paysTokens && isFreeReady);
  freeTimerContainer->Object().SetActive(!paysTokens && !isFree);
  proTimerContainer->Object().SetActive(!IsOver(artefactsManager->ProForgeEnd()));
}

void ForgeButtonsContainer::OnForgeButtonClicked() {
  if (forgeEffect->IsPlaying()) return;
  if (!Pay(CurrencyType::ForgeTokens, data->ForgeArtefactCost, AnalyticsKey::forge)) return;
  ForgeArtefact(ArtefactSource::Token);
}

void ForgeButtonsContainer::OnFreeForgeButtonClicked() {
  if (!forgeEffect->IsPlaying()) ForgeArtefact(ArtefactSource::Free);
}

void ForgeButtonsContainer::OnHardForgeButtonClicked() {
  const double price = data->ForgeArtefactHardCost;
  if (forgeEffect->IsPlaying() || !CanPay(CurrencyType::Crystals, price)) return;
  spendHardConfirmPanel->Show({attemptPicture, Texts().Get("FORGE_TRY")}, price, AnalyticsKey::forge,
                              [this] { ForgeArtefact(ArtefactSource::Hard); });
}

void ForgeButtonsContainer::OnProForgeButtonClicked() {
  if (!TheGame().StoreManager().IsSubscribed()) return proInfoPanel->Open();
  if (!forgeEffect->IsPlaying() && IsOver(artefactsManager->ProForgeEnd()))
    ForgeArtefact(ArtefactSource::Pro);
}

void ForgeButtonsContainer::ForgeArtefact(ArtefactSource source) {
  // A second finger may have opened the question about crystals.
  if (source != ArtefactSource::Hard) spendHardConfirmPanel->Object().SetActive(false);
  forgeEffect->Play();  // before Forge(): while it plays, the heroes' rows hide the new artefact
  result = artefactsManager->Forge(source);
  forgeButton->onPlayEffects.Raise();
  UpdateView();
}

void ForgeButtonsContainer::ShowResult() {
  const auto shown = std::exchange(result, std::nullopt);
  auto& sounds = TheGame().SoundManager();
  sounds.PlaySound(shown->artefact ? Model::SoundType::Reward : Model::SoundType::ForgeFailure);
  if (shown->artefact) return forgeSuccessPanel->Show(*shown->artefact);
  forgeFailurePanel->Show(shown->compensation);
}

void ForgeButtonsContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, forgeButton, freeForgeButton, hardForgeButton, proForgeButton, forgePrice,
                forgeHardPrice, tokenChance, hardChance, freeChance, attemptPicture, freeTimerContainer,
                freeWaits, proTimerContainer, forgeEffect, forgeSuccessPanel, forgeFailurePanel,
                spendHardConfirmPanel, proInfoPanel);
}

}  // namespace Quenvale::Emberfield::UI::Forge
