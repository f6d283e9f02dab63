#include "core/catalogs/PredefinedIconsContainer.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<PredefinedIconsContainer> predefinedIconsContainerType;

}  // namespace

void PredefinedIconsContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, defaultIcon, icons);
}

}  // namespace Quenvale::GameCore
