#pragma once

#include <optional>
#include <string>

namespace Engine {

// The lines of a file or, for "-", of standard input, where the next one may still have to be written.
class ScriptLines {
 public:
  explicit ScriptLines(const std::string& file);  // throws if it can't be read
  ~ScriptLines();
  ScriptLines(const ScriptLines&) = delete;
  ScriptLines& operator=(const ScriptLines&) = delete;

  // Whether Next answers without waiting.
  bool IsNextThere();
  std::optional<std::string> Next();  // none after the last

 private:
  bool HasLine() const { return ended || read.find('\n') != std::string::npos; }
  void ReadMore();

  int input;
  std::string read;  // and not yet given out
  bool ended = false;
};

}  // namespace Engine
