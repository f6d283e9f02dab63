#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Shows how to answer in the chat, and how to see what is new there.
struct ChatMentionAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
