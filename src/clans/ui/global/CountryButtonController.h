#pragma once

#include <string>

#include "canvas/CanvasGroup.h"
#include "clans/ui/kit/HintController.h"
#include "widgets/Image.h"
#include "widgets/Toggle.h"

namespace Quenvale::Clans {

// Switches the chat of all players to the player's country and back.
class CountryButtonController final : public Engine::Component {
 public:
  void Inject(const Engine::SpriteHandle& flag) { countryImage->SetSprite(flag); }

  bool CountryToggleValue() const { return toggle->IsOn(); }
  Engine::Event<bool>& OnToggleValueChanged() const { return toggle->ValueChanged; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, toggle, outlineImage, countryImage, fade, disabledAlpha, hintController, enabledKey,
                  disabledKey);
  }

 protected:
  void OnCreated() override;

 private:
  void SetupValues(bool isOn);

  Engine::Ref<Engine::Toggle> toggle;
  Engine::Ref<Engine::Image> outlineImage;
  Engine::Ref<Engine::Image> countryImage;
  Engine::Ref<Engine::CanvasGroup> fade;
  float disabledAlpha = 0.5f;
  Engine::Ref<HintController> hintController;
  std::string enabledKey;
  std::string disabledKey;
};

}  // namespace Quenvale::Clans
