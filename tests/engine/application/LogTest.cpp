#include <gtest/gtest.h>

#include <algorithm>
#include <stdexcept>
#include <string>
#include <thread>
#include <vector>

#include "application/Application.h"
#include "application/Log.h"
#include "data/Files.h"
#include "support/ScratchFolder.h"

namespace {

using Engine::Log;
using Engine::The;

TEST(Log, WritesOneLineAnEntryFromEveryThread) {
  const ScratchFolder scratch;
  const auto path = scratch.path / "log.txt";
  Engine::Application application({.dataFolder = scratch.path});
  EXPECT_FALSE(Engine::FileExists(path)) << "made with the first entry";

  std::vector<std::string> heard;
  The<Log>().listener = [&](Engine::LogLevel, std::string_view tag, std::string_view message) {
    heard.push_back(std::string(tag) + ": " + std::string(message));
  };
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([] {
      for (int line = 0; line < 3; ++line) Log::Info("Test", "two\nlines");
    });
  }
  for (std::thread& thread : threads) thread.join();
  Engine::Guarded("Shop", [] { throw std::runtime_error("sold out"); });
  The<Log>().SetEnabled(false);
  Log::Error("Test", "silent");

  EXPECT_EQ(heard.size(), 13u);
  EXPECT_EQ(heard.back(), "Shop: sold out");
  const std::string text = Engine::ReadFile(path);
  EXPECT_EQ(std::count(text.begin(), text.end(), '\n'), 13);
  EXPECT_TRUE(text.ends_with(" error Shop: sold out\n")) << text;
}

}  // namespace
