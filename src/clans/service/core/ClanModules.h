#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <vector>

#include "clans/service/core/ClansConfiguration.h"
#include "data/Json.h"
#include "data/Names.h"

namespace Quenvale::Clans {

class ClanCore;
struct PlayerMainInfo;

// Modules are created, connected to the game and saved in this order.
enum class ClanModuleKind : std::int32_t {
  ClanBadges,
  UserBadges,
  Stickers,
  Warehouse,
  GlobalChat,
  Perks,
  Ping,
  Events,
};
ENGINE_NAMES(ClanModuleKind, ClanBadges, UserBadges, Stickers, Warehouse, GlobalChat, Perks, Ping, Events)

// An optional part of the clans, with its own state in the save.
class ClanModule {
 public:
  virtual ~ClanModule() = default;
  virtual std::string SaveKey() const = 0;
  virtual void OnGameConnected() {}
  // Called with news from the clan server: almost none if the player is in no clan. A module that needs more
  // asks for it now. To notice that the player leaves his clan, use OnClanChanged.
  virtual void OnMainInfo(const PlayerMainInfo&) {}
  virtual Engine::Json ToJson() = 0;
  virtual void FromJson(const Engine::Json& node) = 0;
};

// Registers a module, in the module's own .cpp. The module is created if the configuration enables it:
//
//   const ClanModuleBuilder pingBuilder(ClanModuleKind::Ping,
//                                       [](ClanCore& core) { return std::make_unique<PingManager>(core); });
class ClanModuleBuilder {
 public:
  using Build = std::function<std::unique_ptr<ClanModule>(ClanCore& core)>;

  ClanModuleBuilder(ClanModuleKind kind, Build build,
                    std::source_location place = std::source_location::current());

  ClanModuleKind kind;
  Build build;
  std::source_location place;
};

// The modules that this game has.
class ClanModules {
 public:
  void Create(ClanCore& core, const ClanModulesConfig& config);

  template <class T>
  T* Find() const {
    for (const auto& module : modules) {
      if (T* found = dynamic_cast<T*>(module.get())) return found;
    }
    return nullptr;
  }
  template <class T>
  bool IsModuleActive() const {
    return Find<T>() != nullptr;
  }

  void OnGameConnected();
  void OnMainInfo(const PlayerMainInfo& info);
  // Each module has a record under its own key. A module without a record stays as it is.
  void FromJson(const Engine::Json& data);
  void ToJson(Engine::Json& json) const;

 private:
  std::vector<std::unique_ptr<ClanModule>> modules;
};

}  // namespace Quenvale::Clans
