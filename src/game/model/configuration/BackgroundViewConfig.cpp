#include "game/model/configuration/BackgroundViewConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<BackgroundViewConfig> backgroundViewConfigType;

}  // namespace

void BackgroundViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, sprites, changeAfter);
}

}  // namespace Quenvale::Emberfield::Model
