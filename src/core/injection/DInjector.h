#pragma once

#include <string_view>

#include "core/injection/CompositionRoot.h"
#include "events/Event.h"

namespace Quenvale::GameCore {

// Finds containers by their tags: DInjector::GetCompositionRoot(CompositionTag::Root).Get<IGameMediator>()
class DInjector {
 public:
  // Null, with an error in the log, if the tag is taken.
  static CompositionRoot* CreateCompositionRoot(std::string_view compositionTag);
  // Throws if the tag is unknown.
  static CompositionRoot& GetCompositionRoot(std::string_view compositionTag);
  static bool HasRootWithTag(std::string_view compositionTag);
  // Empties the container, but keeps it, since others may still hold it.
  static void DestroyCompositionRoot(CompositionRoot& root);

  static void SetRootDependency(CompositionRoot& root, std::string_view dependencyTag);

  // Raised for each new container, before CreateCompositionRoot returns it.
  static Engine::Event<CompositionRoot&>& OnRootCreated();

  // Removes all containers, and all listeners of OnRootCreated.
  static void ResetStaticState();
};

}  // namespace Quenvale::GameCore
