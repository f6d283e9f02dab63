#include "persistence/debug/DebugModeFragment.h"

#include "core/adapters/IGameAdapter.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "persistence/debug/DebugEntry.h"
#include "persistence/debug/DebugModeController.h"
#include "persistence/debug/DebugModeFeature.h"
#include "scene/ComponentType.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::DebugMode {
namespace {

const Engine::ComponentType<DebugModeFragment> debugModeFragmentType;

}  // namespace

void DebugModeFragment::OnStart() {
  QVGC::Features()->GetFeature<DebugModeFeature>().ActivateDebugMode();
  CreateDebugModePanel();
  ListEntries();
}

void DebugModeFragment::CreateDebugModePanel() {
  const auto& panel = QVGC::Features()->GetFeature<DebugModeFeature>().DebugModePanel();
  if (!panel) return;
  const auto* core = QVGC::Features()->FindFeature<CoreDefaults::CoreDefaultsFeature>();
  const auto* game = core ? core->GameAdapter() : nullptr;
  panel.Create(*parentObject)
      .Get<DebugModeController>()
      .Inject(game ? game->GetDebugModeData() : std::map<std::string, std::string>());
}

void DebugModeFragment::ListEntries() {
  for (const DebugEntry* entry : DebugEntry::All()) {
    Engine::SceneObject& button = entryTemplate.Create(*entriesRoot);
    button.SetName(entry->name);
    button.GetBelow<Engine::Text>().SetText(entry->name);
    button.Get<Engine::Button>().Clicked.Add(*this, entry->raise);
  }
}

}  // namespace Quenvale::GameCore::Features::DebugMode
