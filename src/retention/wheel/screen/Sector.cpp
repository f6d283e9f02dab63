#include "retention/wheel/screen/Sector.h"

#include <cmath>

#include "libs/text/AmountUtils.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

const Engine::ComponentType<Sector> sectorType;

constexpr float kFillTime = 0.25f;
constexpr float kFadeTime = 0.4f;
constexpr float kPale = 0.3f;

}  // namespace

// Half of each picture is empty, and is filled first: so 0.5 is added.
void Sector::CalculateSectorSize(std::size_t prizeCount) {
  const float share = 1.0f / static_cast<float>(prizeCount);
  for (const auto& image : {border, fill, animationFill}) {
    image->SetFillAmount(0.5f + share);
    image->Object().GetTransform().SetLocalRotation({0, 0, 180 * share});
  }
}

// In the lower half of the wheel the amount would stand on its head.
void Sector::OnFrame() {
  const bool isUpsideDown = std::cos(Engine::ToRadians(Object().GetTransform().Rotation())) < 0;
  count->Object().GetTransform().SetLocalRotation({0, 0, isUpsideDown ? 180.0f : 0.0f});
}

void Sector::SetIcon(CatalogSingleSprite sprite) {
  Engine::Detach(icon->SetSprite(sprite.TransientInstance()));
}

void Sector::SetBorderColor(Engine::Color newColor) {
  color = newColor;
  border->SetColor(color);
  animationFill->SetColor(color);
  animator->SetSectorColor(color);
}

void Sector::SetItem(const LuckyWheelItem& item) {
  const std::string amount = AmountUtils::ToPrettyString(item.ItemData.baseValue);
  count->SetText(item.ItemData.Type == ItemData::kGold ? "X" + amount : amount);
  animator->SetItemFilled(item.IsActive);
  fill->SetColor(item.IsActive ? Engine::Color::White() : border->GetColor());
  animationFill->Object().SetActive(false);
  isWon = !item.IsActive;
  group->SetAlpha(1);
}

void Sector::BeginSpin() {
  animator->SetSectorColor(color);
  animator->StopAnimation();
  if (isWon) Engine::Animate(*this).InRealTime().Fade(*group, kPale, kFadeTime);
}

// The colour grows out of the middle of the wheel.
void Sector::StartFillAnimation() {
  Engine::SceneObject& growing = animationFill->Object();
  growing.GetTransform().SetLocalScale(0);
  growing.SetActive(true);
  Engine::Animate(*this).InRealTime().Scale(growing, 1, kFillTime).With(Engine::Ease::InOutQuad);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
