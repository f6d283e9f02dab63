/*
 * Turns text into an amount and back, and keeps what it reads within the finite range.
 */
#include "game/model/currency/CurrencyAmount.h"

#include "core/results/Logger.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::Model {

CurrencyAmount::CurrencyAmount(std::string_view text, bool ignoreNullOrEmptyString) {
  if (const auto parsed = Engine::ParseDouble(text)) {
    value = Utils::Finite(*parsed);
  } else if (!text.empty() || !ignoreNullOrEmptyString) {
    GameCore::Logger::Warning("CurrencyAmount", "Currency Amount not parsed: " + std::string(text));
  }
}

std::string CurrencyAmount::ToString() const {
  return Engine::NumberText(value);
}

void CurrencyAmount::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, value);
  // Reading fills the field directly, past the constructors, so the limit has to be applied again
  // here.
  value = Utils::Finite(value);
}

}  // namespace Quenvale::Emberfield::Model
