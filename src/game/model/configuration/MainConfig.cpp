/*
 * Creates the SettingsType object for MainConfig, at namespace scope.
 */
#include "game/model/configuration/MainConfig.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<MainConfig> mainConfigType;

}  // namespace

}  // namespace Quenvale::Emberfield::Model
