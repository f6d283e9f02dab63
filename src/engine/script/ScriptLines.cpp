/*
 * Cuts the bytes of a descriptor into lines: pieces are appended to a buffer until it holds a line
 * break or the input has ended, and lines are taken from its front.
 */
#include "script/ScriptLines.h"

#include <fcntl.h>
#include <poll.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <stdexcept>

namespace Engine {

ScriptLines::ScriptLines(const std::string& file)
    : input(file == "-" ? STDIN_FILENO : open(file.c_str(), O_RDONLY | O_CLOEXEC)) {
  if (input < 0) throw std::runtime_error(std::strerror(errno));
}

ScriptLines::~ScriptLines() {
  if (input != STDIN_FILENO) close(input);
}

bool ScriptLines::IsNextThere() {
  // The timeout of 0 makes poll look without waiting.
  pollfd polled{input, POLLIN, 0};
  while (!HasLine() && poll(&polled, 1, 0) > 0) ReadMore();
  return HasLine();
}

std::optional<std::string> ScriptLines::Next() {
  while (!HasLine()) ReadMore();
  // A blank line still has its line break here, so an empty buffer means the end.
  if (read.empty()) return std::nullopt;
  const std::size_t end = std::min(read.find('\n'), read.size());
  std::string line = read.substr(0, end);
  read.erase(0, end + 1);
  return line;
}

// A signal that interrupts the reading ends the lines, too, since it asks the program to quit.
void ScriptLines::ReadMore() {
  char piece[4096];
  const ssize_t count = ::read(input, piece, sizeof piece);
  ended = count <= 0;
  if (!ended) read.append(piece, static_cast<std::size_t>(count));
}

}  // namespace Engine
