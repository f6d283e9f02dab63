#pragma once

#include <string>

#include "backend/ServerKeys.h"
#include "core/features/GCConfig.h"

namespace Quenvale::GameCore::Features::SaveExchange {

struct ConnectionConfiguration {
  Engine::Settings<ServerKeys> keys;  // the exchange secret signs what is sent

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, keys); }
};

struct SaveExchangeFeatureConfig final : FeatureConfig {
  ConnectionConfiguration connectionConfiguration;
  std::string paramsFileName = "save_exchange_defaults.json";
  bool includeDateInName = false;  // so that each sent save gets a new name
  bool verboseLogging = false;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, enabled, connectionConfiguration, paramsFileName, includeDateInName, verboseLogging);
  }
};

struct ConnectionParams {
  std::string Server;

  void Describe(Engine::Fields& field) { field("server", Server); }
};

// What the parameter file says.
struct SaveExchangeParams {
  Features::SaveExchange::ConnectionParams ConnectionParams;
  std::string PackageName;               // the server keeps the saves of each package apart
  std::string ApplicationName;           // for the question whether a save is wanted
  std::int64_t ExportCheckInterval = 0;  // seconds between two such questions

  void Describe(Engine::Fields& field) {
    field("connection", ConnectionParams);
    field("package_name", PackageName);
    field("application_name", ApplicationName);
    field("export_check_interval", ExportCheckInterval, Engine::AtLeast(0));
  }
};

}  // namespace Quenvale::GameCore::Features::SaveExchange
