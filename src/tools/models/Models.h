#pragma once

#include "libs/model/Entity.h"
#include "libs/model/GuidUtils.h"
#include "libs/model/LocalizeKey.h"
#include "libs/model/ScriptableData.h"
#include "libs/model/ScriptableEntity.h"
#include "libs/model/Subject.h"

namespace ToolsCollection {

using CustomEditor::Models::Entity;
using CustomEditor::Models::IEntity;
using CustomEditor::Models::IObservable;
using CustomEditor::Models::LocalizeKey;
using CustomEditor::Models::ScriptableData;
using CustomEditor::Models::ScriptableEntity;
using CustomEditor::Models::Subject;

namespace GuidUtils {
using CustomEditor::Models::GuidUtils::Generate;
}

// A configuration that designers write as a settings document.
class ScriptableConfig : public Engine::SettingsObject {};

}  // namespace ToolsCollection
