#pragma once

#include <concepts>
#include <cstdint>
#include <type_traits>

namespace Quenvale::GameCore::Features::Screens {

// The pages inside of panels, by the part of the game to which they belong. FragmentsCount isn't a kind, but
// their number.

enum class CoreFragmentKind : std::int32_t {
  Settings,
  DebugMode,
  Events,
  PVPArena,
  LuckyWheel,
  Languages,
  BattlePass,
  Quests,
  FragmentsCount
};

enum class PlayerFragmentKind : std::int32_t { Player, PlayerEdit, FragmentsCount };

enum class ClanFragmentKind : std::int32_t {
  ClanEdit,
  Player,
  ClanInfo,
  ClanTop,
  ClanJoinRequests,
  Invites,
  Support,
  ResourceRequest,
  ResourceTake,
  League,
  BattleEvent,
  GlobalChatIntroduce,
  Games,
  PlayerBadges,
  VersusEventMap,
  VersusEvent,
  FragmentsCount
};

// Gives each kind its own id, since a stack holds at most one page with each id.
namespace Utils::FragmentKindUtils {

constexpr std::int32_t GetCoreFragmentsCount() {
  return static_cast<std::int32_t>(CoreFragmentKind::FragmentsCount);
}
constexpr std::int32_t GetPlayerFragmentsCount() {
  return static_cast<std::int32_t>(PlayerFragmentKind::FragmentsCount);
}
constexpr std::int32_t GetClansFragmentsCount() {
  return static_cast<std::int32_t>(ClanFragmentKind::FragmentsCount);
}
constexpr std::int32_t GetMatch3FragmentsCount() {
  return 0;
}

// Another enumeration gets the ids after those of the three above. A second one would get the same ids.
template <class Kind>
  requires std::is_enum_v<Kind>
constexpr std::int32_t GetFragmentId(Kind kind) {
  const auto value = static_cast<std::int32_t>(kind);
  if constexpr (std::same_as<Kind, CoreFragmentKind>) return value;
  const std::int32_t behindCore = value + GetCoreFragmentsCount();
  if constexpr (std::same_as<Kind, PlayerFragmentKind>) return behindCore;
  const std::int32_t behindPlayer = behindCore + GetPlayerFragmentsCount();
  if constexpr (std::same_as<Kind, ClanFragmentKind>) return behindPlayer;
  return behindPlayer + GetClansFragmentsCount() + GetMatch3FragmentsCount();
}

}  // namespace Utils::FragmentKindUtils
}  // namespace Quenvale::GameCore::Features::Screens
