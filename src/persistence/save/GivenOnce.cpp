/*
 * Adds a gift's id in the same paused step as its goods, so that no save can hold one without the
 * other.
 */
#include "persistence/save/GivenOnce.h"

#include <algorithm>

#include "persistence/save/SavePause.h"

namespace Quenvale::GameCore::Features::Save {

bool GivenOnce::Has(const std::string& id) const {
  return std::ranges::count(ids, id) > 0;
}

bool GivenOnce::Give(const std::string& id, ISaveProvider& saves, const Block<>& giveGoods, Block<> onSaved) {
  const bool isNew = !Has(id);
  if (isNew) {
    const SavePause pause(saves);
    giveGoods();
    ids.push_back(id);
  }
  // Registered before Save: WhenSaved waits for the next save, and one that ends within the call
  // would be missed.
  saves.WhenSaved(std::move(onSaved));
  saves.Save(SavePriority::Important);
  return isNew;
}

void GivenOnce::KeepOnly(const std::set<std::string>& stillTold) {
  std::erase_if(ids, [&](const std::string& id) { return !stillTold.contains(id); });
}

}  // namespace Quenvale::GameCore::Features::Save
