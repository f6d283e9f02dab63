#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "data/Fields.h"

// The roulette's parameter file. The server can replace it.
namespace Quenvale::GameCore::Features::Roulette {

struct RouletteReward {
  std::int32_t Type = 0;  // chooses the reward's look
  std::int32_t Rarity = 0;
  float Probability = 0;        // its weight among the prizes of its rarity
  Engine::Json AdditionalInfo;  // tells the game what to pay

  bool operator==(const RouletteReward&) const = default;
  void Describe(Engine::Fields& field) {
    field("type", Type);
    field("rarity", Rarity);
    field("probability", Probability, Engine::AtLeast(0));
    field("additional_info", AdditionalInfo);
  }
};

// A reward, and the alternative for players to whom the game can't give it any more.
struct RoulettePrize {
  std::optional<RouletteReward> MainReward;
  std::optional<RouletteReward> AlternativeReward;

  void Describe(Engine::Fields& field) {
    field("main_reward", MainReward);
    field("alternative_reward", AlternativeReward);
  }
};

// A cell on the strip of prizes.
struct RouletteRewardsConfig : RoulettePrize {
  bool TutorialReward = false;  // for the player's very first spin

  void Describe(Engine::Fields& field) {
    RoulettePrize::Describe(field);
    field("tutorial_reward", TutorialReward);
  }
};

struct RouletteChestRewardsConfig {
  std::int32_t Id = 0;  // of a chest in ProgressChestConfigs
  std::vector<RoulettePrize> Rewards;

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("rewards", Rewards);
  }
};

// A season.
struct RouletteElementConfig {
  std::string Id;
  std::int32_t Duration = 0;  // in seconds; used if TriggerRoulette gets no other length
  std::int32_t TicketRollPrice = 0;
  std::int32_t HardRollPrice = 0;
  std::vector<RouletteRewardsConfig> Rewards;
  std::vector<RouletteChestRewardsConfig> ChestRewards;

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("duration", Duration);
    field("ticket_roll_price", TicketRollPrice, Engine::AtLeast(0));
    field("hard_roll_price", HardRollPrice, Engine::AtLeast(0));
    field("rewards", Rewards);
    field("chest_rewards", ChestRewards);
  }
};

struct ProgressChestElementConfig {
  std::int32_t Id = 0;
  std::int32_t SpinCount = 0;  // the spins in a season that open the chest
  std::int32_t Rarity = 0;     // chooses the chest's picture

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("spin_count", SpinCount);
    field("rarity", Rarity);
  }
};

struct ProbabilityElementConfig {
  std::int32_t Rarity = 0;
  float Probability = 0;  // its share of all spins; all shares add up to 1

  void Describe(Engine::Fields& field) {
    field("rarity", Rarity);
    field("probability", Probability, Engine::AtLeast(0));
  }
};

struct RouletteConfig {
  bool UseDefaultDescription = false;  // for the game's own views
  bool OnlyByTickets = false;
  std::vector<RouletteElementConfig> ElementConfigs;
  std::vector<ProgressChestElementConfig> ProgressChestConfigs;  // must be sorted by spin count
  std::vector<ProbabilityElementConfig> ProbabilityConfigs;

  void Describe(Engine::Fields& field) {
    field("use_default_description", UseDefaultDescription);
    field("only_by_tickets", OnlyByTickets);
    field("roulette_list", ElementConfigs);
    field("progress_chest", ProgressChestConfigs);
    field("probabilities", ProbabilityConfigs);
  }
};

}  // namespace Quenvale::GameCore::Features::Roulette
