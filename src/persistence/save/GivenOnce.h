#pragma once

#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "data/Fields.h"
#include "persistence/save/ISaveProvider.h"

namespace Quenvale::GameCore::Features::Save {

// What a server or a store has given the player, each gift once, however often it is answered or delivered.
// The save decides what he has received: it keeps the gift's id together with the goods. So whoever gives
// something only has to give the same for the same id, and needn't know whether it has arrived.
//
//   codes.Give(code.Id(), saves, [&] { AddCurrency(code); }, [&] { Forget(code); });
class GivenOnce {
 public:
  bool Has(const std::string& id) const;

  // Gives him the goods, unless he has them, and saves. If an error comes out of that, he has got nothing.
  // What waits outside the save for this gift, as a confirmation, goes when it is on this device; so that
  // comes for one that he had already, too. Returns whether he got it now.
  bool Give(const std::string& id, ISaveProvider& saves, const Block<>& giveGoods, Block<> onSaved);

  // Of others, the giver will never tell again.
  void KeepOnly(const std::set<std::string>& stillTold);

  // For the record that keeps the ids. It has to be part of the same save as the goods.
  void Describe(Engine::Fields& field, std::string_view name) { field(name, ids); }

 private:
  std::vector<std::string> ids;
};

}  // namespace Quenvale::GameCore::Features::Save
