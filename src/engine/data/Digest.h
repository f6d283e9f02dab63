#pragma once

#include <string>
#include <string_view>

// Digests of bytes, as hexadecimal text in small letters.
namespace Engine {

std::string Md5(std::string_view bytes);
std::string Sha256(std::string_view bytes);

}  // namespace Engine
