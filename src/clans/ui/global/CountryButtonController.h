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
  Engine::Event<> OnCountryChanged;  // WantedCountry() has changed

  const std::string& OwnCountry() const { return country; }
  std::string WantedCountry() const { return toggle->IsOn() ? country : ""; }  // empty: the whole world

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, toggle, outlineImage, countryImage, fade, disabledAlpha, hintController, enabledKey,
                  disabledKey);
  }

 protected:
  void OnCreated() override;
  void OnFrame() override;

 private:
  void SetupValues(bool isOn);
  void ShowCountry(const std::string& newCountry);

  Engine::Ref<Engine::Toggle> toggle;
  Engine::Ref<Engine::Image> outlineImage;
  Engine::Ref<Engine::Image> countryImage;
  Engine::Ref<Engine::CanvasGroup> fade;
  float disabledAlpha = 0.5f;
  Engine::Ref<HintController> hintController;
  std::string enabledKey;
  std::string disabledKey;
  std::string country;
};

}  // namespace Quenvale::Clans
