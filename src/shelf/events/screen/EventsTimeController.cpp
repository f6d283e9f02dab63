/*
 * Shows a number from 0 to 99 as two separate digits, and colours digits, backgrounds and unit by
 * whether the block is selected.
 */
#include "shelf/events/screen/EventsTimeController.h"

#include <fmt/format.h>

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

const Engine::ComponentType<EventsTimeController> eventsTimeControllerType;

}  // namespace

void EventsTimeController::SetData(std::int32_t value, bool selected, bool hideZerosIfNotSelected) {
  // Padding turns 7 into "07", so there is a character for each of the two texts.
  const std::string digits = fmt::format("{:02}", value);
  leftClockText->SetText(digits.substr(0, 1));
  rightClockText->SetText(digits.substr(1, 1));

  // Looks at the whole value, so the leading 0 of 05 keeps the normal colour.
  const bool isZero = value == 0 && (selected || hideZerosIfNotSelected);
  const Engine::Color color =
      selected ? (isZero ? selectedZeroColor : selectedColor) : (isZero ? defaultZeroColor : defaultColor);
  for (const auto& text : {leftClockText, rightClockText}) text->SetColor(color);
  for (const auto& image : {leftClockImage, rightClockImage}) {
    image->SetColor(selected ? selectedBGColor : defaultBGColor);
  }
  descText->SetColor(selected ? selectedDescColor : defaultDescColor);
}

}  // namespace Quenvale::GameCore::Features::Events
