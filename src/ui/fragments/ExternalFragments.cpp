/*
 * Reads the list of pages from the settings, keeps the usable entries in their order, and looks up
 * a template by its key.
 */
#include "ui/fragments/ExternalFragments.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Screens {

Engine::Template ExternalFragments::GetCustomFragment(const std::string& fragmentKey) const {
  const auto latestFirst = std::views::reverse(customFragments);
  // With the keys a, b, a, a search for a from the back finds the third entry.
  const auto found = std::ranges::find(latestFirst, fragmentKey, &FragmentWithKey::key);
  return found != latestFirst.end() ? found->fragment : Engine::Template();
}

// A wrong entry does not make the others useless.
void ExternalFragments::Describe(Engine::Fields& field) {
  // Read into a list of its own, so that the logged index counts the wrong entries too.
  std::vector<FragmentWithKey> given;
  field("customFragments", given);
  customFragments.clear();
  for (std::size_t index = 0; index < given.size(); ++index) {
    if (given[index].key.empty() || !given[index].fragment) {
      Logger::Error("Screens", fmt::format("No key or custom fragment with index = {0}", index));
    } else {
      customFragments.push_back(given[index]);
    }
  }
}

}  // namespace Quenvale::GameCore::Features::Screens
