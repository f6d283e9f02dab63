#include "libs/model/IEntity.h"

#include "application/Log.h"
#include "libs/model/GuidUtils.h"
#include "text/Unicode.h"

namespace CustomEditor::Models {
namespace {
constexpr std::string_view kCloneSuffix = " (Clone)";
}

void IEntity::GenerateId(bool force) {
  if (!id.empty() && !force) return;
  id = GuidUtils::Generate();
  Engine::Log::Info("Model", "Created " + std::string(KindName()) + ": " + id);
}

void IEntity::MarkAsClone() {
  GenerateId(true);
  title += kCloneSuffix;
}

void IEntity::RemoveCloneSuffix() {
  title = Engine::ReplaceAll(title, kCloneSuffix, "");
}

void IEntity::DescribeIdentity(Engine::Fields& field) {
  ENGINE_FIELDS(field, id, title);
}

}  // namespace CustomEditor::Models
