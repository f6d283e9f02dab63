/*
 * Declares the left side of the results page. Its owner calls Inject once, then SetData at each
 * change of the data and UpdateTimer in between, and listens to the two click events. The block
 * itself asks the server for nothing.
 */
#pragma once

#include <string>

#include "shelf/versus/VersusEvent.h"
#include "shelf/versus/ui/results/VersusEventClanPreviewController.h"
#include "shelf/versus/ui/results/VersusEventClanRewardPosController.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

// Shows how the clans stand while the event runs, and afterwards the podium, with the chest for the player's
// clan.
class VersusEventLeftBlockController final : public Engine::Component {
 public:
  Engine::Event<> OnAdditionalInfoClick;
  Engine::Event<> OnTakeRewardClick;

  // Must come before the first SetData, which uses the pointer without a check in both forms. The
  // event isn't owned and has to outlive the block.
  void Inject(VersusEvent& newVersusEvent) { versusEvent = &newVersusEvent; }
  void SetData(const VersusEventData& eventData);
  // Sets just the text, whichever of the two forms is shown.
  void UpdateTimer(float secondsLeft);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void ShowClans(const VersusEventData& eventData);
  void ShowOwnClan(const VersusEventData& eventData);
  void ShowTakeReward(EventRewardStatus status);

  Engine::Ref<Engine::SceneObject> activeEventContainer;
  Engine::Ref<Engine::Text> timerText;
  VersusEventClanPreviews clanPreviews;
  Engine::Ref<Engine::Button> additionalInfoButton;

  Engine::Ref<Engine::SceneObject> inactiveEventContainer;
  Engine::Ref<Engine::Text> placeText;  // these four of the player's clan
  Engine::Ref<Engine::Text> starCountText;
  Engine::Ref<Engine::Text> capturedCountText;
  Engine::Ref<Engine::Text> capturedSubText;
  // ShowOwnClan destroys all children of this object, so nothing lasting may be placed under it.
  Engine::Ref<Engine::SceneObject> chestParent;
  VersusEventPodium podium;
  Engine::Ref<Engine::Button> takeRewardButton;
  Engine::Ref<Engine::SceneObject> canTakeBackground;
  Engine::Ref<Engine::SceneObject> cannotTakeBackground;
  Engine::Ref<Engine::Text> takeRewardText;
  Engine::Color canTakeColor;
  Engine::Color cannotTakeColor;

  std::string placeKey = "QVGC_CLAN_VERSUS_PLACE";
  // Its text needs the form "3|points", as the part up to the bar is cut off.
  std::string pointCaptiredKey = "QVGC_CLAN_VERSUS_POINTS";
  std::string takeRewardKey = "QVGC_CLAN_VERSUS_MAP_TAKE_REWARD";
  std::string takedRewardKey = "QVGC_CLAN_VERSUS_REWARD_TAKED";
  std::string noneRewardKey = "QVGC_CLAN_VERSUS_REWARD_NOT";

  VersusEvent* versusEvent = nullptr;
};

}  // namespace Quenvale::Clans
