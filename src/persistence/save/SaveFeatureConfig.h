#pragma once

#include <string>

#include "data/Fields.h"
#include "persistence/save/codecs/SaveCodecType.h"

namespace Quenvale::GameCore::Features::Save {

// Nobody can read the saves of a player any more once the salts, the vector or the type have changed.
struct SaveFeatureConfig {
  std::string salt;        // the cipher's key, 1 to 56 bytes
  std::string tagSalt;     // only for the older format, whose tags need both salts
  std::string initVector;  // of the cipher, 16 hexadecimal digits
  SaveCodecType type = SaveCodecType::Blowfish;
  bool doNotReconnectToTheSaveCloud = false;
  bool forwardSaveBlockers = false;  // the game's save blockers hold back all saves

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, salt, tagSalt, initVector, type, doNotReconnectToTheSaveCloud, forwardSaveBlockers);
  }
};

}  // namespace Quenvale::GameCore::Features::Save
