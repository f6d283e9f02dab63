#pragma once

#include <string>

#include "data/Json.h"
#include "persistence/splittesting/IConfigValueConverter.h"

namespace Quenvale::GameCore::Features::SplitTesting {

// Both converters throw a JsonError if the text is not JSON.

struct JsonValueConvert {
  static Engine::Json Convert(const std::string& value) { return Engine::Json::Parse(value); }
};

class JsonValueConverter final : public IConfigValueConverter<Engine::Json> {
 public:
  Engine::Json Convert(const std::string& value) const override { return JsonValueConvert::Convert(value); }
};

}  // namespace Quenvale::GameCore::Features::SplitTesting
