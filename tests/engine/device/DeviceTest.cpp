#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "application/Application.h"
#include "data/FileWorker.h"
#include "data/Files.h"
#include "data/Preferences.h"
#include "device/Device.h"
#include "frame/FrameLoop.h"
#include "support/ScratchFolder.h"

namespace {

using Engine::Application;
using Engine::Device;
using Engine::The;

TEST(DeviceTest, OpensOnlyLinksForBrowserMailAndStore) {
  const Application application;
  Device& device = The<Device>();

  for (const char* link :
       {"https://example.org/a?b=c", "HTTP://example.org", "mailto:a@example.org?subject=b%20c"}) {
    EXPECT_TRUE(device.OpenLink(link)) << link;
    EXPECT_EQ(device.LastLink(), link);
  }
  const std::string last = device.LastLink();
  for (const char* link :
       {"file:///etc/passwd", "javascript:alert(1)", "/bin/sh", "--help", "", "https://"}) {
    EXPECT_FALSE(device.OpenLink(link)) << link;
  }
  EXPECT_EQ(device.LastLink(), last);

  // Callers open the store's web page instead if there is no store on the device.
  EXPECT_FALSE(device.OpenLink("market://details?id=a.b"));
  device.SetHasStore(true);
  EXPECT_TRUE(device.OpenLink("market://details?id=a.b"));
}

TEST(DeviceTest, KeepsItsIdInTheDataFolder) {
  const ScratchFolder folder;
  const auto idOfARun = [&](const std::filesystem::path& dataFolder) {
    const Application application({.dataFolder = dataFolder});
    return The<Device>().Id();
  };

  const std::string id = idOfARun(folder.path / "a");
  EXPECT_EQ(id.size(), 32u);
  EXPECT_EQ(idOfARun(folder.path / "a"), id);
  EXPECT_NE(idOfARun(folder.path / "b"), id);

  std::ofstream(folder.path / "a" / "device-id") << id.substr(0, 10);  // a write that was cut short
  const std::string next = idOfARun(folder.path / "a");
  EXPECT_EQ(next.size(), 32u);
  EXPECT_EQ(idOfARun(folder.path / "a"), next);
}

TEST(DeviceTest, ARestartLosesNothing) {
  const ScratchFolder folder;
  const auto journal = folder.path / "journal";
  std::string found;
  {
    const Application application({.dataFolder = folder.path});
    The<Device>().restarter = [&] {
      found = Engine::ReadFile(journal) + Engine::ReadFile(folder.path / "preferences.json");
    };
    The<Device>().Restart();
    EXPECT_TRUE(The<Engine::FrameLoop>().IsQuitting());
    // Other code may still write in the last frame.
    The<Engine::FileWorker>().Write(journal, "bought");
    The<Engine::Preferences>().SetText("seen", "offer");
  }
  EXPECT_EQ(found, "bought{\n  \"seen\": \"offer\"\n}");
}

TEST(DeviceTest, ReadsRegionFromLocale) {
  const struct {
    const char* chosen;
    const char* locale;
    const char* region;
  } cases[] = {{"en-US", "en-US", "US"},
               {"pt_BR.UTF-8", "pt-BR", "BR"},
               {"zh-Hans-CN", "zh-Hans-CN", "CN"},
               {"de", "de", ""}};
  for (const auto& [chosen, locale, region] : cases) {
    const Application application({.locale = chosen});
    EXPECT_EQ(The<Device>().Locale(), locale);
    EXPECT_EQ(The<Device>().Region(), region);
  }
}

}  // namespace
