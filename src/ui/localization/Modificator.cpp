#include "ui/localization/Modificator.h"

#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::Localization {
namespace {

// The first character, and what follows it.
struct Cut {
  explicit Cut(std::string_view text) : rest(text) {
    Engine::TakeCodePoint(rest);
    first = text.substr(0, text.size() - rest.size());
  }
  std::string_view first;
  std::string_view rest;
};

std::string WithCapital(std::string_view text, std::string_view language) {
  if (text.empty()) return "";
  const Cut cut(text);
  return Engine::ToUpper(cut.first, language) + Engine::ToLower(cut.rest, language);
}

bool HasCases(std::string_view text) {
  return Engine::ToUpper(text) != Engine::ToLower(text);
}

// An apostrophe belongs to its word: "Don't", "L'or".
bool GoesOnWithWord(std::string_view character) {
  return character == "'" || character == "’" || HasCases(character);
}

// Words all in capitals are names or abbreviations and stay so.
std::string TitleWord(std::string_view word, std::string_view language) {
  const bool isAllCapitals = Engine::ToUpper(word, language) == word;
  return isAllCapitals ? std::string(word) : WithCapital(word, language);
}

std::string ToTitle(std::string_view text, std::string_view language) {
  std::string title;
  while (!text.empty()) {
    std::string_view rest = text;
    if (!HasCases(Cut(text).first)) {
      rest = Cut(text).rest;
      title += text.substr(0, text.size() - rest.size());
    } else {
      while (!rest.empty() && GoesOnWithWord(Cut(rest).first)) rest = Cut(rest).rest;
      title += TitleWord(text.substr(0, text.size() - rest.size()), language);
    }
    text = rest;
  }
  return title;
}

}  // namespace

std::string ChangeCase(std::string_view text, Modificator modificator, std::string_view language) {
  switch (modificator) {
    case Modificator::ToUpper:
      return Engine::ToUpper(text, language);
    case Modificator::ToLower:
      return Engine::ToLower(text, language);
    case Modificator::ToUpperFirst:
      return WithCapital(text, language);
    case Modificator::ToTitle:
      return ToTitle(text, language);
    case Modificator::DontModify:
      break;
  }
  return std::string(text);
}

}  // namespace Quenvale::GameCore::Features::Localization
