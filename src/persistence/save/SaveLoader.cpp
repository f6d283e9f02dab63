#include "persistence/save/SaveLoader.h"

#include "application/Log.h"
#include "core/results/Answer.h"
#include "persistence/save/alerts/SaveRestoreAlert.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::GameCore::Features::Save {

// All answers here are bound to the loader, so no task goes on once the loader is destroyed.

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
    co_return SaveLoadResult{std::move(loaded), SaveStatus::Valid, SaveSelectionType::None, service};
  }
  if (!localSave) co_return SaveLoadResult{.Status = SaveStatus::NotFound};
  co_return SaveLoadResult{std::move(localSave), isValid ? SaveStatus::Valid : SaveStatus::Corrupted};
}

Engine::Task<SaveLoadResult> SaveLoader::Resolve(Save localSave, ISaveService* service,
                                                 SaveLoadOptions options) {
  const auto selection = co_await Answer<SaveSelectionType>(*this, [&](Block<SaveSelectionType> onSelected) {
    dynamic_cast<ISupportsResolution&>(*service).Resolve(&localSave, std::move(onSelected));
  });

  if (selection == SaveSelectionType::UserSelectedLocal) service->Save(&localSave, {}, {});
  if (selection == SaveSelectionType::UserSelectedService) {
    auto loaded = co_await LoadFrom(service, options);
    if (loaded) co_return SaveLoadResult{std::move(loaded), SaveStatus::Valid, selection, service};
  }
  co_return SaveLoadResult{std::move(localSave), SaveStatus::Valid, selection};
}

Engine::Task<std::optional<Save>> SaveLoader::LoadFrom(ISaveService* service, SaveLoadOptions options) {
  try {
    Save loaded = co_await Answer<Save>(*this, [&](Block<Save> onSuccess, FailBlock onFail) {
      service->Load(options, std::move(onSuccess), std::move(onFail));
    });
    if (validator.Validate(&loaded)) co_return loaded;
  } catch (const Failure&) {
    // The next service may have a valid save.
  } catch (...) {
    Engine::Log::CaughtError("SaveLoader");
  }
  co_return std::nullopt;
}

Engine::Task<bool> SaveLoader::AskToRestore(Alerts::AlertsFeature* alerts) {
  co_return co_await Answer<bool>(*this, [&](Block<bool> onAnswer) {
    const auto giving = [&](bool restores) { return [onAnswer, restores] { onAnswer(restores); }; };
    alerts->AddAlert(std::make_shared<SaveRestoreAlert>(giving(true), giving(false)));
  });
}

}  // namespace Quenvale::GameCore::Features::Save
