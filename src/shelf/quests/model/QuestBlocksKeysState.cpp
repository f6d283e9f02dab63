/*
 * Keeps one key count for each block id. Added, removed and loaded amounts all pass through
 * Limited, so a stored count stays between 0 and kMostKeys.
 */
#include "shelf/quests/model/QuestBlocksKeysState.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Quests {
namespace {

constexpr std::int64_t kMostKeys = 1'000'000'000;  // even if a save has more

// Takes 64 bits so that a sum of two 32-bit counts can't overflow before it is clamped.
std::int32_t Limited(std::int64_t count) {
  return static_cast<std::int32_t>(std::clamp<std::int64_t>(count, 0, kMostKeys));
}

}  // namespace

std::optional<std::int32_t> QuestBlocksKeysState::GetBlockKeys(const std::string& blockId) const {
  const auto found = keys.find(blockId);
  return found == keys.end() ? std::nullopt : std::optional(found->second);
}

void QuestBlocksKeysState::AddKeys(const std::string& blockId, std::int32_t count) {
  std::int32_t& stored = keys[blockId];
  stored = Limited(std::int64_t{stored} + count);
}

void QuestBlocksKeysState::RemoveKeys(const std::string& blockId, std::int32_t count) {
  // An unknown id gets an entry of 0 here. Removing 5 keys from 3 leaves 0, not -2.
  std::int32_t& stored = keys[blockId];
  stored = Limited(std::int64_t{stored} - count);
}

Engine::Json QuestBlocksKeysState::GenerateSaveData() const {
  Engine::Json node = Engine::Json::Object();
  for (const auto& [blockId, count] : keys) node.Set(blockId, count);
  return node;
}

void QuestBlocksKeysState::ParseSaveData(const Engine::Json& node) {
  // Replaces the counts of the ids in the node; other ids keep theirs.
  for (const auto& [blockId, count] : node.Members()) keys[blockId] = Limited(count.ToInt64());
}

}  // namespace Quenvale::GameCore::Features::Quests
