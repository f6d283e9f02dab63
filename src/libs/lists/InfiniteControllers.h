#pragma once

#include "libs/lists/BaseInfiniteController.h"

namespace Quenvale::GameCore {

class HorizontalInfiniteController : public BaseInfiniteController {
 public:
  HorizontalInfiniteController() : BaseInfiniteController(Engine::Axis::Horizontal) {}
};
class VerticalInfiniteController : public BaseInfiniteController {
 public:
  VerticalInfiniteController() : BaseInfiniteController(Engine::Axis::Vertical) {}
};

// Fifteen items that use the list's templates in turn, to try out a list before it has data.
class SimpleAdapter final : public InfiniteAdapter {
 public:
  bool IsValidIndex(int index) const override { return index >= 0 && index < 15; }
  int GetTypeByIndex(int index) const override { return index % Controller()->TemplateCount(); }
  void BindItem(Engine::SceneObject& item, int index, int) override {
    item.SetName("Item_" + std::to_string(index));
  }
};
class SimpleHorizontalInfiniteController final : public HorizontalInfiniteController {
 public:
  SimpleHorizontalInfiniteController() { SetAdapter(std::make_shared<SimpleAdapter>()); }
};
class SimpleVerticalInfiniteController final : public VerticalInfiniteController {
 public:
  SimpleVerticalInfiniteController() { SetAdapter(std::make_shared<SimpleAdapter>()); }
};

}  // namespace Quenvale::GameCore
