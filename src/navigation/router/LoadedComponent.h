#pragma once

#include <stdexcept>

#include "libs/catalog/CatalogObjectAsset.h"

namespace Emberfield::Services::Router {

// The component for which a template was loaded. When it, or one that it needs beside it, is missing, the
// object goes again and this throws.
template <class T, class... Beside>
Engine::Ref<T> LoadedComponent(Quenvale::GameCore::CatalogObjectAsset& asset) {
  const auto object = asset.Asset();
  if (!object) throw std::runtime_error("The router's settings name no template");
  try {
    (object->template Get<Beside>(), ...);
    return object->template Get<T>();
  } catch (...) {
    asset.Release();
    throw;
  }
}

}  // namespace Emberfield::Services::Router
