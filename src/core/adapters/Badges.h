#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "data/Names.h"

namespace Quenvale::GameCore {

enum class BadgeType : std::int32_t { Hidden = 0, Achievable = 1, Purchasable = 2 };
ENGINE_NAMES(BadgeType, Hidden, Achievable, Purchasable)

// A badge and its owner's progress. ToJson leaves out the id, which is the record's key.
class IBadge {
 public:
  virtual ~IBadge() = default;

  const std::string& Id() const { return id; }
  BadgeType Type() const { return type; }
  void SetType(BadgeType newType) { type = newType; }
  std::int32_t Level() const { return level; }
  void SetLevel(std::int32_t newLevel) { level = newLevel; }
  double CurrentProgressValue() const { return currentProgressValue; }
  void SetCurrentProgressValue(double value) { currentProgressValue = value; }
  bool Unlocked() const { return level > 0; }

  virtual Engine::Json ToJson() const = 0;

 protected:
  explicit IBadge(std::string id) : id(std::move(id)) {}

  std::string id;
  BadgeType type = BadgeType::Hidden;
  std::int32_t level = 0;
  double currentProgressValue = 0;
};

class PlayerBadge final : public IBadge {
 public:
  explicit PlayerBadge(std::string id, const Engine::Json& node = {});
  Engine::Json ToJson() const override;
};

// Reads or writes the badges as an object with their ids as keys.
void DescribeValue(Engine::Field& field, std::vector<PlayerBadge>& badges);

// A clan's badge. Its progress is not saved.
class ClanBadge final : public IBadge {
 public:
  explicit ClanBadge(std::string id, std::int32_t level = 0);
  Engine::Json ToJson() const override;
};

// The badge that a player shows next to the name.
struct ActiveBadge {
  std::string Id;  // empty without a badge
  std::int32_t Level = 0;

  void Describe(Engine::Fields& field);
};

// An entry in a list of badges, for display only.
struct FakeBadge {
  std::string Id;
  std::int32_t Level = 0;
};

}  // namespace Quenvale::GameCore
