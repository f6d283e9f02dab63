#include "persistence/save/SaveLoader.h"

#include "events/Bound.h"
#include "frame/TaskSource.h"
#include "persistence/save/alerts/SaveRestoreAlert.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::GameCore::Features::Save {

// Every wait here ends with an answer that is bound to the loader, so none goes on without it.

Engine::Task<SaveLoadResult> SaveLoader::Load(std::optional<Save> localSave,
                                              std::vector<ISaveService*> services,
                                              Alerts::AlertsFeature* alerts) {
  const bool isValid = localSave && validator.Validate(&*localSave);
  SaveLoadOptions options;
  if (isValid && localSave->SaveMetaInfo()) options.PlayerId = localSave->SaveMetaInfo()->PlayerId;

  for (ISaveService* service : services) {
    if (!service->Active()) continue;
    if (isValid) {
      const auto* resolving = dynamic_cast<ISupportsResolution*>(service);
      if (resolving && resolving->CanResolve()) co_return co_await Resolve(*localSave, service, options);
      if (!service->PreferOverLocal()) continue;
    }
    auto loaded = co_await LoadFrom(service, options);
    if (!loaded) continue;
    const bool needsConsent = !isValid && dynamic_cast<ISupportsReset*>(service);
    if (needsConsent && !co_await AskToRestore(alerts))
      co_return SaveLoadResult{.Status = SaveStatus::Discarded};
    co_return SaveLoadResult{std::move(loaded), SaveStatus::Valid};
  }
  if (!localSave) co_return SaveLoadResult{.Status = SaveStatus::NotFound};
  co_return SaveLoadResult{std::move(localSave), isValid ? SaveStatus::Valid : SaveStatus::Corrupted};
}

Engine::Task<SaveLoadResult> SaveLoader::Resolve(Save localSave, ISaveService* service,
                                                 SaveLoadOptions options) {
  Engine::TaskSource<SaveSelectionType> answer;
  dynamic_cast<ISupportsResolution&>(*service).Resolve(
      &localSave, Engine::Bound(*this, [answer](SaveSelectionType type) mutable { answer.SetResult(type); }));
  const SaveSelectionType selection = co_await answer;

  if (selection == SaveSelectionType::UserSelectedLocal) service->Save(&localSave, {}, {});
  if (selection == SaveSelectionType::UserSelectedService) {
    auto loaded = co_await LoadFrom(service, options);
    if (loaded) co_return SaveLoadResult{std::move(loaded), SaveStatus::Valid, selection};
  }
  co_return SaveLoadResult{std::move(localSave), SaveStatus::Valid, selection};
}

Engine::Task<std::optional<Save>> SaveLoader::LoadFrom(ISaveService* service, SaveLoadOptions options) {
  Engine::TaskSource<std::optional<Save>> answer;
  service->Load(
      options, Engine::Bound(*this, [answer](Save save) mutable { answer.SetResult(std::move(save)); }),
      Engine::Bound(*this, [answer](std::int64_t, const std::string&) mutable { answer.SetResult({}); }));
  auto loaded = co_await answer;
  if (loaded && !validator.Validate(&*loaded)) loaded.reset();
  co_return loaded;
}

Engine::Task<bool> SaveLoader::AskToRestore(Alerts::AlertsFeature* alerts) {
  Engine::TaskSource<bool> answer;
  const auto giving = [&](bool restores) {
    return Engine::Bound(*this, [answer, restores]() mutable { answer.SetResult(restores); });
  };
  alerts->AddAlert(std::make_shared<SaveRestoreAlert>(giving(true), giving(false)));
  co_return co_await answer;
}

}  // namespace Quenvale::GameCore::Features::Save
