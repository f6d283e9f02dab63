#pragma once

#include <string>
#include <vector>

#include "core/injection/CompositionRoot.h"
#include "data/Settings.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// Adds components and settings of a scene to the container with its tag, as soon as that is created.
class ComponentInjector final : public Engine::Component {
 public:
  const std::string& InjectTag() const { return injectTag; }
  void SetInjectTag(std::string tag) { injectTag = std::move(tag); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void Fill(CompositionRoot& root);

  std::vector<Engine::Ref<Engine::Component>> behaviours;
  std::vector<Engine::Settings<Engine::SettingsObject>> scriptables;
  std::string injectTag;
};

}  // namespace Quenvale::GameCore
