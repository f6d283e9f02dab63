/*
 * Decides which scale of pictures suits the device, by a fixed choice, screen size, memory or
 * platform. Selectors form chains: one can pass the question on to another through CurrentScale.
 * The detecting ones compute in Detect, and their base class keeps the result, so Detect doesn't
 * run for each question.
 */
#include "navigation/fitting/scales/ScaleSelectors.h"

#include <algorithm>

#include "application/Application.h"
#include "device/Device.h"
#include "pictures/Screen.h"

namespace Quenvale::Resolutor {
namespace {

const Engine::SettingsType<ConstantScaleSelector> constantScaleSelectorType;
const Engine::SettingsType<DpiBasedScaleSelector> dpiBasedType;
const Engine::SettingsType<MemoryBasedSelector> memoryBasedType;
const Engine::SettingsType<PlatformSelector> platformSelectorType;

}  // namespace

void DpiBasedScaleSelector::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, reserveSelector, referenceResolution, rules);
}

void DpiBasedScaleSelector::ScalingRule::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, dpiValue, rule, scale);
}

bool DpiBasedScaleSelector::ScalingRule::Holds(float ratio) const {
  // The rules are bit flags: LessOrEqual is 5, Less 1 plus Equal 4, so with a dpiValue of 2 it
  // holds for a ratio of 1.5 and of exactly 2.
  const auto has = [this](Rule part) {
    return (static_cast<std::int32_t>(rule) & static_cast<std::int32_t>(part)) != 0;
  };
  return (has(Rule::Less) && ratio < dpiValue) || (has(Rule::Great) && ratio > dpiValue) ||
         (has(Rule::Equal) && ratio == dpiValue);
}

Scale DpiBasedScaleSelector::Detect() const {
  const Engine::Vector2 screen = Engine::The<Engine::Screen>().Size();
  // For a screen of 1080 by 1920 and a reference of 320 by 568, this is the greater of 3.375 and
  // about 3.38.
  const float ratio = std::max(screen.x / referenceResolution.x, screen.y / referenceResolution.y);
  // Order matters: GreatOrEqual 2 placed before GreatOrEqual 3 would also catch 3.38.
  const auto rule = std::ranges::find_if(rules, [ratio](const auto& each) { return each.Holds(ratio); });
  if (rule != rules.end()) return rule->scale;
  return reserveSelector ? reserveSelector->CurrentScale() : ScaleUtils::minScale;
}

void MemoryBasedSelector::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, minMemoryMB, lessMemorySelector, moreMemorySelector);
}

Scale MemoryBasedSelector::Detect() const {
  const bool hasMore = Engine::The<Engine::Device>().MemoryMegabytes() > minMemoryMB;
  return (hasMore ? moreMemorySelector : lessMemorySelector)->CurrentScale();
}

void PlatformSelector::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, androidSelector, iOSSelector);
}

Scale PlatformSelector::Detect() const {
  const Scale chosen = androidSelector->CurrentScale();
  // Undefined would make the base class detect again at each question, so it becomes x2.
  return chosen == Scale::Undefined ? ScaleUtils::minScale : chosen;
}

}  // namespace Quenvale::Resolutor
