#pragma once

#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::GameCore::Features::Screens::Panels {

// Holds the pages that are opened from anywhere. It shows nothing itself, and closes with its last page.
class FragmentsPanel final : public CorePanel {
 public:
  bool CloseRequest() override { return Stack()->CloseCurrent(); }

 protected:
  void OnCreated() override;
  void Show() override {}
  void Hide() override { Hided(); }
};

}  // namespace Quenvale::GameCore::Features::Screens::Panels
