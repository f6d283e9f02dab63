#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "data/Json.h"
#include "persistence/save/document/SaveMetaInfo.h"

namespace Quenvale::GameCore::Features::Save {

// The whole state of the application in one document:
//
//   "gm"            the game's records (see SaveState)
//   "ftrs"          a record for each feature, under its save key
//   "save_meta"     see SaveMetaInfo
//   "service_meta"  whatever a save service wants to find again; often missing
//
// A Save never changes. The two meta blocks are added when the document is written.
class Save {
 public:
  static constexpr std::string_view SaveMetaKey = "save_meta";
  static constexpr std::string_view ServiceMetaKey = "service_meta";

  Save(Engine::Json data, std::optional<SaveMetaInfo> saveMetaInfo, Engine::Json serviceMetaInfo = {})
      : data(std::move(data)),
        saveMetaInfo(std::move(saveMetaInfo)),
        serviceMetaInfo(std::move(serviceMetaInfo)) {}
  // If the text can't be parsed, Valid is false and the error is logged. An empty text counts as valid.
  explicit Save(std::string_view text);

  bool Valid() const { return valid; }
  const Engine::Json& Data() const { return data; }
  const std::optional<Features::Save::SaveMetaInfo>& SaveMetaInfo() const { return saveMetaInfo; }
  const Engine::Json& ServiceMetaInfo() const { return serviceMetaInfo; }  // missing if there is none

  // Finds the time of saving in older documents, which have no meta block.
  std::optional<Features::Save::SaveMetaInfo> RestoreMetaFromSave() const;
  std::optional<Features::Save::SaveMetaInfo> SaveMetaInfoOrFallback() const {
    return saveMetaInfo ? saveMetaInfo : RestoreMetaFromSave();
  }

  Engine::Json AsJson() const;
  std::string AsString() const { return AsJson().Text(); }

  Save ExtendWithServiceMetaInfo(Engine::Json info) const { return {data, saveMetaInfo, std::move(info)}; }

 private:
  Engine::Json data;
  std::optional<Features::Save::SaveMetaInfo> saveMetaInfo;
  Engine::Json serviceMetaInfo;
  bool valid = true;
};

}  // namespace Quenvale::GameCore::Features::Save
