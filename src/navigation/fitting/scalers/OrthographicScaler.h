#pragma once

#include <cstdint>

#include "pictures/Camera.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Quenvale::GameCore::Scaling {

// Makes the camera on its object show as many units as a canvas with the same settings.
class OrthographicScaler : public Engine::Component {
 public:
  enum class ScaleMode : std::int32_t { ConstantPixelSize, ScaleWithScreenSize, ConstantPhysicalSize };
  enum class ScreenMatchMode : std::int32_t { MatchWidthOrHeight, Expand, Shrink };
  enum class Unit : std::int32_t { Centimeters, Millimeters, Inches, Points, Picas };

  float ScreenScale() const { return prevOrthographicSize * prevReferencePixelsPerUnit; }
  Engine::Vector2 ScreenSize() const;

  // 0 follows the width, 1 the height.
  void SetMatchWidthOrHeight(float match) { matchWidthOrHeight = match; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

  virtual void Handle();
  virtual void HandleConstantPixelSize();
  virtual void HandleScaleWithScreenSize();
  virtual void HandleConstantPhysicalSize();

 private:
  void OnFrame() override { Handle(); }
  void SetScale(float scale);
  void SetReferencePixelsPerUnit(float pixels) { prevReferencePixelsPerUnit = pixels; }

  ScaleMode uiScaleMode = ScaleMode::ConstantPixelSize;
  float referencePixelsPerUnit = 100;
  float scaleFactor = 1;  // for ConstantPixelSize
  Engine::Vector2 referenceResolution{800, 600};
  ScreenMatchMode screenMatchMode = ScreenMatchMode::MatchWidthOrHeight;
  float matchWidthOrHeight = 0;
  bool centerizePosition = true;  // moves the camera to ScreenSize() / 2 when it is created
  Unit physicalUnit = Unit::Points;
  float fallbackScreenDPI = 96;
  float defaultSpriteDPI = 96;

  Engine::Ref<Engine::Camera> camera;
  float prevOrthographicSize = 1;
  float prevReferencePixelsPerUnit = 100;
};
ENGINE_NAMES(OrthographicScaler::ScaleMode, ConstantPixelSize, ScaleWithScreenSize, ConstantPhysicalSize)
ENGINE_NAMES(OrthographicScaler::ScreenMatchMode, MatchWidthOrHeight, Expand, Shrink)
ENGINE_NAMES(OrthographicScaler::Unit, Centimeters, Millimeters, Inches, Points, Picas)

}  // namespace Quenvale::GameCore::Scaling
