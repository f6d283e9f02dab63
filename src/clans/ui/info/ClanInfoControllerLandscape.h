#pragma once

#include <string>
#include <vector>

#include "clans/service/clanserver/Clan.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "ui/widgets/ButtonLoaderAnimator.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The button to join a clan, or to apply to a private one. It spins until the server has answered.
class JoinButtonController final : public Engine::Component {
 public:
  void SetDataFromClan(const Clan& clan);
  const Engine::Ref<Engine::Button>& Button() const { return button; }

  void ShowLoader(GameCore::Block<> onShowed);
  void HideLoader(bool success);  // does nothing unless the loader is shown

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> buttonIcon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> subtitle;
  Engine::Ref<Quenvale::Views::Components::ButtonLoaderAnimator> loaderAnimator;
  std::string publicClanIconName;  // in the atlas "core"
  std::string privateClanIconName;
  Engine::Ref<Engine::Button> button;
};

// Stands in the place of the join button, and says why there is none.
class EngagedButtonController final : public Engine::Component {
 public:
  void SetBlockedByScore(double score);
  void SetBlockedByUserAmount();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, scoreContainer, userAmountContainer, scoreText);
  }

 private:
  Engine::Ref<Engine::SceneObject> scoreContainer;
  Engine::Ref<Engine::SceneObject> userAmountContainer;
  Engine::Ref<Engine::Text> scoreText;
};

// The head of a clan's page: facts about the clan, and buttons for the player. Upright windows have it, too.
class ClanInfoControllerLandscape final : public Engine::Component {
 public:
  void SetClan(std::shared_ptr<const Clan> newClan);
  void UpdateViews();

  const Engine::Ref<Engine::Button>& EditButton() const { return editButton; }
  const Engine::Ref<Engine::Button>& InviteButton() const { return inviteButton; }
  const Engine::Ref<Engine::Button>& ExitButton() const { return exitButton; }
  const Engine::Ref<Engine::Button>& JoinCancelButton() const { return joinCancelButton; }
  JoinButtonController& JoinButton() const { return *joinButtonController; }

  void Describe(Engine::Fields& field) override;

 private:
  void ShowTexts();
  void ShowButtons();

  std::vector<Engine::Ref<Engine::Text>> worldPlaceTexts;
  Engine::Ref<Engine::Text> localPlaceText;
  Engine::Ref<Engine::Text> localPlaceCountryText;
  Engine::Ref<Engine::Image> countryFlagImage;
  Engine::Ref<Engine::Text> createDateText;
  Engine::Ref<Engine::Text> scoreText;
  Engine::Ref<Engine::Text> userAmountText;
  Engine::Ref<Engine::Text> clanNameText;
  Engine::Ref<Engine::Text> clanDescText;
  Engine::Ref<Engine::Text> joinRequirementText;
  Engine::Ref<PredefinedIconView> iconView;
  Engine::Ref<Engine::SceneObject> privacyMarker;

  Engine::Ref<Engine::SceneObject> inClanButtonsContainer;
  Engine::Ref<Engine::Button> editButton;
  Engine::Ref<Engine::Button> inviteButton;
  Engine::Ref<Engine::Button> exitButton;
  Engine::Ref<JoinButtonController> joinButtonController;
  Engine::Ref<Engine::Button> joinCancelButton;
  Engine::Ref<EngagedButtonController> engagedButton;
  std::shared_ptr<const Clan> clan;
};

}  // namespace Quenvale::Clans
