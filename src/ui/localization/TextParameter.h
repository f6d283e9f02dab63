#pragma once

#include <concepts>
#include <string>
#include <utility>

namespace Quenvale::GameCore::Features::Localization {

// The value that takes the place of a "{[0]}" in a text: a text or a whole number.
struct TextParameter {
  TextParameter(std::string text) : text(std::move(text)) {}
  TextParameter(const char* text) : text(text) {}
  template <std::integral Number>
    requires(!std::same_as<Number, bool> && !std::same_as<Number, char>)
  TextParameter(Number number) : text(std::to_string(number)) {}

  std::string text;
};

// A name such as "Russian", or empty for the current language.
struct LanguageName {
  std::string name;
};

}  // namespace Quenvale::GameCore::Features::Localization
