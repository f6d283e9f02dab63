#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <memory>
#include <string>

#include "application/Application.h"
#include "core/clock/ChronometerFeature.h"
#include "core/features/FeatureStorage.h"
#include "core/host/AppEventListeners.h"
#include "core/host/QVGCInstance.h"
#include "data/Digest.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "network/Network.h"
#include "support/TestServer.h"

// A game clock with a server of its own, on simulated time.
class GameClockTest : public testing::Test {
 protected:
  using TimeModule = Quenvale::GameCore::Features::Chronometer::TimeModule;
  using ChronometerFeature = Quenvale::GameCore::Features::Chronometer::ChronometerFeature;

  static constexpr std::int64_t kServerTime = 1800000000;
  static constexpr const char* kKey = "0123456789abcdef";

  GameClockTest() {
    server.On("/time", [this](const TestServer::Request& request) { return answer(request); });
    params.url = server.Url("/time");
    params.apiKey = kKey;
    config.timeModuleParams = params;
    NewClock();
  }

  static TestServer::Reply RightAnswer(const TestServer::Request& request) {
    const std::string salt = request.query.substr(request.query.find('=') + 1);
    return Answer(std::to_string(kServerTime), salt);
  }
  static TestServer::Reply Answer(const std::string& time, const std::string& salt) {
    return {.body = R"({"action":"gettime","error_code":0,"response":{"time":")" + time + R"(","out_key":")" +
                    Engine::Md5(time + salt + kKey) + R"("}})"};
  }

  // As after a restart of the program.
  void NewClock() {
    chronometer.reset();
    TimeModule::Unload();
    Frame(0);
    chronometer = std::make_unique<ChronometerFeature>(config, appEvents);
  }
  // Gives "ready", or the code and message of the failure.
  std::string Start() {
    std::string outcome;
    chronometer->Initialize(
        {}, noFeatures, [&] { outcome = "ready"; },
        [&](std::int64_t code, const std::string& message) {
          outcome = std::to_string(code) + " " + message;
        });
    HearServer();
    return outcome;
  }
  void HearServer() {
    while (Engine::The<Engine::Network>().HasWork()) {
      Engine::The<Engine::Network>().WaitForWork(1000);
      Frame(0);
    }
  }
  void Frame(double seconds) { Engine::The<Engine::FrameLoop>().Frame(seconds); }
  void Pause(double seconds) {
    appEvents.TellPaused();
    Engine::The<Engine::Clock>().Skip(seconds);
    appEvents.TellResumed();
  }

  Engine::Application application{
      Engine::Options{.headless = true, .assetFolder = GAME_ASSETS, .now = 1700000000}};
  TestServer server;
  std::function<TestServer::Reply(const TestServer::Request&)> answer = RightAnswer;

  Quenvale::GameCore::AppEventListeners appEvents;
  Quenvale::GameCore::FeatureStorage noFeatures{{}};
  Quenvale::GameCore::Features::Chronometer::TimeModuleParams params;
  Quenvale::GameCore::Features::Chronometer::ChronometerFeatureConfig config;
  std::unique_ptr<ChronometerFeature> chronometer;
};
