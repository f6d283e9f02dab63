#pragma once

#include <string>
#include <string_view>

#include "lettering/TextLayout.h"
#include "lettering/TextPicture.h"
#include "pictures/WorldGraphic.h"

namespace Engine {

// A short text in the world, as the number that rises from a hit. The alignment says which of its points
// stands at the object's place. Made for pools: a new text takes the memory of the one before.
class WorldText final : public WorldGraphic {
 public:
  const std::string& GetText() const { return text; }
  void SetText(std::string_view newText);
  const TextStyle& Style() const { return style; }
  void SetStyle(const TextStyle& newStyle);
  // Outline and shadow; the colour is the graphic's.
  const TextLook& Look() const { return look; }
  void SetLook(const TextLook& newLook) { look = newLook; }
  float Width();  // in local points

  void Draw(Painter& painter) override;
  void Describe(Fields& field) override;

 private:
  void Arrange();

  std::string text;
  TextStyle style;
  TextLook look;
  TextLayout layout;
  TextPicture picture;
  bool isArranged = false;
};

}  // namespace Engine
