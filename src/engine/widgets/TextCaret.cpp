#include "widgets/TextCaret.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "application/Application.h"
#include "frame/Clock.h"
#include "pictures/Painter.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Engine {
namespace {

const ComponentType<TextCaret> type;

constexpr float kWidth = 3;
constexpr double kBlinkSeconds = 0.5;
constexpr Color kSelectionColor{0.3f, 0.55f, 0.95f, 0.4f};

// Where the first letter will stand, in shares of the rectangle.
Vector2 StartOf(TextAlignment alignment) {
  const int place = static_cast<int>(alignment);  // row by row from the top left
  return {static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2};
}

}  // namespace

void TextCaret::Show(const Text& newText, std::size_t newCaret, std::size_t newStart, std::size_t newEnd) {
  text = newText;
  caret = newCaret;
  selectionStart = newStart;
  selectionEnd = newEnd;
  shownSince = The<Clock>().RealTime();
}

Rectangle TextCaret::PlaceBefore(std::size_t character) const {
  const auto& areas = text->Layout().CharacterAreas();
  const Rectangle box = Object().Rect().LocalRect();
  const Vector2 start = StartOf(text->Style().alignment) * box.Size();
  if (areas.empty()) {
    const float height = text->Style().size;
    const Vector2 corner{start.x, start.y - height * StartOf(text->Style().alignment).y};
    return Rectangle::At(box.min + corner, {kWidth, height});
  }

  const bool isBehindAll = character >= areas.size();
  const Rectangle& letter = isBehindAll ? areas.back() : areas[character];
  Vector2 corner{isBehindAll ? letter.max.x : letter.min.x, letter.min.y};
  const bool endsWithNewLine = text->Layout().Styled().characters.back() == U'\n';
  if (isBehindAll && endsWithNewLine) corner = {start.x, letter.min.y - letter.Height()};
  return Rectangle::At(box.min + corner, {kWidth, letter.Height()});
}

std::size_t TextCaret::NearestPlace(Vector2 localPoint) const {
  std::size_t nearest = 0;
  float shortest = std::numeric_limits<float>::infinity();
  for (std::size_t place = 0; place <= text->Layout().CharacterAreas().size(); ++place) {
    const Vector2 way = PlaceBefore(place).Center() - localPoint;
    constexpr float kLineWeight = 100;  // first the line, then the place in it
    const float distance = std::abs(way.x) + std::abs(way.y) * kLineWeight;
    if (distance >= shortest) continue;
    shortest = distance;
    nearest = place;
  }
  return nearest;
}

void TextCaret::Draw(Painter& painter) {
  if (!text) return;
  const auto& areas = text->Layout().CharacterAreas();
  const Vector2 corner = Object().Rect().LocalRect().min;
  for (std::size_t i = selectionStart; i < std::min(selectionEnd, areas.size()); ++i) {
    painter.Fill({areas[i].min + corner, areas[i].max + corner}, kSelectionColor);
  }
  const double time = The<Clock>().RealTime() - shownSince;
  if (std::fmod(time, 2 * kBlinkSeconds) < kBlinkSeconds) painter.Fill(PlaceBefore(caret), text->GetColor());
}

}  // namespace Engine
