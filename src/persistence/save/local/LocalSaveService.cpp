#include "persistence/save/local/LocalSaveService.h"

#include <string>

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

constexpr std::string_view kLocalSaveServiceTag = "LocalSaveService";

void Fail(const FailBlock& onFail, const std::string& message) {
  Logger::Warning(kLocalSaveServiceTag, message);
  DelegateUtils::SafeInvoke(onFail, kUnknownError, message);
}

}  // namespace

void LocalSaveService::Save(const Features::Save::Save* save, Block<> onSuccess, FailBlock onFail) {
  EncodedSave encoded;
  try {
    encoded = codec.EncodeSave(*save);
  } catch (const std::exception& error) {
    return Fail(onFail, std::string("Save failed: ") + error.what());
  }
  Save(std::move(encoded), std::move(onSuccess), std::move(onFail));
  storage->Save(*save);
}

void LocalSaveService::Save(EncodedSave encodedSave, Block<> onSuccess, FailBlock onFail) {
  storage->Save(std::move(encodedSave), std::move(onSuccess), std::move(onFail));
}

void LocalSaveService::Load(const SaveLoadOptions&, Block<Features::Save::Save> onSaveLoaded,
                            FailBlock onFail) {
  const auto encoded = storage->Load();
  if (!encoded) {
    Logger::Log(kLocalSaveServiceTag, "No local save");
    return DelegateUtils::SafeInvoke(onFail, kUnknownError, "No local save");
  }
  std::optional<Features::Save::Save> save;
  try {
    save = codec.DecodeSave(*encoded);
  } catch (const std::exception& error) {
    return Fail(onFail, std::string("Save load failed: ") + error.what());
  }
  onSaveLoaded(std::move(*save));
}

bool LocalSaveService::Validate(const EncodedSave& encodedSave) const {
  try {
    const auto save = codec.DecodeSave(encodedSave);
    return validator.Validate(&save);
  } catch (const std::exception& error) {
    Logger::Warning(kLocalSaveServiceTag, std::string("Validation failed: ") + error.what());
    return false;
  }
}

}  // namespace Quenvale::GameCore::Features::Save
