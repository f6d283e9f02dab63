#pragma once

#include <vector>

#include "clans/service/members/ClanUser.h"
#include "clans/ui/chat/push/UniversalCustomDropdown.h"

namespace Quenvale::Clans {

class ClanCore;

// Sends the player's choice to the clan server.
class PushesCheckHandler final : public BaseCheckHandler {
 public:
  std::int32_t Status() const override;
  void SetStatus(std::int32_t status) override;
  bool CheckOption(std::int32_t id) const override { return id == Status(); }

 private:
  static ClanCore* Core();  // null without the clans
};

// Which messages from his clan a player can choose to get on his phone.
class PushConfig final : public Engine::SettingsObject {
 public:
  const std::vector<UniversalCustomDropdownOption<PushType>>& OptionsList() const { return optionsList; }
  Clans::PushesCheckHandler& PushesCheckHandler() const { return *pushesCheckHandler; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, optionsList, pushesCheckHandler); }

 private:
  std::vector<UniversalCustomDropdownOption<PushType>> optionsList;
  Engine::Settings<Clans::PushesCheckHandler> pushesCheckHandler;
};

}  // namespace Quenvale::Clans
