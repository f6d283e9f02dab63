#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "application/Application.h"
#include "data/FileWorker.h"
#include "data/Files.h"
#include "data/Json.h"
#include "frame/FrameLoop.h"
#include "persistence/analytics/outside/EventJournal.h"
#include "support/ScratchFolder.h"

// Looks at what the outside services get.
class AnalyticsTest : public testing::Test {
 protected:
  using Json = Engine::Json;
  using EventJournal = Quenvale::GameCore::Features::Analytics::EventJournal;

  // The text of the journal's file, once everything is written.
  std::string ReadJournal() {
    auto& worker = Engine::The<Engine::FileWorker>();
    std::string text;
    worker.Read(Engine::The<EventJournal>().path, [&](Engine::FileAnswer answer) { text = answer.bytes; });
    while (worker.HasWork()) worker.DeliverAnswers();
    return text;
  }
  // What came since the last call: "SERVICE {what it got}" for each line.
  std::vector<std::string> Received() {
    const std::string text = ReadJournal();
    Engine::DeleteFile(Engine::The<EventJournal>().path);
    std::vector<std::string> received;
    for (std::size_t start = 0; start < text.size(); start = text.find('\n', start) + 1) {
      Json line = Json::Parse(text.substr(start, text.find('\n', start) - start));
      EXPECT_EQ(line["time"], Json(1700000000));
      const std::string service = line["service"].ToString();
      line.Remove("time");
      line.Remove("service");
      received.push_back(service + " " + line.Text());
    }
    return received;
  }
  void Frame() { Engine::The<Engine::FrameLoop>().Frame(0); }

  const ScratchFolder data;
  Engine::Application application{Engine::Options{.headless = true,
                                                  .dataFolder = data.path,
                                                  .assetFolder = GAME_ASSETS,
                                                  .now = 1700000000,
                                                  .locale = "en-US"}};
};

using Lines = std::vector<std::string>;
