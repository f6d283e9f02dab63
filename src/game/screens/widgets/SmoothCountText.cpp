#include "game/screens/widgets/SmoothCountText.h"

#include <algorithm>
#include <cmath>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::Utils {
namespace {

bool AreEqual(double a, double b) {
  return std::abs(a - b) <= std::max(a, b) / 1'000'000;
}

}  // namespace

void SmoothCountText::SetValue(double newEndValue, bool force) {
  endValue = newEndValue;
  Dispose();
  if (force || AreEqual(currentValue, endValue)) return Show(endValue);
  delta = endValue - currentValue;
  timer = 0;
  frames = Engine::The<Engine::FrameLoop>().PreUpdate.Add(*this, &SmoothCountText::OnFrame);
}

void SmoothCountText::OnFrame() {
  timer += timeManager.DeltaTime();
  if (timer < 1) return Show(endValue - delta * (1 - timer));
  Dispose();
  Show(endValue);
}

void SmoothCountText::Show(double value) {
  currentValue = value;
  const std::string shown = Model::FormatExtensions::ToBigNumberFormat(std::floor(value));  // no half coins
  for (const auto& text : texts) {
    if (text) text->SetText(shown);
  }
}

void SmoothCountText::ShowAlsoIn(Engine::Text& other) {
  std::erase_if(texts, [](const auto& text) { return !text; });
  texts.emplace_back(other);
  Show(currentValue);
}

}  // namespace Quenvale::Emberfield::Utils
