#pragma once

#include <optional>

#include "events/Lifetime.h"

namespace Emberfield::Services::Router {

// Subscriptions that Clear ends together, such as when a view is hidden:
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
