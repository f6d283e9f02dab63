#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "backend/codes/BonusCodePatternsConfig.h"
#include "data/Names.h"
#include "text/Pattern.h"

namespace Quenvale::GameCore {

enum class DataValidationType : std::int32_t { None = 0, Link = 1, Code = 2 };
ENGINE_NAMES(DataValidationType, None, Link, Code)

// Tells bonus codes and links with such codes from other texts, without asking the server.
class BonusCodeValidator {
 public:
  explicit BonusCodeValidator(const BonusCodePatternsConfig& config);

  DataValidationType ValidateCodeOrLink(const std::string& text) const;
  bool CheckUrlValid(const std::string& url) const;
  bool CheckCodeValid(const std::string& code) const;
  std::optional<std::string> ParseCodeFromLink(const std::string& link) const;

 private:
  const BonusCodePatternsConfig& config;
  std::vector<Engine::Pattern> linkPatterns;
  std::vector<Engine::Pattern> codePatterns;
};

}  // namespace Quenvale::GameCore
