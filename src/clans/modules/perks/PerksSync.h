#pragma once

#include "clans/modules/perks/PerksStorage.h"
#include "scene/Component.h"

namespace Quenvale::Clans {

// Ticks in every frame, whatever scene there is.
class PerksSyncBehaviour final : public Engine::Component {
 public:
  static constexpr const char* Name = "perksSyncBehaviour";
  static PerksSyncBehaviour& Instance();

  Engine::Event<> TickBlock;

 protected:
  void OnFrame() override { TickBlock.Raise(); }
};

// Looks at the server now and then as long as it exists, for games in which clan mates see at once what the
// others have raised. Others hear of it when the player comes back to his clan.
class PerksSync final {
 public:
  explicit PerksSync(PerksStorage& storage) : storage(storage) {
    PerksSyncBehaviour::Instance().TickBlock.Add(*this, [this] { this->storage.TryToValidateWithServer(false); });
  }

  Engine::Lifetime lifetime;

 private:
  PerksStorage& storage;
};

}  // namespace Quenvale::Clans
