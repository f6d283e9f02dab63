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

  // The bar has the full image once the price is covered. Without both images it stays as it is.
  void UpdateSliderView(double price, double currencyAmount, const Engine::SpriteHandle& fullImage = {},
                        const Engine::SpriteHandle& image = {}) const;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::UI
