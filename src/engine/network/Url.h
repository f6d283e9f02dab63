#pragma once

#include <string>
#include <string_view>

#include "network/HttpRequest.h"

namespace Engine {

// The text as it may stand in a part of an address: UTF-8, percent-encoded, a space as "%20".
std::string EscapeUrl(std::string_view text);

// The fields as a form sends them: escaped, joined by "=" and "&", a space as "+".
std::string EncodeForm(const HttpFields& fields);
// Reads them back. What is no escape stands for itself.
HttpFields DecodeForm(std::string_view form);

}  // namespace Engine
