#pragma once

#include <optional>

#include "clans/ui/kit/PlayerBadgeView.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The player as the others see him: his name, his picture, and the badge that he shows.
class PlayerInfoController final : public Engine::Component {
 public:
  void UpdateView();
  // Shows this badge in place of the player's own.
  void TryBadge(const GameCore::ActiveBadge& badge);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, nickname, profileIcon, toUpper, badgeView);
  }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Text> nickname;
  Engine::Ref<PredefinedIconView> profileIcon;
  bool toUpper = false;
  Engine::Ref<PlayerBadgeView> badgeView;
  std::optional<GameCore::ActiveBadge> triedBadge;
};

}  // namespace Quenvale::Clans
