/*
 * Sends lines through ContextDebug and gathers what reaches the engine's log as level, speaker and
 * message, so "0Shop: 12" is level 0 from Shop. An object speaks under its class name, without
 * template arguments.
 */
#include <gtest/gtest.h>

#include <stdexcept>
#include <string>
#include <vector>

#include "application/Application.h"
#include "tools/services/ContextDebug.h"

namespace {

namespace ContextDebug = ToolsCollection::ContextDebug;

template <class T>
class Speaker {};

TEST(ContextDebugTest, LinesNameWhoSpeaksUntilTheSwitchIsOff) {
  Engine::Application application;
  std::vector<std::string> lines;
  Engine::The<Engine::Log>().listener = [&](Engine::LogLevel level, std::string_view tag,
                                            std::string_view message) {
    lines.push_back(std::to_string(static_cast<int>(level)) + std::string(tag) + ": " + std::string(message));
  };

  ContextDebug::Log("Shop", 12);
  ContextDebug::WarningMsg(Speaker<std::string>(), "is closed");
  ContextDebug::ExceptionMsg(Speaker<int>(), std::runtime_error("is on fire"));
  // The switch also silences lines written straight to Engine::Log, so neither of the next two
  // arrives. Lines sent meanwhile are dropped, not delivered later.
  ContextDebug::SetDebugState(false);
  ContextDebug::Error("Shop", "is gone");
  Engine::Log::Error("Town", "is gone, too");
  ContextDebug::SetDebugState(true);
  ContextDebug::Exception("Shop", "is back");

  EXPECT_EQ(lines, (std::vector<std::string>{"0Shop: 12", "1Speaker: is closed", "2Speaker: is on fire",
                                             "2Shop: is back"}));
}

}  // namespace
