#include "persistence/save/cloud/EditorCloudSaveProvider.h"

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

void Log(std::string_view message) {
  Logger::Log("EditorCloudSaveProvider", message);
}

}  // namespace

std::unique_ptr<CloudSaveProvider> CloudSaveProviderFactory::Create() {
  return std::make_unique<EditorCloudSaveProvider>();
}

void EditorCloudSaveProvider::Initialize(Block<> onSuccess, FailBlock) {
  DelegateUtils::SafeInvoke(onSuccess);
}

void EditorCloudSaveProvider::CheckConnection(Block<> onComplete) {
  Log("Check cloud connection");
  DelegateUtils::SafeInvoke(onComplete);
}

void EditorCloudSaveProvider::Save(EncodedSave, std::optional<SaveMetaInfo>, Block<>, FailBlock) {
  Log("Send save state with name " + SaveName() + " to cloud.");
}

void EditorCloudSaveProvider::Load(const SaveLoadOptions&, Block<EncodedSave>, FailBlock onFail) {
  Log("Take save state with name " + SaveName() + " from cloud.");
  DelegateUtils::SafeInvoke(onFail);
}

void EditorCloudSaveProvider::GetLastSaveTime(Block<std::int64_t> onComplete) {
  Log("Getting last save time from cloud.");
  DelegateUtils::SafeInvoke(onComplete, std::int64_t{-1});
}

void EditorCloudSaveProvider::RestoreConnection(Block<bool> onComplete) {
  Log("Restore cloud connection");
  DelegateUtils::SafeInvoke(onComplete, false);
}

void EditorCloudSaveProvider::DeleteSave(Block<> onSuccess) {
  Log("Delete cloud save");
  DelegateUtils::SafeInvoke(onSuccess);
}

}  // namespace Quenvale::GameCore::Features::Save
