#pragma once

#include <vector>

#include "clans/ui/ClanPanel.h"
#include "clans/ui/global/GlobalChatChatingControl.h"
#include "clans/ui/global/GlobalChatFeedController.h"
#include "clans/ui/kit/ContextController.h"
#include "clans/ui/landing/ErrorController.h"
#include "clans/ui/landing/HeaderController.h"
#include "clans/ui/landing/LoaderController.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// The chat of all players, above the landing.
class GlobalChatPanel final : public ClanPanel {
 public:
  // Asks the server again which clan the player is in, if the game may be wrong about it.
  void CheckStateForValidity();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override;
  void Show() override;
  void Hide() override;

 private:
  void OnFeedLoadFailed();
  void ShowError(GameCore::Block<> repeat);
  void OnKeyboardChanged(float heightRatio);
  void ShowLandscapeBackground();

  Engine::Ref<Engine::SceneObject> panelContentRect;            // makes room for the keyboard
  Engine::OptionalRef<Engine::SceneObject> keyboardOffsetRect;  // what the keyboard may cover
  Engine::Ref<GlobalChatBuyController> globalChatBuyController;
  Engine::Ref<GlobalChatChatingControl> globalChatingControl;
  Engine::Ref<ContextController> contextController;
  Engine::Ref<LoaderController> loader;
  Engine::Ref<ErrorController> error;
  std::vector<Engine::Ref<Engine::Button>> closeButtons;
  Engine::Ref<GlobalChatFeedController> feed;
  Engine::Ref<CountryButtonController> countryButtonController;
  Engine::Ref<HeaderController> headerController;
  Engine::Ref<Engine::Image> backgroundImage;
};

}  // namespace Quenvale::Clans
