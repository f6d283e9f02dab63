#pragma once

#include <string>

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// The player has a new sticker for the chat.
struct NewStickerAlert final : Alert {
  NewStickerAlert(std::string stickerId, std::string description)
      : StickerId(std::move(stickerId)), Description(std::move(description)) {}

  std::string StickerId;
  std::string Description;  // the text itself, not its key
};

}  // namespace Quenvale::GameCore::Features::Alerts
