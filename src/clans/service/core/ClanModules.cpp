/*
 * Collects the builders of the clan modules and creates the enabled modules from them. Each
 * ClanModuleBuilder enters itself in one shared list, sorted by kind, while static objects are set
 * up. Create walks that list later, and the remaining methods pass game events, server news and
 * save data to the created modules in the same order. Until Create has run they reach no module.
 */
#include "clans/service/core/ClanModules.h"

#include <algorithm>

#include "data/TypeRegister.h"

namespace Quenvale::Clans {
namespace {

// Filled before main begins, and only read from then on.
std::vector<const ClanModuleBuilder*>& ModuleBuilders() {
  // A static inside the function is made at the first call. Builders in other .cpp files can
  // therefore register in whatever order those files are initialised.
  static std::vector<const ClanModuleBuilder*> builders;
  return builders;
}

bool IsEnabled(ClanModuleKind kind, const ClanModulesConfig& config) {
  switch (kind) {
    case ClanModuleKind::ClanBadges:
      return config.clanBadgesModuleEnable;
    case ClanModuleKind::UserBadges:
      return config.userBadgesModuleEnable;
    case ClanModuleKind::Stickers:
      return config.stickersModuleEnable;
    case ClanModuleKind::Warehouse:
      return config.warehouseModuleEnable;
    case ClanModuleKind::GlobalChat:
      return config.globalChatModuleEnable;
    case ClanModuleKind::Perks:
      return config.perksModuleEnable;
    case ClanModuleKind::Events:
      return config.eventsModuleEnable;
    case ClanModuleKind::Ping:
      // Pings have no switch in the configuration, so this falls through to true.
      break;
  }
  return true;
}

}  // namespace

ClanModuleBuilder::ClanModuleBuilder(ClanModuleKind kind, Build build, std::source_location place)
    : kind(kind), build(std::move(build)), place(place) {
  auto& builders = ModuleBuilders();
  // Finds the first builder whose kind is not smaller. That place keeps the list sorted, and a
  // builder of the same kind could only stand there. With ClanBadges and Perks in the list,
  // Warehouse goes between them.
  const auto next = std::ranges::lower_bound(builders, kind, {}, &ClanModuleBuilder::kind);
  if (next != builders.end() && (*next)->kind == kind) {
    Engine::StopForDoubleEntry(Engine::NameOf(kind), (*next)->place, place);
  }
  // The list keeps the address of the builder, so a builder must be an object that stays in place
  // until the program ends, such as a constant at namespace level.
  builders.insert(next, this);
}

void ClanModules::Create(ClanCore& core, const ClanModulesConfig& config) {
  for (const ClanModuleBuilder* builder : ModuleBuilders()) {
    if (IsEnabled(builder->kind, config)) modules.push_back(builder->build(core));
  }
}

void ClanModules::OnGameConnected() {
  for (const auto& module : modules) module->OnGameConnected();
}

void ClanModules::OnMainInfo(const PlayerMainInfo& info) {
  for (const auto& module : modules) module->OnMainInfo(info);
}

void ClanModules::FromJson(const Engine::Json& data) {
  for (const auto& module : modules) {
    const Engine::Json& record = data[module->SaveKey()];
    if (!record.IsNothing()) module->FromJson(record);
  }
}

void ClanModules::ToJson(Engine::Json& json) const {
  for (const auto& module : modules) json.Set(module->SaveKey(), module->ToJson());
}

}  // namespace Quenvale::Clans
