/*
 * Declares the view of one player, which a single SetData call fills and which keeps none of the
 * data passed to it.
 */
#pragma once

#include <cstdint>

#include "clans/service/clanserver/VersusEventData.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A player with the stars that he has won.
class VersusEventUserPreviewController final : public Engine::Component {
 public:
  // Stands for "no override" in SetData, which then looks up the player's total. It is negative so
  // that 0 stays usable as a count.
  static constexpr std::int32_t kAllStars = -1;

  // `data` is read only if pointsOverride is kAllStars.
  void SetData(const GameServer::ServerPlayer& player, bool localUser, const VersusEventData& data,
               const GameCore::PredefinedIconsContainer* icons, std::int32_t pointsOverride = kAllStars);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, playerIcon, nameText, starCountText, selectedBackground);
  }

 private:
  Engine::Ref<PredefinedIconView> playerIcon;
  Engine::Ref<Engine::Text> nameText;
  Engine::Ref<Engine::Text> starCountText;
  Engine::Ref<Engine::SceneObject> selectedBackground;  // marks the player's own row
};

}  // namespace Quenvale::Clans
