#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "navigation/fitting/atlases/Atlas.h"
#include "navigation/fitting/scales/IScaleSelector.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::Scaling {

// Where the interface finds its atlases and scale selectors, by key: "core" and "game". The later of two with
// one key counts.
class UICache {
 public:
  static UICache& Instance();

  void RegisterAtlas(const std::string& key, std::shared_ptr<Resolutor::Atlas> atlas);
  void UnregisterAtlas(const std::string& key);
  static std::shared_ptr<Resolutor::Atlas> TakeAtlas(const std::string& key);  // may be none

  void RegisterSelector(const std::string& key, Engine::Ref<Resolutor::IScaleSelector> selector);
  void UnregisterSelector(const std::string& key);
  // None also if its object is destroyed.
  static Engine::Ref<Resolutor::IScaleSelector> TakeSelector(const std::string& key);

 private:
  std::unordered_map<std::string, std::shared_ptr<Resolutor::Atlas>> atlasByKey;
  std::unordered_map<std::string, Engine::Ref<Resolutor::IScaleSelector>> selectorByKey;
};

}  // namespace Quenvale::GameCore::Scaling
