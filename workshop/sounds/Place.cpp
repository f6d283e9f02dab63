#include "Place.h"

#include <fmt/format.h>

#include <stdexcept>

namespace Sounds {

void Place::Fail(std::string_view complaint) const {
  throw std::runtime_error(path.empty() ? std::string(complaint) : fmt::format("{}: {}", path, complaint));
}

bool Place::Has(const std::string& name) const {
  if (!value.is_object()) Fail("should be an object in braces");
  asked.insert(name);
  return value.contains(name);
}

Place Place::operator[](const std::string& name) const {
  if (!Has(name)) Fail(fmt::format("\"{}\" is missing", name));
  return Place(value[name], path.empty() ? name : path + "." + name);
}

double Place::Number(const std::string& name, double otherwise, double least, double most) const {
  return Has(name) ? (*this)[name].Number(least, most) : otherwise;
}

bool Place::Flag(const std::string& name) const {
  if (!Has(name)) return false;
  if (!value[name].is_boolean()) (*this)[name].Fail("should be true or false");
  return value[name].get<bool>();
}

void Place::CheckNothingElse() const {
  for (const auto& [name, member] : value.items()) {
    if (!asked.contains(name)) Fail(fmt::format("\"{}\" means nothing here", name));
  }
}

double Place::Number(double least, double most) const {
  if (!value.is_number()) Fail("should be a number");
  const double number = value.get<double>();
  if (number < least || number > most) Fail(fmt::format("{} is not between {} and {}", number, least, most));
  return number;
}

std::string Place::Text() const {
  if (!value.is_string()) Fail("should be a text");
  return value.get<std::string>();
}

std::vector<Place> Place::Items() const {
  if (!value.is_array()) Fail("should be a list in brackets");
  std::vector<Place> items;
  for (std::size_t i = 0; i < value.size(); ++i) items.emplace_back(value[i], fmt::format("{}[{}]", path, i));
  return items;
}

std::vector<std::pair<std::string, Place>> Place::Members() const {
  if (!value.is_object()) Fail("should be an object in braces");
  std::vector<std::pair<std::string, Place>> members;
  for (const auto& [name, member] : value.items()) {
    members.emplace_back(name, Place(member, path + "." + name));
  }
  return members;
}

}  // namespace Sounds
