#include "persistence/save/SaveSelectionResolver.h"

#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "persistence/save/alerts/SaveSelectAlert.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

std::int64_t TimeOf(const Save* save) {
  if (!save || !save->Valid()) return 0;
  const auto meta = save->SaveMetaInfoOrFallback();
  return meta ? meta->SaveTime : 0;
}

}  // namespace

void SaveSelectionResolver::Resolve(const Save* localSave, Block<SaveSelectionType> onResolve) {
  const std::int64_t localTime = TimeOf(localSave);
  const auto choose = [localTime, onResolve](std::int64_t cloudTime) {
    if (localTime < 1 || localTime >= cloudTime) return onResolve(SaveSelectionType::LocalIsNewer);
    const auto answer = [onResolve](SaveSelectionType type) { return [=] { onResolve(type); }; };
    Alerts::AlertsFeatureExtensions::Alerts(*QVGC::Features())
        ->AddAlert(std::make_shared<SaveSelectAlert>(localTime, cloudTime,
                                                     answer(SaveSelectionType::UserSelectedLocal),
                                                     answer(SaveSelectionType::UserSelectedService)));
  };
  provider.GetLastSaveTime(Engine::Bound(*this, choose));
}

}  // namespace Quenvale::GameCore::Features::Save
