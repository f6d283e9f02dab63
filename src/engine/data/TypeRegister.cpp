#include "data/TypeRegister.h"

#include <cxxabi.h>

#include <cstdio>
#include <cstdlib>

namespace Engine {

std::string ReadableName(std::type_index type) {
  int status = 0;
  const std::unique_ptr<char, decltype(&std::free)> readable(
      abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &std::free);
  std::string name = readable ? readable.get() : type.name();
  for (auto colons = name.find("::"); colons != std::string::npos; colons = name.find("::")) {
    name.replace(colons, 2, ".");
  }
  return name;
}

bool IsShortFor(std::string_view name, std::string_view fullName) {
  if (!fullName.ends_with(name)) return false;
  return fullName.size() == name.size() || fullName[fullName.size() - name.size() - 1] == '.';
}

void StopForDoubleEntry(const std::string& name, const std::source_location& first,
                        const std::source_location& second) {
  std::fprintf(stderr, "%s is entered twice: %s:%u and %s:%u\n", name.c_str(), first.file_name(),
               first.line(), second.file_name(), second.line());
  std::_Exit(EXIT_FAILURE);
}

}  // namespace Engine
