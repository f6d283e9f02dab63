#pragma once

#include <string>

#include "data/Fields.h"

namespace Quenvale::GameCore {

// Whoever reads a parameter file enters the record that he reads it into, with the ranges of its numbers:
//
//   const ParameterReader clansReader("clans_defaults.json", ParameterReader::Into<ClansParameters>);
//
// A file that the server has sent serves only if every reader can use it, if it has all that the built-in one
// has, and if no price or gift has become negative. So they all go by the same file.
class ParameterReader {
 public:
  using Read = void (*)(const Engine::Json& document, const std::string& name);
  template <class Record>
  static void Into(const Engine::Json& document, const std::string& name) {
    Record record;
    Engine::ReadLasting(document, record, name);
  }

  ParameterReader(const std::string& name, Read read);

  // Throws an error that names the entries that are wrong.
  static void Check(const std::string& name, const std::string& sent, const std::string& builtIn);
};

}  // namespace Quenvale::GameCore
