#pragma once

#include <string>

#include "core/results/Logger.h"
#include "data/Fields.h"

// The balance documents, which a server can replace.
namespace Quenvale::Emberfield::Model::BalanceDocument {

// Throws an error that names what is missing although the built-in document has it.
void ExpectAllOf(const Engine::Json& builtIn, const Engine::Json& document, const std::string& name);

// The given text, unless the game could not work with it: then the log names the entries that are wrong, and
// the built-in one holds.
template <class Record>
std::string Choose(const std::string& name, const std::string& given, const std::string& builtIn) {
  if (given == builtIn) return builtIn;
  try {
    const Engine::Json document = Engine::Json::Parse(given);
    Record record;
    Engine::ReadLasting(document, record, name);
    ExpectAllOf(Engine::Json::Parse(builtIn), document, name);
    return given;
  } catch (const std::exception& error) {
    GameCore::Logger::Error(
        "Configuration", "The built-in " + name + " holds, since this one can't be used:\n" + error.what());
    return builtIn;
  }
}

}  // namespace Quenvale::Emberfield::Model::BalanceDocument
