#pragma once

namespace Quenvale::GameCore::Features::BackPress {

// A view that wants the back key while it is visible.
class IBackPressListener {
 public:
  virtual ~IBackPressListener() = default;
  virtual bool OnBackPress() = 0;  // whether the key was meant for it
};

}  // namespace Quenvale::GameCore::Features::BackPress
