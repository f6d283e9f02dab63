#include "data/Preferences.h"

#include <utility>

#include "application/Log.h"
#include "data/Files.h"

namespace Engine {
namespace {

constexpr std::string_view kTag = "Preferences";

Json ReadValues(const std::filesystem::path& path) {
  Json values = Json::Parse(ReadFile(path));
  if (!values.IsObject()) throw JsonError("No JSON object");
  return values;
}

// What can't be read is kept for whoever wants to look, out of the way of the next save.
void PutAside(const std::filesystem::path& path) {
  std::filesystem::path aside = path;
  aside += ".damaged";
  std::error_code error;
  std::filesystem::rename(path, aside, error);
}

}  // namespace

Preferences::Preferences() : path(DataFolder() / "preferences.json") {
  if (!FileExists(path)) return;
  try {
    values = ReadValues(path);
  } catch (const std::exception& error) {
    Log::Error(kTag, path.string() + " is damaged, all preferences start anew: " + error.what());
    PutAside(path);
  }
}

Preferences::~Preferences() {
  Guarded(kTag, [this] { Save(); });
}

std::int32_t Preferences::GetInt(std::string_view key, std::int32_t otherwise) const {
  const Json& value = values[key];
  return value.GetKind() == Json::Kind::Integer ? value.ToInt() : otherwise;
}

float Preferences::GetFloat(std::string_view key, float otherwise) const {
  const Json& value = values[key];
  return value.GetKind() == Json::Kind::Double ? static_cast<float>(value.ToDouble()) : otherwise;
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
  const Json& value = values[key];
  return value.IsString() ? value.ToString() : std::string(otherwise);
}

void Preferences::Set(std::string_view key, Json value) {
  if (values[key] == value) return;
  values.Set(key, std::move(value));
  changed = true;
}

void Preferences::Delete(std::string_view key) {
  if (values.Remove(key)) changed = true;
}

void Preferences::DeleteAll() {
  if (values.Count() == 0) return;
  values = Json::Object();
  changed = true;
}

void Preferences::Save() {
  if (!changed) return;
  ReplaceAtomically(path, values.IndentedText());
  changed = false;
}

}  // namespace Engine
