// A player's page in the clans: his scores and badges, and buttons for his clan mates.

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/ClanPages.h"
#include "clans/ui/MemberFragment.h"
#include "clans/ui/badges/ProfileBadgesController.h"
#include "clans/ui/kit/PlayerBadgeView.h"
#include "clans/ui/kit/PlayerTexts.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "clans/ui/profile/PlayerFragment.h"
#include "clans/ui/profile/ProfileClanActionsController.h"
#include "clans/ui/profile/SubmitControl.h"
#include "events/Bound.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/fragments/FragmentToOpen.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/widgets/SpritePackView.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Notifications::NotificationsFeatureExtensions;
using GameCore::Features::Screens::PlayerFragmentKind;

// Fetches one player's profile and fills the page from it and from his clan and role, either of
// which may be unknown. OnCreated settles whom to show, LoadPlayer gets the profile, and
// UpdateProfile redraws the page from the stored profile, user and clan. ReloadClan refreshes the
// last two and ends in the same redraw. Badges also have an update event of their own, which
// redraws only them.
class ProfileFragment final : public MemberFragment {
 public:
  ClanFragmentKind Kind() const override { return ClanFragmentKind::Player; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  // Asks for the profile again when the page gets the focus, which lets it pick up a change made
  // on the edit page.
  void GotFocus() override { LoadPlayer(); }

 private:
  void LoadPlayer();
  void ReloadClan() override;
  void UpdateProfile();
  void ShowBadges();
  void ShowMember();
  void ShowCountry(const std::string& country);

  std::vector<Engine::Ref<GameCore::Views::SpritePackView>> scoreImages;
  Engine::Ref<Engine::Text> nicknameText;
  Engine::Ref<Engine::Text> scoreText;
  Engine::Ref<Engine::Text> weeklyScoreText;
  Engine::Ref<Engine::Text> countryText;
  Engine::Ref<Engine::Text> inGameText;
  Engine::Ref<Engine::Text> onlineText;
  Engine::Ref<Engine::Image> countryImage;
  std::vector<Engine::Ref<PredefinedIconView>> playerIconView;
  Engine::Ref<Engine::SceneObject> countryContainer;
  Engine::Ref<Engine::SceneObject> onlineContainer;
  std::vector<Engine::Ref<Engine::SceneObject>> clansObjects;  // only if his clan is known
  Engine::Ref<SubmitControl> submitControl;
  Engine::Ref<ProfileClanActionsController> actionsController;
  Engine::Ref<PlayerBadgeView> badgeView;
  Engine::Ref<ProfileBadgesController> badgesController;

  std::string playerId;
  std::shared_ptr<ClanUser> user;  // null if his role in the clan isn't known
  std::shared_ptr<Clan> clan;
  GameServer::PlayerProfileCache::Profile profile;  // null until it is loaded
};

const Engine::ComponentType<ProfileFragment> profileFragmentType;
const GameCore::Features::Screens::Fragments::FragmentOpener profileOpener(ClanFragmentKind::Player,
                                                                           "clans/ProfilePage");

void ProfileFragment::Describe(Engine::Fields& field) {
  MemberFragment::Describe(field);
  ENGINE_FIELDS(field, scoreImages, nicknameText, scoreText, weeklyScoreText, countryText, inGameText,
                onlineText, countryImage, playerIconView, countryContainer, onlineContainer, clansObjects,
                submitControl, actionsController, badgeView, badgesController);
}

// Without options, the page shows the player of this game.
void ProfileFragment::OnCreated() {
  const auto options = OptionsAs<ProfileOptions>();
  playerId = options ? options->PlayerId : State().Game()->PlayerId();
  clan = options ? options->ShownClan : nullptr;
  user = options ? options->User : nullptr;
  // The caller may pass only the clan, and the role is then looked up there. The user stays null
  // if the player isn't found in it.
  if (!user && clan) user = clan->GetUser(playerId);

  for (const auto& image : scoreImages) image->SetSpritePack(Core().Settings().scoreIconPack);
  // Hidden until UpdateProfile finds that the profile is the local player's and that he is
  // registered.
  submitControl->Hide(true);
  submitControl->SubmitButton()->Clicked.Add(
      *this, [this] { System().ShowFragment(PlayerFragmentKind::PlayerEdit); });
  // These handlers read the user when a button is pressed, not now, so they act on the one a
  // reload has put in place.
  actionsController->OnPromote.Add(*this, [this] { PromoteUserRequest(user); });
  actionsController->OnDemote.Add(*this, [this] { DemoteUserRequest(user); });
  actionsController->OnKick.Add(*this, [this] { KickUserRequest(user); });
  // Without a profile the ping button is locked, but the buttons that depend only on roles can
  // already be right before loading ends.
  actionsController->SetData(clan, user, nullptr);
  badgesController->Inject(System());
  // Without a badge storage there is nothing to listen to; UpdateProfile still draws the badges.
  if (auto* badges = FindPlayerBadges()) badges->OnBadgesUpdate.Add(*this, [this] { ShowBadges(); });
  LoadPlayer();
}

void ProfileFragment::LoadPlayer() {
  StartLoading();
  const auto show = [this](const GameServer::PlayerProfileCache::Profile& loaded) {
    // The answer can arrive after the page has been disposed of, and its views must not be touched
    // then.
    if (Disposed()) return;
    // Stored before the redraw, because UpdateProfile dereferences it.
    profile = loaded;
    UpdateProfile();
    FinishLoading();
  };
  const auto fail = [this](std::int64_t code, const std::string& message) {
    Log("OnPlayerGetFailed", code, message);
    if (Disposed()) return;
    NotificationsFeatureExtensions::ShowWarning("CLANS_NOTIF_ERROR_NETWORK_CONNECTION");
    // The error view is handed to FinishLoading, and its retry runs LoadPlayer again from the
    // start.
    FinishLoading([this] { ShowError([this] { LoadPlayer(); }); });
  };
  State().ProfileCache()->GetPlayerAsync(playerId, Engine::Bound(*this, show), Engine::Bound(*this, fail));
}

// A player who was kicked is missing in the reloaded clan: his page no longer shows it.
void ProfileFragment::ReloadClan() {
  if (Disposed()) return;
  StartLoading();
  const auto show = [this](auto&&...) {
    // The user is looked up again, because his role and score may have changed. The clan is
    // dropped only afterwards, since the lookup needs it.
    user = clan->GetUser(playerId);
    if (!user) clan = nullptr;
    UpdateProfile();
    FinishLoading();
  };
  const auto fail = [this](std::int64_t code, const std::string& message) {
    Log("OnClanReloadFailed", code, message);
    FinishLoading([this] { ShowError([this] { ReloadClan(); }); });
  };
  Core().GetClanAndValidateProfiles(clan, Engine::Bound(*this, show), Engine::Bound(*this, fail), true);
}

// Needs a loaded profile. User and clan may be null; what depends on them is then hidden or taken
// from the profile.
void ProfileFragment::UpdateProfile() {
  nicknameText->SetText(PlayerTexts::NameOf(*profile));
  // The user's score wins: with 120 there and 100 in the profile the page shows 120, and without a
  // user it shows 100.
  scoreText->SetText(Engine::Format("{0:0}", user ? user->Score : profile->Score()));
  inGameText->SetText(PlayerTexts::InGameText(*profile));
  for (const auto& view : playerIconView) view->SetIcon(profile->Icon(), Core().ProfileIcons());
  ShowMember();
  ShowCountry(profile->Country());
  if (profile->IsLocal() && State().Registered()) submitControl->Show();
  // This repeats the call from OnCreated, now with the profile that the ping button needs.
  actionsController->SetData(clan, user, profile);
  ShowBadges();
}

void ProfileFragment::ShowBadges() {
  // The badge event can come before the profile is loaded. Nothing is lost, as UpdateProfile draws
  // the badges later.
  if (!profile) return;
  badgeView->Show(*profile);
  badgesController->SetData(*profile);
}

void ProfileFragment::ShowMember() {
  // The weekly score and the online state need a clan user, so both are hidden without one. An
  // empty weekly score hides its text as well.
  const std::string weeklyScore = user ? PlayerTexts::WeeklyScoreText(*profile, *user) : "";
  weeklyScoreText->SetText(weeklyScore);
  weeklyScoreText->Object().SetActive(!weeklyScore.empty());
  onlineContainer->SetActive(user != nullptr);
  // The clan can be known while the role isn't, so these follow the clan and not the user.
  for (const auto& object : clansObjects) object->SetActive(clan != nullptr);
  if (user) onlineText->SetText(PlayerTexts::OnlineText(*user));
}

void ProfileFragment::ShowCountry(const std::string& country) {
  countryContainer->SetActive(!country.empty());
  // Without a country the hidden row keeps its old content, and both lookups are skipped.
  // Otherwise the same string is the key for the translated name and for the picture.
  if (country.empty()) return;
  countryText->SetText(GameCore::Features::Localization::TheTexts().Get(country));
  countryImage->SetSprite((*Core().Settings().profileConfiguration.countries)[country]);
}

}  // namespace
}  // namespace Quenvale::Clans
