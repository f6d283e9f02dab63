#pragma once

#include "game/input/InputHandler.h"
#include "game/model/IManagerWithCounter.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Emberfield::UI {

// A panel whose close button only raises Closed, like the back key: its owner has to close it.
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
