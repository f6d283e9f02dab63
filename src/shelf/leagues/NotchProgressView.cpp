/*
 * Keeps a list of notches for each of two pictures and shows as many of each as needed. Notches
 * are made on demand and reused later, so the lists never shrink. The active ones must be shown
 * first, because Show moves its notches to the end of the row.
 */
#include "shelf/leagues/NotchProgressView.h"

#include <algorithm>

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::PVPArena {
namespace {

const Engine::ComponentType<NotchProgressView> notchProgressViewType;

}  // namespace

void NotchProgressView::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, notchTemplate, activeSprite, inactiveSprite);
}

void NotchProgressView::UpdateNotches(std::int32_t totalNotches, std::int32_t activeNotches) {
  // With -1 of 5, this gives 0 active and 5 inactive notches instead of 6 inactive ones.
  const std::int32_t activeCount = std::max(activeNotches, 0);
  Show(active, activeSprite, activeCount);
  Show(inactive, inactiveSprite, totalNotches - activeCount);
}

void NotchProgressView::Show(Notches& notches, CatalogSingleSprite& picture, std::int32_t count) {
  while (std::ssize(notches) < count) {
    auto& made = notchTemplate.Create(Object()).Get<Views::CatalogSpriteView>();
    Engine::Detach(made.SetSprite(picture.TransientInstance()));
    notches.push_back(made);
  }
  for (std::int32_t i = 0; i < std::ssize(notches); ++i) {
    Engine::SceneObject& notch = notches[i]->Object();
    notch.SetActive(i < count);
    if (i < count) notch.SetAsLastSibling();  // otherwise, notches from before would keep their old places
  }
}

}  // namespace Quenvale::GameCore::Features::PVPArena
