#include "core/adapters/Badges.h"

#include <utility>

namespace Quenvale::GameCore {
namespace {

constexpr std::string_view kBadgeTypeKey = "tp";
constexpr std::string_view LevelKey = "lvl";
constexpr std::string_view CurrentProgressKey = "crrntprgrss";

}  // namespace

PlayerBadge::PlayerBadge(std::string id, const Engine::Json& node) : IBadge(std::move(id)) {
  type = static_cast<BadgeType>(node[kBadgeTypeKey].ToInt());
  level = node[LevelKey].ToInt();
  currentProgressValue = node[CurrentProgressKey].ToDouble();
}

Engine::Json PlayerBadge::ToJson() const {
  Engine::Json node;
  node.Set(kBadgeTypeKey, static_cast<std::int32_t>(type));
  node.Set(LevelKey, level);
  node.Set(CurrentProgressKey, currentProgressValue);
  return node;
}

ClanBadge::ClanBadge(std::string id, std::int32_t level) : IBadge(std::move(id)) {
  this->level = level;
}

Engine::Json ClanBadge::ToJson() const {
  Engine::Json node;
  node.Set(kBadgeTypeKey, static_cast<std::int32_t>(type));
  node.Set(LevelKey, level);
  return node;
}

void DescribeValue(Engine::Field& field, std::vector<PlayerBadge>& badges) {
  if (!field.IsReading()) {
    field.Write(Engine::Json::Object());
    for (const PlayerBadge& badge : badges) field.Target().Set(badge.Id(), badge.ToJson());
    return;
  }
  if (!field.Given().IsObject()) return field.AddWrongKind("an object");
  badges.clear();
  for (const auto& [id, node] : field.Given().Members()) badges.emplace_back(id, node);
}

void ActiveBadge::Describe(Engine::Fields& field) {
  field("id", Id);
  field("level", Level);
}

}  // namespace Quenvale::GameCore
