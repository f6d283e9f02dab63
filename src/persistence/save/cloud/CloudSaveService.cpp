#include "persistence/save/cloud/CloudSaveService.h"

#include "application/Application.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "data/Preferences.h"
#include "events/Bound.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

constexpr std::string_view kPlayerIdKey = "plrId";

// If `step` throws, `onFail` gets the error.
template <class Step>
void OrFail(const FailBlock& onFail, Step step) {
  std::string message;
  try {
    return step();
  } catch (const std::exception& error) {
    Logger::Exception(error);
    message = error.what();
  }
  DelegateUtils::SafeInvoke(onFail, kUnknownError, message);
}

}  // namespace

void CloudSaveService::Save(const Features::Save::Save* save, Block<> onSuccess, FailBlock onFail) {
  OrFail(onFail, [&] {
    SavePlayerId(provider->PlayerId());
    provider->Save(codec.EncodeSave(*save), save->SaveMetaInfoOrFallback(), onSuccess, onFail);
  });
}

void CloudSaveService::Load(const SaveLoadOptions& loadOptions, Block<Features::Save::Save> onSaveLoaded,
                            FailBlock onFail) {
  const auto decode = [this, onSaveLoaded, onFail](const EncodedSave& encodedSave) {
    std::optional<Features::Save::Save> save;
    OrFail(onFail, [&] { save = codec.DecodeSave(encodedSave); });
    if (save) onSaveLoaded(std::move(*save));
  };
  OrFail(onFail, [&] { provider->Load(loadOptions, Engine::Bound(*this, decode), onFail); });
}

bool CloudSaveService::CanResolve() const {
  const auto* resolving = dynamic_cast<const ISupportsResolution*>(provider.get());
  return resolving && resolving->CanResolve();
}

void CloudSaveService::Resolve(const Features::Save::Save* localSave,
                               Block<SaveSelectionType> onSaveResolved) {
  auto* resolving = dynamic_cast<ISupportsResolution*>(provider.get());
  if (!resolving) return onSaveResolved(SaveSelectionType::None);
  resolving->Resolve(localSave, std::move(onSaveResolved));
}

std::string CloudSaveService::GetSavedPlayerId() const {
  return Engine::The<Engine::Preferences>().GetText(kPlayerIdKey);
}

void CloudSaveService::SavePlayerId(const std::string& id) {
  Engine::The<Engine::Preferences>().SetText(kPlayerIdKey, id);
}

}  // namespace Quenvale::GameCore::Features::Save
