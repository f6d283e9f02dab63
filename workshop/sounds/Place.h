#pragma once

#include <nlohmann/json.hpp>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Sounds {

// One value of a recipe together with where it stands, so that every complaint can say so.
class Place {
 public:
  Place(const nlohmann::json& value, std::string path) : value(value), path(std::move(path)) {}

  [[noreturn]] void Fail(std::string_view complaint) const;

  // What an object holds. What is never asked for is a slip of the pen: call CheckNothingElse at the end.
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
