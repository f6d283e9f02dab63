#include <gtest/gtest.h>

#include "application/Application.h"
#include "data/Files.h"
#include "data/Settings.h"
#include "monetisation/ads/attribution/ISkAdNetworkProvider.h"
#include "support/ScratchFolder.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

TEST(SkAdNetworkTest, FindsTheIdentifiersOfAPublishedList) {
  const ScratchFolder assets;
  std::filesystem::create_directory(assets.path / "settings");
  Engine::WriteFile(assets.path / "settings/networks.json",
                    R"({ "SkAdNetworkXmlFile": { "textAsset": "networks.xml" } })");
  Engine::WriteFile(assets.path / "networks.xml", R"(<?xml version="1.0"?>
      <plist><array>
        <dict><key>id</key><string>first.skadnetwork</string><string>another</string></dict>
        <dict><string></string></dict>
        <dict><key>no string</key><dict><string>inner.skadnetwork</string></dict></dict>
      </array></plist>)");
  const Engine::Application application{{.headless = true, .assetFolder = assets.path}};
  const auto& file = dynamic_cast<ISkAdNetworkProvider&>(Engine::GetSettings("networks"));
  EXPECT_EQ(file.Identifiers(), (std::vector<std::string>{"first.skadnetwork", "inner.skadnetwork"}));

  Engine::WriteFile(assets.path / "networks.xml", "");
  EXPECT_TRUE(file.Identifiers().empty());
  Engine::WriteFile(assets.path / "networks.xml", "<plist><array>");
  EXPECT_ANY_THROW(file.Identifiers());
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
