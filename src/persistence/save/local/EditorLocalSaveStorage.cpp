#include "persistence/save/local/EditorLocalSaveStorage.h"

#include <algorithm>

#include "application/Log.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

constexpr std::string_view kSecrets[] = {"lp_privk", "lp_token", "lp_clan_join_token"};

Engine::Json WithoutSecrets(const Engine::Json& value) {
  if (value.IsArray()) {
    Engine::Json items = Engine::Json::Array();
    for (const Engine::Json& item : value.Items()) items.Add(WithoutSecrets(item));
    return items;
  }
  if (!value.IsObject()) return value;
  Engine::Json members = Engine::Json::Object();
  for (const auto& [name, member] : value.Members()) {
    if (std::ranges::find(kSecrets, name) == std::end(kSecrets)) members.Set(name, WithoutSecrets(member));
  }
  return members;
}

}  // namespace

EditorLocalSaveStorage::EditorLocalSaveStorage(const IEncodedSaveValidator& validator)
    : LocalSaveStorage(validator, EditorSavePathProvider()) {
  Engine::CreateFolder(EditorSavePathProvider::Folder());
}

void EditorLocalSaveStorage::Save(const Features::Save::Save& decodedSave) {
  Engine::Guarded("EditorLocalSaveStorage", [&] {
    Engine::WriteFile(EditorSavePathProvider().DecodedPath, WithoutSecrets(decodedSave.AsJson()).Text());
  });
}

}  // namespace Quenvale::GameCore::Features::Save
