#pragma once

#include <cstdint>
#include <optional>

#include "canvas/Canvas.h"
#include "canvas/CanvasGroup.h"
#include "frame/Task.h"
#include "libs/model/Subject.h"
#include "navigation/router/RoutData.h"
#include "scene/Component.h"

namespace Emberfield::Services::Router {

// The base of every screen and panel that the router opens; it stands on the root of its template, beside a
// canvas and a canvas group. Closed screens are kept for a while and may be opened again, so Init runs at
// every opening, OnStart once.
class RoutContainer : public Engine::Component {
 public:
  CustomEditor::Models::Subject OnBack;  // the screen was closed

  // Called at each opening, before the screen is shown. The route's arguments are set. If the screen was
  // closed before, its object is still inactive.
  virtual Engine::Task<> Init() { co_return; }
  // Called at each opening, once the screen can be seen.
  virtual Engine::Task<> PostInit() { co_return; }
  // Whether the screen agrees to be closed.
  virtual bool TryBack() { return true; }

  const RoutData* Data() const { return data; }  // null before it is opened for the first time
  RoutKey Key() const { return data ? data->Key() : RoutKey(); }
  Engine::Canvas& Canvas() const { return Object().Get<Engine::Canvas>(); }
  Engine::CanvasGroup& CanvasGroup() const { return Object().Get<Engine::CanvasGroup>(); }
  int SortingOrder() const { return Canvas().SortingOrder(); }

  void Show() { SetVisible(true); }
  void Hide() { SetVisible(false); }

  // For the router.
  void SetActive(bool state);
  void SetRoutData(const RoutData& routData) { data = &routData; }
  void SetSortOrder(int order) { Canvas().SetSortingOrder(order); }
  void ClearDisp() { disp.emplace(); }
  std::int64_t DeactiveTime() const { return deactiveTime; }  // on the game clock; -1 while it is active
  bool IsDeactive() const { return deactiveTime != kActive; }
  void ResetDeactiveTime() { deactiveTime = kActive; }

 protected:
  struct Opening {
    Engine::Lifetime lifetime;
  };
  // The owner for subscriptions in Init: they end at the next opening, or with the screen.
  //   battle.StageChanged.Add(Disp(), [this](int stage) { ShowStage(stage); });
  const Opening& Disp() const { return *disp; }

  void OnCreated() override { Hide(); }
  void OnDestroyed() override { ClearDisp(); }

 private:
  static constexpr std::int64_t kActive = -1;

  void SetVisible(bool visible);

  const RoutData* data = nullptr;
  std::int64_t deactiveTime = kActive;
  std::optional<Opening> disp{std::in_place};
};

}  // namespace Emberfield::Services::Router
