#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "application/Application.h"
#include "data/Files.h"
#include "device/LinkOpener.h"
#include "frame/FrameLoop.h"
#include "support/ScratchFolder.h"

namespace {

Engine::Task<> Open(std::string* story) {
  co_await Engine::OpenOnDesktop("https://example.org", [story] { *story += "no program, "; });
  *story += "end";
}

TEST(LinkOpenerTest, GoesByWhatTheDesktopsOpenerFinds) {
  const struct {
    const char* opener;
    const char* story;
  } cases[] = {
      {"", "no program, end"}, {"exit 3", "no program, end"}, {"test $1 = https://example.org", "end"}};
  const std::string path = std::getenv("PATH");
  for (const auto& [opener, expected] : cases) {
    const ScratchFolder folder;
    const auto file = folder.path / "xdg-open";
    if (*opener) {
      Engine::WriteFile(file, std::string("#!/bin/sh\n") + opener + "\n");
      std::filesystem::permissions(file, std::filesystem::perms(0755));
    }
    setenv("PATH", folder.path.c_str(), 1);
    const Engine::Application application({.headless = true});
    std::string story;
    Engine::Detach(Open(&story));
    while (!story.ends_with("end")) {
      std::this_thread::sleep_for(std::chrono::milliseconds(100));
      Engine::The<Engine::FrameLoop>().Frame(0.1);
    }
    EXPECT_EQ(story, expected) << opener;
  }
  setenv("PATH", path.c_str(), 1);
}

}  // namespace
