#pragma once

#include <set>

#include "clans/ui/landing/LandingBaseController.h"

namespace Quenvale::Clans {

// Covers the middle of the landing as long as anybody waits for something.
class LoaderController final : public LandingBaseController {
 public:
  void Show(const void* requester);  // who is there already changes nothing
  void Hide(const void* requester);
  // Not at all if somebody shows or hides it meanwhile.
  void ShowAfterDelay(const void* requester, float seconds);
  // So that the screen doesn't go dark for a moment only.
  void ShowIfSlow(const void* requester) { ShowAfterDelay(requester, 0.5f); }

 private:
  std::set<const void*> requesters;
};

}  // namespace Quenvale::Clans
