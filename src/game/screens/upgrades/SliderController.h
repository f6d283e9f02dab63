#pragma once

#include "pictures/SpriteHandle.h"
#include "widgets/Image.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI {

// A part of a row: how much of a price the player has, as a bar and in numbers.
struct SliderController {
  Engine::OptionalRef<Engine::Slider> slider;  // from 0 to 1
  Engine::OptionalRef<Engine::Image> sliderImage;
  Engine::OptionalRef<Engine::Text> currencyText;

  // The bar shows `fullImage` if the player can pay, otherwise `image`. Without both, its picture doesn't
  // change.
  void UpdateSliderView(double price, double currencyAmount, const Engine::SpriteHandle& fullImage = {},
                        const Engine::SpriteHandle& image = {}) const;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::UI
