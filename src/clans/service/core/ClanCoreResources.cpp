// The part of ClanCore through which clan mates ask each other for resources, and give them.

#include "clans/service/clanserver/ResourceCommands.h"
#include "clans/service/core/ClanCore.h"
#include "core/results/Logger.h"
#include "text/Format.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Report;
using GameCore::DelegateUtils::SafeInvoke;

void ClanCore::RequestResource(std::int32_t resourceType, std::int64_t resourceId, double amount,
                               Block<> onSuccess, FailBlock onFail) {
  Report(OrCatchUp(Do(Commands::RequestResource{PlayerId(), resourceType, resourceId, amount})),
         std::move(onSuccess), std::move(onFail));
}

Engine::Task<ResourceTransition> ClanCore::SendResource(const std::string& requestId,
                                                        std::int32_t resourceType, std::int64_t resourceId,
                                                        double value, std::int32_t part) {
  const Commands::SendResource command{PlayerId(), requestId, resourceType, resourceId, value, part};
  return OrCatchUp(connection.Ask(command, {.requestId = requestId}));
}

void ClanCore::SendResource(const std::string& requestId, std::int32_t resourceType, std::int64_t resourceId,
                            double value, std::int32_t part, Block<ResourceTransition> onSuccess,
                            FailBlock onFail) {
  Report(SendResource(requestId, resourceType, resourceId, value, part), std::move(onSuccess),
         std::move(onFail));
}

void ClanCore::CheckIncomingDonations(Block<CheckedResources> onSuccess, FailBlock onFail) {
  Report(connection.Ask(Commands::CheckResources{PlayerId()}), std::move(onSuccess), std::move(onFail));
}

void ClanCore::GrabIncomingDonations(const std::vector<std::string>& donationIds, Block<bool> onComplete) {
  if (donationIds.empty()) return SafeInvoke(onComplete, false);
  const auto fail = [onComplete](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log("ClanCore", Engine::Format("GrabIncomingDonations: {0}; {1}", code, message));
    SafeInvoke(onComplete, false);
  };
  Report(connection.Ask(Commands::GrabIncomingDonations{PlayerId(), donationIds}), onComplete, fail);
}

}  // namespace Quenvale::Clans
