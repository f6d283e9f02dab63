#include "persistence/save/document/Save.h"

#include <fmt/format.h>

#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

// Only the place of the error. The rest of the message quotes the save, which may contain the player's
// private key.
std::string_view PlaceOf(const Engine::JsonError& error) {
  const std::string_view message = error.what();
  return message.substr(0, message.find(':'));
}

}  // namespace

Save::Save(std::string_view text) {
  // Base64SaveCodec returns an empty text for bytes of another format. That is not worth logging.
  if (text.empty()) {
    data = "";
    return;
  }
  try {
    // The cipher fills the last block with zeros.
    data = Engine::Json::Parse(text.substr(0, text.find_last_not_of('\0') + 1));
  } catch (const Engine::JsonError& error) {
    valid = false;
    Logger::Exception(fmt::format("A save of {} bytes can't be read: {}", text.size(), PlaceOf(error)));
  }
  if (const Engine::Json& meta = data[SaveMetaKey]; !meta.IsNothing()) {
    Engine::ReadTolerantly(meta, saveMetaInfo.emplace());
  }
  if (const Engine::Json& meta = data[ServiceMetaKey]; !meta.IsNothing()) serviceMetaInfo = meta;
}

std::optional<SaveMetaInfo> Save::RestoreMetaFromSave() const {
  const Engine::Json& saveTime = data["saveTime"];
  const Engine::Json& lifetime = data["ftrs"]["chrnmtr"]["tt"];
  const Engine::Json& time = saveTime.IsMissing() ? lifetime : saveTime;
  if (time.IsMissing()) return std::nullopt;
  return Features::Save::SaveMetaInfo{.SaveTime = time.ToInt64()};
}

Engine::Json Save::AsJson() const {
  Engine::Json document = data;
  if (!document.IsObject()) return document;
  if (const auto meta = SaveMetaInfoOrFallback()) document.Set(SaveMetaKey, Engine::ToJson(*meta));
  if (!serviceMetaInfo.IsMissing()) document.Set(ServiceMetaKey, serviceMetaInfo);
  return document;
}

}  // namespace Quenvale::GameCore::Features::Save
