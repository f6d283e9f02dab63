#include "libs/platform/KeyboardUtility.h"

#include "application/Application.h"
#include "input/Input.h"
#include "libs/ui/PersistentObjectUtils.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"
#include "scene/Operation.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<KeyboardUtility> keyboardUtilityType;

struct LiveKeyboardUtility {
  Engine::Ref<KeyboardUtility> instance;
};

KeyboardUtility* Instance() {
  return Engine::The<LiveKeyboardUtility>().instance.Find();
}

}  // namespace

float KeyboardUtility::HeightRatio() {
  const KeyboardUtility* instance = Instance();
  return instance ? instance->keyboardHeight / Engine::The<Engine::Screen>().Size().y : 0;
}

FloatValueEvent* KeyboardUtility::OnKeyboardHeightRatioChanged() {
  KeyboardUtility* instance = Instance();
  return instance ? &instance->onKeyboardHeightRatioChanged : nullptr;
}

void KeyboardUtility::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, onKeyboardHeightRatioChanged);
}

void KeyboardUtility::OnStart() {
  if (Instance()) return Engine::Destroy(*this);
  Engine::The<LiveKeyboardUtility>().instance = *this;
  PersistentObjectUtils::MarkPersistent(*this);
}

void KeyboardUtility::OnFrame() {
  const float height = Engine::The<Engine::Input>().KeyboardHeight();
  if (height == keyboardHeight) return;
  keyboardHeight = height;
  onKeyboardHeightRatioChanged.Raise(HeightRatio());
}

}  // namespace Quenvale::GameCore
