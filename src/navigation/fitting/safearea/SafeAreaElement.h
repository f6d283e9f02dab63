#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Names.h"
#include "events/Event.h"
#include "scene/Component.h"
#include "scene/Geometry.h"
#include "scene/RectTransform.h"

namespace Quenvale::SafeArea {

// Adapts its object once to the screen's cut-outs and system bars.
class SafeAreaElement : public Engine::Component {
 public:
  Engine::Event<> OnPaddingsUpdate;

  void SetDataKey(std::string key) { dataKey = std::move(key); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override;

  virtual void UpdatePaddings() = 0;

  Engine::RectTransform& Rect() const;
  float ScaleFactor() const { return scaleFactor; }
  // How far the safe area is from the edges of the screen, in units of the interface.
  float TopOffset() const;
  float BottomOffset() const { return safeArea.min.y / scaleFactor * bottomSafeAreaFactor; }
  float LeftOffset() const { return safeArea.min.x / scaleFactor; }
  float RightOffset() const;

 private:
  void Apply();

  bool inAwake = false;  // adapts in OnCreated instead of OnStart; the SafeAreaData must have started
  std::string dataKey;   // without SafeAreaData of this key, the device's safe area is used, in pixels
  Engine::Rectangle safeArea;
  float scaleFactor = 1;
  float bottomSafeAreaFactor = 1;
};

enum class SafeAreaSide : std::int32_t { Left = 1, Right = 2, Top = 4, Bottom = 8 };
ENGINE_NAMES(SafeAreaSide, Left, Right, Top, Bottom)

struct Insets {
  float left = 0;
  float right = 0;
  float top = 0;
  float bottom = 0;

  Insets operator-() const { return {-left, -right, -top, -bottom}; }
};

// Looks only at some sides of the screen.
class SidedSafeAreaElement : public SafeAreaElement {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  // 0 for sides that aren't selected.
  Insets SelectedInsets() const;

 private:
  std::vector<SafeAreaSide> sides;
};

}  // namespace Quenvale::SafeArea
