#pragma once

#include <map>
#include <string>

#include "application/Application.h"
#include "events/Event.h"
#include "persistence/save/ISaveProvider.h"
#include "pictures/Sprite.h"

namespace Host {

// What the player of the host owns: "gold", "crystals", "tickets" and whatever else somebody counts. All
// adapters earn and spend here: Engine::The<Host::Wallet>().Add("tickets", 3).
class Wallet final : public Quenvale::GameCore::Features::Save::ISaveable {
 public:
  Engine::Lifetime lifetime;
  Engine::Event<> Changed;

  double Amount(const std::string& currency) const;
  void Add(const std::string& currency, double amount);
  bool Take(const std::string& currency, double amount);  // nothing if there is less
  static Engine::SpriteHandle PictureOf(const std::string& currency);

  void KeepIn(Quenvale::GameCore::Features::Save::ISaveProvider& save);
  Quenvale::GameCore::Features::Save::SaveData ToSaveData() override;

 private:
  std::map<std::string, double> amounts = {{"crystals", 100}, {"tickets", 3}, {"wood", 100}, {"ore", 45}};
};

}  // namespace Host
