#include "clans/modules/badges/ClanBadgesStorage.h"

#include <algorithm>

#include "clans/service/core/ClansFeature.h"
#include "core/host/QVGC.h"
#include "ui/alerts/badge/BadgeAlert.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Clans {
namespace {

using GameCore::ClanBadge;
using GameCore::Features::Screens::ScreensFeatureExtensions;
using GameCore::Features::Screens::ScreenType;

const ClanModuleBuilder clanBadgesBuilder(ClanModuleKind::ClanBadges, [](ClanCore& core) {
  return std::make_unique<ClanBadgesStorage>(core);
});

struct SeenBadge {
  std::string id;
  std::int32_t level = 0;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, id, level); }
};

GameCore::Features::Screens::Controllers::PanelsController* ClanPanels() {
  auto* screens = ScreensFeatureExtensions::Screens(*GameCore::QVGC::Features());
  return screens ? screens->CoreScreensSystem().FindPanels(ScreenType::Clans) : nullptr;
}

}  // namespace

void ClanBadgesStorage::OnGameConnected() {
  const ClanBadgePackConfig& pack = *core.Configuration().clanBadgesConfig;
  if (const auto* config = core.State().Game()->ClanBadgesConfig()) AddBadges(*config);
  for (const auto* config :
       {&pack.clanBadgesConfig, &pack.clanTopBadgesConfig, &pack.clanEventsBadgesConfig}) {
    AddBadges(*config);
  }
  if (auto* panels = ClanPanels()) panels->OnShowStateChanged.Add(*this, [this](bool) { UpdateBadges(); });
  core.State().OnClanChanged.Add(*this, [this](const auto&) { UpdateBadges(); });
}

const std::vector<ClanBadge>& ClanBadgesStorage::BadgeList() const {
  static const std::vector<ClanBadge> none;
  return core.State().IsUserInClan() ? core.State().Clan()->Badges : none;
}

const GameCore::IBadge* ClanBadgesStorage::FindBadgeById(const std::string& id) const {
  const auto found = std::ranges::find(BadgeList(), id, &ClanBadge::Id);
  return found == BadgeList().end() ? nullptr : &*found;
}

void ClanBadgesStorage::UpdateBadges() {
  const auto* panels = ClanPanels();
  if (!panels || !panels->IsShowed() || !core.State().Initialized()) return;
  for (const ClanBadge& badge : SaveNewBadges()) {
    const GameBadge known = FindGameBadgeById(badge.Id());  // newer versions may have more badges and levels
    if (known && badge.Level() <= known->MaxLevel()) ShowBadge(badge.Id(), badge.Level(), true);
  }
  OnBadgesUpdate.Raise();
}

// Returns nothing until the clan's badges are loaded. Otherwise, all of them would seem new later.
std::vector<ClanBadge> ClanBadgesStorage::SaveNewBadges() {
  const bool isInClan = core.State().IsUserInClan();
  if (isInClan && !core.State().Clan()->LastSyncTime) return {};
  const std::string clanId = isInClan ? core.State().Clan()->Id : "";
  const bool isNewClan = std::exchange(state.clanId, clanId) != clanId;
  if (isNewClan) state.levels.clear();
  std::vector<ClanBadge> news;
  for (const ClanBadge& badge : BadgeList()) {
    const bool isNew = std::exchange(state.levels[badge.Id()], badge.Level()) != badge.Level();
    if (isNew && !isNewClan) news.push_back(badge);
  }
  return news;
}

std::shared_ptr<GameCore::Features::Alerts::BadgeAlert> ClanBadgesStorage::CreateAlert(
    Icon icon, std::string description, bool isNew) const {
  using GameCore::Features::Alerts::ClanBadgeAlert;
  return std::make_shared<ClanBadgeAlert>(std::move(icon), std::move(description), isNew);
}

Engine::Json ClanBadgesStorage::ToJson() {
  return Engine::ToJson(state);
}

void ClanBadgesStorage::FromJson(const Engine::Json& node) {
  if (node.IsObject()) Engine::ReadTolerantly(node, state);
}

void ClanBadgesStorage::State::Describe(Engine::Fields& field) {
  std::vector<SeenBadge> badges;
  for (const auto& [id, level] : levels) badges.push_back({id, level});
  field("clan_id", clanId);
  if (field.IsReading() || !badges.empty()) field("badges_list", badges);
  levels.clear();
  for (const auto& [id, level] : badges) levels[id] = level;
}

ClanBadgesStorage* FindClanBadges() {
  const auto* clans = ClanFeatureExtensions::Clans(*GameCore::QVGC::Features());
  return clans ? clans->Core().State().ClanModules().Find<ClanBadgesStorage>() : nullptr;
}

}  // namespace Quenvale::Clans
