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

// The template of a page, and a function that gives the page its data before it is shown. Without a template,
// nothing opens.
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
  // The new page is inactive. The caller activates it when it is in its place.
  Engine::SceneObject& Create(Engine::SceneObject& parent) const;

 private:
  Engine::Template page;
  std::function<void(Engine::SceneObject&)> inject;
};

// Says which page opens for one kind of player or clan page. It stands in the .cpp of that page:
//
//   const FragmentOpener opener(ClanFragmentKind::Games, "clans/invites/GamesPage");
//
// A page that needs data, or that can't always be opened, has a function instead:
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

  // Empty if the kind has no opener, or if that opens nothing now.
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
