#pragma once

#include <algorithm>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "data/Json.h"

namespace Quenvale::GameCore::Networking {

// Adds a field, or replaces the field with the same name.
template <class Value>
void SetField(std::vector<std::pair<std::string, Value>>& fields, std::string name, Value value) {
  const auto found = std::ranges::find(fields, name, &std::pair<std::string, Value>::first);
  if (found != fields.end()) {
    found->second = std::move(value);
  } else {
    fields.emplace_back(std::move(name), std::move(value));
  }
}

// The names and texts of a form's fields. A null in a list has no text.
using FormFields = std::vector<std::pair<std::string, std::optional<std::string>>>;

// The members of an object, as servers read them from a form: lists as "ids[0]", "ids[1]", objects as JSON.
FormFields ToFormFields(const Engine::Json& data);

// A value as text in a form or an address: booleans are "True" and "False".
std::string PlainText(const Engine::Json& value);

}  // namespace Quenvale::GameCore::Networking
