#include "clans/ui/kit/ClanBlockView.h"

#include "clans/service/core/ValidateHelper.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanBlockViewController> clanBlockViewControllerType;

}  // namespace

void ClanBlockView::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, clanBlockMarkController, titleText, placeText, scoreText, userAmountText,
                privacyMarker, countryText, iconView, scoreImage);
}

void ClanBlockView::Inject(Clans::ClanCache& newCache, const GameCore::PredefinedIconsContainer* newIcons,
                           const GameCore::SpritePack& newScorePack) {
  clanCache = &newCache;
  clanIcons = newIcons;
  scorePack = newScorePack;
}

void ClanBlockView::ShowClan(const Clan& clan, std::int64_t place, double score) {
  scoreImage->SetSpritePack(scorePack);
  if (countryText) countryText->SetText(GameCore::Features::Localization::TheTexts().Get(clan.Country));
  titleText->SetText(clan.Title);
  placeText->SetText(ValidateHelper::PlaceToString(place));
  scoreText->SetText(Engine::Format("{0}", score));
  userAmountText->SetText(Engine::Format("{0}/{1}", clan.Amount, clan.Capacity));
  privacyMarker->SetActive(!clan.IsPublic);
  iconView->SetIcon(clan.Icon, clanIcons);
  if (clanBlockMarkController) clanBlockMarkController->UpdateViews();
}

void ClanBlockView::Clear() {
  scoreImage->SetSpritePack({});
  for (const Engine::Ref<Engine::Text>& text :
       {Engine::Ref<Engine::Text>(countryText), titleText, placeText, scoreText, userAmountText}) {
    if (text) text->SetText("-");
  }
  privacyMarker->SetActive(false);
  iconView->ClearIcon();
}

void ClanBlockViewController::SetData(const std::shared_ptr<const Clan>& clan, std::int64_t place,
                                      double score) {
  if (clan) ShowClan(*clan, place, score);
}

}  // namespace Quenvale::Clans
