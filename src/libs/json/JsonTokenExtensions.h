#pragma once

#include "data/Fields.h"
#include "data/Json.h"
#include "data/Names.h"
#include "text/Unicode.h"

// Read optional members of a document. A missing member, or one of the wrong type, gives the default value.
namespace Quenvale::GameCore::JsonTokenExtensions {

template <class T>
T ValueOrDefault(const Engine::Json& token, T defaultValue = T{}) {
  if (!token.IsMissing()) Engine::ReadTolerantly(token, defaultValue);
  return defaultValue;
}

// Reads the value's name, in any letter case.
template <Engine::Named Enum>
Enum EnumValueOrDefault(const Engine::Json& token, Enum defaultValue = Enum{}) {
  const std::string text = token.ToString();
  for (const Enum value : Engine::AllOf<Enum>()) {
    if (Engine::EqualsIgnoringCase(Engine::NameOf(value), text)) return value;
  }
  return defaultValue;
}

}  // namespace Quenvale::GameCore::JsonTokenExtensions
