#include "host/Wallet.h"

#include "pictures/Sprite.h"

namespace Host {
namespace {

constexpr const char* kSaveKey = "wallet";

}  // namespace

double Wallet::Amount(const std::string& currency) const {
  const auto found = amounts.find(currency);
  return found == amounts.end() ? 0 : found->second;
}

void Wallet::Add(const std::string& currency, double amount) {
  amounts[currency] += amount;
  Changed.Raise();
}

bool Wallet::Take(const std::string& currency, double amount) {
  if (Amount(currency) < amount) return false;
  Add(currency, -amount);
  return true;
}

// The game has no tickets, so their picture is the host's own.
Engine::SpriteHandle Wallet::PictureOf(const std::string& currency) {
  return Engine::The<Engine::Pictures>().Get(currency == "tickets" ? "host/ticket"
                                                                   : "currencies/" + currency);
}

void Wallet::KeepIn(Quenvale::GameCore::Features::Save::ISaveProvider& save) {
  if (const auto saved = save.GetSaveDataByKey(kSaveKey)) {
    for (const auto& [currency, amount] : saved->data.Members()) amounts[currency] = amount.ToDouble();
  }
  save.AddSaveable(*this);
}

Quenvale::GameCore::Features::Save::SaveData Wallet::ToSaveData() {
  Engine::Json data = Engine::Json::Object();
  for (const auto& [currency, amount] : amounts) data.Set(currency, amount);
  return {kSaveKey, std::move(data)};
}

}  // namespace Host
