#include "backend/SaveManager.h"

#include <algorithm>

#include "application/Log.h"
#include "backend/Logger.h"
#include "core/results/Logger.h"
#include "data/Files.h"

namespace Quenvale::GameCore::General {

std::filesystem::path StorageDirectory() {
  return Engine::DataFolder() / "vorn";
}

void SaveManager::LoadState(const std::string& bytes) {
  saves.clear();
  if (bytes.empty()) return Logger::LogMessage("Can't find state file. New state created");
  try {
    Engine::ReadLasting(Engine::Json::Parse(bytes), *this, "state.dic");
    Logger::LogMessage("State file successfully loaded");
  } catch (const std::exception& error) {
    GameCore::Logger::Exception(std::string("SerializationException in VORN; ") + error.what());
    Logger::LogMessage("Can't deserialize state file. New state created");
    saves.clear();
  }
}

Engine::Json SaveManager::GetSave(const std::string& key) const {
  const auto found = std::ranges::find(saves, key, &Save::Key);
  return found != saves.end() ? Engine::Json::TryParse(found->Data) : Engine::Json();
}

void SaveManager::SaveState(const std::vector<std::pair<std::string, Engine::Json>>& records) {
  Logger::LogMessage("Trying to save state");
  saves.clear();
  for (const auto& [key, data] : records) saves.push_back({key, data.Text()});
  try {
    const std::filesystem::path file = StateFile();
    Engine::ReplaceAtomically(file, Engine::ToJson(*this).Text(), file.string() + ".tmp");
    Logger::LogMessage("State saved");
  } catch (const std::exception& error) {
    Engine::Log::Error("VORN", error.what());
    OnSaveFailed.Raise();
  }
}

}  // namespace Quenvale::GameCore::General
