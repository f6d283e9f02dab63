#include "network/Url.h"

namespace Engine {
namespace {

bool IsPlain(char c) {
  return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '-' || c == '_' ||
         c == '.' || c == '~';
}

void AppendEscaped(std::string& result, std::string_view text, std::string_view space) {
  constexpr std::string_view kDigits = "0123456789ABCDEF";
  for (const char c : text) {
    if (IsPlain(c)) {
      result += c;
    } else if (c == ' ') {
      result += space;
    } else {
      const auto byte = static_cast<unsigned char>(c);
      result += {'%', kDigits[byte >> 4], kDigits[byte & 15]};
    }
  }
}

}  // namespace

std::string EscapeUrl(std::string_view text) {
  std::string result;
  AppendEscaped(result, text, "%20");
  return result;
}

std::string EncodeForm(const HttpFields& fields) {
  std::string result;
  for (const auto& [name, value] : fields) {
    if (!result.empty()) result += '&';
    AppendEscaped(result, name, "+");
    result += '=';
    AppendEscaped(result, value, "+");
  }
  return result;
}

}  // namespace Engine
