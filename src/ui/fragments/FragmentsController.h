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

// The pages of a panel, lying above each other. The one on top has the focus and the back key. In its
// template the stack is switched off: it comes with the first page.
class FragmentsController final : public Engine::Component {
 public:
  Engine::Event<std::int32_t> FragmentsCountChanged;  // how many there are now
  Engine::Event<> Closed;                             // the last page went, and the controls after it

  // A page that was just created, and is still switched off. It takes the place of one with the same id.
  void AddFragment(Fragment& fragment, const FragmentsSystem& system, const SharedOptions& options = {});

  bool CloseCurrent();  // whether there was one
  void Close(const Fragment& fragment);
  void CloseAll();
  // Answers the back button: the page on top may have something smaller to close.
  void BackRequest();

  std::int32_t FragmentsCount() const { return static_cast<std::int32_t>(fragments.size()); }
  Fragment* CurrentFragment() const { return fragments.empty() ? nullptr : fragments.back().Find(); }
  bool Showed() const { return showed; }
  Engine::SceneObject& Pages() const { return *pages; }  // below which they stand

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
