#pragma once

#include <optional>

#include "core/results/Callbacks.h"
#include "persistence/save/document/EncodedSave.h"
#include "persistence/save/document/SaveMetaInfo.h"

// What a cloud provider remembers while it waits for its platform to answer.
namespace Quenvale::GameCore::Features::Save {

struct LoadQuery {
  Block<EncodedSave> OnSaveLoaded;
  FailBlock OnFail;
};

struct SaveQuery {
  EncodedSave GameSave;
  std::optional<SaveMetaInfo> MetaInfo;
  Block<> OnSuccess;
  FailBlock OnFail;
};

}  // namespace Quenvale::GameCore::Features::Save
