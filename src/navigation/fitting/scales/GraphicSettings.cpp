/*
 * Lists the fields of the packing settings and finds an entry by its key.
 */
#include "navigation/fitting/scales/GraphicSettings.h"

#include <algorithm>

namespace Quenvale::Resolutor {
namespace {

const Engine::SettingsType<GraphicSettings> graphicSettingsType;

}  // namespace

void GraphicSettings::Entry::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, key, searchPath, catalogGroup, addressTemplate, groupName, startAddress);
}

void GraphicSettings::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, showSprites, entries);
}

const GraphicSettings::Entry* GraphicSettings::GetEntry(std::string_view key) const {
  // A linear search, so of entries with the same key the first wins. The pointer leads into
  // `entries` itself and holds only until that vector changes.
  const auto found = std::ranges::find(entries, key, &Entry::key);
  return found == entries.end() ? nullptr : &*found;
}

}  // namespace Quenvale::Resolutor
