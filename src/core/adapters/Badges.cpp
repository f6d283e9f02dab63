#include "core/adapters/Badges.h"

#include <utility>

namespace Quenvale::GameCore {
namespace {

constexpr std::string_view TypeKey = "tp";
constexpr std::string_view LevelKey = "lvl";
constexpr std::string_view CurrentProgressKey = "crrntprgrss";

constexpr std::string_view kActiveIdKey = "id";
constexpr std::string_view kActiveLevelKey = "level";

}  // namespace

PlayerBadge::PlayerBadge(std::string id, const Engine::Json& node) : IBadge(std::move(id)) {
  type = static_cast<BadgeType>(node[TypeKey].ToInt());
  level = node[LevelKey].ToInt();
  currentProgressValue = node[CurrentProgressKey].ToDouble();
}

Engine::Json PlayerBadge::ToJson() const {
  Engine::Json node;
  node.Set(TypeKey, static_cast<std::int32_t>(type));
  node.Set(LevelKey, level);
  node.Set(CurrentProgressKey, currentProgressValue);
  return node;
}

ClanBadge::ClanBadge(std::string id, std::int32_t level) : IBadge(std::move(id)) {
  this->level = level;
}

Engine::Json ClanBadge::ToJson() const {
  Engine::Json node;
  node.Set(TypeKey, static_cast<std::int32_t>(type));
  node.Set(LevelKey, level);
  return node;
}

void ActiveBadge::FromJson(const Engine::Json& node) {
  if (node.IsNothing()) return;
  Id = node[kActiveIdKey].ToString();
  Level = node[kActiveLevelKey].ToInt();
}

Engine::Json ActiveBadge::ToJson() const {
  Engine::Json node;
  node.Set(kActiveIdKey, Id);
  node.Set(kActiveLevelKey, Level);
  return node;
}

}  // namespace Quenvale::GameCore
