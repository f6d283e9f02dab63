#include "persistence/save/codecs/BlowFish.h"

#include <openssl/rand.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "libs/security/Security.h"
#include "persistence/save/codecs/DigitsOfPi.h"

namespace Quenvale::GameCore::Features::Save::Codecs::Blowfish {
namespace {

constexpr std::size_t kMaxKeyLength = 56;

std::uint8_t DigitValue(char digit) {
  if (digit >= '0' && digit <= '9') return static_cast<std::uint8_t>(digit - '0');
  if (digit >= 'a' && digit <= 'f') return static_cast<std::uint8_t>(digit - 'a' + 10);
  if (digit >= 'A' && digit <= 'F') return static_cast<std::uint8_t>(digit - 'A' + 10);
  return 0;
}

Bytes FilledUp(Bytes data) {
  data.resize((data.size() + BlowFish::kBlockSize - 1) / BlowFish::kBlockSize * BlowFish::kBlockSize);
  return data;
}

Bytes ToBytes(std::string_view text) {
  return {text.begin(), text.end()};
}
std::string WithoutZeros(const Bytes& bytes) {
  std::string text(bytes.begin(), bytes.end());
  std::erase(text, '\0');
  return text;
}

}  // namespace

BlowFish::BlowFish(const Bytes& key) {
  if (key.empty()) throw std::invalid_argument("The key is empty.");
  if (key.size() > kMaxKeyLength) throw std::invalid_argument("Key too long. 56 bytes required.");
  SetupKey(key);
}

// The tables start as the digits of pi. The key is mixed in, and then the cipher itself renews them all, two
// words at a time.
void BlowFish::SetupKey(const Bytes& key) {
  const std::uint32_t* digits = kDigitsOfPi;
  for (std::uint32_t& word : bfP) word = *digits++;
  for (auto& box : bfS) {
    for (std::uint32_t& word : box) word = *digits++;
  }

  std::size_t position = 0;
  for (std::uint32_t& word : bfP) {
    std::uint32_t part = 0;
    for (int i = 0; i < 4; ++i) part = part << 8 | key[position++ % key.size()];
    word ^= part;
  }

  Block block;
  const auto renew = [&](auto& words) {
    for (std::size_t i = 0; i < words.size(); i += 2) {
      block = Encipher(block);
      words[i] = block.left;
      words[i + 1] = block.right;
    }
  };
  renew(bfP);
  for (auto& box : bfS) renew(box);
}

std::uint32_t BlowFish::Round(std::uint32_t half) const {
  const std::uint32_t sum = bfS[0][half >> 24] + bfS[1][half >> 16 & 255];
  return (sum ^ bfS[2][half >> 8 & 255]) + bfS[3][half & 255];
}

BlowFish::Block BlowFish::Encipher(Block block) const {
  auto [left, right] = block;
  for (std::size_t i = 0; i < kRounds; ++i) {
    left ^= bfP[i];
    right ^= Round(left);
    std::swap(left, right);
  }
  return {right ^ bfP[kRounds + 1], left ^ bfP[kRounds]};
}

BlowFish::Block BlowFish::Decipher(Block block) const {
  auto [left, right] = block;
  for (std::size_t i = kRounds + 1; i > 1; --i) {
    left ^= bfP[i];
    right ^= Round(left);
    std::swap(left, right);
  }
  return {right ^ bfP[0], left ^ bfP[1]};
}

BlowFish::Block BlowFish::Read(const std::uint8_t* bytes) const {
  const auto word = [&](std::size_t start) {
    std::uint32_t value = 0;
    for (std::size_t i = 0; i < 4; ++i) value = value << 8 | bytes[start + (NonStandard ? 3 - i : i)];
    return value;
  };
  return NonStandard ? Block{word(4), word(0)} : Block{word(0), word(4)};
}

void BlowFish::Write(Block block, std::uint8_t* bytes) const {
  if (NonStandard) std::swap(block.left, block.right);
  for (std::size_t i = 0; i < 4; ++i) {
    const std::size_t shift = 8 * (NonStandard ? i : 3 - i);
    bytes[i] = static_cast<std::uint8_t>(block.left >> shift);
    bytes[i + 4] = static_cast<std::uint8_t>(block.right >> shift);
  }
}

void BlowFish::SetIV(const Bytes& vector) {
  if (vector.size() != kBlockSize) throw std::invalid_argument("Invalid IV size.");
  initVector = vector;
}

void BlowFish::SetRandomIV() {
  Bytes vector(kBlockSize);
  if (RAND_bytes(vector.data(), static_cast<int>(vector.size())) != 1) {
    throw std::runtime_error("There are no random bytes for an IV.");
  }
  SetIV(vector);
}

BlowFish::Block BlowFish::StartOfChain() const {
  if (!initVector) throw std::logic_error("IV not set.");
  return Read(initVector->data());
}

Bytes BlowFish::EncryptCBC(const Bytes& data) const {
  Block chain = StartOfChain();
  Bytes result = FilledUp(data);
  for (std::size_t i = 0; i < result.size(); i += kBlockSize) {
    const Block block = Read(&result[i]);
    chain = Encipher({block.left ^ chain.left, block.right ^ chain.right});
    Write(chain, &result[i]);
  }
  return result;
}

Bytes BlowFish::DecryptCBC(const Bytes& data) const {
  Block chain = StartOfChain();
  Bytes result = FilledUp(data);
  for (std::size_t i = 0; i < result.size(); i += kBlockSize) {
    const Block enciphered = Read(&result[i]);
    const Block block = Decipher(enciphered);
    Write({block.left ^ chain.left, block.right ^ chain.right}, &result[i]);
    chain = enciphered;
  }
  return result;
}

std::string BlowFish::EncryptCBC(std::string_view text) {
  if (!initVector) SetRandomIV();
  return ByteToHex(*initVector) + ByteToHex(EncryptCBC(ToBytes(text)));
}

std::string BlowFish::DecryptCBC(std::string_view text) {
  if (text.empty()) throw std::invalid_argument("There is no text to decrypt.");
  SetIV(HexToByte(text.substr(0, 2 * kBlockSize)));
  return WithoutZeros(DecryptCBC(HexToByte(text.substr(2 * kBlockSize))));
}

Bytes BlowFish::EncryptECB(const Bytes& data) const {
  Bytes result = FilledUp(data);
  for (std::size_t i = 0; i < result.size(); i += kBlockSize) Write(Encipher(Read(&result[i])), &result[i]);
  return result;
}

Bytes BlowFish::DecryptECB(const Bytes& data) const {
  Bytes result = FilledUp(data);
  for (std::size_t i = 0; i < result.size(); i += kBlockSize) Write(Decipher(Read(&result[i])), &result[i]);
  return result;
}

std::string BlowFish::EncryptECB(std::string_view text) const {
  return ByteToHex(EncryptECB(ToBytes(text)));
}

std::string BlowFish::DecryptECB(std::string_view text) const {
  return WithoutZeros(DecryptECB(HexToByte(text)));
}

std::optional<Bytes> BlowFish::Decrypt(const Bytes& data, CipherMode mode) const {
  if (mode != CipherMode::ECB) return std::nullopt;
  return DecryptECB(data);
}

Bytes BlowFish::HexToByte(std::string_view text) {
  Bytes bytes(text.size() / 2);
  for (std::size_t i = 0; i < bytes.size(); ++i) {
    bytes[i] = static_cast<std::uint8_t>(DigitValue(text[2 * i]) << 4 | DigitValue(text[2 * i + 1]));
  }
  return bytes;
}

std::string BlowFish::ByteToHex(const Bytes& bytes) {
  return Security::ToReadable(std::string(bytes.begin(), bytes.end()), Security::MD5Format::Lower);
}

}  // namespace Quenvale::GameCore::Features::Save::Codecs::Blowfish
