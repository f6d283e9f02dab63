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

// How an attempt at the forge was paid. Pro is for subscribers.
enum class ArtefactSource : std::int32_t { Token = 1, Hard = 2, Free = 3, Pro = 4 };
ENGINE_NAMES(ArtefactSource, Token, Hard, Free, Pro)

// An artefact, or gold as compensation.
struct ForgeResult {
  std::optional<ArtefactSaveData> artefact;
  double compensation = 0;
};

// The forge and the artefacts that the player has made there. Each makes one hero permanently stronger.
class ArtefactsManager final : public BaseSavableManager, public IManagerWithCounter {
 public:
  explicit ArtefactsManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<std::int32_t> ArtefactUpdated;  // with the slot of the artefact's hero
  Engine::Event<> TimersUpdated;
  Engine::Event<> OnActiveCounter;  // the result of CheckCount may have changed

  std::string SaveKey() const override { return "arts_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  // When the player last made a free or a Pro attempt, and when he can make the next: seconds of the game
  // clock.
  std::int64_t FreeForgeTime() const { return state.FreeForgeTime; }
  std::int64_t FreeForgeEnd() const;
  std::int64_t ProForgeTime() const { return state.ProForgeTime; }
  std::int64_t ProForgeEnd() const;
  bool HasTokens() const;  // enough for an attempt
  bool IsFirstAttempt() const;

  // Makes a whole attempt and saves it. Call it as soon as the attempt is paid, so that nobody can lose it,
  // or get a second one, by leaving.
  ForgeResult Forge(ArtefactSource source);

  // Makes an artefact, or another copy of it; empty if the attempt fails. While the statistic ForgeAttempts
  // is 0, an attempt always succeeds, so count the player's first attempt only afterwards.
  std::optional<ArtefactSaveData> TryCreateArtefact(ArtefactSource source);
  void UpdateTimer(ArtefactSource source);  // begins the wait after a free or Pro attempt
  // The chance of an artefact, with the running battle's bonuses. 1 or more means always.
  float ChanceOf(ArtefactSource source) const;

  // Null if the player doesn't have the artefact.
  const ArtefactSaveData* Get(std::int32_t unitSlotId, std::int32_t slotId) {
    return Find(unitSlotId, slotId);
  }
  const ArtefactData& GetData(std::int32_t unitSlotId, std::int32_t slotId) const {
    return config->Get(unitSlotId, slotId);
  }

  // Throws if the player doesn't have the artefact. Neither function checks the number of copies.
  void UpgradeArtefact(std::int32_t unitSlotId, std::int32_t slotId);
  void UpgradeAllArtefacts();
  std::int32_t CountUpgradable() const;  // artefacts with enough copies
  double GetMaxAmount(float level) const {
    return config->GetUpgradePrice(level);  // copies needed for the next level
  }

  double GetArtefactValue(float level, const ArtefactData& artefactData, std::int32_t addLevels) const;
  double GetArtefactsModificator(std::int32_t unitSlotId) const;  // a share added to the hero's damage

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
  std::unique_ptr<Utils::Timer> timerFree;  // null while a free attempt is ready
};

}  // namespace Quenvale::Emberfield::Model::Artefacts
