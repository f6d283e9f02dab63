#pragma once

#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <utility>

#include "scene/Template.h"
#include "ui/fragments/FragmentKinds.h"
#include "ui/fragments/FragmentOptions.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

// A page that can be opened: its template, and who hands it what it needs before it is seen. An empty one
// opens nothing.
//
//   return FragmentToOpen::Of<ClanInfoFragment>(template, [clan](auto& page) { page.Inject(clan); });
class FragmentToOpen {
 public:
  FragmentToOpen() = default;
  explicit FragmentToOpen(Engine::Template page) : page(std::move(page)) {}

  template <class Page>
  static FragmentToOpen Of(Engine::Template page, std::function<void(Page&)> inject) {
    FragmentToOpen fragment(std::move(page));
    fragment.inject = [inject](Engine::SceneObject& object) { inject(object.Get<Page>()); };
    return fragment;
  }

  explicit operator bool() const { return static_cast<bool>(page); }
  // Still switched off: whoever puts it in its place activates it.
  Engine::SceneObject& Create(Engine::SceneObject& parent) const;

 private:
  Engine::Template page;
  std::function<void(Engine::SceneObject&)> inject;
};

// The page that opens for one kind of player or clan page. The subsystem that has it enters it in the page's
// .cpp:
//
//   const FragmentOpener opener(ClanFragmentKind::Games, "clans/invites/GamesPage");
//
// A page that has to be given something, or that can't always be opened, has a function instead:
//
//   const FragmentOpener opener(PlayerFragmentKind::PlayerEdit, [](const auto& options) { ... });
class FragmentOpener {
 public:
  using Find = std::function<FragmentToOpen(const std::shared_ptr<const Options::FragmentOptions>& options)>;

  template <class Kind>
  FragmentOpener(Kind kind, Find find, std::source_location place = std::source_location::current())
      : FragmentOpener(Utils::FragmentKindUtils::GetFragmentId(kind), std::move(find), place) {}
  template <class Kind>
  FragmentOpener(Kind kind, const char* page, std::source_location place = std::source_location::current())
      : FragmentOpener(
            kind, [page = std::string(page)](const auto&) { return FragmentToOpen(Engine::Template(page)); },
            place) {}

  // Whether the page exists in this game. It may still open only for some players, or with options.
  template <class Kind>
  static bool Knows(Kind kind) {
    return Knows(Utils::FragmentKindUtils::GetFragmentId(kind));
  }

  // Empty if nobody has entered the kind.
  template <class Kind>
  static FragmentToOpen FindFor(Kind kind, const std::shared_ptr<const Options::FragmentOptions>& options) {
    return FindFor(Utils::FragmentKindUtils::GetFragmentId(kind), options);
  }

 private:
  FragmentOpener(std::int32_t fragmentId, Find find, std::source_location place);
  static bool Knows(std::int32_t fragmentId);
  static FragmentToOpen FindFor(std::int32_t fragmentId,
                                const std::shared_ptr<const Options::FragmentOptions>& options);

  std::int32_t fragmentId;
  Find find;
  std::source_location place;
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
