#pragma once

#include "canvas/CanvasGroup.h"
#include "retention/wheel/LuckyWheelItem.h"
#include "retention/wheel/screen/LuckyWheelSectorAnimator.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// A sector of the wheel, with its prize. Its object lies at the prize, but its half discs around the middle
// of the wheel.
class Sector final : public Engine::Component {
 public:
  void CalculateSectorSize(std::size_t prizeCount);
  void SetIcon(CatalogSingleSprite sprite);
  void SetBorderColor(Engine::Color newColor);
  void SetItem(const LuckyWheelItem& item);  // also shows whether the prize was won before
  // Gives the sector its own colour back, and makes it pale if its prize was won before. So only the new
  // prize shines at the end.
  void BeginSpin();
  void StartFillAnimation();  // the wheel has stopped here

  LuckyWheelSectorAnimator& Animator() const { return *animator; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, border, fill, animationFill, count, icon, animator, group);
  }

 private:
  void OnFrame() override;

  // Half discs, of which only the sector is shown.
  Engine::Ref<Engine::Image> border;
  Engine::Ref<Engine::Image> fill;
  Engine::Ref<Engine::Image> animationFill;
  Engine::Ref<Engine::Text> count;
  Engine::Ref<Views::CatalogSpriteView> icon;
  Engine::Ref<LuckyWheelSectorAnimator> animator;
  Engine::Ref<Engine::CanvasGroup> group;
  Engine::Color color;
  bool isWon = false;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
