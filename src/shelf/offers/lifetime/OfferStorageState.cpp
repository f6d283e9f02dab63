#include "shelf/offers/lifetime/OfferStorageState.h"

#include <algorithm>
#include <stdexcept>

namespace Quenvale::GameCore::Features::Offers {
namespace {

// Limits for saved numbers, so that adding to them can't overflow.
constexpr Engine::Between kSeconds{-1e12, 1e12};
constexpr Engine::Between kCount{0, 1e9};

template <class Record>
void DescribeShared(Engine::Fields& field, const char* name, std::vector<std::shared_ptr<Record>>& shared) {
  std::vector<Record> records;
  for (const auto& record : shared) records.push_back(*record);
  field(name, records);
  if (!field.IsReading()) return;
  shared.clear();
  for (Record& record : records) shared.push_back(std::make_shared<Record>(std::move(record)));
}

template <class Record>
std::shared_ptr<Record> FindById(const std::vector<std::shared_ptr<Record>>& records, const std::string& id) {
  const auto found = std::ranges::find_if(records, [&](const auto& record) { return record->Id == id; });
  return found != records.end() ? *found : nullptr;
}

}  // namespace

void OfferActivation::Describe(Engine::Fields& field) {
  auto userType = static_cast<std::int32_t>(UserType);  // saved as its number
  field("id", Id);
  field("strt_tm", StartTime, kSeconds);
  field("drtn_on", DurationOn);
  field("drtn", Duration, kSeconds);
  field("usr_tp", userType);
  field("vw_cnt", ViewCount, kCount);
  UserType = static_cast<OfferUserType>(userType);
}

void OfferActivationHistory::Describe(Engine::Fields& field) {
  field("id", Id);
  field("actvtn_cnt", ActivationCount, kCount);
  field("vw_cnt", ViewCount, kCount);
  field("prchs_cnt", PurchaseCount, kCount);
  field("rcnt_end_tm", RecentEndTime, kSeconds);
}

void OfferStorageState::Describe(Engine::Fields& field) {
  field("vrsn", Version);
  DescribeShared(field, "actvtns", activations);
  DescribeShared(field, "actvtn_hstrs", histories);
}

std::shared_ptr<OfferActivation> OfferStorageState::GetActivationById(const std::string& id) const {
  return FindById(activations, id);
}

std::shared_ptr<OfferActivationHistory> OfferStorageState::GetHistoryById(const std::string& id) const {
  return FindById(histories, id);
}

OfferActivationHistory& OfferStorageState::EnsureHistoryExistence(const std::string& id) {
  if (const auto known = GetHistoryById(id)) return *known;
  return *histories.emplace_back(std::make_shared<OfferActivationHistory>(id));
}

void OfferStorageState::AddActivation(std::shared_ptr<OfferActivation> activation) {
  if (GetActivationById(activation->Id)) throw std::runtime_error("Offer already activated");
  EnsureHistoryExistence(activation->Id).IncrementActivationCount();
  activations.push_back(std::move(activation));
}

void OfferStorageState::AddView(const OfferActivation& activation) {
  EnsureHistoryExistence(activation.Id).IncrementViewCount();
}

void OfferStorageState::PurchaseOffer(const OfferActivation& activation, std::int64_t currentTime) {
  End(activation, currentTime).IncrementPurchaseCount();
}

OfferActivationHistory& OfferStorageState::End(const OfferActivation& activation, std::int64_t currentTime) {
  OfferActivationHistory& history = EnsureHistoryExistence(activation.Id);
  history.RecentEndTime = currentTime;
  std::erase_if(activations, [&](const auto& running) { return running.get() == &activation; });
  return history;
}

}  // namespace Quenvale::GameCore::Features::Offers
