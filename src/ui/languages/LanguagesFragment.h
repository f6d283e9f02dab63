#pragma once

#include <map>
#include <string>

#include "ui/fragments/Fragment.h"
#include "ui/languages/LanguageFlagController.h"

namespace Quenvale::GameCore::Features::Settings {

// The page on which the player chooses his language. A tap on a language makes it ready, a second one
// confirms it, and one elsewhere takes it back.
class LanguagesFragment final : public Screens::Fragments::CoreFragment {
 public:
  Screens::CoreFragmentKind Kind() const override { return Screens::CoreFragmentKind::Languages; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void Hide(Block<> onHide) override;

 private:
  void OnLateFrame() override;
  void CreateFlags();
  void Refresh();
  void OnFlagRequest(const std::string& code);
  void Confirm();
  void Cancel();
  void CoverFlag();

  Engine::Ref<Engine::Text> currentLanguageText;
  Engine::Ref<Engine::SceneObject> flagsRoot;
  Engine::Template flagTemplate;
  Engine::Ref<Engine::Button> inputBlockerButton;  // takes the taps that nothing else takes
  Engine::Ref<Engine::Button> selectButton;        // lies over the language that is ready

  std::map<std::string, Engine::Ref<LanguageFlagController>> flagsList;  // by the language's code
  std::string lastClickedFlag;  // the one that is ready; empty for none
};

}  // namespace Quenvale::GameCore::Features::Settings
