#include "core/catalogs/PredefinedIconsContainer.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<PredefinedIconsContainer> type;

}  // namespace

void PredefinedIconsContainer::Describe(Engine::Fields& field) {
  field("defaultIcon", defaultIcon);
  field("icons", icons);
}

}  // namespace Quenvale::GameCore
