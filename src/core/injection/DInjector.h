#pragma once

#include <string_view>

#include "core/injection/CompositionRoot.h"
#include "events/Event.h"

namespace Quenvale::GameCore {

// The containers by their tags: DInjector::GetCompositionRoot(CompositionTag::Root).Get<IGameMediator>()
class DInjector {
 public:
  // Null, with an error in the log, if the tag is taken.
  static CompositionRoot* CreateCompositionRoot(std::string_view compositionTag);
  // Throws if there is none.
  static CompositionRoot& GetCompositionRoot(std::string_view compositionTag);
  static bool HasRootWithTag(std::string_view compositionTag);
  // The container is empty then, if somebody still holds it.
  static void DestroyCompositionRoot(CompositionRoot& root);

  static void SetRootDependency(CompositionRoot& root, std::string_view dependencyTag);

  // Tells of each new container before whoever created it gets it.
  static Engine::Event<CompositionRoot&>& OnRootCreated();

  // As at the start of the program: no containers, and nobody who hears of new ones.
  static void ResetStaticState();
};

}  // namespace Quenvale::GameCore
