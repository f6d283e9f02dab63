#include <gtest/gtest.h>

#include <memory>
#include <string>

#include "persistence/tracking/attribution/InstallTrackingManager.h"

namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameCore::Features::AppTracking;

struct Provider final : IAttributionProvider {
  Provider(std::string url, bool received) : url(std::move(url)), received(received) {}
  std::string url;
  bool received;

  bool UrlReceived() const override { return received; }
  void GetAttributionUrl(Block<std::string> onSuccess, FailBlock) override { onSuccess(url); }
  void GetOpenUrl(Block<std::string> onSuccess, FailBlock) override { onSuccess(url + "?open"); }
};

struct Service final : IInstallTrackingService {
  explicit Service(std::string& sent) : sent(sent) {}
  std::string& sent;

  void SendAttributionUrl(const std::string& url) override { sent += "installed by " + url + ", "; }
  void SendOpenUrl(const std::string& url) override { sent += "opened by " + url + ", "; }
};

TEST(InstallTracking, PassesNewLinksToAllServices) {
  std::string sent;
  InstallTrackingManager::Providers providers;
  providers.push_back(std::make_unique<Provider>("known", true));
  providers.push_back(std::make_unique<Provider>("a", false));
  providers.push_back(std::make_unique<Provider>("", false));
  InstallTrackingManager::Services services;
  services.push_back(std::make_unique<Service>(sent));
  InstallTrackingManager({}, std::move(providers), std::move(services)).SendAttributionToTrackingServices();
  EXPECT_EQ(sent, "installed by a, opened by a?open, opened by ?open, ");
}

}  // namespace
