#pragma once

#include <stdexcept>

#include "data/TypeRegister.h"
#include "libs/catalog/CatalogObjectAsset.h"

namespace Quenvale::GameCore {

// The component T of a loaded template. If T or one of `Beside` is missing, destroys the object and throws.
template <class T, class... Beside>
Engine::Ref<T> LoadedComponent(CatalogObjectAsset& asset) {
  const auto object = asset.Asset();
  if (!object) throw std::runtime_error("No template is named for a " + Engine::ReadableName(typeid(T)));
  try {
    (object->template Get<Beside>(), ...);
    return object->template Get<T>();
  } catch (...) {
    asset.Release();
    throw;
  }
}

}  // namespace Quenvale::GameCore
