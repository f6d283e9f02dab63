#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Shows how to address somebody in the chat. Its view comes with the chat; the alert is dropped until then.
struct ChatMentionAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
