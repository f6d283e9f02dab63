/*
 * Holds the widgets of a two-digit block and a colour set for each of its two looks. Describe
 * lists them as fields, and SetData picks the set. The class keeps neither the number nor the
 * selection, so the caller passes both at each change.
 */
#pragma once

#include <cstdint>

#include "scene/Color.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Events {

// Two digits of a countdown and their unit, such as hours.
class EventsTimeController final : public Engine::Component {
 public:
  void SetData(std::int32_t value, bool selected, bool hideZerosIfNotSelected);

  // Nothing else in the class fills these private fields, so a new widget or colour must join this
  // list.
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, leftClockImage, leftClockText, rightClockImage, rightClockText, descText,
                  defaultZeroColor, defaultColor, defaultBGColor, defaultDescColor, selectedZeroColor,
                  selectedColor, selectedBGColor, selectedDescColor);
  }

 private:
  Engine::Ref<Engine::Image> leftClockImage;
  Engine::Ref<Engine::Text> leftClockText;
  Engine::Ref<Engine::Image> rightClockImage;
  Engine::Ref<Engine::Text> rightClockText;
  Engine::Ref<Engine::Text> descText;

  Engine::Color defaultZeroColor;
  Engine::Color defaultColor;
  Engine::Color defaultBGColor;
  Engine::Color defaultDescColor;
  Engine::Color selectedZeroColor;
  Engine::Color selectedColor;
  Engine::Color selectedBGColor;
  Engine::Color selectedDescColor;
};

}  // namespace Quenvale::GameCore::Features::Events
