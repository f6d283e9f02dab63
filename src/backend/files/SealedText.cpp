#include "backend/files/SealedText.h"

#include <algorithm>

#include "libs/security/Security.h"

namespace Quenvale::GameCore::SealedText {
namespace {

std::string GetSaveMD5(std::string_view body, std::string_view salt) {
  return Security::GetMD5Hash(std::string(body).append(salt), Security::MD5Format::Upper);
}

}  // namespace

bool IsSealed(std::string_view name, const std::vector<std::string>& extensions) {
  const auto isInName = [&](std::string_view text) { return name.find(text) != name.npos; };
  return !isInName(".meta") && std::ranges::any_of(extensions, isInName);
}

std::string EncodeFile(std::string_view text, std::string_view salt) {
  const std::string body = Security::ToBase64(text);
  return GetSaveMD5(body, salt) + body;
}

std::optional<std::string> DecodeFile(std::string_view text, std::string_view salt) {
  if (text.size() < Security::md5Length) return std::nullopt;
  const std::string_view tag = text.substr(0, Security::md5Length);
  const std::string_view body = text.substr(Security::md5Length);
  if (!Security::EqualHashes(GetSaveMD5(body, salt), tag)) return std::nullopt;
  return Security::FromBase64(body);
}

}  // namespace Quenvale::GameCore::SealedText
