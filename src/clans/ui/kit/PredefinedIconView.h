#pragma once

#include <memory>

#include "core/adapters/Icon.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// Shows the picture of a player or a clan in the image on the same object.
class PredefinedIconView final : public Engine::Component {
 public:
  // Hides the picture if `icon` isn't predefined, or if there is no set.
  void SetIcon(const std::shared_ptr<GameCore::Icon>& icon, const GameCore::PredefinedIconsContainer* set);
  void ClearIcon() { SetIcon(nullptr, nullptr); }

  const Engine::SpriteHandle& GetIcon() { return Image().GetSprite(); }
  Engine::Color Color() { return Image().GetColor(); }
  void SetColor(Engine::Color color) { Image().SetColor(color); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, useBigIcon); }

 private:
  Engine::Image& Image();

  bool useBigIcon = false;
  Engine::Ref<Engine::Image> image;  // from the first use on
};

}  // namespace Quenvale::Clans
