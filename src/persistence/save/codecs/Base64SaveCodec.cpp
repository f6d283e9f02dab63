#include "persistence/save/codecs/Base64SaveCodec.h"

#include "libs/security/Security.h"

namespace Quenvale::GameCore::Features::Save::Codecs {

std::string Base64SaveCodec::EncodeState(std::string_view text) const {
  const std::string base64 = Security::ToBase64(text);
  return GetSaveMd5(base64) + base64;
}

std::string Base64SaveCodec::DecodeState(std::string_view bytes) const {
  if (bytes.size() < kMinLength) return "";
  const std::string_view base64 = bytes.substr(kTagLength);
  return GetSaveMd5(base64) == bytes.substr(0, kTagLength) ? Security::FromBase64(base64) : "";
}

std::string Base64SaveCodec::GetSaveMd5(std::string_view input) const {
  return Security::GetMD5Hash(std::string(input) + salts, Security::MD5Format::Upper);
}

}  // namespace Quenvale::GameCore::Features::Save::Codecs
