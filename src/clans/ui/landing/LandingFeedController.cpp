#include "clans/ui/landing/LandingFeedController.h"

#include "clans/service/core/ClansFeature.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<LandingFeedController> landingFeedControllerType;

}  // namespace

void LandingFeedController::OnCreated() {
  clanIcon->Inject(TheClans(), TheClans().ClanIcons());
  editButton->Clicked.Add(*this, [this] { ShowClanEdit(*system); });
}

void LandingFeedController::Show() {
  Clear();
  clan = TheClans().State().Clan();
  clan->OnUpdated.Add(*this, [this] { UpdateCard(); });
  Object().SetActive(true);
  UpdateCard();
}

void LandingFeedController::Hide() {
  Object().SetActive(false);
}

void LandingFeedController::Clear() {
  if (clan) clan->OnUpdated.Remove(*this);
  clan = nullptr;
}

void LandingFeedController::UpdateCard() {
  const ClanCore& core = TheClans();
  const auto& countries = *core.Settings().profileConfiguration.countries;
  const std::string code = countries.IsAnyCountryFlag(clan->Country) || clan->Country.empty()
                               ? countries.DefaultCountry()
                               : clan->Country;
  title->SetText(clan->Title);
  flag->SetSprite(countries[code]);
  country->SetText(GameCore::Features::Localization::TheTexts().Get(code));
  members->SetText(Engine::Format("{0}/{1}", clan->Amount, clan->Capacity));
  score->SetText(core.State().Game()->AmountToPrettyString(clan->Score));
  description->SetText(clan->Description);
  description->Object().SetActive(!clan->Description.empty());
  editButton->Object().SetActive(core.State().IsModerator());
}

}  // namespace Quenvale::Clans
