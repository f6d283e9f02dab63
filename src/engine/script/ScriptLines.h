#pragma once

#include <optional>
#include <string>

namespace Engine {

// The lines of a file, or of standard input for "-", where the next one may not have been typed yet.
class ScriptLines {
 public:
  explicit ScriptLines(const std::string& file);  // throws if it can't be opened
  ~ScriptLines();
  ScriptLines(const ScriptLines&) = delete;
  ScriptLines& operator=(const ScriptLines&) = delete;

  // Whether Next returns without waiting.
  bool IsNextThere();
  std::optional<std::string> Next();  // empty after the last line

 private:
  bool HasLine() const { return ended || read.find('\n') != std::string::npos; }
  void ReadMore();

  int input;
  std::string read;  // not returned by Next yet
  bool ended = false;
};

}  // namespace Engine
