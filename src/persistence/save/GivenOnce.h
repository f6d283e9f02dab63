#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"
#include "persistence/save/ISaveProvider.h"

namespace Quenvale::GameCore::Features::Save {

// Gives the player each gift of a server or a store only once, even if the gift arrives again. The save keeps
// the ids of the gifts together with the goods. So a server only has to send the same id for the same gift,
// and needn't know whether it has arrived.
//
//   codes.Give(code.Id(), saves, [&] { AddCurrency(code); }, [code] { Forget(code); });
class GivenOnce {
 public:
  bool Has(const std::string& id) const;

  // Calls `giveGoods` if the gift is new, and saves. If `giveGoods` throws, the gift stays new. `onSaved` is
  // called after the save, even for an old gift: it can confirm the gift to the server. Returns true if the
  // gift was new.
  bool Give(const std::string& id, ISaveProvider& saves, const Block<>& giveGoods, Block<> onSaved);

  // Forgets all ids but `stillTold`, the gifts that the server still sends.
  void KeepOnly(const std::set<std::string>& stillTold);

  // The record that contains the ids has to be part of the same save as the goods.
  void Describe(Engine::Fields& field, std::string_view name) { field(name, ids); }

 private:
  std::vector<std::string> ids;
};

}  // namespace Quenvale::GameCore::Features::Save
