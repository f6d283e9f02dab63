#include "game/screens/upgrades/Pay.h"

#include "game/model/IGameMediator.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::UI {
namespace {

using Model::CurrencyType;

void Report(CurrencyType currency, double price, const std::string& purpose) {
  auto& analytics = TheGame().AnalyticsManager();
  switch (currency) {
    case CurrencyType::Gold:
      return analytics.ReportSoftCurrencySpending(purpose, price);
    case CurrencyType::Crystals:
      return analytics.ReportHardCurrencySpending(purpose, price);
    case CurrencyType::BoosterTokens:
      return analytics.ReportTokensSpending(purpose, price);
    case CurrencyType::PrestigePoints:
      return analytics.ReportPresigePointsSpending(purpose, price);
    case CurrencyType::AmuletShards:
      return analytics.ReportAmuletShardsSpending(purpose, price);
    case CurrencyType::ForgeTokens:
      return analytics.ReportForgingCastSpending();
    case CurrencyType::Module1:
    case CurrencyType::Module2:
    case CurrencyType::Module3:
      return analytics.ReportModuleResourceSpending(purpose, price);
  }
}

}  // namespace

bool Pay(CurrencyType currency, double price, const std::string& purpose) {
  if (TheGame().TowerManager().IsResetComing()) return false;
  if (!TheGame().CurrencyManager().TakeCurrency(currency, price)) return false;
  Report(currency, price, purpose);
  return true;
}

}  // namespace Quenvale::Emberfield::UI
