#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/BaseViewConfig.h"
#include "scene/Color.h"

namespace Quenvale::Emberfield::Model {

enum class ColorType : std::int32_t {
  Green = 1,
  Red = 2,
  White = 3,
  DarkWhite = 4,
  Gray = 5,
  AlplaBlack = 6,
  DarkGreen = 7,
  Purple = 8,
  BrownGradient = 9,
  DarkBrown = 10,
  DarkGrey = 11,
  Orange = 12,
  RedBrown = 13,
  Black = 14,
};
ENGINE_NAMES(ColorType, Green, Red, White, DarkWhite, Gray, AlplaBlack, DarkGreen, Purple, BrownGradient,
             DarkBrown, DarkGrey, Orange, RedBrown, Black)

enum class ObjectType : std::int32_t { Button = 1, BackGround = 2 };

struct ColorViewData {
  ColorType type{};
  Engine::Color color;

  void Describe(Engine::Fields& field);
};

// The picture of a button or a panel in one colour.
struct ColoredObjectViewData {
  ColorType type{};
  SpriteReference sprite;

  void Describe(Engine::Fields& field);
};
using ColoredButtonViewData = ColoredObjectViewData;
using ColoredBackGroundViewData = ColoredObjectViewData;

class ColorViewConfig final : public BaseViewConfig {
 public:
  std::vector<ColorViewData> colors;
  std::vector<ColoredButtonViewData> coloredObjects;
  std::vector<ColoredBackGroundViewData> coloredBackGrounds;

  // These throw if the settings lack the colour.
  Engine::Color GetColor(ColorType type) const;
  SpriteReference GetObject(ObjectType objectType, ColorType colorType) const;
  // The text with a colour tag: "<color=#00FF00FF>5</color>". Without `text`, only the opening tag.
  std::string GetStringColor(ColorType type, std::string_view text = {}) const;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
