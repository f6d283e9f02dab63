#include "clans/ui/info/ClanInfoControllerLandscape.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/core/ValidateHelper.h"
#include "clans/ui/kit/PlayerTexts.h"
#include "core/clock/TimeModule.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/widgets/AtlasImage.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Localization::Modificator;
using GameCore::Features::Localization::TheTexts;

const Engine::ComponentType<JoinButtonController> joinButtonControllerType;
const Engine::ComponentType<EngagedButtonController> engagedButtonControllerType;
const Engine::ComponentType<ClanInfoControllerLandscape> clanInfoControllerLandscapeType;

constexpr float kJoinLoaderDelay = 0.6f;

}  // namespace

void JoinButtonController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, buttonIcon, title, subtitle, loaderAnimator, publicClanIconName, privateClanIconName,
                button);
}

void JoinButtonController::SetDataFromClan(const Clan& clan) {
  // Hiding the button ends its loading, but leaves it locked.
  if (!loaderAnimator->LoadingStarted()) button->SetInteractable(true);
  title->SetText(TheTexts().Get(clan.IsPublic ? "CLANS_JOIN" : "CLANS_APPLY", Modificator::ToUpper));
  subtitle->SetText(TheTexts().Get(clan.IsPublic ? "CLANS_TO_CLAN" : "CLANS_APPLY_REQUEST"));
  GameCore::Views::AtlasImage icon(buttonIcon);
  Engine::Detach(icon.Show(clan.IsPublic ? publicClanIconName : privateClanIconName));
}

void JoinButtonController::ShowLoader(GameCore::Block<> onShowed) {
  button->SetInteractable(false);
  loaderAnimator->StartLoadingAnimation();
  Engine::AfterRealTime(*this, kJoinLoaderDelay, std::move(onShowed));
}

void JoinButtonController::HideLoader(bool success) {
  if (!loaderAnimator->LoadingStarted()) return;
  Engine::AfterRealTime(*this, kJoinLoaderDelay, [this, success] {
    loaderAnimator->StopLoadingAnimation(0, success, true, [this] { button->SetInteractable(true); });
  });
}

void EngagedButtonController::SetBlockedByScore(double score) {
  scoreContainer->SetActive(true);
  userAmountContainer->SetActive(false);
  scoreText->SetText(Engine::Format("{0}", score));
}

void EngagedButtonController::SetBlockedByUserAmount() {
  scoreContainer->SetActive(false);
  userAmountContainer->SetActive(true);
}

void ClanInfoControllerLandscape::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, worldPlaceTexts, localPlaceText, localPlaceCountryText, countryFlagImage,
                createDateText, scoreText, userAmountText, clanNameText, clanDescText, joinRequirementText,
                iconView, privacyMarker);
  ENGINE_FIELDS(field, inClanButtonsContainer, editButton, inviteButton, exitButton, joinButtonController,
                joinCancelButton, engagedButton);
}

void ClanInfoControllerLandscape::SetClan(std::shared_ptr<const Clan> newClan) {
  clan = std::move(newClan);
  UpdateViews();
}

void ClanInfoControllerLandscape::UpdateViews() {
  ShowTexts();
  ShowButtons();
}

void ClanInfoControllerLandscape::ShowTexts() {
  const auto& countries = *TheClans().Settings().profileConfiguration.countries;
  const auto age = GameCore::Features::Chronometer::TimeModule::ActualTime() - clan->CreateUtcDate;
  for (const auto& text : worldPlaceTexts) text->SetText(ValidateHelper::PlaceToString(clan->WorldPlace));
  localPlaceText->SetText(ValidateHelper::PlaceToString(clan->LocalPlace));
  localPlaceCountryText->SetText(TheTexts().Get(clan->Country));
  countryFlagImage->SetSprite(countries[clan->Country]);
  createDateText->SetText(PlayerTexts::TimeText(static_cast<double>(age)));
  scoreText->SetText(Engine::Format("{0}", clan->Score));
  userAmountText->SetText(Engine::Format("{0}/{1}", clan->Amount, clan->Capacity));
  clanNameText->SetText(clan->Title);
  clanDescText->SetText(clan->Description);
  joinRequirementText->SetText(Engine::Format("{0}", clan->JoinRequirement));
  iconView->SetIcon(clan->Icon, TheClans().ClanIcons());
  privacyMarker->SetActive(!clan->IsPublic);
}

// At most one group of buttons is shown. Nobody can join a disbanded clan.
void ClanInfoControllerLandscape::ShowButtons() {
  const IState& state = TheClans().State();
  const bool isUserClan = state.IsUserInClan() && state.IsUserClan(clan.get());
  const bool isOther = !isUserClan && !clan->IsDeleted;
  const bool canJoin = isOther && state.HasPlaceIn(*clan);
  inClanButtonsContainer->SetActive(isUserClan && state.IsMember());
  editButton->Object().SetActive(state.IsModerator());
  joinCancelButton->Object().SetActive(isUserClan && !state.IsMember());
  joinButtonController->Object().SetActive(canJoin);
  engagedButton->Object().SetActive(isOther && !canJoin);

  if (canJoin) joinButtonController->SetDataFromClan(*clan);
  if (clan->Amount < clan->Capacity) {
    engagedButton->SetBlockedByScore(clan->JoinRequirement);
  } else {
    engagedButton->SetBlockedByUserAmount();
  }
}

}  // namespace Quenvale::Clans
