/*
 * Connects the page with the storage behind it. OnCreated builds one sector per prize and one pay
 * object per allowed way, then subscribes to clicks and events. A click pays through its state
 * object; a waiting roll is spun by SpinActiveRoll, from a button or from the finger. When the
 * cylinder stops, OnSpinEnd refreshes the page and has the prize announced. UpdateViews follows
 * events, while the time left and the buttons are refreshed every frame.
 */
#include "retention/wheel/screen/LuckyWheelFragment.h"

#include <fmt/format.h>

#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "libs/text/DateUtils.h"
#include "pictures/Sprite.h"
#include "scene/ComponentType.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

const Engine::ComponentType<LuckyWheelFragment> luckyWheelFragmentType;

}  // namespace

void LuckyWheelFragment::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, sectorPref, backGround, currencySprite, priceSprite, spinCylinder, dragWheelRotator,
                animationController, lamps, payButtons, adsSpin, currencySpin, manualSpin, activeSpin,
                adsLoader, adsIcon, rollsCount, recoveryTime, playerCurrency, rollPrice, manualCount);
}

void LuckyWheelFragment::OnCreated() {
  const IFeatureStorage& features = *QVGC::Features();
  wheel = features.GetFeature<LuckyWheelFeature>();
  game = features.GetFeature<CoreDefaults::CoreDefaultsFeature>().GameAdapter();
  // Comes before UpdateViews, so a free roll already counts as waiting when the page is first
  // drawn.
  Storage().PrepareFreeRoll();
  CreateSectors();
  CreatePayWays();
  Subscribe();
  UpdateViews();
  wheel->AnnouncePrize();  // a prize that was won earlier but not taken
}

void LuckyWheelFragment::CreateSectors() {
  const LuckyWheelViewConfig& views = *wheel->Config().luckyWheelViewConfig;
  backGround->SetPicture(views.background);
  currencySprite->SetPicture(views.currency);
  priceSprite->SetPicture(views.currency);
  // Sectors are added in the order of Items. UpdateSectors relies on this when it pairs them by
  // index.
  const auto& items = Storage().State().Items;
  for (const LuckyWheelItem& item : items) {
    const LuckyWheelViewConfiguration view = views.Of(item.ItemData.Type);
    auto& sector = sectorPref.Create(spinCylinder->Object()).Get<Sector>();
    sector.CalculateSectorSize(items.size());
    sector.SetBorderColor(view.itemColor);
    sector.SetIcon(view.itemIcon);
    spinCylinder->AddGift(sector);
  }
  // Only now are all sectors in place. The animator gets the same list, so its colours travel in
  // that order.
  spinCylinder->ArrangeGifts();
  UpdateSectors();
  animationController->SetData(spinCylinder->Gifts());
}

void LuckyWheelFragment::CreatePayWays() {
  const LuckyWheelParams& params = Storage().Params();
  // Ad rolls are counted as a stock only if currency is allowed too. With ads alone the plain
  // AdsSpin is used, and without ads adsState stays null.
  if (params.AdsRollMode && params.CurrencyRollMode) {
    adsState = std::make_unique<AdsRollsCountSpin>(*wheel, *spinCylinder);
  } else if (params.AdsRollMode) {
    adsState = std::make_unique<AdsSpin>(*wheel, *spinCylinder);
  }
  if (params.CurrencyRollMode) currencyState = std::make_unique<CurrencySpin>(*wheel, *spinCylinder);
  manualState = std::make_unique<ManualSpin>(*wheel, *spinCylinder);
}

void LuckyWheelFragment::Subscribe() {
  adsSpin->Clicked.Add(*this, [this] { Spin(adsState.get(), false); });
  currencySpin->Clicked.Add(*this, [this] { Spin(currencyState.get(), false); });
  manualSpin->Clicked.Add(*this, [this] {
    Spin(manualState.get(), false);
    // Goes ahead only if a roll waits after the call above, so one press can both take a roll and
    // spin it.
    SpinActiveRoll(false);
  });
  activeSpin->Clicked.Add(*this, [this] { SpinActiveRoll(false); });
  // Only the finger can invert the direction; the buttons always pass false.
  dragWheelRotator->SetState([this](bool invertRotation) { SpinActiveRoll(invertRotation); });

  spinCylinder->OnSpinEnd.Add(*this, [this](const LuckyWheelItem&) { OnSpinEnd(); });
  for (auto* changed :
       {&Storage().OnRollsCountChanged, &Storage().OnApplyAllRewards, &game->OnChangeCurrency}) {
    changed->Add(*this, [this] { UpdateViews(); });
  }
  Storage().OnItemActivated.Add(*this, [this] { UpdateSectors(); });
}

void LuckyWheelFragment::Spin(ISpinButtonState* state, bool invertRotation) {
  // The state is null if the parameters don't allow this way to pay, and then the click does
  // nothing.
  if (state) state->Spin(Engine::Bound(*this, [this](SpinState) { UpdateViews(); }), invertRotation);
}

void LuckyWheelFragment::SpinActiveRoll(bool invertRotation) {
  if (Storage().State().HaveActiveRoll) Spin(manualState.get(), invertRotation);
  // Asks the cylinder instead of assuming success, so the lamps don't run if no spin has started.
  if (IsWheelSpinning()) lamps->SetShow(Lamps::Show::Run);
}

void LuckyWheelFragment::OnSpinEnd() {
  lamps->SetShow(Lamps::Show::Flash);
  // Sectors have kept their old items during the spin, unless OnItemActivated came in. Now they
  // show what the storage holds.
  UpdateSectors();
  UpdateViews();
  wheel->AnnouncePrize();
}

// Ends a spin that still runs. The alert then shows the prize.
void LuckyWheelFragment::Hide(Block<> onHide) {
  CoreFragment::Hide(std::move(onHide));
  spinCylinder->KillAnimation();
}

void LuckyWheelFragment::UpdateSectors() {
  const auto& gifts = spinCylinder->Gifts();
  for (std::size_t i = 0; i < gifts.size(); ++i) gifts[i]->SetItem(Storage().State().Items[i]);
}

void LuckyWheelFragment::UpdateViews() {
  UpdateRollsViews();
  // While the wheel turns, only the texts may change. The rest would restart the idle animation,
  // which moves the same wheel. OnSpinEnd calls this method again to catch up.
  if (IsWheelSpinning()) return;
  const bool isPrepared = Storage().State().HaveActiveRoll;
  payButtons->SetActive(!isPrepared);
  dragWheelRotator->SetCanRotateByTouch(isPrepared);
  // As long as a prize waits, the lamps keep the flashing that OnSpinEnd has set.
  // OnApplyAllRewards leads back here once it is taken.
  if (!Storage().PrizeToTake()) lamps->SetShow(Lamps::Show::Alternate);
  animationController->SetPrepared(isPrepared);
}

void LuckyWheelFragment::UpdateRollsViews() {
  const LuckyWheelState& state = Storage().State();
  const LuckyWheelParams& params = Storage().Params();
  // With 2 rolls in stock and AdsRollsCount 5 this shows "2/5".
  rollsCount->SetText(fmt::format("{}/{}", state.RollCounter.CurrentRollsCount(), params.AdsRollsCount));
  rollPrice->SetText(std::to_string(Storage().RollPrice()));
  playerCurrency->SetText(game->CurrencyAmount());
  manualCount->SetText(std::to_string(state.RolledCounterManual.CurrentRollsCount()));
}

void LuckyWheelFragment::OnFrame() {
  // Polled, because the countdown moves on without raising an event.
  SetTimeLeft();
  UpdateButtons();
}

void LuckyWheelFragment::SetTimeLeft() {
  const LuckyWheelTimer& timer = Storage().LuckyWheelTimer();
  // The same condition under which CreatePayWays chooses AdsRollsCountSpin; in other modes there
  // is no stock to show.
  const bool hasStock = Storage().Params().AdsRollMode && Storage().Params().CurrencyRollMode;
  rollsCount->Object().SetActive(hasStock);
  recoveryTime->Object().SetActive(hasStock && timer.IsCooldownActivated());
  recoveryTime->SetText(DateUtils::BuildHHMMSS(static_cast<float>(timer.TimeLeft())));
}

void LuckyWheelFragment::UpdateButtons() {
  const LuckyWheelState& state = Storage().State();
  // Given rolls push the paid ways aside: with the mode on and 2 rolls left only the manual button
  // shows, and at 0 the others return.
  const bool isManual = Storage().ManualRollMode && state.RolledCounterManual.CurrentRollsCount() > 0;
  // A missing way hides its button and makes it dead. CanSpin decides whether a press counts,
  // CanPay only whether the button looks grey.
  const auto update = [](Engine::Button& button, const ISpinButtonState* way, bool isShown) {
    button.Object().SetActive(way && isShown);
    button.SetInteractable(way && way->CanSpin());
    button.Object().Get<Engine::Image>().SetGrey(way && !way->CanPay());
  };
  update(*adsSpin, adsState.get(), !isManual);
  update(*currencySpin, currencyState.get(), !isManual);
  update(*manualSpin, manualState.get(), isManual);
  // Uses manualState however the roll was paid for, since SpinActiveRoll spins through it too.
  update(*activeSpin, manualState.get(), state.HaveActiveRoll);

  adsIcon->SetActive(!wheel->IsWaitingForAds());
  wheel->IsWaitingForAds() ? adsLoader->Show() : adsLoader->Hide();
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
