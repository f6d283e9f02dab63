#pragma once

#include "ui/fragments/Fragment.h"

namespace Quenvale::GameCore::Features::DebugMode {

// The debug page, on which the game is tested. It shows the game's own panel, tools of single features, and a
// list of all DebugEntries. Opening the page switches debug mode on.
class DebugModeFragment final : public Screens::Fragments::CoreFragment {
 public:
  Screens::CoreFragmentKind Kind() const override { return Screens::CoreFragmentKind::DebugMode; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, parentObject, entriesRoot, entryTemplate);
  }

 protected:
  void OnStart() override;

 private:
  void CreateDebugModePanel();
  void ListEntries();

  Engine::Ref<Engine::SceneObject> parentObject;  // of the game's panel
  Engine::Ref<Engine::SceneObject> entriesRoot;
  Engine::Template entryTemplate;  // a button
};

}  // namespace Quenvale::GameCore::Features::DebugMode
