/*
 * Ties the quests screen to the fragment system: the start runs Open, and a request to scroll to
 * the top goes to the list.
 */
#pragma once

#include "shelf/quests/screen/QuestsTabsController.h"
#include "ui/fragments/Fragment.h"

namespace Quenvale::GameCore::Features::Quests {

class QuestsFragment final : public Screens::Fragments::CoreFragment {
 public:
  Screens::CoreFragmentKind Kind() const override { return Screens::CoreFragmentKind::Quests; }

  void ResetScroll() { infiniteController->ToTop(); }

  void Describe(Engine::Fields& field) override;

 protected:
  // Open is a task that waits for pictures, so OnStart returns before the screen is complete.
  void OnStart() override { Run(Open()); }
  void ScrollToTopRequest() override { ResetScroll(); }

 private:
  Engine::Task<> Open();

  Engine::Ref<QuestsTabsController> tabsController;
  Engine::Ref<Views::CatalogSpriteView> background;
  Engine::Ref<Views::CatalogSpriteView> decor;
  Engine::Ref<QuestsVerticalInfiniteController> infiniteController;
};

}  // namespace Quenvale::GameCore::Features::Quests
