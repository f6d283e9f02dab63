#pragma once

#include <any>
#include <map>
#include <string>
#include <utility>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Screens::Options {

// Fragments with further options derive their own class.
class FragmentOptions {
 public:
  virtual ~FragmentOptions() = default;

  bool OpaqueControls = false;
  bool ReturnIfAlreadyShown = true;  // OpenCustomFragment fails while PanelsController::IsShowed() is true

  FragmentOptions& WithOpaqueControls() {
    OpaqueControls = true;
    return *this;
  }
  FragmentOptions& WithAlreadyShownCheckSkip() {
    ReturnIfAlreadyShown = false;
    return *this;
  }
};

// For the fragments that the game adds.
class CustomFragmentOptions : public FragmentOptions {
 public:
  using DataMap = std::map<std::string, std::any>;

  DataMap Data;

  CustomFragmentOptions& WithData(DataMap data) {
    Data = std::move(data);
    return *this;
  }
  CustomFragmentOptions& WithOpaqueControls() {
    FragmentOptions::WithOpaqueControls();
    return *this;
  }
  CustomFragmentOptions& WithAlreadyShownCheckSkip() {
    FragmentOptions::WithAlreadyShownCheckSkip();
    return *this;
  }
};

class LanguagesFragmentOptions final : public FragmentOptions {
 public:
  Block<> OnCloseAction;  // the player has left the page, whatever he chose
};

}  // namespace Quenvale::GameCore::Features::Screens::Options
