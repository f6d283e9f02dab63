#pragma once

#include <cstdint>
#include <optional>

namespace Quenvale::Emberfield::ECS {

// What the flying bonus wants to know of the tutorial. A component of the scene tells it.
class ITutorialEpisode {
 public:
  virtual ~ITutorialEpisode() = default;
  // None while no episode runs.
  virtual std::optional<std::int32_t> EpisodeIndex() const = 0;
};

// The one that explains the bonus; before it nobody knows what that is.
constexpr std::int32_t kEpisodeOfBonus = 2;

// None also without a tutorial.
std::optional<std::int32_t> FindTutorialEpisode();

}  // namespace Quenvale::Emberfield::ECS
