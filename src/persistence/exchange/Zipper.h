#pragma once

#include <optional>
#include <string>
#include <string_view>

// A save travels in an archive with this one file.
namespace Quenvale::GameCore::Features::SaveExchange::Zipper {

inline constexpr std::string_view fileName = "main.state";

std::string Zip(const std::string& bytes);
// Empty if the archive can't be read, which is logged.
std::optional<std::string> Unzip(std::string archive);

}  // namespace Quenvale::GameCore::Features::SaveExchange::Zipper
