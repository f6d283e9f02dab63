#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/modules/warehouse/ResourceRequests.h"
#include "clans/service/core/ClanCore.h"
#include "core/adapters/GameResource.h"
#include "core/results/SharedAnswer.h"
#include "persistence/save/GivenOnce.h"

namespace Quenvale::Clans {

// Why a gift was not taken. The last three come from the clan server, and end all giving to that request.
enum class GiveResourceRequestError : std::int32_t {
  NotEnoughResource = -2,
  Other = -1,
  NonExistentRequest = 9,
  ExpiredRequest = 12,
  DonationLimit = 13,
};

// A gift that the server was asked to take. The player pays for it once he knows that it did.
struct OwedGift {
  std::int32_t resourceType = 0;
  std::int64_t resourceId = 0;
  double amount = 0;

  void Describe(Engine::Fields& field);
};

// What the player has given to one request.
struct OutcomingDonation {
  std::string requestId;
  std::int32_t Count = 0;
  std::int64_t RequestTime = 0;  // of the last gift
  std::optional<OwedGift> Owed;

  void Set(std::int32_t count, std::int64_t requestTime) {
    Count = count;
    RequestTime = requestTime;
  }
  void Describe(Engine::Fields& field);
};

using SharedDonation = std::shared_ptr<IncomingDonation>;

// What the player may ask for, what he has given, and what he was given.
class WarehouseState {
 public:
  explicit WarehouseState(const WarehouseConfig& config) : Config(config) {}

  const WarehouseConfig Config;

  bool IsNeedValidation() const;  // it is time to ask the server again
  bool HasIncomingDonations() const { return !incomingDonations.empty(); }
  const std::vector<SharedDonation>& IncomingDonations() const { return incomingDonations; }
  std::int64_t RequestBlockingTime() const { return requestBlockingTime; }  // Unix seconds

  void Describe(Engine::Fields& field);

 private:
  friend class Warehouse;

  std::vector<SharedDonation> incomingDonations;  // those that the game hasn't got yet, the oldest first
  GameCore::Features::Save::GivenOnce received;   // all that the server may still tell of
  std::map<std::string, OutcomingDonation> outcomingDonations;  // by the request's id
  std::int64_t requestBlockingTime = 0;
  std::int32_t requestsCount = 0;   // that he has made in all
  std::int64_t invalidateTime = 0;  // not saved, so each run begins with a look
};

using IWarehouseState = const WarehouseState;

// Lets the player ask his clan for resources of the game, give to others who ask, and take what they have
// given him. Which resources there are, the game says.
class Warehouse final : public ClanModule {
 public:
  static constexpr std::size_t MaxIncomeDonationGrab = 90;

  explicit Warehouse(ClanCore& core);

  Engine::Event<> OnResourceRequested;
  Engine::Event<> OnValidate;                // gifts may have come, also if not all went well
  Engine::Event<> OnIncomingDonationsEmpty;  // he has taken all

  IWarehouseState& State() const { return state; }
  WarehouseAdditionalBadges* WarehouseBadges() const;  // null if the game has none

  // Those that he could ask for now.
  std::vector<GameCore::GameResource> GenerateAvailableResourcesList() const;
  const GameCore::GameResource* GetResourceWithTypeById(std::int32_t resourceType,
                                                        std::int64_t resourceId) const;  // or null
  bool IsAvailableResource(std::int32_t resourceType, std::int64_t resourceId) const;
  double GetRequestingAmountOfResources(const GameCore::GameResource& resource) const;
  double GetCurrentAmountOfResources(const GameCore::GameResource& resource) const;

  bool IsRequestAvailableByTime() const;
  bool IsRequestAvailableByTime(std::int64_t actualTime) const;
  void RequestResource(const GameCore::GameResource& resource, double amount, GameCore::Block<> onSuccess,
                       GameCore::FailBlock onFail);

  // Gives to the request of that entry in the chat. The donor earns some soft currency.
  void SendResource(const std::shared_ptr<ClanChatFeedItem>& feedItem,
                    GameCore::Block<ResourceTransition> onSuccess, GameCore::FailBlock onFail,
                    GameCore::Block<double> onCurrencyAdded);
  bool CanDonate(const std::string& requestId) const;
  double CalculateGiveDonationAmount(const ClanChatFeedInfo& info) const {
    return state.Config.GiftFor(info.value);
  }
  OutcomingDonation& GetOutcomingDonation(const std::string& requestId);

  // Fetches what others have given. Whoever asks while that is under way is answered with it. The first fails
  // if the last time was not long enough ago.
  void TryToValidateWithServer(GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  void ValidateWithServer(GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  void ValidateIncomingDonations();  // forgets what has waited for too long

  bool HasIncomingDonation(const SharedDonation& donation) const;
  // What the game has no room for stays here.
  bool SendIncomingDonationToGame(const SharedDonation& donation);
  void SendAllIncomingDonationsToGame();

  std::string SaveKey() const override { return "wrhs"; }
  void OnGameConnected() override;
  void OnMainInfo(const PlayerMainInfo&) override { TryToValidateWithServer({}, {}); }
  Engine::Json ToJson() override { return Engine::ToJson(state); }
  void FromJson(const Engine::Json& node) override;

  Engine::Lifetime lifetime;

 private:
  using Donations = std::vector<IncomingDonation>;

  Engine::Task<ResourceTransition> Give(ClanChatFeedInfo info, GameCore::Block<double> onCurrencyAdded);
  void PayForGift(OutcomingDonation& donation, std::int32_t giftsAtServer,
                  const GameCore::Block<double>& onCurrencyAdded);

  Donations FindNew(const CheckedResources& checked);
  Engine::Task<> Validate();
  Engine::Task<> FetchGifts();
  Engine::Task<bool> Grab(Donations donations);
  void IncomeDonationsGrabbed(const Donations& donations);
  void CheckOutcomeDonationsForRemoving();

  ClanCore& core;
  WarehouseState state;
  GameCore::IGameAdapter* game = nullptr;  // comes with the game, and so do its resources
  std::vector<GameCore::GameResource> resourceCache;
  GameCore::SharedAnswer<> validation;
};

// That of the running game; null if its clans have none.
Warehouse* FindWarehouse();

}  // namespace Quenvale::Clans
