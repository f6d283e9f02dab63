#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "canvas/LayoutSizes.h"
#include "libs/lists/InfiniteAdapter.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore {

// An endless list in the scroll view on the same object. Only the items in and around the view exist: views
// that leave this window at one end are reused at the other. Items may differ in size and lie edge to edge.
//
// The scroll view's content must not be larger than the view. If it is smaller, a gap stays behind the last
// item. The anchors and the pivot of an item must be at its start: at the left in a horizontal list, at the
// top in a vertical one.
class BaseInfiniteController : public Engine::Component {
 public:
  // A new adapter resets a list that was already initiated.
  const std::shared_ptr<InfiniteAdapter>& Adapter() const { return adapter; }
  void SetAdapter(std::shared_ptr<InfiniteAdapter> newAdapter);

  // Shows the list for the first time, at this index. Later calls do nothing.
  void Initiate(int index = 0);
  bool Initiated() const { return initiated; }

  // Jumps to the index if it is valid.
  void ToIndex(int index);
  void ToTop() { ToIndex(0); }
  // Jumps to the top with new views.
  void Reset();
  // Call it after the data has changed or items were moved: adds and removes items at both ends.
  void ForceUpdateElements();

  // For lists that move their items themselves. ForceAddNext adds at least the next item, even far from the
  // view; false if there is none. ForceReturnItem removes an item and leaves its place empty.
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

  // Positions and lengths are measured along the list, from the start of the content.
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
  std::vector<Engine::Template> templates;  // one for each type of item
  bool initOnStart = false;
  float reactSizeValue = 2;   // where the window ends: this many view lengths from the start of the view
  float startOverscroll = 0;  // how far from the start of the view the first item may rest
  bool unloadOnReset = true;  // Reset also releases unused pictures

  std::shared_ptr<InfiniteAdapter> adapter;
  bool initiated = false;
  std::deque<Item> items;  // in the order of their indices
  int minIndex = 0;
  int maxIndex = -1;
  std::vector<std::vector<Engine::Ref<Engine::SceneObject>>> idleViews;  // by type
};

}  // namespace Quenvale::GameCore
