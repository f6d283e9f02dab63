#include "clans/ui/kit/PhotoController.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/host/QVGC.h"
#include "core/results/Keys.h"
#include "motion/Motion.h"
#include "navigation/fitting/safearea/SafeAreaDataContainer.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::BackPress::BackPressFeatureExtensions;

const Engine::ComponentType<PhotoController> photoControllerType;

constexpr float kPhotoFadeTime = 0.2f;
constexpr float kDoubleTapTime = 0.2f;
// Distances of a pull up or down, in units.
constexpr float kReactDelta = 100;  // from here on letting go closes it
constexpr float kCloseDelta = 150;  // here, the background has vanished
// Shares of the scale at which the picture fits.
constexpr float kSmallestPinch = 0.5f;
constexpr float kClosingPinch = 0.65f;

}  // namespace

void PhotoController::OnCreated() {
  pinch = Object().Get<GameCore::PinchZoomUI>();
  pinch->OnPinchStarted.Add(*this, [this] {
    scroll->SetEnabled(false);
    Engine::StopMotions(*image);
  });
  pinch->OnPinchEnded.Add(*this, [this] { OnPinchEnded(); });
  pinch->OnScaleDiffChanged.Add(*this, [this](float delta) {
    const float pixels = delta / ScaleFactor();
    if (pixels != 0)
      SetScale(std::max(kSmallestPinch * minScale, std::min(Scale() - pixels, LargestScale())));
  });
}

void PhotoController::OnEnabled() {
  if (auto* keys = BackPressFeatureExtensions::BackPress(*GameCore::QVGC::Features()))
    keys->AddListener(*this);
}

void PhotoController::OnDisabled() {
  if (auto* keys = BackPressFeatureExtensions::BackPress(*GameCore::QVGC::Features()))
    keys->RemoveListener(*this);
}

bool PhotoController::OnBackPress() {
  Close();
  return true;
}

float PhotoController::ScaleFactor() const {
  const auto data =
      SafeArea::SafeAreaDataContainer::TryGetData(std::string(GameCore::Keys::SafeAreaCoreDataKey));
  const float factor = data ? data->ScaleFactor() : 0;
  return factor != 0 ? factor : 1;
}

float PhotoController::Scale() const {
  return image->Object().GetTransform().LocalScale().x;
}

// The picture's natural size, or the scale at which it fits the screen if that is larger.
float PhotoController::LargestScale() const {
  return std::max(1.0f, minScale);
}

bool PhotoController::IsFitted() const {
  return std::abs(Scale() - minScale) <= 1e-4f * minScale;
}

void PhotoController::Show() {
  StopAll();
  Object().SetActive(true);
  image->SetNativeSize();
  const Engine::Vector2 room = Object().Rect().Size();
  const Engine::Vector2 size = image->Object().Rect().Size();
  if (size.x == 0 || size.y == 0) return Object().SetActive(false);
  minScale = std::min(room.x / size.x, room.y / size.y);
  SetScale(minScale);
  pointers.clear();
  clickCount = 0;
  draged = closeBlocked = onClose = false;
  group->SetCatchesInput(true);
  background->SetAlpha(1);
  group->SetAlpha(0);
  Engine::Animate(*group).InRealTime().Fade(*group, 1, kPhotoFadeTime);
}

void PhotoController::Close() {
  StopAll();
  group->SetCatchesInput(false);
  Engine::Animate(*group).InRealTime().Fade(*group, 0, kPhotoFadeTime).WhenDone([this] {
    Object().SetActive(false);
  });
}

void PhotoController::StopAll() {
  Engine::StopMotions(*this);
  Engine::StopMotions(*group);
  Engine::StopMotions(*image);
  Engine::StopMotions(*background);
}

void PhotoController::OnPointerDown(const Engine::PointerEvent& event) {
  Engine::StopMotions(*this);  // the close after a single tap
  pointers.push_back(event.pointer);
  if (pointers.size() == 1) draged = false;
  Engine::StopMotions(*image);
}

void PhotoController::OnDrag(const Engine::PointerEvent& event) {
  draged = true;
  closeBlocked |= pinch->InPinch();
  if (closeBlocked || !IsFitted()) return;
  const float way = std::abs(event.position.y - event.pressPosition.y) / ScaleFactor();
  const bool wasOnClose = std::exchange(onClose, way >= kReactDelta);
  if (!onClose) return;
  if (!wasOnClose) pinch->SetDetectEnabled(false);
  background->SetAlpha(1 - std::clamp((way - kReactDelta) / (kCloseDelta - kReactDelta), 0.0f, 1.0f));
}

void PhotoController::OnPointerUp(const Engine::PointerEvent& event) {
  std::erase(pointers, event.pointer);
  if (!pointers.empty()) return;
  closeBlocked = false;
  pinch->SetDetectEnabled(true);
  if (std::exchange(onClose, false)) return Close();
  Engine::StopMotions(*background);
  Engine::Animate(*background).InRealTime().Fade(*background, 1, kPhotoFadeTime);
}

void PhotoController::OnPointerClick(const Engine::PointerEvent&) {
  if (draged) {
    clickCount = 0;
  } else if (std::exchange(clickCount, 1 - clickCount) == 0) {
    Engine::AfterRealTime(*this, kDoubleTapTime, [this] {
      clickCount = 0;
      Close();
    });
  } else {
    Zoom();
  }
}

void PhotoController::Zoom() {
  IsFitted() ? ZoomIn() : ZoomOut();
}

void PhotoController::ScaleTo(float scale) {
  Engine::StopMotions(*image);
  Engine::Animate(*image).InRealTime().Number(Scale(), scale, kPhotoFadeTime,
                                              [this](float now) { SetScale(now); });
}

void PhotoController::OnPinchEnded() {
  scroll->SetEnabled(true);
  const float scale = Scale();
  if (scale < minScale) ZoomOut();
  if (scale <= kClosingPinch * minScale) Close();
}

// An enlarged picture still covers all that it covers when it fits the screen.
void PhotoController::SetScale(float scale) {
  auto& rect = image->Object().Rect();
  rect.SetLocalScale({scale, scale, 1});
  const Engine::Vector2 size = rect.Size();
  const Engine::Vector2 place = rect.AnchoredPosition();
  const float free = std::max(0.0f, scale - minScale) / 2;
  rect.SetAnchoredPosition({std::clamp(place.x, -size.x * free, size.x * free),
                            std::clamp(place.y, -size.y * free, size.y * free)});
}

}  // namespace Quenvale::Clans
