#include "retention/wheel/LuckyWheelParams.h"

#include <stdexcept>

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

constexpr Engine::Between kCount{0, 1'000'000'000};

template <class T, class... Allowed>
void Need(Engine::Fields& field, std::string_view name, T& value, const Allowed&... allowed) {
  if (field.IsReading() && !field.Has(name)) {
    throw std::runtime_error("The parameters of the lucky wheel lack \"" + std::string(name) + "\"");
  }
  field(name, value, allowed...);
}

struct GivenPrize : ItemData {
  void Describe(Engine::Fields& field) {
    Need(field, "priority", Priority);
    Need(field, "id", Id);
    Need(field, "type", Type);
    Need(field, "prob", Prob, kCount);
    field("value", baseValue, kCount);
    Value = baseValue;
  }
};

}  // namespace

LuckyWheelParams LuckyWheelParams::Parse(const std::string& rawConfig) {
  LuckyWheelParams params;
  Engine::ReadLasting(Engine::Json::Parse(rawConfig), params, "lucky wheel");
  return params;
}

void LuckyWheelParams::Describe(Engine::Fields& field) {
  Need(field, "ads_roll_mode", AdsRollMode);
  Need(field, "currency_roll_mode", CurrencyRollMode);
  Need(field, "roll_price", ConfiguredRollPrice, kCount);
  Need(field, "additional_roll_price_per_roll", AdditionalRollPricePerRoll, kCount);
  Need(field, "ads_rolls_count", AdsRollsCount, kCount);
  Need(field, "recovery_time", RecoveryTime, Engine::Between{1, kCount.highest});
  Need(field, "reset_time", ResetTime, kCount);
  Need(field, "fixed_reward_count", FixedRewardCount, kCount);
  Need(field, "ads_start_rolls_count", AdsStartRollsCount, kCount);
  std::vector<GivenPrize> prizes(ItemData.size());
  Need(field, "items_probability", prizes);
  ItemData.assign(prizes.begin(), prizes.end());
  Need(field, "increase_reward", IncreaseReward);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
