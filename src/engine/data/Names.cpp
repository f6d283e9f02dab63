#include "data/Names.h"

namespace Engine {

std::string_view TakeName(std::string_view& names) {
  const auto start = names.find_first_not_of(" \n\t\\");
  if (start == std::string_view::npos) return {};
  names.remove_prefix(start);
  const auto end = names.find_first_of(", \n\t\\");
  const std::string_view name = names.substr(0, end);
  const auto comma = names.find(',');
  names.remove_prefix(comma == std::string_view::npos ? names.size() : comma + 1);
  return name;
}

}  // namespace Engine
