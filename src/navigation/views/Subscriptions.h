#pragma once

#include <optional>

#include "events/Lifetime.h"

namespace Emberfield::Services::Router {

// Subscriptions that end together, before the one who made them does:
//
//   name.Subscribe(disp.Owner(), [this](const std::string& name) { label->SetText(name); });
class Subscriptions {
 public:
  struct OwnerOfAll {
    Engine::Lifetime lifetime;
  };
  const OwnerOfAll& Owner() const { return *owner; }
  void Clear() { owner.emplace(); }

 private:
  std::optional<OwnerOfAll> owner{std::in_place};
};

}  // namespace Emberfield::Services::Router
