#pragma once

#include <optional>

#include "events/Event.h"
#include "game/model/IManager.h"
#include "game/model/tutorial/TutorialState.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

namespace Tutorial {

// Keeps how far the player is in the tutorial, and passes on what its steps wait for. The TutorialController
// of the main scene plays it.
class TutorialManager final : public IManager {
 public:
  TutorialManager(IGameMediator& gameMediator, ISaveManager& saveManager)
      : gameMediator(gameMediator), saveManager(saveManager) {}

  Engine::Event<TutorialTriggerKey> OnTrigger;
  Engine::Event<> OnApplyStep;
  Engine::Event<> OnCancelStep;
  Engine::Event<> OnComplete;  // unlocks buttons, see TabButtonLock::SetLock

  Engine::Task<> Initialize() override;
  TutorialState& State() { return *state; }

  // Starts the current step if it waits for this trigger.
  void StartTrigger(TutorialTriggerKey key) { OnTrigger.Raise(key); }
  void ApplyStep() { OnApplyStep.Raise(); }    // the player has done what the step shows
  void CancelStep() { OnCancelStep.Raise(); }  // and with it the whole tutorial

 private:
  IGameMediator& gameMediator;
  ISaveManager& saveManager;
  std::optional<TutorialState> state;
};

}  // namespace Tutorial
}  // namespace Quenvale::Emberfield::Model
