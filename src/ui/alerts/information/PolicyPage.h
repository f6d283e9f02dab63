#pragma once

#include <string>

namespace Quenvale::GameCore::Features::Alerts {

// The player gets a message if he needs a connection to the game's server, or a program that opens web pages.
void OpenPolicyPage(const std::string& address);

}  // namespace Quenvale::GameCore::Features::Alerts
