#pragma once

#include <string>

#include "data/Settings.h"
#include "libs/ui/ColorUtils.h"

namespace Quenvale::Clans {

// How a chat shows who leads the clan, and who has subscribed. The pictures are of the atlas "core".
class ChatRoleParams final : public Engine::SettingsObject {
 public:
  Engine::Color AdminNickColor() const { return adminNickColor; }
  Engine::Color ModeratorNickColor() const { return moderatorNickColor; }
  Engine::Color SubscriptionNickColor() const { return subscriptionNickColor; }
  const std::string& RoleAdminSpriteName() const { return roleAdminSpriteName; }
  const std::string& RoleModeratorSpriteName() const { return roleModeratorSpriteName; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, adminNickColor, moderatorNickColor, subscriptionNickColor, roleAdminSpriteName,
                  roleModeratorSpriteName);
  }

 private:
  Engine::Color adminNickColor = GameCore::ColorUtils::FromHex(0xEEC423FF);
  Engine::Color moderatorNickColor = GameCore::ColorUtils::FromHex(0xE6884BFF);
  Engine::Color subscriptionNickColor = GameCore::ColorUtils::FromHex(0xE64B3CFF);
  std::string roleAdminSpriteName = "Screens-ClanInfo-clan-info-rank-admin";
  std::string roleModeratorSpriteName = "Screens-ClanInfo-clan-info-rank-moderator";
};

}  // namespace Quenvale::Clans
