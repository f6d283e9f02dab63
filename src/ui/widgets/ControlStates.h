#pragma once

#include <array>
#include <cstddef>
#include <string_view>

#include "data/Fields.h"
#include "data/Names.h"

namespace Quenvale::GameCore::Views {

// The state of a control and of the work behind it. Flags say how the work stands, at most one at a time:
// raising one lowers the others. Functions such as SetNormalState set a state without a flag, until the flags
// change or a StateExtendedButton changes its Look.
class ControlStates {
 public:
  enum class State { Undefined = -1, Normal, Loading, Success, Error, Disabled };

  bool IsLoading() const { return HasFlag(State::Loading); }
  void SetIsLoading(bool value) { SetFlag(State::Loading, value); }
  bool IsOnSuccess() const { return HasFlag(State::Success); }
  void SetIsOnSuccess(bool value) { SetFlag(State::Success, value); }
  bool IsOnError() const { return HasFlag(State::Error); }
  void SetIsOnError(bool value) { SetFlag(State::Error, value); }

  void SetNormalState() { ChangeTo(State::Normal); }
  void SetLoadingState() { ChangeTo(State::Loading); }
  void SetSuccessState() { ChangeTo(State::Success); }
  void SetErrorState() { ChangeTo(State::Error); }
  void SetDisabledState() { ChangeTo(State::Disabled); }
  // Shows the state even if it is the current one.
  void SetState(State state) {
    currentState = state;
    ShowState(state);
  }
  State CurrentState() const { return currentState; }

 protected:
  ~ControlStates() = default;

  bool HasFlag(State state) const { return flagged == state; }
  void SetFlag(State state, bool value);
  // Shows what the flags say.
  void UpdateView() { ChangeTo(flagged == State::Normal ? UnflaggedState() : flagged); }

  virtual void ShowState(State state) = 0;
  virtual State UnflaggedState() const { return State::Normal; }

 private:
  void ChangeTo(State state) {
    if (state != currentState) SetState(state);
  }

  State flagged = State::Normal;
  State currentState = State::Undefined;
};
ENGINE_NAMES(ControlStates::State, Undefined, Normal, Loading, Success, Error, Disabled)

// One value for each state but the undefined one.
template <class T>
class ByState {
 public:
  ByState() = default;
  ByState(std::array<T, 5> values) : values(std::move(values)) {}

  // Null if the state has no value.
  const T* Find(ControlStates::State state) const {
    const auto place = static_cast<std::size_t>(state);
    return place < values.size() ? &values[place] : nullptr;
  }
  void Describe(Engine::Fields& field, const std::array<std::string_view, 5>& names) {
    for (std::size_t i = 0; i < values.size(); ++i) field(names[i], values[i]);
  }

 private:
  std::array<T, 5> values;
};

}  // namespace Quenvale::GameCore::Views
