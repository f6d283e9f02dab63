#pragma once

#include <memory>
#include <optional>

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/IManagerWithCounter.h"
#include "game/model/configuration/ArtefactsConfig.h"
#include "game/model/configuration/GameData.h"
#include "game/model/saving/ArtefactsState.h"
#include "game/model/utilities/Timer.h"

namespace Quenvale::Emberfield::Model::Artefacts {

// How an attempt at the forge was paid.
enum class ArtefactSource : std::int32_t { Token = 1, Hard = 2, Free = 3, Pro = 4 };
ENGINE_NAMES(ArtefactSource, Token, Hard, Free, Pro)

// What came of an attempt: an artefact, or gold as a comfort.
struct ForgeResult {
  std::optional<ArtefactSaveData> artefact;
  double compensation = 0;
};

// The forge and what came out of it: artefacts, which make single heroes stronger for good.
class ArtefactsManager final : public BaseSavableManager, public IManagerWithCounter {
 public:
  explicit ArtefactsManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<std::int32_t> ArtefactUpdated;  // the slot of the hero who has it
  Engine::Event<> TimersUpdated;
  Engine::Event<> OnActiveCounter;  // the badge may have changed

  std::string SaveKey() const override { return "arts_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  // When the forge was last used for free, and from when on it can be again: seconds of the game clock.
  std::int64_t FreeForgeTime() const { return state.FreeForgeTime; }
  std::int64_t FreeForgeEnd() const;
  std::int64_t ProForgeTime() const { return state.ProForgeTime; }
  std::int64_t ProForgeEnd() const;
  bool HasTokens() const;  // for an attempt
  bool IsFirstAttempt() const;

  // One whole attempt, in the moment in which it was paid: so nobody can lose it by leaving, or get two.
  ForgeResult Forge(ArtefactSource source);

  // Makes an artefact, or another copy of it; none if the attempt fails. The player's first attempt always
  // succeeds: it counts as the first while the statistic ForgeAttempts is 0, so it is counted afterwards.
  std::optional<ArtefactSaveData> TryCreateArtefact(ArtefactSource source);
  void UpdateTimer(ArtefactSource source);  // after each attempt
  // That an attempt makes an artefact, with all that helps. From 1 on it always does.
  float ChanceOf(ArtefactSource source) const;

  // None if the player has none.
  const ArtefactSaveData* Get(std::int32_t unitSlotId, std::int32_t slotId) {
    return Find(unitSlotId, slotId);
  }
  const ArtefactData& GetData(std::int32_t unitSlotId, std::int32_t slotId) const {
    return config->Get(unitSlotId, slotId);
  }

  // Throws if there is none. Whoever calls it has seen that there are enough copies.
  void UpgradeArtefact(std::int32_t unitSlotId, std::int32_t slotId);
  void UpgradeAllArtefacts();
  std::int32_t CountUpgradable() const;  // those with enough copies
  double GetMaxAmount(float level) const {
    return config->GetUpgradePrice(level);
  }  // copies for the next one

  double GetArtefactValue(float level, const ArtefactData& artefactData, std::int32_t addLevels) const;
  double GetArtefactsModificator(std::int32_t unitSlotId) const;  // an added share of the hero's damage

  std::int32_t CheckCount(TabType tab) override;

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  const GameData& Data() const;
  float GetForgingModificator() const;
  ArtefactSaveData* Find(std::int32_t unitSlotId, std::int32_t slotId);
  ArtefactSaveData AddArtefact(std::int32_t unitSlotId, std::int32_t slotId);
  void StartFreeTimer();

  ArtefactsState state;
  const ArtefactsConfig* config = nullptr;
  std::unique_ptr<Utils::Timer> timerFree;  // none: the forge is free once
};

}  // namespace Quenvale::Emberfield::Model::Artefacts
