#pragma once

#include "clans/service/gameserver/UserTopResponse.h"
#include "clans/ui/tops/TopListController.h"

namespace Quenvale::Clans {

// The players of the player's country or of the world by their score.
class PlayerTopListController final : public TopListController {
 public:
  Engine::Event<const std::string&> OnSelected;  // a player's id

  void ShowOwnMark() override;

 protected:
  // There are no recommended players.
  TopType CurrentTypeCheck(TopType type) const override {
    return type == TopType::Recommendations ? TopType::World : type;
  }
  void LoadTop(std::int32_t page) override;
  bool HasPlaceFurtherDown() const override { return userObject.Place > 0; }

 private:
  void ShowTop(const GameServer::UserTopResponse& top, std::int32_t page);

  GameServer::UserTopInfo userObject;  // of the player himself
};

}  // namespace Quenvale::Clans
