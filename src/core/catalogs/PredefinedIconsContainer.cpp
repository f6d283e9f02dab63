#include "core/catalogs/PredefinedIconsContainer.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<PredefinedIconsContainer> type;

}  // namespace

void PredefinedIconsContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, defaultIcon, icons);
}

}  // namespace Quenvale::GameCore
