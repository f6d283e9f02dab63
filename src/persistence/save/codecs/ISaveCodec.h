#pragma once

#include "persistence/save/document/EncodedSave.h"
#include "persistence/save/document/Save.h"

namespace Quenvale::GameCore::Features::Save {

// Turns a save into the bytes that are stored, and back.
class ISaveCodec {
 public:
  virtual ~ISaveCodec() = default;
  virtual EncodedSave EncodeSave(const Save& save) const = 0;
  // Throws if the bytes have another format, or returns a save that fails validation.
  virtual Save DecodeSave(const EncodedSave& encodedSave) const = 0;
};

}  // namespace Quenvale::GameCore::Features::Save
