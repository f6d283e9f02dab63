#pragma once

#include <string>

namespace Quenvale::GameCore::Features::Alerts {

// Opens the terms or the privacy policy in the browser. They lie on the game's server, so without a
// connection the player is told that he needs one. He also learns if nothing on his device opens pages.
void OpenPolicyPage(const std::string& address);

}  // namespace Quenvale::GameCore::Features::Alerts
