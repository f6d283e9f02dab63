#pragma once

#include "game/input/InputHandler.h"
#include "game/model/IManagerWithCounter.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Emberfield::UI {

// A panel of a scene that asks to be closed, with its button or the back key.
class Screen final : public Engine::Component, public GameCore::Features::BackPress::IBackPressListener {
 public:
  Engine::Event<Model::TabType> Closed;

  void Close() { Closed.Raise(type); }
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  Model::TabType type{};
  Engine::Ref<InputHandler> closeButton;
};

}  // namespace Quenvale::Emberfield::UI
