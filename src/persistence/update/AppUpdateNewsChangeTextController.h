#pragma once

#include <string>

#include "canvas/Graphic.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::AppUpdate {

// One line of the news, with the mark before it.
class AppUpdateNewsChangeTextController final : public Engine::Component {
 public:
  void SetText(const std::string& text) { textObject->SetText(text); }
  void SetColor(Engine::Color color) {
    textObject->SetColor(color);
    graphicsImage->SetColor(color);
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, textObject, graphicsImage); }

 private:
  Engine::Ref<Engine::Text> textObject;
  Engine::Ref<Engine::Graphic> graphicsImage;
};

}  // namespace Quenvale::GameCore::Features::AppUpdate
