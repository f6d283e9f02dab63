#include <vector>

#include "clans/ui/kit/PlayerTexts.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "clans/ui/profile/PlayerFragment.h"
#include "clans/ui/profile/SubmitControl.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/widgets/SpritePackView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Screens::PlayerFragmentKind;

// The page of any player. The local player's page also has a button to the editor.
class PlayerInfoFragment final : public PlayerFragment {
 public:
  PlayerFragmentKind Kind() const override { return PlayerFragmentKind::Player; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, scoreImages, nicknameText, scoreText, inGameText, countryContainer, countryImage,
                  countryText, playerIconView, submitControl);
  }

 protected:
  void OnCreated() override;
  void GotFocus() override { Load(); }

 private:
  using Profile = GameServer::PlayerProfileCache::Profile;

  void Load();
  void ShowProfile(const GameServer::IPlayerProfile& profile);
  void ShowCountry(const std::string& country);

  std::vector<Engine::Ref<GameCore::Views::SpritePackView>> scoreImages;
  Engine::Ref<Engine::Text> nicknameText;
  Engine::Ref<Engine::Text> scoreText;
  Engine::Ref<Engine::Text> inGameText;
  Engine::Ref<Engine::SceneObject> countryContainer;
  Engine::Ref<Engine::Image> countryImage;
  Engine::Ref<Engine::Text> countryText;
  std::vector<Engine::Ref<PredefinedIconView>> playerIconView;
  Engine::Ref<SubmitControl> submitControl;
};

const Engine::ComponentType<PlayerInfoFragment> playerInfoFragmentType;
const GameCore::Features::Screens::Fragments::FragmentOpener playerInfoOpener(PlayerFragmentKind::Player,
                                                                              "clans/PlayerInfoPage");


void PlayerInfoFragment::OnCreated() {
  using GameCore::Features::CoreDefaults::CoreDefaultsFeature;
  const auto& defaults = GameCore::QVGC::Features()->GetFeature<CoreDefaultsFeature>();
  for (const auto& image : scoreImages) image->SetSpritePack(defaults.ScoreIconPack());
  submitControl->SubmitButton()->Clicked.Add(
      *this, [this] { System().ShowFragment(PlayerFragmentKind::PlayerEdit); });
  submitControl->Hide(true);
  Load();
}

void PlayerInfoFragment::Load() {
  auto* profiles = ThePlayers().ProfileCache();
  if (!profiles) return ShowError([this] { Load(); });
  const auto options = OptionsAs<PlayerInfoOptions>();
  if (!options) return ShowProfile(*profiles->LocalPlayer());

  ShowLoader();
  const auto show = [this](const Profile& profile) {
    HideLoader();
    ShowProfile(*profile);
  };
  const auto fail = [this](std::int64_t code, const std::string& message) {
    GameCore::Logger::Warning("PlayerInfoFragment",
                              Engine::Format("OnPlayerGetFailed: {0}; {1}", code, message));
    GameCore::Features::Notifications::NotificationsFeatureExtensions::ShowWarning(
        "CLANS_NOTIF_ERROR_NETWORK_CONNECTION");
    HideLoader();
    ShowError([this] { Load(); });
  };
  profiles->GetPlayerAsync(options->PlayerId, Engine::Bound(*this, show), Engine::Bound(*this, fail));
}

void PlayerInfoFragment::ShowProfile(const GameServer::IPlayerProfile& profile) {
  nicknameText->SetText(PlayerTexts::NameOf(profile));
  scoreText->SetText(Engine::Format("{0:0}", profile.Score()));
  inGameText->SetText(PlayerTexts::InGameText(profile));
  ShowCountry(profile.Country());
  const auto* icons = ThePlayers().ProfileConfiguration().profileIcons.Find();
  for (const auto& view : playerIconView) view->SetIcon(profile.Icon(), icons);
  const bool canEdit = profile.IsLocal() && ThePlayers().Registered();
  canEdit ? submitControl->Show() : submitControl->Hide(true);
}

void PlayerInfoFragment::ShowCountry(const std::string& country) {
  countryContainer->SetActive(!country.empty());
  if (country.empty()) return;
  countryText->SetText(GameCore::Features::Localization::TheTexts().Get(country));
  countryImage->SetSprite((*ThePlayers().ProfileConfiguration().countries)[country]);
}

}  // namespace
}  // namespace Quenvale::Clans
