#include "ui/fragments/FragmentToOpen.h"

#include <algorithm>
#include <vector>

#include "data/TypeRegister.h"
#include "scene/SceneObject.h"
#include "ui/fragments/Fragment.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {
namespace {

// Filled before main begins, and only read from then on.
std::vector<const FragmentOpener*>& Openers() {
  static std::vector<const FragmentOpener*> openers;
  return openers;
}

}  // namespace

// If the template turns out not to be a page, the new object is destroyed again.
Engine::SceneObject& FragmentToOpen::Create(Engine::SceneObject& parent) const {
  Engine::SceneObject& object = page.CreateInactive(parent);
  try {
    object.Get<Fragment>();
    object.Get<FragmentFrame>();
    if (inject) inject(object);
  } catch (...) {
    Engine::Destroy(object);
    throw;
  }
  return object;
}

FragmentOpener::FragmentOpener(std::int32_t fragmentId, Find find, std::source_location place)
    : fragmentId(fragmentId), find(std::move(find)), place(place) {
  for (const FragmentOpener* other : Openers()) {
    if (other->fragmentId == fragmentId) {
      Engine::StopForDoubleEntry("the opener of fragment " + std::to_string(fragmentId), other->place, place);
    }
  }
  Openers().push_back(this);
}

bool FragmentOpener::Knows(std::int32_t fragmentId) {
  return std::ranges::count(Openers(), fragmentId, &FragmentOpener::fragmentId) > 0;
}

FragmentToOpen FragmentOpener::FindFor(std::int32_t fragmentId,
                                       const std::shared_ptr<const Options::FragmentOptions>& options) {
  const auto found = std::ranges::find(Openers(), fragmentId, &FragmentOpener::fragmentId);
  return found != Openers().end() ? (*found)->find(options) : FragmentToOpen();
}

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
