#include "shelf/quests/model/DefaultQuest.h"

#include <limits>

namespace Quenvale::GameCore::Features::Quests {

void DefaultQuestConfig::Describe(Engine::Fields& field) {
  field("id", Id);
  field("previous_id", PreviousId);
  field("type", Type);
  field("chest_type", ChestType);
  field("keys_amount", KeysAmount);
  field("probability", Probability);
  field("rewards", Rewards);
  field("max_progress_value", MaxProgressValue);
  field("progress_override", ProgressCount);
  field("disable_goto", DisableGotoButton);
}

void DefaultQuestState::Describe(Engine::Fields& field) {
  field("progress_value", Value);
  field("reward_taken", RewardTaken);
}

void DefaultQuest::UpdateProgress(std::int64_t amount) {
  using Limits = std::numeric_limits<std::int64_t>;
  if (__builtin_add_overflow(state.Value, amount, &state.Value)) {
    state.Value = amount > 0 ? Limits::max() : Limits::min();
  }
}

}  // namespace Quenvale::GameCore::Features::Quests
