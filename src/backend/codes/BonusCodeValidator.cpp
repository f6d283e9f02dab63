#include "backend/codes/BonusCodeValidator.h"

#include <algorithm>

#include "text/Unicode.h"

namespace Quenvale::GameCore {
namespace {

std::vector<Engine::Pattern> Compile(const std::vector<std::string>& expressions) {
  return {expressions.begin(), expressions.end()};
}

bool AnyIn(const std::vector<Engine::Pattern>& patterns, const std::string& text) {
  return !text.empty() &&
         std::ranges::any_of(patterns, [&](const Engine::Pattern& pattern) { return pattern.IsIn(text); });
}

}  // namespace

BonusCodeValidator::BonusCodeValidator(const BonusCodePatternsConfig& config)
    : config(config),
      linkPatterns(Compile(config.bonusLinkPatterns)),
      codePatterns(Compile(config.bonusCodePatterns)) {}

DataValidationType BonusCodeValidator::ValidateCodeOrLink(const std::string& text) const {
  if (CheckUrlValid(text)) return DataValidationType::Link;
  return CheckCodeValid(text) ? DataValidationType::Code : DataValidationType::None;
}

bool BonusCodeValidator::CheckUrlValid(const std::string& url) const {
  return AnyIn(linkPatterns, url);
}

bool BonusCodeValidator::CheckCodeValid(const std::string& code) const {
  const auto isSame = [&](const std::string& promo) { return Engine::EqualsIgnoringCase(promo, code); };
  return !code.empty() && (std::ranges::any_of(config.promoCodes, isSame) || AnyIn(codePatterns, code));
}

std::optional<std::string> BonusCodeValidator::ParseCodeFromLink(const std::string& link) const {
  for (const Engine::Pattern& pattern : linkPatterns) {
    const auto group = pattern.FindGroup(config.codeKey);
    const auto match = group ? pattern.First(link) : std::nullopt;
    if (match && !match->groups[*group].empty()) return match->groups[*group];
  }
  return std::nullopt;
}

}  // namespace Quenvale::GameCore
