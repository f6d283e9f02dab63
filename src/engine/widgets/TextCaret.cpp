#include "widgets/TextCaret.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "application/Application.h"
#include "frame/Clock.h"
#include "lettering/Fonts.h"
#include "pictures/Painter.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Engine {
namespace {

const ComponentType<TextCaret> textCaretType;

constexpr float kWidth = 3;
constexpr double kBlinkSeconds = 0.5;
constexpr Color kSelectionColor{0.3f, 0.55f, 0.95f, 0.4f};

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
  const auto& characters = text->Layout().Styled().characters;
  const Vector2 corner = Object().Rect().LocalRect().min;
  const auto at = [&](float x, const Rectangle& letter) {
    return Rectangle::At(corner + Vector2{x, letter.min.y}, {kWidth, letter.Height()});
  };
  const bool isAtLineEnd = character >= areas.size() || characters[character] == U'\n';
  if (!isAtLineEnd) return at(areas[character].min.x, areas[character]);
  const bool isLineEmpty = character == 0 || characters[character - 1] == U'\n';
  return isLineEmpty ? PlaceOnEmptyLine(character) : at(areas[character - 1].max.x, areas[character - 1]);
}

// No letter shows the line's place: it lies below the line before, or is the first.
Rectangle TextCaret::PlaceOnEmptyLine(std::size_t character) const {
  const TextStyle& style = text->Style();
  const FontFace& font = The<Fonts>().Main(style.isBold);
  const float size = text->Layout().Size();
  const float height = (font.Ascent() + font.Descent()) * size;
  const float distance = font.LineDistance() * style.lineSpacing * size;
  const Rectangle box = Object().Rect().LocalRect();
  const Vector2 share = ShareOf(style.alignment);
  const float x = box.min.x + box.Width() * share.x;
  if (character > 0) return Rectangle::At({x, PlaceBefore(character - 1).min.y - distance}, {kWidth, height});

  const float further =
      static_cast<float>(std::max<std::size_t>(text->Layout().LineCount(), 1) - 1) * distance;
  const float bottom = box.min.y + (box.Height() - height - further) * share.y;
  return Rectangle::At({x, bottom + further}, {kWidth, height});
}

std::size_t TextCaret::NearestPlace(Vector2 localPoint) const {
  std::size_t nearest = 0;
  float shortest = std::numeric_limits<float>::infinity();
  for (std::size_t place = 0; place <= text->Layout().CharacterAreas().size(); ++place) {
    if (text->Layout().Styled().IsWithinInline(place)) continue;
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
