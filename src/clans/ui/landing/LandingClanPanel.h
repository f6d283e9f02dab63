#pragma once

#include <vector>

#include "clans/ui/ClanPanel.h"
#include "clans/ui/kit/ContextController.h"
#include "clans/ui/landing/ClanInfoPlate.h"
#include "clans/ui/landing/ClansIntroductionController.h"
#include "clans/ui/landing/ErrorController.h"
#include "clans/ui/landing/GameSection.h"
#include "clans/ui/landing/HeaderController.h"
#include "clans/ui/landing/LandingFeedController.h"
#include "clans/ui/landing/LoaderController.h"
#include "clans/ui/landing/NoClanController.h"
#include "clans/ui/landing/PlayerInfoController.h"
#include "clans/ui/landing/TabBarController.h"
#include "sound/SoundName.h"

namespace Quenvale::Clans {

// The first panel of the clans: the chat of the player's clan, or ways to find a clan.
class LandingClanPanel final : public ClanPanel {
 public:
  void ShowClanActualState();
  // Asks the server for the player's clan, and shows the answer. After a failure, the player can try again.
  void RevalidateClan(bool showLoader, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  void ReloadClanInfo(GameCore::Block<> onSuccess, GameCore::FailBlock onFail) {
    RevalidateClan(false, std::move(onSuccess), std::move(onFail));
  }
  // Calls RevalidateClan if the state may be out of date.
  void CheckStateForValidity();
  // For content of the landing that couldn't be loaded at all.
  void OfferRetry(GameCore::Block<> retry);
  void HideError() { error->Hide(); }  // called when the content is loaded again
  // These are for the game section.
  void RefreshGameSection();
  void ShowLoader(const void* requester) { loader->ShowIfSlow(requester); }
  void HideLoader(const void* requester) { loader->Hide(requester); }
  // Takes back the player's request to join a clan.
  void CancelClanRequest(GameCore::Block<> onSuccess);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void Refresh() override { ShowClanActualState(); }
  void Showed() override { TellOfAnswers(); }
  void Hide() override;

 private:
  using Buttons = std::vector<Engine::Ref<Engine::Button>>;

  void AddGameSection();
  void LeadToPages();
  void LeadToTops();
  void ReinitializeRequest();
  void ShowErrorNoInternet(GameCore::Block<> retry);
  void SoundTheHorn();
  void TellOfAnswers();
  void OnKeyboardChanged(float heightRatio);

  Engine::Ref<Engine::SceneObject> content;                     // makes room for the keyboard
  Engine::OptionalRef<Engine::SceneObject> keyboardOffsetRect;  // what the keyboard may cover
  Engine::Ref<HeaderController> headerController;
  Engine::Ref<ContextController> contextController;
  Engine::Ref<ClansIntroductionController> introductionController;
  Engine::Ref<PlayerInfoController> playerInfo;
  Engine::Ref<NoClanController> noClan;
  Engine::Ref<LandingFeedController> feed;
  Engine::Ref<ErrorController> error;
  Engine::Ref<LoaderController> loader;
  Engine::OptionalRef<TabBarController> tabBarController;  // only in upright windows
  Engine::OptionalRef<ClanInfoPlate> clanPlate;            // mostly in wide windows

  Engine::OptionalRef<Engine::SceneObject> gameSectionRoot;
  std::vector<Engine::Ref<Engine::SceneObject>> underGameSectionObjects;  // hidden while gameSection is shown
  Engine::Ref<GameSection> gameSection;                                   // null if the game has none

  Engine::OptionalRef<Engine::Button> profileButton;
  Engine::OptionalRef<Engine::Button> profileEditButton;
  Engine::OptionalRef<Engine::Button> clanButton;
  Engine::OptionalRef<Engine::Button> clanJoinRequestsButton;
  Engine::OptionalRef<Engine::Button> clansButton;
  Engine::OptionalRef<Engine::Button> globalChatButton;
  Engine::OptionalRef<Engine::Button> ourGamesButton;
  Engine::OptionalRef<Engine::Button> supportButton;
  Buttons closeButtons;
  Buttons clanButtons;
  Buttons badgeButtons;
  Buttons clanTopButtons;
  Buttons playerTopButtons;
  Buttons clanRecommendationButtons;

  Engine::SoundName foundedSound;  // played when the player becomes a member
  bool wasWithoutClan = false;     // at the last ShowClanActualState
};

}  // namespace Quenvale::Clans
