/*
 * Computes digests with OpenSSL and returns them as lowercase hexadecimal text, 32 characters for
 * MD5 and 64 for SHA-256.
 */
#include "data/Digest.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <openssl/evp.h>

#include <stdexcept>

namespace Engine {
namespace {

std::string DigestOf(std::string_view bytes, const EVP_MD* kind) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned int length = 0;
  if (EVP_Digest(bytes.data(), bytes.size(), digest, &length, kind, nullptr) != 1) {
    throw std::runtime_error("This system's library computes no such digest");
  }
  // Two digits for each byte, so 10 becomes "0a" and the length stays fixed.
  return fmt::format("{:02x}", fmt::join(digest, digest + length, ""));
}

}  // namespace

std::string Md5(std::string_view bytes) {
  return DigestOf(bytes, EVP_md5());
}
std::string Sha256(std::string_view bytes) {
  return DigestOf(bytes, EVP_sha256());
}

}  // namespace Engine
