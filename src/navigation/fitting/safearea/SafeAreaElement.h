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

// Makes room for the screen's cut-outs and bars on its object, once: each kind in its own way.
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

  bool inAwake = false;  // when it is created, otherwise when it starts
  std::string dataKey;   // without such data, the device's own area counts, in pixels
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

// One that looks only at some sides of the screen.
class SidedSafeAreaElement : public SafeAreaElement {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  // 0 at the sides that do not count.
  Insets SelectedInsets() const;

 private:
  std::vector<SafeAreaSide> sides;
};

}  // namespace Quenvale::SafeArea
