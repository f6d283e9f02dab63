#pragma once

#include <cstdint>
#include <string>

#include "game/model/configuration/ColorViewConfig.h"
#include "scene/SceneObject.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Tower {

// A part of a row: how far it is to the next level at which the damage is multiplied, which level that is,
// and what it brings. Reaching it makes the row's description light up.
class PowerUpBar {
 public:
  // From the last such level to the next one. Without a distance the bar is full.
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
  float target = -1;  // to which the bar moves; rows are refreshed much more often than it changes
};

}  // namespace Quenvale::Emberfield::UI::Tower
