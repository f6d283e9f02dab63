#include "navigation/fitting/safearea/SafeAreaDataContainer.h"

#include <unordered_map>

#include "application/Application.h"

namespace Quenvale::SafeArea {
namespace {

struct DataByKey {
  std::unordered_map<std::string, Engine::Ref<SafeAreaData>> table;
};

}  // namespace

void SafeAreaDataContainer::Register(SafeAreaData& data) {
  Engine::The<DataByKey>().table[data.Key()] = data;
}

void SafeAreaDataContainer::Unregister(const SafeAreaData& data) {
  Engine::The<DataByKey>().table.erase(data.Key());
}

Engine::Ref<SafeAreaData> SafeAreaDataContainer::TryGetData(const std::string& key) {
  const auto& table = Engine::The<DataByKey>().table;
  const auto found = table.find(key);
  return found == table.end() ? Engine::Ref<SafeAreaData>() : found->second;
}

}  // namespace Quenvale::SafeArea
