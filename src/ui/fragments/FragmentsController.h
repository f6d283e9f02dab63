#pragma once

#include <cstdint>
#include <vector>

#include "events/Event.h"
#include "motion/Motion.h"
#include "scene/Component.h"
#include "scene/Template.h"
#include "ui/fragments/Fragment.h"
#include "ui/fragments/FragmentsSystem.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

class FragmentControls;

// The stack of a panel's pages. The page on top has the focus and gets the back key. The stack's object is
// inactive until the first page is added.
class FragmentsController final : public Engine::Component {
 public:
  Engine::Event<std::int32_t> FragmentsCountChanged;  // how many there are now
  Engine::Event<> Closed;                             // the last page went, and the controls after it

  // Puts a new page on top, whose object is still inactive. It replaces a page with the same id.
  void AddFragment(Fragment& fragment, const FragmentsSystem& system, const SharedOptions& options = {});

  bool CloseCurrent();  // false if there is no page
  void Close(const Fragment& fragment);
  void CloseAll();
  // Handles the back button: closes the page on top, unless that has something smaller to close.
  void BackRequest();

  std::int32_t FragmentsCount() const { return static_cast<std::int32_t>(fragments.size()); }
  Fragment* CurrentFragment() const { return fragments.empty() ? nullptr : fragments.back().Find(); }
  bool Showed() const { return showed; }
  Engine::SceneObject& Pages() const { return *pages; }  // the parent of all pages

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  friend class Fragment;

  void Show();
  void Hide();
  void Remove(Engine::Ref<Fragment> fragment);

  Engine::Ref<Engine::SceneObject> pages;
  Engine::Ref<FragmentControls> controls;
  Engine::Template loaderTemplate;  // without them pages show no loader and no errors
  Engine::Template errorTemplate;

  std::vector<Engine::Ref<Fragment>> fragments;  // the one on top comes last
  bool showed = false;
  Engine::Motion closing;
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
