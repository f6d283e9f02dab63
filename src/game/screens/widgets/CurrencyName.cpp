#include "game/screens/widgets/CurrencyName.h"

namespace Quenvale::Emberfield::UI {

using Model::CurrencyType;

const char* NameOf(CurrencyType currency) {
  switch (currency) {
    case CurrencyType::Gold:
      return "Store/GOLD";
    case CurrencyType::Crystals:
      return "STORE_HARD";
    case CurrencyType::BoosterTokens:
      return "Store/BOOSTER_TOKENS";
    case CurrencyType::ForgeTokens:
      return "Store/FORGE_TOKENS";
    case CurrencyType::Module1:
      return "MAGMA";
    case CurrencyType::Module2:
      return "IRON";
    case CurrencyType::Module3:
      return "MITHRILL";
    case CurrencyType::PrestigePoints:
      return "PRESTIGE_POINTS";
    case CurrencyType::AmuletShards:
      return "AMULET_SHARDS";
  }
  return nullptr;
}

}  // namespace Quenvale::Emberfield::UI
