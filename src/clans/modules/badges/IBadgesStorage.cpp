#include "clans/modules/badges/IBadgesStorage.h"

#include <algorithm>

#include "core/host/QVGC.h"
#include "text/Format.h"
#include "text/Numbers.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/badge/BadgeAlert.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {

IBadgesStorage::GameBadge IBadgesStorage::FindGameBadgeById(const std::string& id) const {
  const auto found = std::ranges::find(gameBadges, id, [](const auto& badge) { return badge->Id(); });
  return found == gameBadges.end() ? nullptr : *found;
}

bool IBadgesStorage::CanSetActiveBadge() const {
  return core.State().Game() && core.State().Game()->HasSubscription();
}

void IBadgesStorage::AddBadges(const GameCore::IBadgeConfigurationRepository& config) {
  container.AddConfig(config);
  for (const auto& badge : config.BadgeConfigurations()) gameBadges.push_back(badge->AsGameBadge());
}

// If there is no such level, this gives the text of the nearest one.
std::string IBadgesStorage::GetLocalizedDescription(const std::string& id, std::int32_t levelOffset,
                                                    std::int32_t badgeLevel) const {
  const GameBadge badge = FindGameBadgeById(id);
  if (!badge) return "";
  const auto& texts = GameCore::Features::Localization::TheTexts();
  const std::int32_t level = std::max(std::min(badgeLevel + levelOffset, badge->MaxLevel() - 1), 0);
  const double value = badge->GetUpgradeValue(level);
  const std::string unit = container.GetValueUnitKey(id, level);
  const std::string demand =
      unit.empty() ? Engine::NumberText(value) : texts.Get(unit, Engine::ToInt64Saturated(value));
  return Engine::Format(texts.Get(container.GetDescriptionKey(id)), demand);
}

void IBadgesStorage::ShowBadge(const std::string& id, std::int32_t level, bool isNew) const {
  using namespace GameCore::Features::Alerts;
  constexpr auto kOffset = static_cast<std::int32_t>(GameCore::BadgeOffsetType::CurrentIcon);
  auto* alerts = GameCore::QVGC::Features()->FindFeature<AlertsFeature>();
  if (!alerts) return;
  alerts->AddAlert(CreateAlert(container.GetLargeIcon(id, level, kOffset),
                               GetLocalizedDescription(id, kOffset, level), isNew));
}

}  // namespace Quenvale::Clans
