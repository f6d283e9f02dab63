/*
 * Reads the battle backgrounds and derives the text key of a valley from its picture's address.
 */
#include "game/model/configuration/BackgroundViewConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<BackgroundViewConfig> backgroundViewConfigType;

}  // namespace

// "Valleys/valley_frost" for the picture "valley_frost/background".
std::string BackgroundViewConfig::KeyOfName(std::int32_t index) const {
  // at() throws for an index outside the list, negative ones included. Without a slash, the whole
  // address becomes the name.
  const std::string& address = sprites.at(index).Address();
  return "Valleys/" + address.substr(0, address.find('/'));
}

void BackgroundViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, sprites, changeAfter);
}

}  // namespace Quenvale::Emberfield::Model
