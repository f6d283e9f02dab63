#include "game/screens/debug/DebugKey.h"

#include "application/Application.h"
#include "core/host/QVGC.h"
#include "input/FunctionKeys.h"
#include "persistence/debug/DebugModeFeature.h"
#include "persistence/debug/DebugModeFragment.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Emberfield::UI::Debug {
namespace {

using namespace GameCore::Features;

const Engine::ComponentType<DebugKey> debugKeyType;

}  // namespace

void DebugKey::OnStart() {
  Engine::The<Engine::FunctionKeys>().Pressed.Add(*this, [](int key) {
    if (key == 1) Toggle();
  });
}

void DebugKey::Toggle() {
  const auto page = Engine::The<Engine::Scenes>().FindFirst<DebugMode::DebugModeFragment>();
  if (page && !page->Disposed()) return page->CloseRequest();
  const auto& features = *GameCore::QVGC::Features();
  const auto* debugMode = features.FindFeature<DebugMode::DebugModeFeature>();
  auto* screens = features.FindFeature<Screens::ScreensFeature>();
  if (!screens || !debugMode || !debugMode->CanOpenDebugScreen()) return;
  screens->CoreScreensSystem().OpenFragment(Screens::CoreFragmentKind::DebugMode);
}

}  // namespace Quenvale::Emberfield::UI::Debug
