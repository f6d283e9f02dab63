#pragma once

#include <vector>

#include "canvas/HorizontalLayout.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The mark on a tab's button, such as the number of new things behind it.
class TabButtonMark final : public Engine::Component {
 public:
  int EventsCount() const { return eventsCount; }
  void SetEventsCount(int count);
  bool MarkActive() const { return eventsCount > 0; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, mark, counter); }

 protected:
  void OnCreated() override { UpdateViews(); }

 private:
  void UpdateViews();

  Engine::Ref<Engine::SceneObject> mark;
  Engine::OptionalRef<Engine::Text> counter;
  int eventsCount = 0;
};

// A tab below the landing. LandingClanPanel decides what a press opens.
class BaseTabButton : public Engine::Component {
 public:
  virtual void Validate() {}

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, mark); }

 protected:
  void SetEventsCount(int count) {
    if (mark) mark->SetEventsCount(count);
  }

 private:
  Engine::OptionalRef<TabButtonMark> mark;
};

// The tabs below the landing. The bar hides if none is shown.
class TabBarController final : public Engine::Component {
 public:
  void Validate();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, layoutGroup, tabButtons, fullSpacing, childCountToFullSpacing);
  }

 protected:
  void OnCreated() override { defaultSpacing = layoutGroup->Spacing(); }

 private:
  Engine::Ref<Engine::HorizontalLayout> layoutGroup;
  std::vector<Engine::Ref<BaseTabButton>> tabButtons;
  float fullSpacing = 20;  // while there are few tabs
  int childCountToFullSpacing = 4;
  float defaultSpacing = 0;
};

}  // namespace Quenvale::Clans
