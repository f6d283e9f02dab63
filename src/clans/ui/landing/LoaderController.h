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

 private:
  std::set<const void*> requesters;
};

}  // namespace Quenvale::Clans
