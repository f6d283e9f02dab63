#pragma once

#include <memory>

#include "core/adapters/IGameAdapter.h"
#include "retention/wheel/screen/Lamps.h"
#include "retention/wheel/screen/SpinButtonStates.h"
#include "retention/wheel/screen/WheelRotation.h"
#include "scene/Template.h"
#include "ui/fragments/Fragment.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "ui/widgets/CircleLoader.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// The page of the wheel. The player pays for a roll in one of the ways that the parameters allow, then spins
// it with a button or his finger. An alert gives him the prize, even if he leaves while the wheel turns.
class LuckyWheelFragment final : public Screens::Fragments::CoreFragment {
 public:
  Screens::CoreFragmentKind Kind() const override { return Screens::CoreFragmentKind::LuckyWheel; }
  bool IsWheelSpinning() const { return spinCylinder->IsSpinning(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnDisabled() override { Storage().UpdateItems(); }
  void Hide(Block<> onHide) override;

 private:
  void OnFrame() override;
  void CreateSectors();
  void CreatePayWays();
  void Subscribe();

  void Spin(ISpinButtonState* state, bool invertRotation);
  void SpinActiveRoll(bool invertRotation);

  void UpdateViews();
  void UpdateSectors();
  void UpdateRollsViews();
  void UpdateButtons();
  void SetTimeLeft();
  void OnSpinEnd();

  LuckyWheelStorage& Storage() const { return wheel->Storage(); }

  Engine::Template sectorPref;
  Engine::Ref<Views::CatalogSpriteView> backGround;
  Engine::Ref<Views::CatalogSpriteView> currencySprite;
  Engine::Ref<Views::CatalogSpriteView> priceSprite;
  Engine::Ref<SpinCylinder> spinCylinder;
  Engine::Ref<WheelRotation> dragWheelRotator;
  Engine::Ref<LuckyWheelAnimator> animationController;
  Engine::Ref<Lamps> lamps;

  // Buttons to pay for a roll, as far as the parameters allow. Hidden while a roll waits.
  Engine::Ref<Engine::SceneObject> payButtons;
  Engine::Ref<Engine::Button> adsSpin;
  Engine::Ref<Engine::Button> currencySpin;
  Engine::Ref<Engine::Button> manualSpin;
  Engine::Ref<Engine::Button> activeSpin;  // shown while a roll waits

  Engine::Ref<Views::CircleLoader> adsLoader;
  Engine::Ref<Engine::SceneObject> adsIcon;  // shown in place of the loader while no ad loads
  Engine::Ref<Engine::Text> rollsCount;
  Engine::Ref<Engine::Text> recoveryTime;  // until the next ad roll
  Engine::Ref<Engine::Text> playerCurrency;
  Engine::Ref<Engine::Text> rollPrice;
  Engine::Ref<Engine::Text> manualCount;

  Engine::Ref<LuckyWheelFeature> wheel;
  IGameAdapter* game = nullptr;
  std::unique_ptr<ISpinButtonState> adsState;
  std::unique_ptr<ISpinButtonState> currencyState;
  std::unique_ptr<ISpinButtonState> manualState;  // always there: it spins every roll that waits
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
