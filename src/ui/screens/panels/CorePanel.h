#pragma once

#include <memory>
#include <optional>

#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"
#include "ui/fragments/FragmentsController.h"
#include "ui/fragments/FragmentsSystem.h"
#include "ui/screens/panels/PanelFrame.h"
#include "ui/screens/panels/PanelOptions.h"

namespace Quenvale::GameCore::Features::Screens {

namespace Controllers {
class PanelsController;
}

namespace Panels {

// A window over the whole screen. It stands on the root of its template, which is built on core/PanelFrame.
// The panels of a layer lie above each other.
//
// No override has to call the hook here, nor those of Component. In OnCreated the panel already knows its
// layer, and the options with which it was opened.
class CorePanel : public Engine::Component, public BackPress::IBackPressListener {
 public:
  // Answers the close button and the back key. False if the panel doesn't go now: while it still comes in
  // it stays, and it can go only once.
  virtual bool CloseRequest();
  void Close();  // in any case

  // The stack of its pages; null if its template has none.
  const Engine::Ref<Fragments::FragmentsController>& Stack() const { return stack; }

  bool OnBackPress() final { return ProcessBackPress(); }

 protected:
  Controllers::PanelsController& Controller() const { return *controller; }
  PanelFrame& Frame() const { return *frame; }
  const PanelOptions* GivenOptions() const { return options.get(); }  // may be none
  // Opens pages within this panel.
  const Fragments::FragmentsSystem& FragmentsSystem() const { return fragmentsSystem.value(); }

  virtual void Refresh() {}  // the panel that lay above it is gone
  virtual void Showed() {}   // it has come in

  virtual bool ProcessBackPress();
  virtual void Show();
  virtual void Hide();
  void Hided();  // ends the panel: nothing of it can be seen any more

 private:
  friend class Controllers::PanelsController;

  void Enter(Controllers::PanelsController& newController, const Fragments::FragmentCatalog& catalog,
             SharedPanelOptions newOptions);

  Controllers::PanelsController* controller = nullptr;
  SharedPanelOptions options;
  Engine::Ref<PanelFrame> frame;  // null if only the pages can be seen
  Engine::Ref<Fragments::FragmentsController> stack;
  std::optional<Fragments::FragmentsSystem> fragmentsSystem;
  bool processing = false;  // it comes in
  bool closing = false;
};

// A panel that has to be told something.
template <class T>
class CorePanelWithOptions : public CorePanel {
 protected:
  // Those of a new T if it was opened without.
  const T& Options() const {
    static const T none;
    const auto* given = dynamic_cast<const T*>(GivenOptions());
    return given ? *given : none;
  }
};

}  // namespace Panels
}  // namespace Quenvale::GameCore::Features::Screens
