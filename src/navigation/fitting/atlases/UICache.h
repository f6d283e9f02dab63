#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "navigation/fitting/atlases/Atlas.h"
#include "navigation/fitting/scales/IScaleSelector.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::Scaling {

// The atlases and scale selectors of the interface, by the keys "core" and "game". A new one replaces the old
// one.
class UICache {
 public:
  static UICache& Instance();

  void RegisterAtlas(const std::string& key, std::shared_ptr<Resolutor::Atlas> atlas);
  void UnregisterAtlas(const std::string& key);
  static std::shared_ptr<Resolutor::Atlas> TakeAtlas(const std::string& key);  // may be null

  void RegisterSelector(const std::string& key, Engine::Ref<Resolutor::IScaleSelector> selector);
  void UnregisterSelector(const std::string& key);
  // Null if there is none, or if its object was destroyed.
  static Engine::Ref<Resolutor::IScaleSelector> TakeSelector(const std::string& key);

 private:
  std::unordered_map<std::string, std::shared_ptr<Resolutor::Atlas>> atlasByKey;
  std::unordered_map<std::string, Engine::Ref<Resolutor::IScaleSelector>> selectorByKey;
};

}  // namespace Quenvale::GameCore::Scaling
