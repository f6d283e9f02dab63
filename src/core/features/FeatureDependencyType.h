#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::GameCore {

// The kinds of features. A feature waits for those in its DependencyMask.
enum class FeatureDependencyType : std::int32_t {
  None = -1,
  Localization = 1,
  Alerts = 3,
  Notifications = 4,
  BackPress = 5,
  Emulator = 6,
  Chronometer = 7,
  VORN = 8,
  VORNFiles = 9,
  CoreDefaults = 10,
  Sessions = 11,
  GDPR = 12,
  AppUpdate = 13,
  Rate = 14,
  AppTracking = 15,
  Ads = 16,
  Referrals = 17,
  GameServer = 18,
  Screens = 19,
  QVGames = 20,
  DropItemSystem = 21,
  Leagues = 22,
  Clans = 23,
  Vibration = 24,
  LocalNotifications = 25,
  RemoteNotifications = 26,
  SaveExchange = 27,
  Save = 28,
  Analytics = 29,
  SplitTesting = 30,
  Settings = 31,
  DebugMode = 32,
  AutoClickerDetector = 33,
  Offers = 34,
  PVPArena = 35,
  Events = 36,
  LuckyWheel = 37,
  BattlePass = 38,
  Social = 39,
  Quests = 40,
  DailyLogin = 41,
  Rewards = 42,
  Roulette = 43,
};
ENGINE_NAMES(FeatureDependencyType, None, Localization, Alerts, Notifications, BackPress, Emulator,
             Chronometer, VORN, VORNFiles, CoreDefaults, Sessions, GDPR, AppUpdate, Rate, AppTracking, Ads,
             Referrals, GameServer, Screens, QVGames, DropItemSystem, Leagues, Clans, Vibration,
             LocalNotifications, RemoteNotifications, SaveExchange, Save, Analytics, SplitTesting, Settings,
             DebugMode, AutoClickerDetector, Offers, PVPArena, Events, LuckyWheel, BattlePass, Social, Quests,
             DailyLogin, Rewards, Roulette)

}  // namespace Quenvale::GameCore
