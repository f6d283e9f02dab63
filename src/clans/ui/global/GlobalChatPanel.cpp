#include "clans/ui/global/GlobalChatPanel.h"

#include "canvas/AspectFitter.h"
#include "clans/modules/GlobalChat.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/global/GlobalChatConfiguration.h"
#include "events/Bound.h"
#include "libs/platform/KeyboardUtility.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<GlobalChatPanel> globalChatPanelType;
const Engine::SettingsType<GlobalChatConfiguration> globalChatConfigurationType;

}  // namespace

void GlobalChatPanel::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, panelContentRect, keyboardOffsetRect, globalChatBuyController, globalChatingControl,
                contextController, loader, error, closeButtons, feed, countryButtonController,
                headerController, backgroundImage);
}

void GlobalChatPanel::OnCreated() {
  contextController->Inject(State().ProfileCache(), Core().ProfileIcons());
  feed->Inject(*this, *globalChatingControl, *countryButtonController, *contextController, FragmentsSystem(),
               *loader);
  globalChatingControl->Inject(*feed, *globalChatBuyController, FragmentsSystem());
  if (GameCore::InLandscapeOrientation()) ShowLandscapeBackground();

  for (const auto& button : closeButtons) button->Clicked.Add(*this, [this] { CloseRequest(); });
  error->OnCloseButtonClick([this] { feed->IsFeedShowed() ? error->Hide() : void(CloseRequest()); });
  feed->FeedLoadStarted.Add(*this, [this] { error->Hide(); });
  feed->FeedLoadFailed.Add(*this, &GlobalChatPanel::OnFeedLoadFailed);
  if (auto* heightRatioChanged = GameCore::KeyboardUtility::OnKeyboardHeightRatioChanged()) {
    heightRatioChanged->Add(*this, &GlobalChatPanel::OnKeyboardChanged);
  }
}

void GlobalChatPanel::ShowLandscapeBackground() {
  const GlobalChatConfiguration& configuration = *Core().Configuration().globalChatConfiguration;
  backgroundImage->Object().SetActive(true);
  backgroundImage->SetSprite(configuration.LandscapeBackground());
  backgroundImage->Object().Get<Engine::AspectFitter>().SetRatio(configuration.AspectRatio());
}

void GlobalChatPanel::OnStart() {
  if (!FindGlobalChat()->Introduced()) FragmentsSystem().ShowFragment(ClanFragmentKind::GlobalChatIntroduce);
}

void GlobalChatPanel::Show() {
  ClanPanel::Show();
  feed->Show();
}

void GlobalChatPanel::Hide() {
  feed->Leave();
  ClanPanel::Hide();
}

void GlobalChatPanel::OnFeedLoadFailed() {
  ShowError([this] { feed->ReloadFeed(true, true, true); });
}

void GlobalChatPanel::ShowError(GameCore::Block<> repeat) {
  error->Show(GameCore::Features::Localization::TheTexts().Get("CLANS_ERROR_COMMON_DESCRIPTION"),
              std::move(repeat));
}

void GlobalChatPanel::CheckStateForValidity() {
  if (State().Validated()) return;
  error->Hide();
  loader->Show(this);
  const auto showFeed = [this] {
    loader->Hide(this);
    feed->Show();
  };
  const auto offerRetry = [this](auto&&...) {
    loader->Hide(this);
    ShowError([this] { CheckStateForValidity(); });
  };
  Core().Validate(Engine::Bound(*this, showFeed), Engine::Bound(*this, offerRetry));
}

void GlobalChatPanel::OnKeyboardChanged(float heightRatio) {
  const float offset = MakeRoomForKeyboard(*panelContentRect, keyboardOffsetRect, heightRatio);
  if (!GameCore::InLandscapeOrientation()) headerController->UpdateActualButton(offset);
}

}  // namespace Quenvale::Clans
