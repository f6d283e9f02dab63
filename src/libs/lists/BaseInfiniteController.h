#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "canvas/LayoutSizes.h"
#include "libs/lists/InfiniteAdapter.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore {

// An endless list in the scroll view on the same object. Only the items in and around the view exist: what
// leaves this window at one end is used again at the other. Items may differ in size and lie edge to edge.
//
// The content is as large as the view, or as the part of it in which the last item comes to rest, and an item
// hangs on its start edge: by anchors and pivot at the left of a horizontal list, at the top of a vertical
// one.
class BaseInfiniteController : public Engine::Component {
 public:
  // Given to a list that was initiated, another one begins it anew.
  const std::shared_ptr<InfiniteAdapter>& Adapter() const { return adapter; }
  void SetAdapter(std::shared_ptr<InfiniteAdapter> newAdapter);

  // Shows the list for the first time, with this index at the start of the view. Later calls do nothing.
  void Initiate(int index = 0);
  bool Initiated() const { return initiated; }

  // Jumps; nothing happens if there is no such index.
  void ToIndex(int index);
  void ToTop() { ToIndex(0); }
  // To the top, with new views.
  void Reset();
  // After the data have changed or something was moved: the ends of the window are looked at anew.
  void ForceUpdateElements();

  // For lists that play with their items. The next one comes also if it would be far from the view; false
  // if there is none. One that is returned leaves its place empty.
  bool ForceAddNext();
  void ForceReturnItem(Engine::SceneObject& view);
  void ForceUnloadItems();

  Engine::ScrollView& Scroll() const { return Object().Get<Engine::ScrollView>(); }
  int TemplateCount() const { return static_cast<int>(templates.size()); }

  void Describe(Engine::Fields& field) override;

 protected:
  explicit BaseInfiniteController(Engine::Axis axis) : axis(axis) {}

  void OnCreated() override;
  void OnStart() override;

  virtual void SetupParent(Engine::SceneObject& view, Engine::SceneObject& parent);

 private:
  struct Item {
    Engine::Ref<Engine::SceneObject> view;
    int index;
    int type;
  };
  bool IsValidIndex(int index) const { return adapter && adapter->IsValidIndex(index); }

  // Places and lengths count along the list, from the start of the content.
  float Sign() const { return axis == Engine::Axis::Horizontal ? 1.0f : -1.0f; }
  float StartOf(const Item& item) const;
  float EndOf(const Item& item) const;
  float Shift() const;  // of the content, from the start of the view
  void SetShift(float shift);

  bool HasRoomAtStart() const;
  bool HasRoomAtEnd() const;
  void FillWindow();
  void DropBeforeWindow();
  void DropAfterWindow();
  void DropVanished();
  bool StopAtEnds();

  void AddToStart();
  void AddToEnd();
  Item TakeItem(int index);
  void Place(const Item& item, float start);
  void RemoveFirst();
  void RemoveLast();
  void Unload(const Item& item);
  void HideIdleViews();
  void DestroyViews();

  Engine::Axis axis;
  std::vector<Engine::Template> templates;  // one a type
  bool initOnStart = false;
  float reactSizeValue = 2;   // how far the window reaches, in views from the start of the view
  float startOverscroll = 0;  // how far from the start of the view the first item may rest
  bool unloadOnReset = true;  // asks to let go of pictures that are not needed any more

  std::shared_ptr<InfiniteAdapter> adapter;
  bool initiated = false;
  std::deque<Item> items;  // in the order of their indices
  int minIndex = 0;
  int maxIndex = -1;
  std::vector<std::vector<Engine::Ref<Engine::SceneObject>>> idleViews;  // by type
};

}  // namespace Quenvale::GameCore
