/*
 * Defines the contracts between the pause, resume and quit events and the code that reacts to
 * them. A listener implements one or more of the listener interfaces and gives a priority, by
 * which AppEventPriorityComparer orders it among the others for the same event. Listeners are
 * registered through IAppEvents.
 */
#pragma once

#include <cstdint>

namespace Quenvale::GameCore {

// The order in which listeners are called: lower is earlier.
struct AppEventPriority {
  // -10 comes before -9, so the chronometer is told of an event before the save is.
  static constexpr std::int32_t Chronometer = -10;
  static constexpr std::int32_t Save = -9;
  static constexpr std::int32_t Game = 0;
  static constexpr std::int32_t LocalNotification = 1;
  static constexpr std::int32_t CoreDefaults = 2;
  static constexpr std::int32_t Ads = 3;
  static constexpr std::int32_t Analytics = 4;
};

class IAppEventPriority {
 public:
  virtual ~IAppEventPriority() = default;
  virtual std::int32_t Priority() const = 0;
};

template <class Listener>
struct AppEventPriorityComparer {
  bool operator()(const Listener* x, const Listener* y) const { return x->Priority() < y->Priority(); }
};

// The base is virtual so that a class listening to several events has a single Priority() to
// override. Its value then holds for all of those events.
class IAppPauseListener : public virtual IAppEventPriority {
 public:
  virtual void OnAppPaused() = 0;
};

class IAppResumeListener : public virtual IAppEventPriority {
 public:
  virtual void OnAppResumed() = 0;
};

class IAppQuitListener : public virtual IAppEventPriority {
 public:
  virtual void OnAppQuit() = 0;
};

// Each listener is added only once. Remove it before it is destroyed.
class IAppEvents {
 public:
  virtual ~IAppEvents() = default;
  virtual bool AddAppResumeListener(IAppResumeListener& listener) = 0;
  virtual bool RemoveAppResumeListener(IAppResumeListener& listener) = 0;
  virtual bool AddAppPauseListener(IAppPauseListener& listener) = 0;
  virtual bool RemoveAppPauseListener(IAppPauseListener& listener) = 0;
  virtual bool AddAppQuitListener(IAppQuitListener& listener) = 0;
  virtual bool RemoveAppQuitListener(IAppQuitListener& listener) = 0;
};

}  // namespace Quenvale::GameCore
