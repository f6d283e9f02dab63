#pragma once

#include <cstdint>
#include <string>

#include "game/model/configuration/ColorViewConfig.h"
#include "scene/SceneObject.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Tower {

// The part of a row that shows how far it is to the next power-up, and what that brings. A power-up is a
// level at which the damage is multiplied.
class PowerUpBar {
 public:
  // The bar is full if `next` isn't higher than `previous`.
  void Show(const Engine::Component& owner, std::int32_t level, std::int32_t previous, std::int32_t next);
  void ShowFull();
  void SetVisible(bool visible) { sliderArea->SetActive(visible); }
  void SetTexts(const std::string& nextLevel, const std::string& itsGain);

  static void LightUp(Engine::Text& description, const Model::ColorViewConfig& colors);

  void Describe(Engine::Fields& field);

 private:
  Engine::Ref<Engine::Slider> slider;
  Engine::Ref<Engine::SceneObject> sliderArea;
  Engine::Ref<Engine::Text> goal;
  Engine::Ref<Engine::Text> gain;
  // The value to which the bar moves. Most refreshes don't change it.
  float target = -1;
};

}  // namespace Quenvale::Emberfield::UI::Tower
