// The part of ClanCore through which clan mates ask each other for resources, and give them.

#include "clans/service/clanserver/ResourceCommands.h"
#include "clans/service/core/ClanCore.h"
#include "core/results/Logger.h"
#include "text/Format.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::OutcomeOf;
using GameCore::Report;

void ClanCore::RequestResource(std::int32_t resourceType, std::int64_t resourceId, double amount,
                               Block<> onSuccess, FailBlock onFail) {
  Report(OrCatchUp(Do(Commands::RequestResource{PlayerId(), resourceType, resourceId, amount})),
         std::move(onSuccess), std::move(onFail));
}

Engine::Task<ResourceTransition> ClanCore::SendResource(const std::string& requestId,
                                                        std::int32_t resourceType, std::int64_t resourceId,
                                                        double value, std::int32_t part) {
  const Commands::SendResource command{PlayerId(), requestId, resourceType, resourceId, value, part};
  // The request's id goes along twice, in the command and in the options of the call.
  return OrCatchUp(connection.Ask(command, {.requestId = requestId}));
}

void ClanCore::SendResource(const std::string& requestId, std::int32_t resourceType, std::int64_t resourceId,
                            double value, std::int32_t part, Block<ResourceTransition> onSuccess,
                            FailBlock onFail) {
  Report(SendResource(requestId, resourceType, resourceId, value, part), std::move(onSuccess),
         std::move(onFail));
}

Engine::Task<CheckedResources> ClanCore::CheckIncomingDonations() {
  return connection.Ask(Commands::CheckResources{PlayerId()});
}

void ClanCore::CheckIncomingDonations(Block<CheckedResources> onSuccess, FailBlock onFail) {
  Report(CheckIncomingDonations(), std::move(onSuccess), std::move(onFail));
}

// Gives true or false and turns a Failure of the request into false, so a caller learns the reason
// only from the log. The ids are taken by value, because the coroutine may outlast the vector that
// the overload with a block was given.
Engine::Task<bool> ClanCore::GrabIncomingDonations(std::vector<std::string> donationIds) {
  // With nothing to grab the server is not asked, and the answer is false, as after a failure.
  if (donationIds.empty()) co_return false;
  // OutcomeOf hands over the failure as a value instead of throwing it, which lets the code below
  // log it.
  const auto end =
      co_await OutcomeOf(connection.Ask(Commands::GrabIncomingDonations{PlayerId(), donationIds}));
  // The result is read only once it is clear that there is no failure.
  if (!end.failure) co_return *end.result;
  GameCore::Logger::Log("ClanCore", Engine::Format("GrabIncomingDonations: {0}; {1}", end.failure->Code(),
                                                   end.failure->what()));
  co_return false;
}

void ClanCore::GrabIncomingDonations(const std::vector<std::string>& donationIds, Block<bool> onComplete) {
  // The fail block is left empty, since a failed request already ends as false. onComplete is
  // therefore told of success and failure alike.
  Report(GrabIncomingDonations(donationIds), std::move(onComplete), {});
}

}  // namespace Quenvale::Clans
