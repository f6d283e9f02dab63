#include "navigation/fitting/scales/GraphicSettings.h"

#include <algorithm>

namespace Quenvale::Resolutor {
namespace {

const Engine::SettingsType<GraphicSettings> type;

}  // namespace

void GraphicSettings::Entry::Describe(Engine::Fields& field) {
  field("key", key);
  field("searchPath", searchPath);
  field("catalogGroup", catalogGroup);
  field("addressTemplate", addressTemplate);
  field("groupName", groupName);
  field("startAddress", startAddress);
}

void GraphicSettings::Describe(Engine::Fields& field) {
  field("showSprites", showSprites);
  field("entries", entries);
}

const GraphicSettings::Entry* GraphicSettings::GetEntry(std::string_view key) const {
  const auto found = std::ranges::find(entries, key, &Entry::key);
  return found == entries.end() ? nullptr : &*found;
}

}  // namespace Quenvale::Resolutor
