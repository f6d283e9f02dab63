#pragma once

#include "game/input/InputHandler.h"
#include "game/model/IGameMediator.h"
#include "game/model/IManagerWithCounter.h"
#include "game/screens/shell/TabButton.h"
#include "game/screens/widgets/Counter.h"
#include "navigation/router/RoutData.h"

namespace Quenvale::Emberfield::UI::Input {

// Opens the screen that its template names, and closes it again. A badge counts the gifts that wait there,
// and what the player hasn't seen yet.
class RoutButton final : public Engine::Component {
 public:
  void Init();  // called by the button's owner

  void Open();  // unless the screen is open

  void SetPressed();
  void SetUnPressed();

  // A glowing button advises the player to open its screen.
  void SetAdvised(bool isAdvised) { glow->SetActive(isAdvised); }
  bool IsAdvised() const { return glow->ActiveSelf(); }

  ::Emberfield::Services::Router::RoutKey GetKey() const;  // empty if the template names no screen
  void UpdateCounter(Model::TabType tab);

  void Describe(Engine::Fields& field) override;

 private:
  void OnStart() override;
  void OnFrame() override;
  bool IsOpen() const;  // whether its screen is on top
  void OnClicked();

  Engine::Ref<InputHandler> button;
  Engine::Settings<::Emberfield::Services::Router::RoutData> rout;
  Model::TabType type{};    // what the badge counts
  bool isPressable = true;  // whether it looks pressed while its screen is open
  Engine::Ref<Utils::Counter> counter;
  Engine::OptionalRef<Engine::SceneObject> glow;
  TabButton looks;
  Model::IGameMediator* gameMediator = nullptr;
  bool isCountOld = false;
};

}  // namespace Quenvale::Emberfield::UI::Input
