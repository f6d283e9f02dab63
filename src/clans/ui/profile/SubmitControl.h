#pragma once

#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

// A button that slides in from the lower edge of its page.
class SubmitControl final : public Engine::Component {
 public:
  void Show();
  void Hide(bool force);  // by force means at once

  const Engine::Ref<Engine::Button>& SubmitButton() const { return submitButton; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, submitButton); }

 private:
  Engine::Vector2 PlaceBelow() const;

  Engine::Ref<Engine::Button> submitButton;
  bool showed = true;
};

}  // namespace Quenvale::Clans
