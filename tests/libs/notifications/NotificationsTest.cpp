#include <gtest/gtest.h>

#include "application/Application.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "libs/notifications/AsyncExecutor.h"
#include "libs/notifications/NotificationAuthorizationService.h"
#include "libs/notifications/NotificationData.h"
#include "scene/Scenes.h"

namespace {

using namespace Quenvale::GameCore;
using Engine::Json;
using Engine::The;

TEST(NotificationsTest, RemembersWhetherTheyWereAllowed) {
  const Engine::Application application;
  auto& service = NotificationAuthorizationService::Instance();
  service.Initialize(Json::Object({{"authrzd", false}}));
  EXPECT_FALSE(service.PreviouslyAuthorized());
  EXPECT_EQ(service.ToJson().Text(), R"({"authrzd":true})");
  service.FromJson({});
  EXPECT_TRUE(service.PreviouslyAuthorized());
  NotificationAuthorizationService::DisposeInstance();
  EXPECT_FALSE(NotificationAuthorizationService::Instance().Initialized());
}

TEST(NotificationsTest, ReadWhatTheyCarry) {
  const Engine::Application application;
  const NotificationData data(NotificationUserData(R"({"route":"chat","count":3})"));
  EXPECT_EQ(data.Id().size(), 36u);
  EXPECT_EQ(data.Data().ToString(), R"({"count":"3","route":"chat"})");
  EXPECT_EQ(NotificationData(NotificationUserData("{broken"), "7").Id(), "7");
  EXPECT_TRUE(NotificationUserData("{broken").UserData().empty());
}

TEST(NotificationsTest, TheExecutorWaitsInRealTimeAndCountsInScaledTime) {
  const Engine::Application application({.headless = true});
  auto& executor = AsyncExecutor::Instance();
  int calls = 0;
  executor.ExecuteDelayed([&] { ++calls; }, 0.25f);
  const auto timer = executor.StartTimer(0.25f);
  const auto pass = [] {
    for (int i = 0; i < 3; ++i) The<Engine::FrameLoop>().Frame(0.1);
  };
  The<Engine::Clock>().SetTimeScale(0);
  The<Engine::Scenes>().Replace("other");
  pass();
  EXPECT_EQ(calls, 1);
  EXPECT_FALSE(timer->Elapsed());
  The<Engine::Clock>().SetTimeScale(1);
  pass();
  EXPECT_TRUE(timer->Elapsed());

  executor.ExecuteDelayed([&] { ++calls; }, 0.1f);
  AsyncExecutor::DisposeInstance();
  EXPECT_FALSE(executor.StartTimer(1));
  pass();
  EXPECT_EQ(calls, 1);
  EXPECT_TRUE(AsyncExecutor::Instance().StartTimer(1));
}

}  // namespace
