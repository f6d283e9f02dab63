#include "game/screens/upgrades/SliderController.h"

#include "game/model/currency/FormatExtensions.h"

namespace Quenvale::Emberfield::UI {

void SliderController::UpdateSliderView(double price, double currencyAmount,
                                        const Engine::SpriteHandle& fullImage,
                                        const Engine::SpriteHandle& image) const {
  const bool isCovered = currencyAmount >= price;  // also true for a price of 0
  slider->SetValue(isCovered ? 1 : static_cast<float>(currencyAmount / price));

  using Model::FormatExtensions::ToBigNumberFormat;
  currencyText->SetText(ToBigNumberFormat(currencyAmount) + '/' + ToBigNumberFormat(price));
  if (fullImage && image) sliderImage->SetSprite(isCovered ? fullImage : image);
}

void SliderController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, slider, sliderImage, currencyText);
}

}  // namespace Quenvale::Emberfield::UI
