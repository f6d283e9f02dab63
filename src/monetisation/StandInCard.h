#pragma once

#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::GameCore::Features {

// A card of our own that covers the game in place of something from outside: an ad, or the dialog of the
// platform's store. It ends with exactly one outcome, which is called when the card is gone.
class StandInCard : public Engine::Component, public BackPress::IBackPressListener {
 public:
  bool OnBackPress() final;

 protected:
  void OnEnabled() override;
  void OnDisabled() override;
  virtual void Leave() = 0;  // what the back key does
  void End(const Block<>& outcome);

 private:
  bool ended = false;
};

}  // namespace Quenvale::GameCore::Features
