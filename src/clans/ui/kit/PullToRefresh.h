#pragma once

#include "data/Names.h"
#include "events/Event.h"
#include "libs/ui/INestedDragHelper.h"
#include "scene/Component.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Clans {

// Shows how far a list is pulled, and that it loads. Add it to the scroll view's object.
class PullToRefreshLoader : public Engine::Component {
 public:
  virtual void SetRefreshReady(float progress) = 0;  // from 0 to 1
  virtual void OnStartRefresh() = 0;
  virtual void OnFinishRefresh() = 0;
};

// Reports that the player has pulled a list far beyond its end, to reload it. Call FinishRefresh when the
// list has loaded, even if that failed:
//
//   pull->OnRefreshStarted().Add(*this, [this] { Load([this] { pull->FinishRefresh(); }); });
class PullToRefresh final : public Engine::Component, public GameCore::INestedDragHelper {
 public:
  // Refreshed: it has loaded, but the finger is still there. The same touch can't start it again.
  enum class RefreshState { Default = 0, OnRefresh = 1, Refreshed = 2 };

  Engine::Event<>& OnRefreshStarted() { return onRefreshStarted; }
  bool OnRefresh() const { return state == RefreshState::OnRefresh; }
  void FinishRefresh();

  const Engine::Ref<Engine::ScrollView>& Scroll() const { return scroll; }
  void SetScroll(Engine::Ref<Engine::ScrollView> newScroll);

  void OnPressDown() { pressed = true; }
  void OnPressUp();
  // The mouse wheel refreshes, too, each time that the player begins to turn it at the list's end.
  void OnWheel(float notches);

  bool CanInteract() override { return true; }
  void OnInitializePotentialDrag(const Engine::PointerEvent&) override { OnPressDown(); }
  void OnBeginDrag(const Engine::PointerEvent&) override { OnPressDown(); }
  // When a drag begins on a row, the list gets OnPointerUp while the finger is still down.
  void OnDrag(const Engine::PointerEvent&) override { OnPressDown(); }
  void OnEndDrag(const Engine::PointerEvent&) override { OnPressUp(); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, reloadOffset, scroll, useNestedDrag); }

 protected:
  void OnStart() override;

 private:
  void Attach();
  void Detach();
  void OnScrolled();
  void StartRefresh();

  // How far the content has to be pulled up; a negative offset means down.
  float reloadOffset = 75;
  Engine::OptionalRef<Engine::ScrollView> scroll;
  bool useNestedDrag = false;               // a NestedScrollDrag reports presses and drags
  Engine::Ref<PullToRefreshLoader> loader;  // may be null
  RefreshState state = RefreshState::Default;
  bool started = false;
  bool pressed = false;
  float way = 0;  // how far the content was up in the last frame, before the wheel moved it
  double lastWheel = -1;
  Engine::Event<> onRefreshStarted;
};
ENGINE_NAMES(PullToRefresh::RefreshState, Default, OnRefresh, Refreshed)

}  // namespace Quenvale::Clans
