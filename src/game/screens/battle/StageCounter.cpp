#include "game/screens/battle/StageCounter.h"

#include <fmt/format.h>

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/screens/shell/BackgroundController.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {

namespace {

const Engine::ComponentType<StageCounter> stageCounterType;

}  // namespace

void StageCounter::OnStart() {
  TheGame().BattleManager().WaveChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  UpdateView();
}

void StageCounter::UpdateView() {
  const auto& battle = TheGame().BattleManager();
  const std::string valley = Texts().Get(BackgroundController::KeyOfName(battle.StageNumber()));
  stageText->SetText(fmt::format("{} · {} {} ({})", valley, Texts().Get("STAGE"), battle.StageNumber(),
                                 battle.WaveNumber()));
}

}  // namespace Quenvale::Emberfield::UI::Battle
