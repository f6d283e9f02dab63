#pragma once

#include <algorithm>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "scene/Template.h"

// What a perk does, costs and looks like, which the game provides.
namespace Quenvale::Clans {

class IClanPerkDescriptionProvider {
 public:
  virtual ~IClanPerkDescriptionProvider() = default;
  virtual std::string Description() const = 0;
};

// Levels count from 1.
class IClanPerkLevelDataProvider {
 public:
  virtual ~IClanPerkLevelDataProvider() = default;
  virtual double GetLevelUpPrice(std::int32_t level) const = 0;  // in points, for this level alone
  virtual std::string GetLevelBonus(std::int32_t level) const = 0;
  virtual std::int64_t GetTotalPointsToLevel(std::int32_t level) const = 0;  // for all levels up to this one
};

struct PerkData {
  std::int64_t Id = 0;
  std::shared_ptr<const IClanPerkLevelDataProvider> LevelDataProvider;
  std::shared_ptr<const IClanPerkDescriptionProvider> DescriptionProvider;
  Engine::Template IconTemplate;  // with a PerkIconView
  std::string BlockedIconText;
};

// The perks that the game has, in the order in which it shows them.
struct PerkCache {
  std::vector<PerkData> perks;

  // Null if the game has no such perk.
  const PerkData* FindById(std::int64_t id) const {
    const auto found = std::ranges::find(perks, id, &PerkData::Id);
    return found == perks.end() ? nullptr : &*found;
  }
};

}  // namespace Quenvale::Clans
