#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "data/Fields.h"
#include "game/model/utilities/Finite.h"

namespace Quenvale::Emberfield::Model {

// An amount of money. It is used like a double, but is never infinite: the largest double is its limit.
//
//   CurrencyAmount price = data.basePrice * 1.5;
//   if (balance < price) return;
class CurrencyAmount {
 public:
  constexpr CurrencyAmount() = default;
  CurrencyAmount(double value) : value(Utils::Finite(value)) {}
  // 0 if the text isn't a number, which is logged. With `ignoreNullOrEmptyString`, an empty text isn't
  // logged.
  CurrencyAmount(std::string_view text, bool ignoreNullOrEmptyString);

  static CurrencyAmount Zero() { return 0; }
  static CurrencyAmount One() { return 1; }
  static CurrencyAmount Max() { return std::numeric_limits<double>::max(); }

  double Value() const { return value; }
  operator double() const { return value; }
  CurrencyAmount& operator++() { return *this = value + 1; }
  CurrencyAmount& operator--() { return *this = value - 1; }

  int Sign() const { return (value > 0) - (value < 0); }
  CurrencyAmount Ceil() const { return std::ceil(value); }
  CurrencyAmount Floor() const { return std::floor(value); }
  int CompareTo(CurrencyAmount other) const { return (value > other.value) - (value < other.value); }
  std::string ToString() const;

  void Describe(Engine::Fields& field);

 private:
  double value = 0;
};

}  // namespace Quenvale::Emberfield::Model

template <>
struct std::hash<Quenvale::Emberfield::Model::CurrencyAmount> {
  std::size_t operator()(Quenvale::Emberfield::Model::CurrencyAmount amount) const {
    return std::hash<double>()(amount.Value());
  }
};
