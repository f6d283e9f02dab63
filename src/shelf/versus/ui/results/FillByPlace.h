#pragma once

#include <functional>
#include <type_traits>
#include <vector>

#include "scene/SceneObject.h"
#include "shelf/versus/ui/VersusStandings.h"

namespace Quenvale::Clans {

// Fills the views with the clans, the best first, and hides views that are left over.
template <class View>
void FillByPlace(const std::vector<Engine::Ref<View>>& views, const VersusEventData& data,
                 const std::type_identity_t<std::function<void(View&, const Clan&)>>& fill) {
  const ClanList clans = VersusStandings::ClansByPlace(data);
  for (std::size_t i = 0; i < views.size(); ++i) {
    views[i]->Object().SetActive(i < clans.size());
    if (i < clans.size()) fill(*views[i], *clans[i]);
  }
}

}  // namespace Quenvale::Clans
