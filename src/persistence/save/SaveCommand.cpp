// A script command that prints the save.

#include <cstdio>
#include <stdexcept>

#include "core/host/QVGC.h"
#include "persistence/save/SaveFeature.h"
#include "script/ScriptCommand.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

Engine::Task<> PrintState(std::string) {
  const IFeatureStorage* features = QVGC::Features();
  SaveFeature* feature = features ? SaveFeatureExtensions::Save(*features) : nullptr;
  // GenerateSave uses saveManager, chronometer and core without testing them, so it must not run
  // before the save has been loaded.
  if (!feature || !feature->CanSave()) throw std::runtime_error("the game is not there yet");
  // This only builds the document: no service is written to, and callbacks passed to WhenSaved go
  // on waiting.
  std::puts(feature->GenerateSave().AsJson().IndentedText().c_str());
  std::fflush(stdout);
  co_return;
}

const Engine::ScriptCommand state("state", "prints the save document as it would be written now", PrintState);

}  // namespace
}  // namespace Quenvale::GameCore::Features::Save
