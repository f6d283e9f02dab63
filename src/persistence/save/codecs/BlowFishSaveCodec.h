#pragma once

#include "persistence/save/codecs/BlowFish.h"
#include "persistence/save/codecs/SaveCodec.h"

namespace Quenvale::GameCore::Features::Save::Codecs {

// Encrypts the save, as Base64. It needs no tag: with a wrong key, the text is not valid JSON.
class BlowFishSaveCodec final : public SaveCodec {
 public:
  // Throws if the vector, or `configurableSalt` as the key, has a wrong length.
  BlowFishSaveCodec(std::string_view initVector, std::string_view configurableSalt);

  std::string EncodeState(std::string_view text) const override;
  // The result may end in up to seven zero bytes. Throws unless `bytes` are Base64.
  std::string DecodeState(std::string_view bytes) const override;

 private:
  Blowfish::BlowFish blowFish;
};

}  // namespace Quenvale::GameCore::Features::Save::Codecs
