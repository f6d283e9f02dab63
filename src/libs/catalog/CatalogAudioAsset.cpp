#include "libs/catalog/CatalogAudioAsset.h"

#include <stdexcept>

#include "application/Application.h"
#include "data/Assets.h"
#include "sound/Sound.h"

namespace Quenvale::GameCore {
namespace {

bool SoundExists(const std::string& name) {
  return Engine::AssetExists("sounds/" + name + ".wav");
}

}  // namespace

Engine::Task<std::string> CatalogAudioAsset::Load(std::string name) {
  if (!SoundExists(name)) throw std::runtime_error("There is no sound \"" + name + "\"");
  Engine::The<Engine::Sound>().Prepare(name);
  co_return name;
}

void DescribeValue(Engine::Field& field, CatalogAudioAsset& value) {
  std::string name = value.AssetGUID();
  DescribeValue(field, name);
  if (field.IsReading() && !name.empty() && !SoundExists(name)) {
    field.AddProblem("there is no sound \"" + name + "\"");
  }
  value.SetAddress(std::move(name));
}

}  // namespace Quenvale::GameCore
