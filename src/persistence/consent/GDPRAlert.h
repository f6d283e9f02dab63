#pragma once

#include <utility>

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::GDPR {

// Asks the player to agree to the terms. There is no other way on than to agree.
struct GDPRAlert final : Alerts::Alert {
  explicit GDPRAlert(Block<Block<>, FailBlock> signInPostback) : SignInPostback(std::move(signInPostback)) {}

  Block<Block<>, FailBlock> SignInPostback;  // makes his consent known; after a failure he can try again
};

}  // namespace Quenvale::GameCore::Features::GDPR
