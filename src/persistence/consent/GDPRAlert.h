#pragma once

#include <utility>

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::GDPR {

// Asks the player to agree to the terms. He can't go on without agreeing.
struct GDPRAlert final : Alerts::Alert {
  explicit GDPRAlert(Block<Block<>, FailBlock> signInPostback) : SignInPostback(std::move(signInPostback)) {}

  Block<Block<>, FailBlock> SignInPostback;  // sends the consent; after a failure the player can try again
};

}  // namespace Quenvale::GameCore::Features::GDPR
