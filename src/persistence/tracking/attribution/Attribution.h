#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/results/Callbacks.h"

// How outside services learn what has led the player to install the game.
namespace Quenvale::GameCore::Features::AppTracking {

// Reports the installation to a service that counts installations.
class IAttributionRegistrar {
 public:
  virtual ~IAttributionRegistrar() = default;
  virtual void Register() = 0;
};

// Knows the link that led to the installation, and the one that opened the game.
class IAttributionProvider {
 public:
  virtual ~IAttributionProvider() = default;
  virtual bool UrlReceived() const = 0;  // if so, nobody asks for the links again
  virtual void GetAttributionUrl(Block<std::string> onSuccess, FailBlock onFail) = 0;
  virtual void GetOpenUrl(Block<std::string> onSuccess, FailBlock onFail) = 0;
};

// Passes these links on to an outside service.
class IInstallTrackingService {
 public:
  virtual ~IInstallTrackingService() = default;
  virtual void SendAttributionUrl(const std::string& url) = 0;
  virtual void SendOpenUrl(const std::string& url) = 0;
};

class AttributionRegistrarMock final : public IAttributionRegistrar {
 public:
  void Register() override;
};

class iOSAttributionRegistrar final : public IAttributionRegistrar {
 public:
  void Register() override;
};

class MetricsTrackingService final : public IInstallTrackingService {
 public:
  void SendAttributionUrl(const std::string& url) override;
  void SendOpenUrl(const std::string& url) override;
};

// The classes above that this program uses. It has no IAttributionProvider yet.
struct AttributionRegistrarsFactory {
  static std::vector<std::unique_ptr<IAttributionRegistrar>> CreateRegistrars();
};
struct AttributionProviderFactory {
  static std::vector<std::unique_ptr<IAttributionProvider>> CreateProviders() { return {}; }
};
struct InstallTrackingServiceFactory {
  static std::vector<std::unique_ptr<IInstallTrackingService>> CreateServices();
};

}  // namespace Quenvale::GameCore::Features::AppTracking
