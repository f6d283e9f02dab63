#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Digests, Base64 and random keys, to sign requests and to check answers and files. All secrets come from the
// caller.
namespace Quenvale::GameCore::Security {

// Standard is the same as Upper.
enum class MD5Format : std::int32_t { Standard = 0, Upper = 1, Lower = 2 };

inline constexpr int md5Length = 32;     // hexadecimal digits
inline constexpr int RandKeyLength = 6;  // characters from KeyAlphabet
inline constexpr std::size_t privateKeyLength = 32;
inline constexpr std::string_view KeyAlphabet = "0123456789abcdef";

std::string GetMD5Hash(std::string_view input, MD5Format format = MD5Format::Standard);
// A file's signature: the key, "-", and a digest over key, secret and content. Throws if the file can't be
// read.
std::string GetMD5Hash(std::string_view randKey, std::string_view secret, const std::string& fileName);

// Two hexadecimal digits for each byte.
std::string ToReadable(std::string_view hash, MD5Format format);
bool EqualHashes(std::string_view firstHash, std::string_view secondHash);

std::string ToBase64(std::string_view input);
// Throws std::invalid_argument unless the input is Base64.
std::string FromBase64(std::string_view input);

// Six hexadecimal digits in small letters.
std::string GetRandKey();
// The secret key of a new player: 32 hexadecimal digits that nobody can guess.
std::string NewPrivateKey();

}  // namespace Quenvale::GameCore::Security
