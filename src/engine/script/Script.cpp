/*
 * Runs a script as one coroutine: each line is fetched, matched to a registered command and
 * awaited until that command's task has ended, and only then is the next one fetched. Exceptions
 * from opening the script, looking up a command or running it meet in one handler, which prints
 * them to standard error and quits with status 1.
 */
#include "script/Script.h"

#include <cstdio>
#include <stdexcept>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "frame/Wait.h"
#include "script/ScriptCommand.h"
#include "script/ScriptLines.h"
#include "text/Unicode.h"

namespace Engine {
namespace {

std::string NamesOfCommands() {
  std::string names;
  for (const ScriptCommand* command : ScriptCommand::All()) {
    names.append(names.empty() ? "" : ", ").append(command->name);
  }
  return names;
}

}  // namespace

Task<> Script::Play(std::string file) {
  const bool isHeadless = Application::Current().GetOptions().headless;
  int number = 0;
  std::string line;
  try {
    ScriptLines lines(file);
    co_await NextFrame();
    while (true) {
      // The game has to go on in its window while somebody types the next line.
      if (!isHeadless) co_await Until([&] { return lines.IsNextThere(); });
      const auto next = lines.Next();
      if (!next) break;
      line = *next;
      ++number;
      co_await PlayLine(line);
    }
  } catch (const std::exception& error) {
    const char* source = file == "-" ? "script" : file.c_str();
    // No line has been taken yet, as when the file can't be opened, so there is none to print.
    if (number == 0) {
      std::fprintf(stderr, "%s: %s\n", source, error.what());
    } else {
      std::fprintf(stderr, "%s, line %d: %s: %s\n", source, number, line.c_str(), error.what());
    }
    The<FrameLoop>().Quit(1);
    co_return;
  }
  if (isHeadless) The<FrameLoop>().Quit();
}

Task<> Script::PlayLine(std::string line) {
  const std::string_view trimmed = Trim(line);
  if (trimmed.empty() || trimmed.starts_with('#')) co_return;
  // Without a space, find gives npos: the whole line is the name, and the arguments below are
  // empty. "tap Play" gives "tap" and "Play".
  const std::string_view name = trimmed.substr(0, trimmed.find(' '));
  const ScriptCommand* command = ScriptCommand::Find(name);
  if (!command) throw std::runtime_error("there is no such command; there are " + NamesOfCommands());
  co_await EndOfFrame();  // as a person does, it deals with what was drawn
  co_await command->action(std::string(Trim(trimmed.substr(name.size()))));
}

}  // namespace Engine
