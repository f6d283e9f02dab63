#pragma once

#include "game/battle/input/InputHandler.h"
#include "game/model/IGameMediator.h"
#include "game/model/IManagerWithCounter.h"
#include "game/screens/shell/TabButton.h"
#include "game/screens/widgets/Counter.h"
#include "navigation/router/RouterKeys.h"

namespace Quenvale::Emberfield::UI::Input {

// Opens a screen of the game, and closes it again. A badge says when something waits for the player there.
class RoutButton final : public Engine::Component {
 public:
  void Init();  // by its owner

  void SetPressed();
  void SetUnPressed();
  // As it is now: pressed while its screen is the current one.
  void ShowState();

  // Throws when the type is none of the known ones.
  ::Emberfield::Services::Router::RoutKey GetKey() const;
  void UpdateCounter(Model::TabType tab);

  void Describe(Engine::Fields& field) override;

 private:
  void InitCounter();
  void OnClicked();
  ::Emberfield::Services::Router::RoutKey CurrentKey() const;

  Engine::Ref<InputHandler> button;
  Model::TabType type{};
  bool isPressable = true;  // otherwise it always looks the same
  Engine::Ref<Utils::Counter> counter;
  TabButton looks;
  Model::IGameMediator* gameMediator = nullptr;
  Model::IManagerWithCounter* manager = nullptr;  // none where nothing is counted
};

}  // namespace Quenvale::Emberfield::UI::Input
