#include "core/catalogs/PredefinedIconsContainer.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<PredefinedIconsContainer> predefinedIconsContainerType;

}  // namespace

const SpritePack& PredefinedIconsContainer::GetIconByIndexOrDefault(int index) const {
  return index >= 0 && index < Count() ? icons[static_cast<std::size_t>(index)] : defaultIcon;
}

void PredefinedIconsContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, defaultIcon, icons);
}

}  // namespace Quenvale::GameCore
