/*
 * Ties a type of scaler to a key: the template parameter picks which scaler on the object is
 * written to, and the override of Key picks the text. KeyFor::OnCreated joins the two, so a new
 * pairing needs only a class with one override, registered to be created before the scalers.
 */
#pragma once

#include <string>

#include "core/results/Keys.h"
#include "navigation/fitting/scalers/DpiCanvasScaler.h"
#include "navigation/fitting/scalers/ImageScaler.h"
#include "navigation/fitting/scalers/SafeAreaCanvasScaler.h"
#include "scene/SceneObject.h"

// Components that write a key into the scaler on their object, so that templates needn't know it, and then
// destroy themselves.
namespace Quenvale::GameCore::Scaling {

template <class Scaler>
class KeyFor : public Engine::Component {
 protected:
  // Called from OnCreated, not from a constructor, so the override in the derived class is
  // reached, private or not.
  virtual std::string_view Key() const = 0;

  void OnCreated() override {
    Object().template Get<Scaler>().SetKey(std::string(Key()));
    Engine::Destroy(*this);
  }
};

using ScalerKey = KeyFor<ImageScaler>;
using BaseSafeAreaScalerKey = KeyFor<SafeAreaCanvasScaler>;

class CoreScalerKey final : public ScalerKey {
  std::string_view Key() const override { return Keys::SafeAreaCoreDataKey; }
};

class CoreSafeAreaScalerKey final : public BaseSafeAreaScalerKey {
  std::string_view Key() const override { return Keys::SafeAreaCoreDataKey; }
};

class GameSimpleCanvasScalerKey final : public BaseSafeAreaScalerKey {
  std::string_view Key() const override { return Keys::SafeAreaGameDataKey; }
};

class CoreDpiCanvasScalerKey final : public KeyFor<DpiCanvasScaler> {
  std::string_view Key() const override { return Keys::SafeAreaCoreDataKey; }
};

}  // namespace Quenvale::GameCore::Scaling
