#pragma once

#include "game/input/InputHandler.h"
#include "game/model/IGameMediator.h"
#include "game/model/IManagerWithCounter.h"
#include "game/screens/shell/TabButton.h"
#include "game/screens/widgets/Counter.h"
#include "navigation/router/RoutData.h"

namespace Quenvale::Emberfield::UI::Input {

// Opens the screen that its template names, and closes it again. A badge says when something waits for the
// player there, a gift or what he has not seen yet.
class RoutButton final : public Engine::Component {
 public:
  void Init();  // by its owner

  void Open();  // unless its screen is

  void SetPressed();
  void SetUnPressed();

  // It glows until it is pressed: the game has told the player to look there.
  void SetAdvised(bool isAdvised) { glow->SetActive(isAdvised); }
  bool IsAdvised() const { return glow->ActiveSelf(); }

  ::Emberfield::Services::Router::RoutKey GetKey() const;  // empty while there is no such screen yet
  void UpdateCounter(Model::TabType tab);

  void Describe(Engine::Fields& field) override;

 private:
  void OnStart() override;
  void OnFrame() override;
  bool IsOpen() const;  // its screen is the one that the player sees
  void OnClicked();

  Engine::Ref<InputHandler> button;
  Engine::Settings<::Emberfield::Services::Router::RoutData> rout;
  Model::TabType type{};    // what the badge counts
  bool isPressable = true;  // otherwise it always looks the same
  Engine::Ref<Utils::Counter> counter;
  Engine::OptionalRef<Engine::SceneObject> glow;
  TabButton looks;
  Model::IGameMediator* gameMediator = nullptr;
  bool isCountOld = false;
};

}  // namespace Quenvale::Emberfield::UI::Input
