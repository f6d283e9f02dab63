#include "data/Settings.h"

#include "application/Application.h"
#include "data/Assets.h"

namespace Engine {

SettingsObject& SettingsLibrary::Get(const std::string& name) {
  if (const auto found = loaded.find(name); found != loaded.end()) return *found->second;

  const std::string file = "settings/" + name + ".json";
  const Json json = ReadJsonAsset(file);
  if (json.Count() != 1 || !json.IsObject())
    throw std::runtime_error(file + ": should be {\"TYPE\": {fields}}");
  const auto& [type, fields] = json.Members().front();
  auto made = [&] {
    try {
      return TypeRegister<SettingsObject>::Get(type).make();
    } catch (const std::exception& error) {
      throw std::runtime_error(file + ": " + error.what());
    }
  }();
  // Added before its fields are read, since two settings may refer to each other.
  SettingsObject& object = *loaded.emplace(name, std::move(made)).first->second;
  object.name = name;
  try {
    ReadStrictly(fields, object, file);
  } catch (...) {
    loaded.erase(name);
    throw;
  }
  return object;
}

SettingsObject& GetSettings(const std::string& name) {
  return The<SettingsLibrary>().Get(name);
}

}  // namespace Engine
