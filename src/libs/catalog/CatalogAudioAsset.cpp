#include "libs/catalog/CatalogAudioAsset.h"

#include <stdexcept>

#include "application/Application.h"
#include "sound/Sound.h"
#include "sound/SoundName.h"

namespace Quenvale::GameCore {

Engine::Task<std::string> CatalogAudioAsset::Load(std::string name) {
  if (!Engine::SoundExists(name)) throw std::runtime_error("There is no sound \"" + name + "\"");
  Engine::The<Engine::Sound>().Prepare(name);
  co_return name;
}

void DescribeValue(Engine::Field& field, CatalogAudioAsset& value) {
  Engine::SoundName sound{value.AssetGUID()};
  DescribeValue(field, sound);
  value.SetAddress(std::move(sound.name));
}

}  // namespace Quenvale::GameCore
