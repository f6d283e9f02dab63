#pragma once

#include "data/Fields.h"
#include "data/Json.h"
#include "data/Names.h"
#include "text/Unicode.h"

// Optional members of a document: what is missing, or can't be read as the wanted type, is the default.
namespace Quenvale::GameCore::JsonTokenExtensions {

template <class T>
T ValueOrDefault(const Engine::Json& token, T defaultValue = T{}) {
  if (!token.IsMissing()) Engine::ReadTolerantly(token, defaultValue);
  return defaultValue;
}

// By the value's name, in any letter case.
template <Engine::Named Enum>
Enum EnumValueOrDefault(const Engine::Json& token, Enum defaultValue = Enum{}) {
  const std::string text = token.ToString();
  for (const Enum value : Engine::AllOf<Enum>()) {
    if (Engine::EqualsIgnoringCase(Engine::NameOf(value), text)) return value;
  }
  return defaultValue;
}

}  // namespace Quenvale::GameCore::JsonTokenExtensions
