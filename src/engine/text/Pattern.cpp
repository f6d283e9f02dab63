/*
 * Searches texts with PCRE2. The constructor compiles the expression once and prepares the limits
 * and the result block for later searches. First does the matching, and IsIn and All are built on
 * it, while Replace leaves the search to pcre2_substitute. Finding nothing is an ordinary empty
 * result; errors in compiling, matching or replacing become a PatternError. First writes into the
 * shared result block although it is const, so one Pattern must not search in two threads at once.
 */
#include "text/Pattern.h"

// Has to stand before the include, as it makes the plain pcre2 names mean the 8-bit functions.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

#include <new>

namespace Engine {
namespace {

// Limits that stop a runaway pattern after some tens of milliseconds. Normal patterns stay far below.
constexpr std::uint32_t kMostSteps = 1'000'000;
// PCRE2 counts this in units of 1024 bytes, so it is about 20 MB.
constexpr std::uint32_t kMostKilobytes = 20'000;

// Lets a std::unique_ptr release a PCRE2 object by its own function without storing a pointer to
// that function.
template <auto Free>
struct Freeing {
  template <class Thing>
  void operator()(Thing* thing) const {
    Free(thing);
  }
};

PCRE2_SPTR Bytes(std::string_view text) {
  // The library wants an address for an empty text too.
  return reinterpret_cast<PCRE2_SPTR>(text.data() ? text.data() : "");
}

[[noreturn]] void Throw(std::string_view what, int code) {
  PCRE2_UCHAR reason[256] = {};
  pcre2_get_error_message(code, reason, sizeof reason);
  throw PatternError(std::string(what) + ": " + reinterpret_cast<const char*>(reason));
}

}  // namespace

struct Pattern::Compiled {
  std::unique_ptr<pcre2_code, Freeing<pcre2_code_free>> code;
  std::unique_ptr<pcre2_match_context, Freeing<pcre2_match_context_free>> limits;
  std::unique_ptr<pcre2_match_data, Freeing<pcre2_match_data_free>> found;
};

Pattern::Pattern(std::string_view expression, bool ignoreCase) : compiled(std::make_unique<Compiled>()) {
  // Broken UTF-8 in a searched text is no error with these options; it just can't be part of a
  // match. The expression itself has to be valid.
  const std::uint32_t options =
      PCRE2_UTF | PCRE2_UCP | PCRE2_MATCH_INVALID_UTF | (ignoreCase ? PCRE2_CASELESS : 0);
  int error = 0;
  std::size_t place = 0;
  compiled->code.reset(pcre2_compile(Bytes(expression), expression.size(), options, &error, &place, nullptr));
  if (!compiled->code) {
    Throw("Pattern \"" + std::string(expression) + "\", character " + std::to_string(place + 1), error);
  }
  compiled->limits.reset(pcre2_match_context_create(nullptr));
  compiled->found.reset(pcre2_match_data_create_from_pattern(compiled->code.get(), nullptr));
  if (!compiled->limits || !compiled->found) throw std::bad_alloc();
  pcre2_set_match_limit(compiled->limits.get(), kMostSteps);
  pcre2_set_heap_limit(compiled->limits.get(), kMostKilobytes);
}

// These stand here because deleting a Compiled needs its full definition. A Pattern that was moved
// from holds nothing, and can only be assigned to or destroyed.
Pattern::~Pattern() = default;
Pattern::Pattern(Pattern&&) noexcept = default;
Pattern& Pattern::operator=(Pattern&&) noexcept = default;

bool Pattern::IsIn(std::string_view text) const {
  return First(text).has_value();
}

std::optional<Pattern::Match> Pattern::First(std::string_view text, std::size_t start) const {
  pcre2_match_data* found = compiled->found.get();
  // The whole text is passed together with `start`, so that \b, ^ and lookbehinds see what stands
  // before it, and places count from the beginning of `text`.
  const int result =
      pcre2_match(compiled->code.get(), Bytes(text), text.size(), start, 0, found, compiled->limits.get());
  if (result == PCRE2_ERROR_NOMATCH) return std::nullopt;
  if (result < 0) Throw("Pattern match", result);

  const std::size_t* places = pcre2_get_ovector_pointer(found);
  Match match{places[0], places[1] - places[0], {}};
  // Groups that took no part keep their index: "(a)|(b)" in "b" gives "b", "" and "b".
  for (std::uint32_t group = 0; group < pcre2_get_ovector_count(found); ++group) {
    const std::size_t from = places[2 * group], to = places[2 * group + 1];
    match.groups.emplace_back(from == PCRE2_UNSET ? std::string_view() : text.substr(from, to - from));
  }
  return match;
}

std::vector<Pattern::Match> Pattern::All(std::string_view text) const {
  std::vector<Match> matches;
  std::size_t start = 0;
  // An empty match can stand at the very end, so `start` may equal the size: "a*" in "baa" matches
  // at 0 with length 0, at 1 with length 2 and at 3 with length 0.
  while (start <= text.size()) {
    std::optional<Match> match = First(text, start);
    if (!match) break;
    start = match->start + match->length;
    if (match->length == 0) {  // the next one begins a character later
      do ++start;
      while (start < text.size() && (static_cast<unsigned char>(text[start]) & 0xC0) == 0x80);
    }
    matches.push_back(*std::move(match));
  }
  return matches;
}

std::optional<std::size_t> Pattern::FindGroup(const std::string& name) const {
  // The library reads the name up to a zero byte, which a std::string has and a view may not. An
  // unknown name gives a negative code.
  const int group = pcre2_substring_number_from_name(compiled->code.get(), Bytes(name));
  return group > 0 ? std::optional(std::size_t(group)) : std::nullopt;
}

std::string Pattern::Replace(std::string_view text, std::string_view replacement) const {
  const std::uint32_t options =
      PCRE2_SUBSTITUTE_GLOBAL | PCRE2_SUBSTITUTE_UNSET_EMPTY | PCRE2_SUBSTITUTE_OVERFLOW_LENGTH;
  // A first guess. If it is too small, the call reports the size it needs, with room for a final
  // zero, and the next try fits. On success the length leaves that zero out.
  std::string result(text.size() + replacement.size() + 64, '\0');
  while (true) {
    std::size_t length = result.size();
    const int count = pcre2_substitute(compiled->code.get(), Bytes(text), text.size(), 0, options, nullptr,
                                       compiled->limits.get(), Bytes(replacement), replacement.size(),
                                       reinterpret_cast<PCRE2_UCHAR*>(result.data()), &length);
    if (count < 0 && count != PCRE2_ERROR_NOMEMORY) Throw("Pattern replacement", count);
    result.resize(length);  // the result's length, or what the next try needs
    if (count >= 0) return result;
  }
}

}  // namespace Engine
