#pragma once

#include <string>

#include "scene/Component.h"
#include "ui/localization/Modificator.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Localization {

// Keeps the text on the same object in the player's language. The text in the template is the key.
class LocalizationController final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, modificator); }

 protected:
  void OnCreated() override;
  void OnEnabled() override { Refresh(); }
  void OnStart() override { Refresh(); }

 private:
  void Refresh();

  Modificator modificator = Modificator::DontModify;
  Engine::Ref<Engine::Text> text;
  std::string baseText;
};

}  // namespace Quenvale::GameCore::Features::Localization
