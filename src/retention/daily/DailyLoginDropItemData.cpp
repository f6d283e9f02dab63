#include "retention/daily/DailyLoginDropItemData.h"

#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"

namespace Quenvale::GameCore::Features::DailyLogin {

Engine::SpriteHandle DailyLoginDropItemData::Icon() const {
  const auto& defaults = QVGC::Features()->GetFeature<CoreDefaults::CoreDefaultsFeature>();
  switch (type) {
    case DailyLoginDropItemType::SoftCurrency:
      return defaults.SoftCurrencyIconPack().smallIcon;
    case DailyLoginDropItemType::HardCurrency:
      return defaults.HardCurrencyIconPack().smallIcon;
    default:
      return nullptr;
  }
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
