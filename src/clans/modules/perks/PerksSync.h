#pragma once

#include "clans/modules/perks/PerksStorage.h"
#include "scene/Component.h"

namespace Quenvale::Clans {

// Raises TickBlock in every frame, even when the scene changes.
class PerksSyncBehaviour final : public Engine::Component {
 public:
  static constexpr const char* Name = "perksSyncBehaviour";
  static PerksSyncBehaviour& Instance();

  Engine::Event<> TickBlock;

 protected:
  void OnFrame() override { TickBlock.Raise(); }
};

// As long as it exists, regularly loads the clan's perks, so that players soon see what clan mates have
// raised. Otherwise, perks come with the other news of the clan.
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
