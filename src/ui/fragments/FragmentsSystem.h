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

// Knows which page opens for what: those of the game core from the settings, those of players and clans from
// their openers, and those with a key from whoever has them.
class FragmentCatalog {
 public:
  FragmentCatalog(const CoreFragments& coreFragments, const ExternalFragments& externalFragments)
      : coreFragments(coreFragments), customFragmentProviders{&externalFragments} {}

  // Empty if nothing opens.
  FragmentToOpen Find(CoreFragmentKind kind, const SharedOptions& options) const;
  FragmentToOpen Find(PlayerFragmentKind kind, const SharedOptions& options) const {
    return FragmentOpener::FindFor(kind, options);
  }
  FragmentToOpen Find(ClanFragmentKind kind, const SharedOptions& options) const {
    return FragmentOpener::FindFor(kind, options);
  }
  FragmentToOpen Find(const std::string& fragmentKey, const SharedOptions& options) const;

  // Asked in the order in which they were added.
  void AddCustomFragmentProvider(const ICustomFragmentProvider& provider);
  void RemoveCustomFragmentProvider(const ICustomFragmentProvider& provider);

 private:
  const CoreFragments& coreFragments;
  std::vector<const ICustomFragmentProvider*> customFragmentProviders;
};

// Opens pages on one stack. Each operation says whether a page came.
//
//   System().ShowFragment(CoreFragmentKind::Languages);
//
// Operations that take the types of another subsystem, like ShowClanInfo(system, clan), are functions of that
// subsystem on Show.
class FragmentsSystem {
 public:
  FragmentsSystem(FragmentsController& stack, const FragmentCatalog& catalog);

  // Kind: one of the three enumerations, or the key of a custom page.
  template <class Kind>
  bool ShowFragment(const Kind& kind, const SharedOptions& options = {}) const {
    return Show(catalog->Find(kind, options), options);
  }
  // Creates the page, hands it what it needs, and puts it on top.
  bool Show(const FragmentToOpen& fragment, const SharedOptions& options = {}) const;
  // The last step alone.
  void Push(Engine::SceneObject& page, const SharedOptions& options = {}) const;

  bool CloseCurrentFragment() const;

 private:
  Engine::Ref<FragmentsController> stack;
  const FragmentCatalog* catalog;
};

}  // namespace Fragments
}  // namespace Quenvale::GameCore::Features::Screens
