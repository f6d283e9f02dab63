/*
 * Reads and writes UTF-8, changes or ignores case, and cuts texts apart. Most of it rests on
 * TakeCodePoint, which takes one character from the front of a view and gives
 * kReplacementCharacter for broken bytes. It shortens the view by at least one byte, so loops that
 * run until the view is empty come to an end. Small reads the table of capitals forwards and
 * Capital reads it backwards, after both have dealt with letters that don't fit it. Trim and Split
 * return views into their argument, which has to outlive them.
 */
#include "text/Unicode.h"

#include <iterator>

namespace Engine {
namespace {

// A range of capitals. `toSmall` is the distance from a capital to its small letter. `step` is 2 where
// capitals and small letters alternate.
struct Capitals {
  char32_t first;
  char32_t last;
  int toSmall;
  int step;
};

// Small stops at the first range around a letter, so ranges must not overlap. Small letters have
// no entries of their own, as Capital calculates back from these.
constexpr Capitals kCapitals[] = {
    // Latin
    {0x0041, 0x005A, 32, 1},
    {0x00C0, 0x00D6, 32, 1},
    {0x00D8, 0x00DE, 32, 1},
    {0x0100, 0x012E, 1, 2},
    {0x0132, 0x0136, 1, 2},
    {0x0139, 0x0147, 1, 2},
    {0x014A, 0x0176, 1, 2},
    {0x0178, 0x0178, -121, 1},
    {0x0179, 0x017D, 1, 2},
    {0x018F, 0x018F, 202, 1},
    {0x01A0, 0x01A4, 1, 2},
    {0x01AF, 0x01AF, 1, 1},
    {0x01CD, 0x01DB, 1, 2},
    {0x01DE, 0x01EE, 1, 2},
    {0x01F8, 0x021E, 1, 2},
    {0x0222, 0x0232, 1, 2},
    {0x1E00, 0x1E94, 1, 2},
    {0x1EA0, 0x1EFE, 1, 2},
    {0xFF21, 0xFF3A, 32, 1},
    // Greek
    {0x0386, 0x0386, 38, 1},
    {0x0388, 0x038A, 37, 1},
    {0x038C, 0x038C, 64, 1},
    {0x038E, 0x038F, 63, 1},
    {0x0391, 0x03A1, 32, 1},
    {0x03A3, 0x03AB, 32, 1},
    // Cyrillic
    {0x0400, 0x040F, 80, 1},
    {0x0410, 0x042F, 32, 1},
    {0x0460, 0x0480, 1, 2},
    {0x048A, 0x04BE, 1, 2},
    {0x04C0, 0x04C0, 15, 1},
    {0x04C1, 0x04CD, 1, 2},
    {0x04D0, 0x052E, 1, 2},
    // Armenian
    {0x0531, 0x0556, 48, 1},
};

constexpr char32_t kSharpS = 0xDF;
constexpr char32_t kCapitalSharpS = 0x1E9E;
constexpr char32_t kDottedCapitalI = 0x130;
constexpr char32_t kDotlessSmallI = 0x131;
constexpr char32_t kFinalSigma = 0x3C2;

char32_t Small(char32_t letter) {
  if (letter == kDottedCapitalI) return U'i';
  if (letter == kCapitalSharpS) return kSharpS;
  for (const Capitals& range : kCapitals) {
    if (letter < range.first || letter > range.last) continue;
    // With a step of 2 only even distances are capitals: 0x0100 becomes 0x0101, while 0x0101 has
    // the distance 1 and stays.
    return (letter - range.first) % range.step == 0 ? letter + range.toSmall : letter;
  }
  return letter;
}

char32_t Capital(char32_t letter) {
  if (letter == kDotlessSmallI) return U'I';
  if (letter == kFinalSigma) return U'Σ';
  for (const Capitals& range : kCapitals) {
    // This is unsigned, so a letter smaller than the distance wraps round to a huge number and
    // fails the check against `last`.
    const char32_t capital = letter - range.toSmall;
    if (capital < range.first || capital > range.last) continue;
    if ((capital - range.first) % range.step == 0) return capital;
  }
  return letter;
}

// Letters that differ in their case alone have the same folded form.
char32_t Folded(char32_t letter) {
  return Small(Capital(letter));
}

bool IsTurkic(std::string_view language) {
  // Only the beginning counts, so "tr-TR" is recognized as well.
  return language.starts_with("tr") || language.starts_with("az");
}

bool IsContinuation(char byte) {
  return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

// How many bytes of `text` equal `other`, ignoring case; npos if `text` starts differently.
std::size_t MatchIgnoringCase(std::string_view text, std::string_view other) {
  // The count is taken from `text`, as it can differ from the size of `other`: İ has two bytes and
  // i has one, yet they match.
  std::string_view rest = text;
  while (!other.empty()) {
    if (rest.empty() || Folded(TakeCodePoint(rest)) != Folded(TakeCodePoint(other))) return std::string::npos;
  }
  return text.size() - rest.size();
}

}  // namespace

// `text` must not be empty. A broken sequence ends before the first byte that doesn't fit, which
// is then read as the start of the next character, so a good letter behind a cut one isn't lost.
char32_t TakeCodePoint(std::string_view& text) {
  const auto lead = static_cast<unsigned char>(text[0]);
  text.remove_prefix(1);
  if (lead < 0x80) return lead;
  // Bytes from 0x80 to 0xBF only continue a character, and 0xC0 and 0xC1 would write an ASCII
  // character in two bytes.
  if (lead < 0xC2 || lead > 0xF4) return kReplacementCharacter;

  const std::size_t following = lead < 0xE0 ? 1 : lead < 0xF0 ? 2 : 3;
  // Keeps the 5, 4 or 3 value bits of the first byte. For é, C3 A9, that is 3, and the loop makes
  // it 3 << 6 | 0x29 = 0xE9.
  char32_t codePoint = lead & (0x3F >> following);
  for (std::size_t i = 0; i < following; ++i) {
    if (text.empty() || !IsContinuation(text[0])) return kReplacementCharacter;
    // The second byte shows forms that are too long, surrogates, and code points beyond Unicode.
    const auto byte = static_cast<unsigned char>(text[0]);
    if (i == 0 && ((lead == 0xE0 && byte < 0xA0) || (lead == 0xED && byte > 0x9F) ||
                   (lead == 0xF0 && byte < 0x90) || (lead == 0xF4 && byte > 0x8F))) {
      return kReplacementCharacter;
    }
    codePoint = codePoint << 6 | (byte & 0x3F);
    text.remove_prefix(1);
  }
  return codePoint;
}

void AppendCodePoint(std::string& text, char32_t codePoint) {
  if (codePoint > 0x10FFFF || (codePoint >= 0xD800 && codePoint < 0xE000)) codePoint = kReplacementCharacter;
  if (codePoint < 0x80) {
    text += static_cast<char>(codePoint);
    return;
  }
  // U+20AC needs two following bytes: E0 | 2, 80 | 02 and 80 | 2C give E2 82 AC.
  const int following = codePoint < 0x800 ? 1 : codePoint < 0x10000 ? 2 : 3;
  const int mark = 0xFF00 >> (following + 1) & 0xFF;  // 110..., 1110..., 11110...
  text += static_cast<char>(mark | codePoint >> (6 * following));
  for (int i = following - 1; i >= 0; --i) text += static_cast<char>(0x80 | (codePoint >> (6 * i) & 0x3F));
}

std::u32string CodePoints(std::string_view text) {
  std::u32string codePoints;
  // A code point takes at least one byte, so this is always enough.
  codePoints.reserve(text.size());
  while (!text.empty()) codePoints += TakeCodePoint(text);
  return codePoints;
}

std::string FromCodePoints(std::u32string_view codePoints) {
  std::string text;
  for (const char32_t codePoint : codePoints) AppendCodePoint(text, codePoint);
  return text;
}

bool IsValidUtf8(std::string_view text) {
  while (!text.empty()) {
    const bool written = text.starts_with("\xEF\xBF\xBD");  // a text may contain U+FFFD itself
    if (TakeCodePoint(text) == kReplacementCharacter && !written) return false;
  }
  return true;
}

// The result can be longer than the text, since U+FFFD takes three bytes and may stand for a
// single broken one.
std::string RepairUtf8(std::string_view text) {
  if (IsValidUtf8(text)) return std::string(text);
  return FromCodePoints(CodePoints(text));
}

// UTF-16 writes code points above 0xFFFF as a pair of units, so "a" and an emoji of one code point
// have the length 3 together.
std::size_t Utf16Length(std::string_view text) {
  std::size_t length = 0;
  while (!text.empty()) length += TakeCodePoint(text) > 0xFFFF ? 2 : 1;
  return length;
}

std::string ToUpper(std::string_view text, std::string_view language) {
  const bool turkic = IsTurkic(language);
  std::string upper;
  upper.reserve(text.size());
  while (!text.empty()) {
    const char32_t letter = TakeCodePoint(text);
    if (letter == kSharpS) {
      // One letter becomes two here, which Capital can't return.
      upper += "SS";
    } else {
      AppendCodePoint(upper, turkic && letter == U'i' ? kDottedCapitalI : Capital(letter));
    }
  }
  return upper;
}

std::string ToLower(std::string_view text, std::string_view language) {
  const bool turkic = IsTurkic(language);
  std::string lower;
  lower.reserve(text.size());
  while (!text.empty()) {
    const char32_t letter = TakeCodePoint(text);
    AppendCodePoint(lower, turkic && letter == U'I' ? kDotlessSmallI : Small(letter));
  }
  return lower;
}

bool EqualsIgnoringCase(std::string_view one, std::string_view other) {
  // Comparing with the size refuses a mere beginning: "abc" and "ab" match in 2 of 3 bytes. A
  // mismatch gives npos, which is no possible size.
  return MatchIgnoringCase(one, other) == one.size();
}

bool StartsWithIgnoringCase(std::string_view text, std::string_view start) {
  return MatchIgnoringCase(text, start) != std::string::npos;
}

bool IsBlank(char32_t codePoint) {
  // No-break spaces and line breaks count as blanks, the zero-width space 0x200B doesn't.
  return (codePoint >= 0x09 && codePoint <= 0x0D) || codePoint == 0x20 || codePoint == 0x85 ||
         codePoint == 0xA0 || codePoint == 0x1680 || (codePoint >= 0x2000 && codePoint <= 0x200A) ||
         codePoint == 0x2028 || codePoint == 0x2029 || codePoint == 0x202F || codePoint == 0x205F ||
         codePoint == 0x3000;
}

std::string_view Trim(std::string_view text) {
  for (std::string_view rest = text; !rest.empty() && IsBlank(TakeCodePoint(rest));) text = rest;
  while (!text.empty()) {
    std::size_t last = text.size() - 1;
    while (last > 0 && IsContinuation(text[last])) --last;
    std::string_view character = text.substr(last);
    // The character found has to reach the end of the text. Stray continuation bytes behind a
    // space lead back to that space, and would be cut off with it otherwise.
    if (!IsBlank(TakeCodePoint(character)) || !character.empty()) break;
    text = text.substr(0, last);
  }
  return text;
}

std::vector<std::string_view> Split(std::string_view text, std::string_view separator) {
  std::vector<std::string_view> pieces;
  // An empty separator would be found at 0 again and again.
  if (separator.empty()) return {text};
  for (std::size_t end; (end = text.find(separator)) != std::string_view::npos;) {
    pieces.push_back(text.substr(0, end));
    text.remove_prefix(end + separator.size());
  }
  // The rest is added even if it is empty, so there is at least one piece, and "a;;b" split at ";"
  // has three. WritePicture counts on the first one.
  pieces.push_back(text);
  return pieces;
}

std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with) {
  // If `what` is empty, Split gives a single piece and the text stays as it is.
  std::string result;
  for (const std::string_view piece : Split(text, what)) {
    // The pieces point into `text`, so only the first one begins where `text` begins.
    if (piece.data() != text.data()) result += with;
    result += piece;
  }
  return result;
}

}  // namespace Engine
