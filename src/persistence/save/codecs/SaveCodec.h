#pragma once

#include <string>
#include <string_view>

#include "persistence/save/codecs/ISaveCodec.h"

namespace Quenvale::GameCore::Features::Save::Codecs {

// The base of codecs that encode the save's JSON text.
class SaveCodec : public ISaveCodec {
 public:
  EncodedSave EncodeSave(const Features::Save::Save& save) const override {
    return {EncodeState(save.AsString())};
  }
  Features::Save::Save DecodeSave(const EncodedSave& encodedSave) const override {
    return Features::Save::Save(DecodeState(encodedSave.EncodedData));
  }

  virtual std::string EncodeState(std::string_view text) const = 0;
  virtual std::string DecodeState(std::string_view bytes) const = 0;
};

}  // namespace Quenvale::GameCore::Features::Save::Codecs
