/*
 * Creates panels from templates on one layer and keeps them in `panels` until they end. OpenPanel
 * makes a new panel for each call, whereas OpenFragment pushes its page onto a shared
 * FragmentsPanel. A panel that ends calls back into PanelClosed, which takes it off the list and
 * then destroys itself. `isShowed` is set by marked openings and falls back to false when the list
 * runs empty.
 */
#include "ui/screens/controllers/PanelsController.h"

#include <algorithm>

#include "core/resources/ResourceUnloadManager.h"
#include "scene/SceneObject.h"
#include "ui/fragments/GroupFading.h"
#include "ui/screens/panels/FragmentsPanel.h"

namespace Quenvale::GameCore::Features::Screens::Controllers {

void PanelsController::Inject(PanelRootData newRootData, const Fragments::FragmentCatalog& newCatalog,
                              Engine::Template newFragmentsPanel) {
  rootData = std::move(newRootData);
  catalog = &newCatalog;
  fragmentsPanel = std::move(newFragmentsPanel);
}

bool PanelsController::OpenPanel(const Engine::Template& panel, Mark mark,
                                 const Panels::SharedPanelOptions& options) {
  if (!panel || !rootData.root) return false;
  bool opened = false;
  Engine::Guarded("opening the panel " + panel.Name(), [&] {
    CreatePanel(panel, options).Show();
    if (mark == Mark::Showed) SetShowed(true);
    // Set last, so the result stays false if creating or showing the panel throws.
    opened = true;
  });
  return opened;
}

// The page comes first: if that fails, no empty panel lies over the game.
bool PanelsController::OpenFragment(const Fragments::FragmentToOpen& fragment, Mark mark,
                                    const Fragments::SharedOptions& options) {
  if (!fragment || !fragmentsPanel || !rootData.root) return false;
  bool opened = false;
  Engine::Guarded("opening a page", [&] {
    Engine::SceneObject& page = fragment.Create(*rootData.root);
    auto& panel = GetFragmentsPanel();
    if (mark == Mark::Showed) SetShowed(true);
    // An earlier HideRoot may have faded the layer out, and the page would open unseen.
    ShowRoot(true);
    panel.FragmentsSystem().Push(page, options);
    opened = true;
  });
  return opened;
}

// Looks through the whole list, not just its top, so that pages share one stack. A panel found
// here keeps its place in the order.
Panels::CorePanel& PanelsController::GetFragmentsPanel() {
  for (const auto& panel : panels) {
    if (dynamic_cast<Panels::FragmentsPanel*>(panel.Find())) return *panel;
  }
  return CreatePanel(fragmentsPanel, {});
}

Panels::CorePanel& PanelsController::CreatePanel(const Engine::Template& panelTemplate,
                                                 const Panels::SharedPanelOptions& options) {
  // Stays inactive until Enter has run, because OnCreated may use what Enter sets: FragmentsPanel
  // subscribes to its stack there.
  Engine::SceneObject& object = panelTemplate.CreateInactive(*rootData.root);
  auto& panel = object.Get<Panels::CorePanel>();
  panel.Enter(*this, *catalog, options);
  panels.emplace_back(panel);
  object.SetActive(true);
  return panel;
}

void PanelsController::CloseCurrentPanel() {
  if (auto* panel = CurrentPanel()) panel->Close();
}

void PanelsController::DestroyCurrentPanel() {
  if (auto* panel = CurrentPanel()) panel->Hided();
}

bool PanelsController::CloseCurrentFragment() {
  // Goes from the oldest panel to the newest and stops at the first that closes a page, so one
  // call closes one page at most.
  return std::ranges::any_of(
      panels, [](const auto& panel) { return panel->Stack() && panel->Stack()->CloseCurrent(); });
}

void PanelsController::PanelClosed(Panels::CorePanel& panel) {
  // Has to be read before the erase, which changes the current panel.
  const bool wasCurrent = CurrentPanel() == &panel;
  if (std::erase(panels, &panel) == 0) return;
  if (panels.empty()) {
    SetShowed(false);
  } else if (wasCurrent) {
    CurrentPanel()->Refresh();
  }
  // Pages request this themselves.
  if (!dynamic_cast<Panels::FragmentsPanel*>(&panel)) ResourceUnloadManager::RequestUnload();
}

void PanelsController::SetShowed(bool showed) {
  // Raises the event only on a real change: a second marked panel over the first stays silent.
  if (std::exchange(isShowed, showed) != showed) OnShowStateChanged.Raise(showed);
}

void PanelsController::ShowRoot(bool instant) {
  if (instant) {
    GroupFading::ShowAtOnce(*rootData.canvasGroup);
  } else {
    GroupFading::FadeIn(*rootData.canvasGroup);
  }
}

void PanelsController::HideRoot() {
  GroupFading::FadeOut(*rootData.canvasGroup);
}

}  // namespace Quenvale::GameCore::Features::Screens::Controllers
