/*
 * Looks up colours and coloured pictures by type, and wraps text in colour tags. Buttons and
 * backgrounds have separate lists, so a colour may have a picture in one and not in the other.
 */
#include "game/model/configuration/ColorViewConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<ColorViewConfig> colorViewConfigType;

}  // namespace

void ColorViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, color);
}

void ColoredObjectViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, sprite);
}

Engine::Color ColorViewConfig::GetColor(ColorType type) const {
  return GetFirstWith(colors, &ColorViewData::type, type).color;
}

SpriteReference ColorViewConfig::GetObject(ObjectType objectType, ColorType colorType) const {
  switch (objectType) {
    case ObjectType::Button:
      return GetFirstWith(coloredObjects, &ColoredObjectViewData::type, colorType).sprite;
    case ObjectType::BackGround:
      return GetFirstWith(coloredBackGrounds, &ColoredObjectViewData::type, colorType).sprite;
  }
  // Both enumerators return above; only a number cast to ObjectType gets here, and it yields an
  // empty reference.
  return {};
}

std::string ColorViewConfig::GetStringColor(ColorType type, std::string_view text) const {
  const std::string opening = "<color=" + GetColor(type).ToHex() + ">";
  // With empty text the caller has to add the closing tag after its own text.
  return text.empty() ? opening : opening + std::string(text) + "</color>";
}

void ColorViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, colors, coloredObjects, coloredBackGrounds);
}

}  // namespace Quenvale::Emberfield::Model
