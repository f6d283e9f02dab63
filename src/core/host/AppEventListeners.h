/*
 * Keeps the listeners for pause, resume and quit in three separate lists, each sorted by priority
 * as listeners are added. Listeners come and go through IAppEvents, while the Tell methods aren't
 * part of that interface and are for the code that reports the events. The lists hold plain
 * pointers and own none of the listeners.
 */
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "application/Log.h"
#include "core/host/AppEvents.h"

namespace Quenvale::GameCore {

// Calls its listeners in the order of their priorities. An error in one of them is only logged, since a later
// one may have to write the save.
template <class Listener>
class PriorityListeners {
 public:
  bool Add(Listener& listener) {
    if (Has(&listener)) return false;
    // upper_bound finds the first listener with a greater priority, so equal ones stay in the
    // order in which they were added: with -9, 0 and 3 in the list, a new 0 goes between 0 and 3.
    // The place is chosen only here, so a priority mustn't change while its listener is in the
    // list.
    listeners.insert(std::ranges::upper_bound(listeners, &listener, AppEventPriorityComparer<Listener>()),
                     &listener);
    return true;
  }
  bool Remove(Listener& listener) { return std::erase(listeners, &listener) > 0; }

  void Tell(void (Listener::*what)(), std::string_view name) {
    const auto told = listeners;  // the list may change during the calls
    for (Listener* listener : told) {
      // An earlier call may have removed this listener, and even destroyed it, so the copied
      // pointer is used only while the list still has it. A listener added during the calls isn't
      // in the copy and waits for the next event.
      if (Has(listener)) Engine::Guarded(name, [&] { (listener->*what)(); });
    }
  }

 private:
  bool Has(const Listener* listener) const {
    return std::ranges::find(listeners, listener) != listeners.end();
  }

  std::vector<Listener*> listeners;
};

class AppEventListeners final : public IAppEvents {
 public:
  bool AddAppResumeListener(IAppResumeListener& listener) override { return resume.Add(listener); }
  bool RemoveAppResumeListener(IAppResumeListener& listener) override { return resume.Remove(listener); }
  bool AddAppPauseListener(IAppPauseListener& listener) override { return pause.Add(listener); }
  bool RemoveAppPauseListener(IAppPauseListener& listener) override { return pause.Remove(listener); }
  bool AddAppQuitListener(IAppQuitListener& listener) override { return quit.Add(listener); }
  bool RemoveAppQuitListener(IAppQuitListener& listener) override { return quit.Remove(listener); }

  void TellPaused() { pause.Tell(&IAppPauseListener::OnAppPaused, "OnAppPaused"); }
  void TellResumed() { resume.Tell(&IAppResumeListener::OnAppResumed, "OnAppResumed"); }
  void TellQuit() { quit.Tell(&IAppQuitListener::OnAppQuit, "OnAppQuit"); }

 private:
  PriorityListeners<IAppPauseListener> pause;
  PriorityListeners<IAppResumeListener> resume;
  PriorityListeners<IAppQuitListener> quit;
};

}  // namespace Quenvale::GameCore
