#include "data/Preferences.h"

#include <utility>

#include "application/Log.h"
#include "data/Files.h"

namespace Engine {
namespace {

constexpr std::string_view kTag = "Preferences";

Json ParseValues(const std::string& text) {
  Json values = Json::Parse(text);
  if (!values.IsObject()) throw JsonError("No JSON object");
  return values;
}

}  // namespace

Preferences::Preferences() : path(DataFolder() / "preferences.json") {}

Preferences::~Preferences() {
  Guarded(kTag, [this] { Save(); });
}

const Json& Preferences::Values() const {
  if (!isRead) Guarded(kTag, [this] { Read(); });
  return values;
}

// Throws if the file is there but can't be read.
void Preferences::Read() const {
  const auto text = TryReadFile(path);
  isRead = true;
  if (!text) return;
  try {
    Json read = ParseValues(*text);
    // Values set already are newer than those in the file.
    for (const auto& [key, value] : values.Members()) read.Set(key, value);
    values = std::move(read);
  } catch (const JsonError& error) {
    Log::Error(kTag, path.string() + " is damaged, all preferences start anew: " + error.what());
    // Otherwise the next save would overwrite it.
    Guarded(kTag, [this] { std::filesystem::rename(path, PathAside(path, "damaged")); });
  }
}

std::int32_t Preferences::GetInt(std::string_view key, std::int32_t otherwise) const {
  const Json& value = Values()[key];
  return value.GetKind() == Json::Kind::Integer ? value.ToInt() : otherwise;
}

float Preferences::GetFloat(std::string_view key, float otherwise) const {
  const Json& value = Values()[key];
  return value.GetKind() == Json::Kind::Double ? static_cast<float>(value.ToDouble()) : otherwise;
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
  const Json& value = Values()[key];
  return value.IsString() ? value.ToString() : std::string(otherwise);
}

void Preferences::Set(std::string_view key, Json value) {
  if (Values()[key] == value) return;
  values.Set(key, std::move(value));
  changed = true;
}

void Preferences::Delete(std::string_view key) {
  if (Values().Has(key) && values.Remove(key)) changed = true;
}

void Preferences::Save() {
  if (!changed) return;
  if (!isRead) Read();
  ReplaceAtomically(path, values.IndentedText());
  changed = false;
}

}  // namespace Engine
