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

// Why a gift failed. The last three errors come from the clan server: after them, the player can't give to
// that request any more.
enum class GiveResourceRequestError : std::int32_t {
  NotEnoughResource = -2,
  Other = -1,
  NonExistentRequest = 9,
  ExpiredRequest = 12,
  DonationLimit = 13,
};

// A gift that the player hasn't paid for yet. He pays once it is certain that the server has accepted it.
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

// The gifts from and to the player, and when he may make the next request.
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

  std::vector<SharedDonation> incomingDonations;  // gifts that the player hasn't taken yet, the oldest first
  GameCore::Features::Save::GivenOnce received;   // ids of gifts that the server may send again
  std::map<std::string, OutcomingDonation> outcomingDonations;  // by the request's id
  std::int64_t requestBlockingTime = 0;
  std::int32_t requestsCount = 0;
  std::int64_t invalidateTime = 0;  // not saved, so that each start asks the server
};

using IWarehouseState = const WarehouseState;

// Lets the player ask his clan for resources of the game, give to others who ask, and take what they have
// given him. The game decides which resources there are.
class Warehouse final : public ClanModule {
 public:
  static constexpr std::size_t MaxIncomeDonationGrab = 90;

  explicit Warehouse(ClanCore& core);

  Engine::Event<> OnResourceRequested;
  Engine::Event<> OnValidate;                // even after a failed ValidateWithServer
  Engine::Event<> OnIncomingDonationsEmpty;  // the player has taken all gifts

  IWarehouseState& State() const { return state; }
  WarehouseAdditionalBadges* WarehouseBadges() const;  // null if the game has no badges

  std::vector<GameCore::GameResource> GenerateAvailableResourcesList() const;
  const GameCore::GameResource* GetResourceWithTypeById(std::int32_t resourceType,
                                                        std::int64_t resourceId) const;  // null if unknown
  bool IsAvailableResource(std::int32_t resourceType, std::int64_t resourceId) const;
  double GetRequestingAmountOfResources(const GameCore::GameResource& resource) const;
  double GetCurrentAmountOfResources(const GameCore::GameResource& resource) const;

  bool IsRequestAvailableByTime() const;
  bool IsRequestAvailableByTime(std::int64_t actualTime) const;
  void RequestResource(const GameCore::GameResource& resource, double amount, GameCore::Block<> onSuccess,
                       GameCore::FailBlock onFail);

  // Gives to the request that feedItem shows, which earns the player soft currency.
  void SendResource(const std::shared_ptr<ClanChatFeedItem>& feedItem,
                    GameCore::Block<ResourceTransition> onSuccess, GameCore::FailBlock onFail,
                    GameCore::Block<double> onCurrencyAdded);
  bool CanDonate(const std::string& requestId) const;
  double CalculateGiveDonationAmount(const ClanChatFeedInfo& info) const {
    return state.Config.GiftFor(info.value);
  }
  OutcomingDonation& GetOutcomingDonation(const std::string& requestId);

  // Both fetch gifts from others. TryToValidateWithServer fails if that was done recently. ValidateWithServer
  // shares the answer of a running request.
  void TryToValidateWithServer(GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  void ValidateWithServer(GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  void ValidateIncomingDonations();  // deletes gifts that have waited for too long

  bool HasIncomingDonation(const SharedDonation& donation) const;
  // A gift that the game refuses stays here.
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
  GameCore::IGameAdapter* game = nullptr;  // null until the game is connected
  std::vector<GameCore::GameResource> resourceCache;
  GameCore::SharedAnswer<> validation;
};

// Null if the clans of this game have no warehouse.
Warehouse* FindWarehouse();

}  // namespace Quenvale::Clans
