#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "data/Json.h"

namespace Quenvale::GameCore::Networking {

// A later value takes the place of the earlier one with the same name.
template <class Value>
void SetField(std::vector<std::pair<std::string, Value>>& fields, std::string name, Value value) {
  const auto found = std::ranges::find(fields, name, &std::pair<std::string, Value>::first);
  if (found != fields.end()) {
    found->second = std::move(value);
  } else {
    fields.emplace_back(std::move(name), std::move(value));
  }
}

// Texts by their names. An empty place in a list has no text.
using FormFields = std::vector<std::pair<std::string, std::optional<std::string>>>;

// The members of an object, as servers read them from a form: lists as "ids[0]", "ids[1]", objects as JSON.
FormFields ToFormFields(const Engine::Json& data);

// A value as text, outside of JSON: booleans are "True" and "False".
std::string PlainText(const Engine::Json& value);

}  // namespace Quenvale::GameCore::Networking
