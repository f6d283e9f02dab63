#include "ui/widgets/SimpleGraphicsStateExtender.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<SimpleGraphicsStateExtender> simpleGraphicsStateExtenderType;

}  // namespace

void SimpleGraphicsStateExtender::OnCreated() {
  for (GraphicsState& each : graphicsSpriteStateArray) each.sprites = AtlasImage(each.image);
  UpdateView();
}

void SimpleGraphicsStateExtender::ShowState(State state) {
  for (const GraphicsColorState& each : graphicsColorStateArray) {
    const Engine::Color* color = each.colors.Find(state);
    if (color && each.graphic) each.graphic->SetColor(*color);
  }
  for (GraphicsState& each : graphicsSpriteStateArray) {
    if (const std::string* name = each.spriteNames.Find(state)) Engine::Detach(each.sprites.Show(*name));
  }
}

void SimpleGraphicsStateExtender::GraphicsColorState::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, graphic);
  colors.Describe(field, {"graphicsNormalColor", "graphicsLoadingColor", "graphicsSuccessColor",
                          "graphicsErrorColor", "graphicsDisabledColor"});
}

void SimpleGraphicsStateExtender::GraphicsState::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, image);
  spriteNames.Describe(field, {"normalSpriteName", "loadingSpriteName", "successSpriteName",
                               "errorSpriteName", "disabledSpriteName"});
}

void SimpleGraphicsStateExtender::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, graphicsColorStateArray, graphicsSpriteStateArray);
}

}  // namespace Quenvale::GameCore::Views
