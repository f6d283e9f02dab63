#pragma once

#include <string_view>

#include "pictures/WorldText.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

// A damage number that jumps out of the enemy.
class InGameText final : public Engine::Component {
 public:
  // The caller alternates `onRight`, so that quick hits stay readable.
  void Show(std::string_view text, Engine::Color color, float scale, bool onRight);
  void Hide();

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, label); }

 private:
  float Overhang() const;

  Engine::Ref<Engine::WorldText> label;
};

}  // namespace Quenvale::Emberfield::ECS
