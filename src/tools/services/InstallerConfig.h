#pragma once

#include <vector>

#include "tools/services/Installer.h"

namespace ToolsCollection {

// Names the installers of a program.
class InstallerConfig final : public ScriptableConfig {
 public:
  const std::vector<CatalogInstallerAsset>& GetInstallerAssets() const { return installers; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, installers); }

 private:
  std::vector<CatalogInstallerAsset> installers;
};

}  // namespace ToolsCollection
