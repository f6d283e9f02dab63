#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Thrown if an expression is invalid, or takes far too long on its text.
class PatternError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// A regular expression over UTF-8 text; \w, \d and \b know the letters and digits of all scripts.
class Pattern {
 public:
  struct Match {
    std::size_t start;  // in bytes
    std::size_t length;
    std::vector<std::string> groups;  // the whole match first; "" for a group that took no part
  };

  explicit Pattern(std::string_view expression, bool ignoreCase = false);
  ~Pattern();
  Pattern(Pattern&&) noexcept;
  Pattern& operator=(Pattern&&) noexcept;

  bool IsIn(std::string_view text) const;  // anywhere
  std::optional<Match> First(std::string_view text, std::size_t start = 0) const;
  std::vector<Match> All(std::string_view text) const;
  // The index in Match::groups of the group that is written as (?<name>...).
  std::optional<std::size_t> FindGroup(const std::string& name) const;
  // Replaces every match. In the replacement, $1 or ${1} stands for a group and $$ for a dollar sign.
  std::string Replace(std::string_view text, std::string_view replacement) const;

 private:
  struct Compiled;
  std::unique_ptr<Compiled> compiled;
};

}  // namespace Engine
