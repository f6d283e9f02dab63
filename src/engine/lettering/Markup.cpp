#include "lettering/Markup.h"

#include <algorithm>
#include <charconv>

#include "text/Unicode.h"

namespace Engine {

namespace {

constexpr float kLargestPlace = 100;

// Removes `front` from the text; false if the text doesn't begin with it.
bool Take(std::string_view& text, std::string_view front) {
  if (!text.starts_with(front)) return false;
  text.remove_prefix(front.size());
  return true;
}

template <class Number>
bool TakeNumber(std::string_view& text, Number& number) {
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc()) return false;
  text.remove_prefix(static_cast<std::size_t>(end - text.data()));
  return true;
}

class MarkupReader {
 public:
  explicit MarkupReader(StyledText& result) : result(result) {}

  void Read(std::string_view text) {
    while (!text.empty()) {
      if (text.front() == '<' && ReadTag(text)) continue;
      AddCharacter(TakeCodePoint(text));
    }
  }

  void AddCharacter(char32_t character) {
    if (character == U'\r') return;  // part of a Windows line end
    const bool isControl = character < U' ' && character != U'\n';
    result.characters.push_back(isControl ? U' ' : character);
  }

 private:
  // Applies and removes the tag at the beginning; false if it isn't valid.
  bool ReadTag(std::string_view& text) {
    const std::size_t end = text.find('>');
    if (end == std::string_view::npos) return false;
    if (!Follow(text.substr(1, end - 1))) return false;
    text.remove_prefix(end + 1);
    return true;
  }

  bool Follow(std::string_view tag) {
    if (tag == "b") return SetBold(true);
    if (tag == "/b") return SetBold(false);
    if (tag == "/color") return EndColor();
    if (Take(tag, "color=#")) return BeginColor(tag);
    if (Take(tag, "sprite=")) return AddSprite(tag);
    if (Take(tag, "quad width=")) return AddEmptyPlace(tag);
    return false;
  }

  bool SetBold(bool bold) {
    isBold = bold;
    return BeginRun();
  }
  bool BeginColor(std::string_view hex) {
    const auto color = Color::FromHex(hex);
    if (!color) return false;
    colors.push_back(*color);
    return BeginRun();
  }
  bool EndColor() {
    if (!colors.empty()) colors.pop_back();
    return BeginRun();
  }
  bool AddSprite(std::string_view tag) {
    std::size_t number = 0;
    if (!TakeNumber(tag, number) || !tag.empty()) return false;
    result.inlines.push_back({.position = result.characters.size(), .sprite = number});
    result.characters.push_back(StyledText::kPlaceholder);
    return true;
  }
  bool AddEmptyPlace(std::string_view tag) {
    Vector2 size;
    if (!TakeNumber(tag, size.x) || !Take(tag, " height=") || !TakeNumber(tag, size.y) || !tag.empty()) {
      return false;
    }
    const bool isSound = size.x >= 0 && size.x <= kLargestPlace && size.y >= 0 && size.y <= kLargestPlace;
    if (!isSound) return false;
    result.inlines.push_back({.position = result.characters.size(), .size = size});
    result.characters.push_back(StyledText::kPlaceholder);
    return true;
  }

  bool BeginRun() {
    if (result.runs.back().start != result.characters.size()) result.runs.emplace_back();
    result.runs.back() = {result.characters.size(), isBold,
                          colors.empty() ? std::nullopt : std::optional(colors.back())};
    return true;
  }

  StyledText& result;
  std::vector<Color> colors;
  bool isBold = false;
};

void Clear(StyledText& text) {
  text.characters.clear();
  text.inlines.clear();
  text.runs.assign(1, {});
}

}  // namespace

bool StyledText::IsWithinInline(std::size_t place) const {
  return std::ranges::any_of(inlines, [place](const Inline& each) {
    return place > each.position && place < each.position + each.length;
  });
}

void ReadMarkup(std::string_view text, StyledText& result) {
  Clear(result);
  MarkupReader(result).Read(text);
}

void ReadPlain(std::string_view text, StyledText& result) {
  Clear(result);
  MarkupReader reader(result);
  while (!text.empty()) reader.AddCharacter(TakeCodePoint(text));
}

}  // namespace Engine
