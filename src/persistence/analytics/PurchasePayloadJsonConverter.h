#pragma once

#include "core/adapters/Commerce.h"
#include "data/Json.h"

namespace Quenvale::GameCore::Features::Analytics {

struct PurchasePayloadJsonConverter {
  static Engine::Json WriteJson(const IPurchasePayload& payload) {
    Engine::Json object = Engine::Json::Object();
    for (const auto& [key, text] : payload) object.Set(key, text);
    return object;
  }
};

}  // namespace Quenvale::GameCore::Features::Analytics
