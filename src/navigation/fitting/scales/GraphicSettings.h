#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Settings.h"

namespace Quenvale::Resolutor {

// Settings for tools that pack atlases: where the pictures stand and where they go. Nothing uses them yet.
class GraphicSettings final : public Engine::SettingsObject {
 public:
  struct Entry {
    std::string key;
    std::string searchPath;
    bool catalogGroup = false;  // whether the pictures go to a group of the asset catalogue
    std::string addressTemplate;
    std::string groupName;
    std::string startAddress;

    void Describe(Engine::Fields& field);
  };

  bool ShowSprites() const { return showSprites; }
  const Entry* GetEntry(std::string_view key) const;  // null if there is none

  void Describe(Engine::Fields& field) override;

 private:
  bool showSprites = false;
  std::vector<Entry> entries;
};

}  // namespace Quenvale::Resolutor
