#include "navigation/fitting/safearea/SafeAreaKeys.h"

#include "navigation/fitting/safearea/SafeAreaData.h"
#include "navigation/fitting/safearea/SafeAreaElement.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::SafeArea {
namespace {

// Created before the components that use the key.
const Engine::ComponentType<SafeAreaCoreKey> safeAreaCoreKeyType(-950);
const Engine::ComponentType<SafeAreaGameKey> safeAreaGameKeyType(-950);

}  // namespace

void SafeAreaKey::OnCreated() {
  const std::string key(Key());
  const auto elements = Object().All<SafeAreaElement>();
  for (const auto& element : elements) element->SetDataKey(key);
  if (const auto data = Object().Find<SafeAreaData>(); data && elements.empty()) data->SetKey(key);
  Engine::Destroy(*this);
}

}  // namespace Quenvale::SafeArea
