/*
 * Writes numbers from their decimal digits, so that rounding works on those and not on the binary
 * fraction behind them. TryFormatNumber settles the plain form and base 16 first, and turns other
 * numbers into a Decimal. WriteDecimal then sends formats such as "F2" to Fixed, and reads what
 * ReadStandard doesn't know as a Picture. Both round the number before they write it. An invalid
 * format travels back as an empty optional, which FormatNumber replaces by the plain form.
 */
#include "text/NumberFormat.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <vector>

#include "text/Numbers.h"
#include "text/Unicode.h"

namespace Engine {
namespace {

// A number as its decimal digits, without zeros at either end: 0.DIGITS times ten to the power of `point`.
struct Decimal {
  bool negative = false;
  // 123.45 has the digits "12345" and the point 3, 1200 has "12" and 4, 0.05 has "5" and -1. Zero
  // has no digits, no sign and the point 0.
  std::string digits;
  int point = 0;

  bool IsZero() const { return digits.empty(); }

  // The digit that counts ones (0), tens (1), tenths (-1) and so on.
  char DigitAt(int power) const {
    const int index = point - 1 - power;
    return index >= 0 && index < int(digits.size()) ? digits[index] : '0';
  }

  void DropLastZeros() {
    // If there are only zeros, find_last_not_of gives npos, and npos + 1 is 0, so all digits go.
    // The reset then drops the minus too: -0.001 rounded to two decimals is a plain zero.
    digits.erase(digits.find_last_not_of('0') + 1);
    if (digits.empty()) *this = Decimal();
  }

  // Rounds to the first `count` digits.
  void RoundTo(int count) {
    if (count >= int(digits.size())) return;
    // The number is less than half a unit of the last place that is kept: 0.05 without decimals
    // comes here with the count -1.
    if (count < 0) {
      *this = Decimal();
      return;
    }
    const bool up = digits[count] >= '5';
    digits.resize(count);
    if (!up) return DropLastZeros();

    // Rounding up would turn nines at the end into zeros, which aren't kept: 1.296 with two
    // decimals goes from "129" to "12" and then to "13".
    digits.erase(digits.find_last_not_of('9') + 1);
    if (!digits.empty()) {
      ++digits.back();
      return;
    }
    // Only nines were kept, or nothing, so the number grows by a place: 9.99 with one decimal
    // becomes "1" with the point 2, and 0.6 without decimals becomes 1.
    digits = "1";
    ++point;
  }

  void RoundToDecimals(int decimals) { RoundTo(point + decimals); }
};

// Keeps `digits` significant digits. Further digits of a binary fraction are only noise.
Decimal ToDecimal(double number, int digits) {
  // The number has to be finite, and `digits` at least 2, or the text has no point to skip below.
  const std::string text = fmt::format("{:.{}e}", std::abs(number), digits - 1);  // 1.2345e+02
  const std::size_t exponent = text.find('e');
  Decimal decimal;
  decimal.negative = number < 0;
  decimal.digits = text[0] + text.substr(2, exponent - 2);
  // The text has one digit before its point and a Decimal has none, so e+02 gives 3.
  decimal.point = std::stoi(text.substr(exponent + 1)) + 1;
  decimal.DropLastZeros();
  return decimal;
}

Decimal ToDecimal(std::int64_t number) {
  Decimal decimal;
  decimal.negative = number < 0;
  // The minus is cut from the text, because negating the smallest std::int64_t would overflow.
  decimal.digits = fmt::to_string(number).substr(number < 0);
  decimal.point = int(decimal.digits.size());
  decimal.DropLastZeros();
  return decimal;
}

std::string Fixed(Decimal number, int leastDigits, int decimals, bool grouped) {
  number.RoundToDecimals(decimals);
  std::string text = number.negative ? "-" : "";
  // At least one digit stands before the decimals, so 0.5 keeps its "0". Grouping puts commas
  // after the powers 6 and 3 of 1234567.
  for (int power = std::max({number.point, leastDigits, 1}) - 1; power >= 0; --power) {
    text += number.DigitAt(power);
    if (grouped && power > 0 && power % 3 == 0) text += ',';
  }
  if (decimals > 0) text += '.';
  for (int power = -1; power >= -decimals; --power) text += number.DigitAt(power);
  return text;
}

// One part of a format such as "+#;-#;0".
class Picture {
 public:
  // Counts the digit places, which Write has to know before its first digit. The zeros of an
  // exponent are skipped, so they don't count as places.
  explicit Picture(std::string_view text) : text(text) {
    bool afterPoint = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
      if (const std::size_t length = ExponentLength(i)) {
        hasExponent = true;
        i += length - 1;
      } else if (text[i] == '.') {
        afterPoint = true;
      } else if (text[i] == '0' || text[i] == '#') {
        CountDigit(text[i] == '0', afterPoint);
      }
    }
  }

  bool HasDigits() const { return wholeDigits + decimals > 0; }

  // Rounds the number to the digits of this picture. If that has an exponent, takes it out of the number.
  Decimal Rounded(Decimal number, int& exponent) const {
    exponent = 0;
    if (!hasExponent) {
      number.RoundToDecimals(decimals);
      return number;
    }
    // Rounding has to come before the exponent is taken, since it can move the point: 9.996 in
    // "0.00E0" becomes "1" with the point 2, which gives 1.00E1 and not 10.00E0.
    number.RoundTo(wholeDigits + decimals);
    if (number.IsZero()) return number;
    exponent = number.point - wholeDigits;
    number.point = wholeDigits;
    return number;
  }

  // Walks through the picture, with `power` as the place of the next digit. For 5 in "##0" it
  // starts at 2, and both "#" write nothing because only one whole place is shown. For 1234 in "0"
  // it starts at 0, so the digits of the powers 3 to 1 are written before that place.
  std::string Write(const Decimal& number, int exponent) const {
    const int shownWhole = std::max(number.point, leastWhole);
    const int shownDecimals = std::max(int(number.digits.size()) - number.point, leastDecimals);
    int power = wholeDigits - 1;  // of the next digit place
    bool begun = false, afterPoint = false;
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
      const char sign = text[i];
      if (const std::size_t length = ExponentLength(i)) {
        result += ExponentText(text.substr(i, length), exponent);
        i += length - 1;
        continue;
      }
      if (sign != '0' && sign != '#' && sign != '.') {
        result += sign;
        continue;
      }
      // Digits for which the picture has no place stand before its first one.
      if (!begun) {
        for (int above = shownWhole - 1; above > power; --above) result += number.DigitAt(above);
        begun = true;
      }
      if (sign == '.') {
        if (!afterPoint && decimals > 0 && shownDecimals > 0) result += '.';
        afterPoint = true;
        continue;
      }
      if (power >= 0 ? power < shownWhole : -power <= shownDecimals) result += number.DigitAt(power);
      --power;
    }
    return result;
  }

 private:
  // A "0" also forces the places between it and the point: "0#" shows at least two whole digits,
  // ".#0" at least two decimals.
  void CountDigit(bool always, bool afterPoint) {
    if (afterPoint) {
      ++decimals;
      if (always) leastDecimals = decimals;
      return;
    }
    ++wholeDigits;
    if (always || leastWhole > 0) ++leastWhole;
  }

  // The length of "E0", "E+00" and the like; 0 if there is none.
  std::size_t ExponentLength(std::size_t start) const {
    if (text[start] != 'E' && text[start] != 'e') return 0;
    std::size_t zeros = start + 1;
    if (zeros < text.size() && (text[zeros] == '+' || text[zeros] == '-')) ++zeros;
    const std::size_t end = std::min(text.find_first_not_of('0', zeros), text.size());
    return end > zeros ? end - start : 0;
  }

  static std::string ExponentText(std::string_view picture, int exponent) {
    // A minus is shown even if the picture has no sign: -5 in "E00" gives "E-05".
    const std::string_view sign = exponent < 0 ? "-" : picture[1] == '+' ? "+" : "";
    const auto digits = std::count(picture.begin(), picture.end(), '0');
    return fmt::format("{}{}{:0{}}", picture[0], sign, std::abs(exponent), digits);
  }

  std::string_view text;
  int wholeDigits = 0;
  int leastWhole = 0;
  int decimals = 0;
  int leastDecimals = 0;
  bool hasExponent = false;
};

std::optional<std::string> WritePicture(const Decimal& number, std::string_view format) {
  const std::vector<std::string_view> parts = Split(format, ";");
  const auto has = [&](std::size_t part) { return part < parts.size() && !parts[part].empty(); };

  // A part for negative numbers brings its own sign, so no minus is added to it below.
  const bool ownNegativePart = number.negative && has(1);
  const Picture picture(parts[ownNegativePart ? 1 : 0]);
  if (!picture.HasDigits()) return std::nullopt;

  int exponent = 0;
  const Decimal rounded = picture.Rounded(number, exponent);
  // Zero is judged after rounding: -0.001 in "0.0;(0.0);none" gives "none". Without a third part
  // the first one is used, even if the number was negative before.
  if (rounded.IsZero()) return Picture(parts[has(2) ? 2 : 0]).Write(rounded, 0);
  return (rounded.negative && !ownNegativePart ? "-" : "") + picture.Write(rounded, exponent);
}

// A format such as "D2", with up to two digits.
struct Standard {
  char letter;
  std::optional<int> digits;
};

std::optional<Standard> ReadStandard(std::string_view format) {
  if (format.empty() || format.size() > 3) return std::nullopt;
  Standard standard{format[0], std::nullopt};
  if (std::string_view("DdFfNnXxGg").find(standard.letter) == std::string_view::npos) return std::nullopt;
  if (format.size() == 1) return standard;

  int digits = 0;
  const auto [end, error] = std::from_chars(format.data() + 1, format.data() + format.size(), digits);
  if (error != std::errc() || end != format.data() + format.size() || digits < 0) return std::nullopt;
  standard.digits = digits;
  return standard;
}

std::optional<std::string> WriteDecimal(const Decimal& number, std::string_view format) {
  const std::optional<Standard> standard = ReadStandard(format);
  if (!standard) return WritePicture(number, format);
  switch (standard->letter | 0x20) {
    case 'd':
      return Fixed(number, standard->digits.value_or(1), 0, false);
    case 'f':
      return Fixed(number, 1, standard->digits.value_or(2), false);
    case 'n':
      return Fixed(number, 1, standard->digits.value_or(2), true);
    default:
      // Base 16 for a double or float ends here, and so does "G" with digits.
      return std::nullopt;
  }
}

bool IsPlain(std::string_view format) {
  return format.empty() || format == "G" || format == "g";
}

template <class Number>
std::optional<std::string> WriteFloating(Number number, int digits, std::string_view format) {
  // NaN and infinities have no digits to arrange, so they take the plain form whatever the format
  // is, even an invalid one.
  if (IsPlain(format) || !std::isfinite(number)) return NumberText(number);
  return WriteDecimal(ToDecimal(number, digits), format);
}

}  // namespace

std::optional<std::string> TryFormatNumber(double number, std::string_view format) {
  return WriteFloating(number, 15, format);
}

std::optional<std::string> TryFormatNumber(float number, std::string_view format) {
  return WriteFloating(number, 7, format);
}

std::optional<std::string> TryFormatNumber(std::int64_t number, std::string_view format) {
  if (IsPlain(format)) return fmt::to_string(number);
  const std::optional<Standard> standard = ReadStandard(format);
  if (standard && (standard->letter | 0x20) == 'x') {
    // Negative numbers show their two's complement in 64 bits: -1 gives sixteen times "f", also
    // for an int, which is widened before it gets here.
    const std::string digits = fmt::format("{:0{}x}", std::uint64_t(number), standard->digits.value_or(1));
    return standard->letter == 'X' ? ToUpper(digits) : digits;
  }
  return WriteDecimal(ToDecimal(number), format);
}

std::string FormatNumber(double number, std::string_view format) {
  return TryFormatNumber(number, format).value_or(NumberText(number));
}

std::string FormatNumber(float number, std::string_view format) {
  return TryFormatNumber(number, format).value_or(NumberText(number));
}

std::string FormatNumber(std::int64_t number, std::string_view format) {
  return TryFormatNumber(number, format).value_or(fmt::to_string(number));
}

}  // namespace Engine
