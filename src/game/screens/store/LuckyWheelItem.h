#pragma once

#include "game/input/InputHandler.h"
#include "game/screens/main/TabButtonLock.h"
#include "game/screens/upgrades/BaseItem.h"
#include "game/screens/widgets/Counter.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::UI::Store {

// Leads from the store to the lucky wheel, once the player has come far enough.
class LuckyWheelItem final : public BaseItem {
 public:
  void Init() override;
  void OpenLuckyWheel();

  bool IsNew() const override;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, id, icon, button, buttonLock, freeSpin);
  }

 protected:
  void UpdateView() override;

 private:
  std::int32_t id = 0;  // the store item whose picture is shown
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<InputHandler> button;
  Engine::Ref<Main::TabButtonLock> buttonLock;
  Engine::Ref<Utils::Counter> freeSpin;
};

}  // namespace Quenvale::Emberfield::UI::Store
