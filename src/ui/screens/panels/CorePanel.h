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

// A window over the whole screen. It stands on the root of its template, which is usually built on
// core/PanelFrame. The panels of a layer lie above each other.
//
// Overrides of Component's functions needn't call the base class. In OnCreated, the panel already knows its
// layer and its options.
class CorePanel : public Engine::Component, public BackPress::IBackPressListener {
 public:
  // Called for the close button and the back key. False while the panel still slides in, or is closing
  // already.
  virtual bool CloseRequest();
  void Close();  // in any case

  // The stack of its pages; null if its template has none.
  const Engine::Ref<Fragments::FragmentsController>& Stack() const { return stack; }

  bool OnBackPress() final { return ProcessBackPress(); }

 protected:
  Controllers::PanelsController& Controller() const { return *controller; }
  PanelFrame& Frame() const { return *frame; }
  const PanelOptions* GivenOptions() const { return options.get(); }  // may be null
  // Opens pages within this panel.
  const Fragments::FragmentsSystem& FragmentsSystem() const { return fragmentsSystem.value(); }

  virtual void Refresh() {}  // the panel above this one has closed
  virtual void Showed() {}   // this panel has slid in

  virtual bool ProcessBackPress();
  virtual void Show();
  virtual void Hide();
  void Hided();  // destroys the panel at once

 private:
  friend class Controllers::PanelsController;

  void Enter(Controllers::PanelsController& newController, const Fragments::FragmentCatalog& catalog,
             SharedPanelOptions newOptions);

  Controllers::PanelsController* controller = nullptr;
  SharedPanelOptions options;
  Engine::Ref<PanelFrame> frame;  // null if only the pages can be seen
  Engine::Ref<Fragments::FragmentsController> stack;
  std::optional<Fragments::FragmentsSystem> fragmentsSystem;
  bool processing = false;  // while it slides in
  bool closing = false;
};

template <class T>
class CorePanelWithOptions : public CorePanel {
 protected:
  // The given options, or T's defaults if there are none.
  const T& Options() const {
    static const T none;
    const auto* given = dynamic_cast<const T*>(GivenOptions());
    return given ? *given : none;
  }
};

}  // namespace Panels
}  // namespace Quenvale::GameCore::Features::Screens
