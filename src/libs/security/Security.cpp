#include "libs/security/Security.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <stdexcept>

#include "application/Application.h"
#include "application/Random.h"
#include "data/Digest.h"
#include "data/Files.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Security {
namespace {

const unsigned char* Bytes(std::string_view text) {
  return reinterpret_cast<const unsigned char*>(text.data());
}

std::size_t PaddingOf(std::string_view base64) {
  return base64.ends_with("==") ? 2 : base64.ends_with('=') ? 1 : 0;
}

// The decoder below also accepts blanks, and padding anywhere.
bool IsBase64(std::string_view text) {
  constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  const std::string_view content = text.substr(0, text.size() - PaddingOf(text));
  return text.size() % 4 == 0 && content.find_first_not_of(digits) == content.npos;
}

}  // namespace

std::string GetMD5Hash(std::string_view input, MD5Format format) {
  const std::string hash = Engine::Md5(input);
  return format == MD5Format::Lower ? hash : Engine::ToUpper(hash);
}

std::string GetMD5Hash(std::string_view randKey, std::string_view secret, const std::string& fileName) {
  const std::string key(randKey);
  return key + "-" + Engine::Md5(key + std::string(secret) + Engine::Md5(Engine::ReadFile(fileName)));
}

std::string ToReadable(std::string_view hash, MD5Format format) {
  const std::string_view digits = format == MD5Format::Lower ? KeyAlphabet : "0123456789ABCDEF";
  std::string text;
  text.reserve(hash.size() * 2);
  for (const char c : hash) {
    const auto byte = static_cast<unsigned char>(c);
    text += {digits[byte >> 4], digits[byte & 15]};
  }
  return text;
}

bool EqualHashes(std::string_view firstHash, std::string_view secondHash) {
  return firstHash == secondHash;
}

std::string ToBase64(std::string_view input) {
  std::string text((input.size() + 2) / 3 * 4 + 1, '\0');  // the encoder ends with a zero
  const int length = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), Bytes(input),
                                     static_cast<int>(input.size()));
  text.resize(static_cast<std::size_t>(length));
  return text;
}

std::string FromBase64(std::string_view input) {
  if (!IsBase64(input)) throw std::invalid_argument("The text is no Base64");

  std::string bytes(input.size() / 4 * 3, '\0');
  EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()), Bytes(input),
                  static_cast<int>(input.size()));
  bytes.resize(bytes.size() - PaddingOf(input));
  return bytes;
}

std::string GetRandKey() {
  std::string key(RandKeyLength, '\0');
  std::ranges::generate(key, [] {
    const int index = Engine::The<Engine::Random>().Whole(0, static_cast<int>(KeyAlphabet.size()));
    return KeyAlphabet[static_cast<std::size_t>(index)];
  });
  return key;
}

std::string NewPrivateKey() {
  std::string bytes(privateKeyLength / 2, '\0');
  if (RAND_bytes(reinterpret_cast<unsigned char*>(bytes.data()), static_cast<int>(bytes.size())) != 1) {
    throw std::runtime_error("There is no chance to make a key of");
  }
  return ToReadable(bytes, MD5Format::Lower);
}

}  // namespace Quenvale::GameCore::Security
