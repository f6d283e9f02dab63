#pragma once

#include <cstdint>
#include <string_view>

namespace Quenvale::Localization {

// The form that a text takes beside a number: "zero", "one", "two", "few", "many" or "other". Texts only need
// the forms that differ from "other". Languages without a rule here use the English one.
std::string_view PluralForm(std::string_view language, std::int64_t number);

}  // namespace Quenvale::Localization
