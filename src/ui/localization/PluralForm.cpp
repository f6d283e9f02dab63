#include "ui/localization/PluralForm.h"

namespace Quenvale::Localization {
namespace {

std::string_view SlavicForm(std::uint64_t count) {
  const bool isTeen = count % 100 >= 11 && count % 100 <= 14;
  if (count % 10 == 1 && !isTeen) return "one";
  if (count % 10 >= 2 && count % 10 <= 4 && !isTeen) return "few";
  return "many";
}

std::string_view ArabicForm(std::uint64_t count) {
  if (count == 0) return "zero";
  if (count == 1) return "one";
  if (count == 2) return "two";
  if (count % 100 >= 3 && count % 100 <= 10) return "few";
  return count % 100 >= 11 ? "many" : "other";
}

}  // namespace

std::string_view PluralForm(std::string_view language, std::int64_t number) {
  const auto bits = static_cast<std::uint64_t>(number);
  const std::uint64_t count = number < 0 ? 0 - bits : bits;
  if (language == "ru" || language == "uk" || language == "be") return SlavicForm(count);
  if (language == "ar") return ArabicForm(count);
  return count == 1 ? "one" : "other";
}

}  // namespace Quenvale::Localization
