#pragma once

#include <cstdint>
#include <vector>

#include "libs/catalog/CatalogNamedSprite.h"
#include "scene/Component.h"
#include "scene/Template.h"
#include "ui/widgets/CatalogSpriteView.h"

namespace Quenvale::GameCore::Features::PVPArena {

// A row of notches, the first of which are reached. A layout on the same object places them.
class NotchProgressView final : public Engine::Component {
 public:
  void UpdateNotches(std::int32_t totalNotches, std::int32_t activeNotches);

  void Describe(Engine::Fields& field) override;

 private:
  // Notches with the same picture. Unneeded notches are hidden.
  using Notches = std::vector<Engine::Ref<Views::CatalogSpriteView>>;

  void Show(Notches& notches, CatalogSingleSprite& picture, std::int32_t count);

  Engine::Template notchTemplate;  // with a CatalogSpriteView
  CatalogSingleSprite activeSprite;
  CatalogSingleSprite inactiveSprite;
  Notches active;
  Notches inactive;
};

}  // namespace Quenvale::GameCore::Features::PVPArena
