#pragma once

#include <optional>
#include <string>
#include <string_view>

// Parameter files as they may lie on the device: a text in Base64 behind its seal, a digest of 32 characters.
// Whoever changes the text without the salt breaks the seal.
namespace Quenvale::GameCore::SealedText {

std::string EncodeFile(std::string_view text, std::string_view salt);
// None when the seal is broken.
std::optional<std::string> DecodeFile(std::string_view text, std::string_view salt);

}  // namespace Quenvale::GameCore::SealedText
