#include "game/model/configuration/BackgroundViewConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<BackgroundViewConfig> type;

}  // namespace

void BackgroundViewConfig::Describe(Engine::Fields& field) {
  field("sprites", sprites);
  field("changeAfter", changeAfter);
}

}  // namespace Quenvale::Emberfield::Model
