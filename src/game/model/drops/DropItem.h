/*
 * Gives access to the image and canvas group of a flying icon, through references that Describe
 * names.
 */
#pragma once

#include "canvas/CanvasGroup.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::Model {

// An icon that flies to a counter.
class DropItem final : public Engine::Component {
 public:
  // Both getters dereference without a test, so icon and group must be set before they are called.
  Engine::Image& Icon() const { return *icon; }
  Engine::CanvasGroup& Group() const { return *group; }

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::CanvasGroup> group;
};

}  // namespace Quenvale::Emberfield::Model
