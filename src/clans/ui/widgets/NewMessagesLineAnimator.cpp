#include <algorithm>
#include <vector>

#include "application/Application.h"
#include "canvas/Layout.h"
#include "frame/Clock.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::Clans {
namespace {

// One label of a NewMessagesLineAnimator.
class NewMessageLineItem final : public Engine::Component {
 public:
  // Makes it as wide as its text.
  void UpdateView() { Engine::LayOutNow(Object()); }
};

// A band of labels that moves to the left without end: there are new messages.
class NewMessagesLineAnimator final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, itemTemplate, itemsCount, spacing, overflow, speed);
  }

 protected:
  void OnStart() override;

 private:
  void OnFrame() override;
  void Arrange(float first);

  Engine::Template itemTemplate;
  int itemsCount = 6;
  float spacing = 12;
  float overflow = 1;  // how far a label goes on behind the left edge, in widths of the band
  float speed = 100;   // units a second
  std::vector<Engine::Ref<Engine::SceneObject>> items;
};

const Engine::ComponentType<NewMessageLineItem> newMessageLineItemType;
const Engine::ComponentType<NewMessagesLineAnimator> newMessagesLineAnimatorType;

void NewMessagesLineAnimator::OnStart() {
  for (int i = 0; i < itemsCount; ++i) {
    auto& item = itemTemplate.Create(Object());
    item.SetActive(true);
    item.Get<NewMessageLineItem>().UpdateView();
    items.emplace_back(item);
  }
  Arrange(0);
}

void NewMessagesLineAnimator::OnFrame() {
  if (items.empty()) return;
  const auto& first = items.front()->Rect();
  const float place = first.AnchoredPosition().x - speed * Engine::The<Engine::Clock>().FrameTime();
  Arrange(place);
  const bool isGone = place + first.Size().x < -Object().Rect().Size().x * overflow;
  if (!isGone) return;
  std::ranges::rotate(items, items.begin() + 1);
  Arrange(items.front()->Rect().AnchoredPosition().x);
}

void NewMessagesLineAnimator::Arrange(float first) {
  for (const auto& item : items) {
    item->Rect().SetAnchoredPosition({first, item->Rect().AnchoredPosition().y});
    first += item->Rect().Size().x + spacing;
  }
}

}  // namespace
}  // namespace Quenvale::Clans
