#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/BaseViewConfig.h"

namespace Quenvale::Emberfield::Model {

// The backgrounds of the battle. The last one repeats the first and is never shown.
class BackgroundViewConfig final : public BaseViewConfig {
 public:
  std::vector<SpriteReference> sprites;
  std::int32_t changeAfter = 1;  // stages that one background lasts

  std::int32_t Count() const { return static_cast<std::int32_t>(sprites.size()); }
  std::int32_t ChangeAfter() const { return changeAfter; }
  std::string KeyOfName(std::int32_t index) const;  // key of the valley's name
  Engine::Task<Engine::SpriteHandle> GetSprite(std::int32_t index) const { return sprites.at(index).Load(); }

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
