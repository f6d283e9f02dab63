#pragma once

#include <algorithm>
#include <vector>

#include "events/ReactiveList.h"
#include "scene/Ref.h"

// Functions for a stack of routes, whose first element is the top.
namespace Emberfield::Services::Router {

// A route with HidePrevRout hides the one right below it.
template <class Rout>
void UpdateVisible(const std::vector<Engine::Ref<Rout>>& routs,
                   Engine::ReactiveList<Engine::Ref<Rout>>& shown) {
  std::vector<Engine::Ref<Rout>> visible;
  for (std::size_t i = 0; i < routs.size(); ++i) {
    if (i == 0 || !routs[i - 1]->Data()->HidePrevRout()) visible.push_back(routs[i]);
  }
  for (std::size_t i = shown.Count(); i-- > 0;) {
    const Engine::Ref<Rout> rout = shown[i];
    if (std::ranges::count(visible, rout) > 0) continue;
    shown.RemoveAt(i);
    if (rout) rout->Hide();
  }
  for (std::size_t i = 0; i < visible.size(); ++i) {
    if (i < shown.Count() && shown[i] == visible[i]) continue;
    shown.Remove(visible[i]);
    shown.Insert(i, visible[i]);
    visible[i]->Show();
  }
  if (!visible.empty()) visible.front()->Show();  // it may have been hidden with SetViewState
}

template <class Rout>
void SetViewState(const std::vector<Engine::Ref<Rout>>& routs, bool state) {
  for (const Engine::Ref<Rout>& rout : routs) {
    if (!rout || rout->Data()->HidePrevRout()) return;
    state ? rout->Show() : rout->Hide();
  }
}

}  // namespace Emberfield::Services::Router
