#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "events/Lifetime.h"
#include "frame/Task.h"
#include "persistence/save/ISaveService.h"
#include "persistence/save/document/SaveValidator.h"

namespace Quenvale::GameCore::Features::Alerts {
class AlertsFeature;
}

namespace Quenvale::GameCore::Features::Save {

enum class SaveStatus : std::int32_t {
  NotFound = 0,
  Corrupted = 1,
  Valid = 2,
  Discarded = 3,  // by the player, who starts over
};

struct SaveLoadResult {
  std::optional<Save> Save;
  SaveStatus Status = SaveStatus::NotFound;
  SaveSelectionType SelectionType = SaveSelectionType::None;
  ISaveService* Service = nullptr;  // where the save was found; null: on this device
};

// Finds the save to go on with: the one on this device, unless another save service has a better one.
class SaveLoader {
 public:
  explicit SaveLoader(const SaveValidator& validator) : validator(validator) {}

  Engine::Lifetime lifetime;

  // The services are asked in their order. Those that fail, or have nothing of use, are skipped.
  Engine::Task<SaveLoadResult> Load(std::optional<Save> localSave, std::vector<ISaveService*> services,
                                    Alerts::AlertsFeature* alerts);

 private:
  Engine::Task<SaveLoadResult> Resolve(Save localSave, ISaveService* service, SaveLoadOptions options);
  Engine::Task<std::optional<Save>> LoadFrom(ISaveService* service, SaveLoadOptions options);
  Engine::Task<bool> AskToRestore(Alerts::AlertsFeature* alerts);

  const SaveValidator& validator;
};

}  // namespace Quenvale::GameCore::Features::Save
