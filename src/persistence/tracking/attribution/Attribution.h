#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/results/Callbacks.h"

// How outside services learn what has led the player to install the game.
namespace Quenvale::GameCore::Features::AppTracking {

// Makes the installation known to those who want to count it.
class IAttributionRegistrar {
 public:
  virtual ~IAttributionRegistrar() = default;
  virtual void Register() = 0;
};

// Knows the links that have led to the installation, and that have opened the game.
class IAttributionProvider {
 public:
  virtual ~IAttributionProvider() = default;
  virtual bool UrlReceived() const = 0;  // they were asked for already
  virtual void GetAttributionUrl(Block<std::string> onSuccess, FailBlock onFail) = 0;
  virtual void GetOpenUrl(Block<std::string> onSuccess, FailBlock onFail) = 0;
};

// Gets these links.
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

// Who takes part in this program. Nobody here knows such links yet.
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
