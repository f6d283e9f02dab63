#pragma once

#include <string>

// Mails to the people who help players.
namespace Quenvale::GameCore::EmailUtils {

// What they need to know, with room for the player's own words below.
std::string GenerateSupportEmailMessage(const std::string& playerId, const std::string& configVersion = {});
void SendMailByUrl(const std::string& playerId, const std::string& configVersion, const std::string& mail,
                   const std::string& subject);

}  // namespace Quenvale::GameCore::EmailUtils
