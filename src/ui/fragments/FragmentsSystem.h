#pragma once

#include <memory>
#include <string>
#include <vector>

#include "scene/Ref.h"
#include "ui/fragments/ExternalFragments.h"
#include "ui/fragments/FragmentToOpen.h"

namespace Quenvale::GameCore::Features::Screens {

struct CoreFragments;

namespace Fragments {

class FragmentsController;
using SharedOptions = std::shared_ptr<const Options::FragmentOptions>;

// Pages of the game core come from the settings, pages of players and clans from their FragmentOpener, and
// pages with a key from an ICustomFragmentProvider.
class FragmentCatalog {
 public:
  FragmentCatalog(const CoreFragments& coreFragments, const ExternalFragments& externalFragments)
      : coreFragments(coreFragments), customFragmentProviders{&externalFragments} {}

  // Empty if there is no such page, or if it can't open now.
  FragmentToOpen Find(CoreFragmentKind kind, const SharedOptions& options) const;
  FragmentToOpen Find(PlayerFragmentKind kind, const SharedOptions& options) const {
    return FragmentOpener::FindFor(kind, options);
  }
  FragmentToOpen Find(ClanFragmentKind kind, const SharedOptions& options) const {
    return FragmentOpener::FindFor(kind, options);
  }
  FragmentToOpen Find(const std::string& fragmentKey, const SharedOptions& options) const;

  // Providers are asked in the order in which they were added.
  void AddCustomFragmentProvider(const ICustomFragmentProvider& provider);
  void RemoveCustomFragmentProvider(const ICustomFragmentProvider& provider);

 private:
  const CoreFragments& coreFragments;
  std::vector<const ICustomFragmentProvider*> customFragmentProviders;
};

// Opens pages on one stack. ShowFragment and Show return whether one has opened.
//
//   System().ShowFragment(CoreFragmentKind::Languages);
//
// Functions that need types of another subsystem, such as ShowClanInfo(system, clan), belong to that
// subsystem and call Show.
class FragmentsSystem {
 public:
  FragmentsSystem(FragmentsController& stack, const FragmentCatalog& catalog);

  // `kind` is a value of the enumerations in FragmentKinds.h, or the key of a custom page.
  template <class Kind>
  bool ShowFragment(const Kind& kind, const SharedOptions& options = {}) const {
    return Show(catalog->Find(kind, options), options);
  }
  // Creates the page, hands it what it needs, and puts it on top.
  bool Show(const FragmentToOpen& fragment, const SharedOptions& options = {}) const;
  // Puts an existing page on top.
  void Push(Engine::SceneObject& page, const SharedOptions& options = {}) const;

  bool CloseCurrentFragment() const;

 private:
  Engine::Ref<FragmentsController> stack;
  const FragmentCatalog* catalog;
};

}  // namespace Fragments
}  // namespace Quenvale::GameCore::Features::Screens
