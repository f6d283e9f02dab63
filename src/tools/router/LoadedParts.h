#pragma once

#include "navigation/router/LoadingScreenData.h"
#include "navigation/router/LoadingScreensModule.h"
#include "navigation/router/SceneRecord.h"
#include "navigation/router/ScenesModule.h"
#include "tools/models/Key.h"

// The loading screens and scenes, whose classes come from the game's own router.
namespace ToolsCollection::Router {

using Emberfield::Services::Router::ILoadingScreensModule;
using Emberfield::Services::Router::LoadingScreenContainer;
using Emberfield::Services::Router::LoadingScreenData;
using Emberfield::Services::Router::LoadingScreensController;
using Emberfield::Services::Router::LoadingScreensModule;
using Emberfield::Services::Router::ScenesModule;
using SceneData = Emberfield::Services::Router::SceneRecord;

using SceneKey = Key<SceneData>;
using LoadingScreenKey = Key<LoadingScreenData>;

}  // namespace ToolsCollection::Router
