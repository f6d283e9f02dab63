#pragma once

#include <string>

// Mails to the people who help players.
namespace Quenvale::GameCore::EmailUtils {

// The facts that the support needs, with room for the player's own words below.
std::string GenerateSupportEmailMessage(const std::string& playerId, const std::string& configVersion = {});
void SendMailByUrl(const std::string& playerId, const std::string& configVersion, const std::string& mail,
                   const std::string& subject);

}  // namespace Quenvale::GameCore::EmailUtils
