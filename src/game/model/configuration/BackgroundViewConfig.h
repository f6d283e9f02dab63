#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/BaseViewConfig.h"

namespace Quenvale::Emberfield::Model {

// Where the battle takes place. The last background is never chosen: the battle counts up to Count - 1.
class BackgroundViewConfig final : public BaseViewConfig {
 public:
  std::vector<SpriteReference> sprites;
  std::int32_t changeAfter = 1;  // stages that one background lasts

  std::int32_t Count() const { return static_cast<std::int32_t>(sprites.size()); }
  std::int32_t ChangeAfter() const { return changeAfter; }
  std::string KeyOfName(std::int32_t index) const;  // of the text that names the valley
  Engine::Task<Engine::SpriteHandle> GetSprite(std::int32_t index) const { return sprites.at(index).Load(); }

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
