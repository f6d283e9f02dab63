#pragma once

#include <set>

#include "clans/ui/landing/LandingBaseController.h"

namespace Quenvale::Clans {

// Covers the middle of its panel as long as anybody waits for something.
class LoaderController final : public LandingBaseController {
 public:
  void Show(const void* requester);  // does nothing if this requester is waiting already
  void Hide(const void* requester);
  // Any other call during the delay cancels this one.
  void ShowAfterDelay(const void* requester, float seconds);
  // Doesn't darken the screen for a quick answer.
  void ShowIfSlow(const void* requester) { ShowAfterDelay(requester, 0.5f); }

 private:
  std::set<const void*> requesters;
};

}  // namespace Quenvale::Clans
