/*
 * Binds the four top-level keys of the balance document; data and collections are described by
 * their own types.
 */
#include "game/model/configuration/GameConfig.h"

namespace Quenvale::Emberfield::Model {

void GameConfig::Describe(Engine::Fields& field) {
  field("product", Product);
  field("version", Version);
  field("data", Data);
  field("collections", Collections);
}

}  // namespace Quenvale::Emberfield::Model
