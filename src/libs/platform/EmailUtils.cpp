#include "libs/platform/EmailUtils.h"

#include "application/Application.h"
#include "device/Device.h"
#include "libs/platform/NativeUtils.h"

namespace Quenvale::GameCore {

std::string EmailUtils::GenerateSupportEmailMessage(const std::string& playerId,
                                                    const std::string& configVersion) {
  const auto& device = Engine::The<Engine::Device>();
  return "PlayerID: " + playerId + "\nGameVersion: " + device.App().version + "(" +
         NativeUtils::GetBundleVersion() + ")\nOS: " + device.SystemName() + " " + device.SystemVersion() +
         "\nDevice: " + device.Model() + "\nConfig version: " + configVersion + "\n\n\n";
}

void EmailUtils::SendMailByUrl(const std::string& playerId, const std::string& configVersion,
                               const std::string& mail, const std::string& subject) {
  NativeUtils::SendEmail(mail, subject, GenerateSupportEmailMessage(playerId, configVersion));
}

}  // namespace Quenvale::GameCore
