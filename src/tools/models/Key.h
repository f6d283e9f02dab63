#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>

#include "data/Fields.h"
#include "tools/reflection/Attribute.h"

namespace ToolsCollection {

// Tells editors that the class holds keys.
class KeyScriptAttribute final : public Tools::Attribute {};

// Names a record by its id; an empty key names none. Each type of records has its own type of keys, so that
// they can't be mixed up.
template <class Record>
class Key {
 public:
  Key() = default;
  Key(std::string value) : value(std::move(value)) {}
  Key(const char* value) : value(value) {}

  bool IsValid() const { return !value.empty(); }
  bool Contains(std::string_view text) const { return value.find(text) != std::string::npos; }
  const std::string& ToString() const { return value; }
  operator const std::string&() const { return value; }

  friend bool operator==(const Key& one, const Key& other) { return one.value == other.value; }
  friend void DescribeValue(Engine::Field& field, Key& key) { DescribeValue(field, key.value); }

 private:
  std::string value;
};

}  // namespace ToolsCollection

template <class Record>
struct std::hash<ToolsCollection::Key<Record>> {
  std::size_t operator()(const ToolsCollection::Key<Record>& key) const {
    return std::hash<std::string>()(key.ToString());
  }
};
