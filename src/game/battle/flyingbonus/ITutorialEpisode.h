#pragma once

#include <cstdint>
#include <optional>

namespace Quenvale::Emberfield::ECS {

// What the flying bonus has to know about the tutorial. TutorialController implements it.
class ITutorialEpisode {
 public:
  virtual ~ITutorialEpisode() = default;
  // Empty while no episode runs.
  virtual std::optional<std::int32_t> EpisodeIndex() const = 0;
};

// The episode that explains the flying bonus. No bonus comes before it.
constexpr std::int32_t kEpisodeOfBonus = 2;

std::optional<std::int32_t> FindTutorialEpisode();

}  // namespace Quenvale::Emberfield::ECS
