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
  Block<> onShown;     // when it has faded in; never without a fade
};

// Covers a page as long as any requester wants that.
class FragmentLoaderController final : public Engine::Component {
 public:
  // Another request by the same requester changes nothing.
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
