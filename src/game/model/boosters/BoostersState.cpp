#include "game/model/boosters/BoostersState.h"

namespace Quenvale::Emberfield::Model {

void BoostersState::Describe(Engine::Fields& field) {
  std::vector<BoosterSaveData> records;
  for (const auto& booster : Boosters) records.push_back(*booster);
  field("boosters", records);
  field("strikes", Strikes, Engine::Between(0, 1000));
  if (!field.IsReading()) return;

  Boosters.clear();
  for (const auto& record : records) Boosters.push_back(std::make_shared<BoosterSaveData>(record));
}

}  // namespace Quenvale::Emberfield::Model
