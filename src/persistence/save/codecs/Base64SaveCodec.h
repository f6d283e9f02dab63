#pragma once

#include "persistence/save/codecs/SaveCodec.h"

namespace Quenvale::GameCore::Features::Save::Codecs {

// The older format: Base64 after a tag that shows whether the save was changed.
class Base64SaveCodec final : public SaveCodec {
 public:
  Base64SaveCodec(std::string tagSalt, std::string configurableSalt)
      : salts(std::move(tagSalt) + std::move(configurableSalt)) {}

  std::string EncodeState(std::string_view text) const override;
  std::string DecodeState(std::string_view bytes) const override;  // empty if the tag is wrong

 private:
  static constexpr std::size_t kTagLength = 32;
  static constexpr std::size_t kMinLength = 40;

  std::string GetSaveMd5(std::string_view input) const;

  const std::string salts;
};

}  // namespace Quenvale::GameCore::Features::Save::Codecs
