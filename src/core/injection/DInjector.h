#pragma once

#include <string>

#include "core/injection/CompositionRoot.h"
#include "events/Event.h"

namespace Quenvale::GameCore {

// The containers by their tags: DInjector::GetCompositionRoot(CompositionTag::Root).Get<IGameMediator>()
class DInjector {
 public:
  // None, and an error in the log, when the tag is taken.
  static CompositionRoot* CreateCompositionRoot(const std::string& compositionTag);
  // Throws when there is none.
  static CompositionRoot& GetCompositionRoot(const std::string& compositionTag);
  static bool HasRootWithTag(const std::string& compositionTag);
  // Who still holds the container finds it empty.
  static void DestroyCompositionRoot(CompositionRoot& root);

  static void SetRootDependency(CompositionRoot& root, const std::string& dependencyTag);

  // Tells of each new container before whoever created it gets it.
  static Engine::Event<CompositionRoot&>& OnRootCreated();
};

}  // namespace Quenvale::GameCore
