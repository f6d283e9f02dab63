#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::Quests {

// How many keys the player has for each block's chest: Engine::The<QuestBlocksKeysState>(). Keys belong to
// the block's id, so they stay when the block restarts.
class QuestBlocksKeysState {
 public:
  std::optional<std::int32_t> GetBlockKeys(const std::string& blockId) const;  // empty if there were none yet
  void AddKeys(const std::string& blockId, std::int32_t count);
  void RemoveKeys(const std::string& blockId, std::int32_t count);
  void ResetKeys(const std::string& blockId) { keys[blockId] = 0; }

  Engine::Json GenerateSaveData() const;
  void ParseSaveData(const Engine::Json& node);

 private:
  std::map<std::string, std::int32_t> keys;
};

}  // namespace Quenvale::GameCore::Features::Quests
