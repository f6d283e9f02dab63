#pragma once

#include <nlohmann/json.hpp>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Sounds {

// One value of a recipe, together with its place in the file, which error messages name.
class Place {
 public:
  Place(const nlohmann::json& value, std::string path) : value(value), path(std::move(path)) {}

  [[noreturn]] void Fail(std::string_view complaint) const;

  // The members of an object. Call CheckNothingElse at the end: one that nobody asked for is a typing error.
  bool Has(const std::string& name) const;
  Place operator[](const std::string& name) const;
  double Number(const std::string& name, double otherwise, double least, double most) const;
  bool Flag(const std::string& name) const;  // false if it is not there
  void CheckNothingElse() const;

  double Number(double least, double most) const;
  std::string Text() const;
  bool IsList() const { return value.is_array(); }
  std::vector<Place> Items() const;
  std::vector<std::pair<std::string, Place>> Members() const;

 private:
  const nlohmann::json& value;
  std::string path;
  mutable std::set<std::string> asked;
};

}  // namespace Sounds
