#pragma once

#include <optional>
#include <string>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"
#include "scene/Color.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

// The look of a loader. Colours that are not given stay as they are.
struct LoaderLook {
  std::string title;
  std::optional<Engine::Color> background;
  std::optional<Engine::Color> textColor;
  bool force = false;  // there at once, without fading in
  Block<> onShown;     // once it has faded in
};

// Covers a page while something is under way, as long as anybody wants that.
class FragmentLoaderController final : public Engine::Component {
 public:
  // A requester that is there already changes nothing.
  void ShowRequest(const void* requester, const LoaderLook& look);
  void HideRequest(const void* requester);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, titleText, background, canvasGroup, spinner);
  }

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  Engine::Ref<Engine::Text> titleText;
  Engine::Ref<Engine::Image> background;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;
  Engine::Ref<Engine::SceneObject> spinner;
  std::vector<const void*> requesters;
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
