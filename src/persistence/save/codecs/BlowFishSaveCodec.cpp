#include "persistence/save/codecs/BlowFishSaveCodec.h"

#include "libs/security/Security.h"

namespace Quenvale::GameCore::Features::Save::Codecs {
namespace {

using Blowfish::Bytes;

Bytes ToBytes(std::string_view text) {
  return {text.begin(), text.end()};
}
std::string ToText(const Bytes& bytes) {
  return {bytes.begin(), bytes.end()};
}

}  // namespace

BlowFishSaveCodec::BlowFishSaveCodec(std::string_view initVector, std::string_view configurableSalt)
    : blowFish(ToBytes(configurableSalt)) {
  blowFish.SetIV(Blowfish::BlowFish::HexToByte(initVector));
}

std::string BlowFishSaveCodec::EncodeState(std::string_view text) const {
  return Security::ToBase64(ToText(blowFish.EncryptCBC(ToBytes(text))));
}

std::string BlowFishSaveCodec::DecodeState(std::string_view bytes) const {
  return ToText(blowFish.DecryptCBC(ToBytes(Security::FromBase64(bytes))));
}

}  // namespace Quenvale::GameCore::Features::Save::Codecs
