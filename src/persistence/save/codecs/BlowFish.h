#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Quenvale::GameCore::Features::Save::Codecs::Blowfish {

using Bytes = std::vector<std::uint8_t>;

enum class CipherMode { CBC = 1, ECB = 2 };

// The Blowfish block cipher. The last block of 8 bytes is filled up with zeros. Texts are encrypted into
// hexadecimal digits; decrypting removes all zero bytes from them.
class BlowFish {
 public:
  static constexpr std::size_t kBlockSize = 8;

  // 1 to 56 bytes.
  explicit BlowFish(const Bytes& key);
  explicit BlowFish(std::string_view hexKey) : BlowFish(HexToByte(hexKey)) {}

  // Reads the halves of a block as some other programs do: little-endian, and in the opposite order.
  bool NonStandard = false;

  const std::optional<Bytes>& IV() const { return initVector; }
  void SetIV(const Bytes& vector);  // 8 bytes
  void SetRandomIV();

  // Every call starts from the same vector, and throws if there is none.
  Bytes EncryptCBC(const Bytes& data) const;
  Bytes DecryptCBC(const Bytes& data) const;
  // The encrypted text begins with the initialisation vector.
  std::string EncryptCBC(std::string_view text);  // sets a random vector if there is none
  std::string DecryptCBC(std::string_view text);  // sets the vector of `text`

  Bytes EncryptECB(const Bytes& data) const;
  Bytes DecryptECB(const Bytes& data) const;
  std::string EncryptECB(std::string_view text) const;
  std::string DecryptECB(std::string_view text) const;

  // Empty for CBC: call DecryptCBC instead.
  std::optional<Bytes> Decrypt(const Bytes& data, CipherMode mode) const;

  // Anything that is no digit counts as 0.
  static Bytes HexToByte(std::string_view text);
  static std::string ByteToHex(const Bytes& bytes);

 private:
  static constexpr int kRounds = 16;

  struct Block {
    std::uint32_t left = 0;
    std::uint32_t right = 0;
  };

  void SetupKey(const Bytes& key);
  Block Encipher(Block block) const;
  Block Decipher(Block block) const;
  std::uint32_t Round(std::uint32_t half) const;

  Block Read(const std::uint8_t* bytes) const;
  void Write(Block block, std::uint8_t* bytes) const;
  Block StartOfChain() const;

  std::array<std::uint32_t, kRounds + 2> bfP;
  std::array<std::array<std::uint32_t, 256>, 4> bfS;
  std::optional<Bytes> initVector;
};

}  // namespace Quenvale::GameCore::Features::Save::Codecs::Blowfish
