#include "game/screens/ads/AdvertismentItemAlert.h"

#include "game/model/IGameMediator.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<AdvertismentItemAlert> type;

}  // namespace

void AdvertismentItemAlert::Init(Model::IGameMediator& mediator) {
  const bool isWired = gameMediator != nullptr;
  gameMediator = &mediator;
  mediator.RouterService().SetGlobalRoutsViewState(false);
  if (isWired) return;

  buyButton->Clicked().Add(*this, [this](auto&) {
    adsIcon->OnAdsClick([this] { Activate(); }, Model::Ads::AdsRequester::MegaBoost);
  });
  closeButton->Clicked().Add(*this, [this](auto&) { Hide(); });
  buyButton->SoundHandler().Init(mediator, false);
  closeButton->SoundHandler().Init(mediator, false);
  adsIcon->Init(mediator, {}, false);
}

void AdvertismentItemAlert::Activate() {
  gameMediator->MegaBoostManager().SetMegaBoostActive();
  Hide();
}

void AdvertismentItemAlert::Hide() {
  Object().SetActive(false);
}

void AdvertismentItemAlert::OnDisabled() {
  if (IsDestroyed() || !gameMediator) return;  // with the bar, and perhaps the game
  Hide();                                      // its screen was closed, and may be opened again
  gameMediator->RouterService().SetGlobalRoutsViewState(true);
}

void AdvertismentItemAlert::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, buyButton, closeButton, adsIcon);
}

}  // namespace Quenvale::Emberfield
