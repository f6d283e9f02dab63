#pragma once

#include <string>

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

struct LocalizationKeys {
  static constexpr auto ErrorCommonTitle = "CLANS_ERROR_COMMON_TITLE";
  static constexpr auto ErrorCommonDescription = "CLANS_ERROR_COMMON_DESCRIPTION";
};

// Covers a page on which something went wrong, until the player tries again.
class FragmentErrorController final : public Engine::Component {
 public:
  // Does nothing if `repeat` is empty, or while another error is shown.
  void Show(Block<> repeat, const std::string& titleKey, const std::string& messageKey);
  void Hide();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, titleText, messageText, repeatButton, canvasGroup);
  }

 protected:
  void OnCreated() override;

 private:
  void Repeat();

  Engine::Ref<Engine::Text> titleText;
  Engine::Ref<Engine::Text> messageText;
  Engine::Ref<Engine::Button> repeatButton;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;
  Block<> repeatBlock;  // empty while no error is shown
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
