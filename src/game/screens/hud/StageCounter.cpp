#include "game/screens/hud/StageCounter.h"

#include <fmt/format.h>

#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Battle {

using GameCore::Features::Localization::LocalizationFeature;

namespace {

const Engine::ComponentType<StageCounter> type;

}  // namespace

void StageCounter::OnStart() {
  auto& battle = TheGame().BattleManager();
  const auto show = [this, &battle] {
    const auto& texts = GameCore::QVGC::Features()->GetFeature<LocalizationFeature>();
    stageText->SetText(
        fmt::format("{} {} ({})", texts.Get("STAGE"), battle.StageNumber(), battle.WaveNumber()));
  };
  battle.WaveChanged.Add(*this, [show](std::int32_t) { show(); });
  LocalizationFeature::OnLocalizeEvent().Add(*this, show);
  show();
}

}  // namespace Quenvale::Emberfield::UI::Battle
