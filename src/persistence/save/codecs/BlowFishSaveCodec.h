#pragma once

#include "persistence/save/codecs/BlowFish.h"
#include "persistence/save/codecs/SaveCodec.h"

namespace Quenvale::GameCore::Features::Save::Codecs {

// Enciphered, as Base64. It carries no tag: with a wrong key the text is no JSON.
class BlowFishSaveCodec final : public SaveCodec {
 public:
  // Throws for a key that is empty or longer than 56 bytes.
  BlowFishSaveCodec(std::string_view initVector, std::string_view configurableSalt);

  std::string EncodeState(std::string_view text) const override;
  // Ends in up to seven zeros. Throws for what is no Base64.
  std::string DecodeState(std::string_view bytes) const override;

 private:
  Blowfish::BlowFish blowFish;
};

}  // namespace Quenvale::GameCore::Features::Save::Codecs
