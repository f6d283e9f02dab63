#include "script/Script.h"

#include <poll.h>
#include <unistd.h>

#include <cstdio>
#include <fstream>
#include <iostream>
#include <stdexcept>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "frame/Wait.h"
#include "script/ScriptCommand.h"
#include "text/Unicode.h"

namespace Engine {
namespace {

// A window has to go on while somebody thinks about the next line.
bool HasInput() {
  pollfd input{STDIN_FILENO, POLLIN, 0};
  return std::cin.rdbuf()->in_avail() > 0 || poll(&input, 1, 0) != 0;
}

std::string NamesOfCommands() {
  std::string names;
  for (const ScriptCommand* command : ScriptCommand::All()) {
    names.append(names.empty() ? "" : ", ").append(command->name);
  }
  return names;
}

}  // namespace

Task<> Script::Play(std::string file) {
  const bool isInput = file == "-";
  std::ifstream lines;
  if (!isInput) lines.open(file);

  int number = 0;
  std::string line;
  try {
    if (!isInput && !lines) throw std::runtime_error("there is no such file");
    co_await NextFrame();
    while (true) {
      if (isInput && !Application::Current().GetOptions().headless) co_await Until(HasInput);
      if (!std::getline(isInput ? std::cin : lines, line)) break;
      ++number;
      co_await PlayLine(line);
    }
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s, line %d: %s: %s\n", isInput ? "script" : file.c_str(), number, line.c_str(),
                 error.what());
    The<FrameLoop>().Quit(1);
    co_return;
  }
  if (Application::Current().GetOptions().headless) The<FrameLoop>().Quit();
}

Task<> Script::PlayLine(std::string line) {
  const std::string_view trimmed = Trim(line);
  if (trimmed.empty() || trimmed.starts_with('#')) co_return;
  const std::string_view name = trimmed.substr(0, trimmed.find(' '));
  const ScriptCommand* command = ScriptCommand::Find(name);
  if (!command) throw std::runtime_error("there is no such command; there are " + NamesOfCommands());
  co_await EndOfFrame();  // as a person does, it deals with what was drawn
  co_await command->action(std::string(Trim(trimmed.substr(name.size()))));
}

}  // namespace Engine
