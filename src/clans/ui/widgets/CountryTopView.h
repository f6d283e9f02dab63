#pragma once

#include <string>

#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

class CountryTopView final : public Engine::Component {
 public:
  const Engine::SpriteHandle& FlagSprite() const { return image->GetSprite(); }
  void SetFlagSprite(Engine::SpriteHandle flag) { image->SetSprite(std::move(flag)); }

  // Keeps the old name if `countryName` is empty.
  void SetView(Engine::SpriteHandle flag, const std::string& countryName);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, image, countryNameText); }

 private:
  Engine::Ref<Engine::Image> image;
  Engine::OptionalRef<Engine::Text> countryNameText;
};

}  // namespace Quenvale::Clans
