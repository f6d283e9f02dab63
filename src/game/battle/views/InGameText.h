#pragma once

#include <string_view>

#include "pictures/WorldText.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

// A number that jumps out of whoever was hit.
class InGameText final : public Engine::Component {
 public:
  // At one of two sides, on which quick hits take turns.
  void Show(std::string_view text, Engine::Color color, float scale, bool onRight);
  void Hide();

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, label); }

 private:
  float Overhang() const;

  Engine::Ref<Engine::WorldText> label;
};

}  // namespace Quenvale::Emberfield::ECS
