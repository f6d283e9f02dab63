#include "clans/service/gameserver/GameServerFeature.h"
#include "clans/ui/badges/PlayerEditBadgeController.h"
#include "clans/ui/kit/IconEditController.h"
#include "clans/ui/kit/PaymentFailure.h"
#include "clans/ui/profile/PlayerFragment.h"
#include "clans/ui/profile/PlayerNameInput.h"
#include "clans/ui/profile/ProfileCompleteEditSubmitControl.h"
#include "core/host/QVGC.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/countries/CountrySelector.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Screens::PlayerFragmentKind;
using GameCore::Features::Screens::Fragments::FragmentToOpen;

// Here the player changes the badge that he wears and, for crystals, his name, his picture and his country.
class PlayerEditFragment final : public PlayerFragment {
 public:
  PlayerFragmentKind Kind() const override { return PlayerFragmentKind::PlayerEdit; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, nameInput, editController, countrySelector, submitControl, profileBadgesController);
  }

 protected:
  void OnCreated() override;

 private:
  bool IsChanged() const;
  void CheckChanges();
  void Submit();
  void Send();
  void OnUpdateFailed(std::int64_t code, const std::string& message);

  Engine::Ref<PlayerNameInput> nameInput;
  Engine::Ref<IconEditController> editController;
  Engine::Ref<GameCore::CountrySelection::CountrySelector> countrySelector;
  Engine::Ref<ProfileCompleteEditSubmitControl> submitControl;
  Engine::Ref<PlayerEditBadgeController> profileBadgesController;
  std::string oldCountry;  // selected when the page opened
};

const Engine::ComponentType<PlayerEditFragment> playerEditFragmentType;

// Only registered players have a profile to change.
const GameCore::Features::Screens::Fragments::FragmentOpener playerEditOpener(
    PlayerFragmentKind::PlayerEdit, [](const auto&) {
      auto* feature = GameServer::GameServerFeatureExtensions::GameServer(*GameCore::QVGC::Features());
      const bool canEdit = feature && feature->PlayerCore().Registered() && feature->PlayerCore().Game();
      return canEdit ? FragmentToOpen(Engine::Template("clans/PlayerEditPage")) : FragmentToOpen();
    });

void PlayerEditFragment::OnCreated() {
  const auto& players = ThePlayers();
  const auto& profile = *players.ProfileCache()->LocalPlayer();
  submitControl->Inject(*players.Game(), players.Params().UpdatePlayerCost);
  submitControl->SubmitButton()->Clicked.Add(*this, [this] { Submit(); });
  nameInput->SetName(profile.Nickname());
  editController->Inject(*players.ProfileConfiguration().profileIcons);
  editController->SetIcon(profile.Icon()->Clone());
  countrySelector->Inject(*players.ProfileConfiguration().countries);
  countrySelector->Initiate(profile.Country());
  oldCountry = countrySelector->Selected();

  profileBadgesController->Initiate(profile);

  profileBadgesController->OnBadgeSelected.Add(*this, [this] { CheckChanges(); });
  nameInput->EditEnded.Add(*this, [this] { CheckChanges(); });
  editController->OnIconChange.Add(*this, [this] { CheckChanges(); });
  countrySelector->OnCountryChange.Add(*this, [this](const std::string&) { CheckChanges(); });
  CheckChanges();
}

bool PlayerEditFragment::IsChanged() const {
  const auto& profile = *ThePlayers().ProfileCache()->LocalPlayer();
  const std::string& country = countrySelector->Selected();
  return nameInput->Name() != profile.Nickname() || (country != oldCountry && country != profile.Country()) ||
         !GameCore::Icon::Equals(editController->Icon().get(), profile.Icon().get());
}

void PlayerEditFragment::CheckChanges() {
  const bool isChanged = IsChanged();
  submitControl->SetPaid(isChanged);
  submitControl->SetButtonActive(nameInput->Validate() &&
                                 (isChanged || profileBadgesController->IsChanged()));
}

// The badge is free and changes at once. The rest is sent a moment later, unless the page has closed by then.
void PlayerEditFragment::Submit() {
  constexpr float kLoaderDelay = 0.25f;
  ShowLoader();
  profileBadgesController->WearSelected();
  Engine::AfterRealTime(*this, kLoaderDelay, [this] {
    if (!Disposed()) Send();
  });
}

void PlayerEditFragment::Send() {
  ThePlayers().UpdatePlayerRequest(
      nameInput->Name(), editController->Icon().get(), countrySelector->Selected(), !IsChanged(),
      Engine::Bound(*this, [this] { CloseRequest(); }),
      Engine::Bound(*this, [this](auto code, auto& message) { OnUpdateFailed(code, message); }));
}

void PlayerEditFragment::OnUpdateFailed(std::int64_t code, const std::string& message) {
  GameCore::Logger::Warning("PlayerEditFragment", Engine::Format("OnUpdateFailed: {0}; {1}", code, message));
  HideLoader();
  if (!IsUnpaid(code)) ShowError([this] { Submit(); });
}

}  // namespace
}  // namespace Quenvale::Clans
