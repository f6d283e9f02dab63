#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Moments as people write them into documents. Timestamps are Unix seconds.
namespace Quenvale::GameCore::DateText {

// Reads "2026-12-25", "2026-12-25 18:00" or "2026-12-25T18:00:00+03:00". The time is local, unless the text
// names a zone, or "Z" for UTC. Throws if the text is no date.
std::int64_t Read(std::string_view text);
std::string Write(std::int64_t timestamp);  // "2026-12-25 15:00:00Z"

}  // namespace Quenvale::GameCore::DateText
