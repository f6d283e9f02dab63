#pragma once

#include "game/input/TapHandler.h"

namespace Quenvale::Emberfield::UI::Store {

// Stands on a button that is for subscribers of Pro; for others it is grey.
class ProButton final : public Engine::Component {
 protected:
  void OnCreated() override;
  void OnEnabled() override;

 private:
  void Show(bool isSubscribed);
};

}  // namespace Quenvale::Emberfield::UI::Store
