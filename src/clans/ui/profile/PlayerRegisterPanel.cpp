/*
 * Registers a player in two steps and keeps his choices in a shared draft while the panel is
 * closed. The end of name editing triggers validation; a valid name unlocks the save button, and
 * the first one also reveals picture and country. Saving sends all three values to the server:
 * success closes the panel and empties the draft, while failure unlocks the panel for another try.
 * The keyboard height moves the settings and decides which of the two lower buttons is visible.
 * Success, closing and destruction all report through Answer, which passes on only the first
 * result.
 */
#include <algorithm>
#include <memory>
#include <string>
#include <utility>

#include "application/Application.h"
#include "backend/VORN.h"
#include "canvas/CanvasGroup.h"
#include "clans/ui/kit/IconEditController.h"
#include "clans/ui/profile/PlayerFragment.h"
#include "clans/ui/profile/PlayerNameInput.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "libs/platform/KeyboardUtility.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "ui/countries/CountrySelector.h"
#include "ui/fragments/GroupFading.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/screens/panels/CorePanel.h"
#include "ui/widgets/CircleLoader.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Block;
using GameCore::DelegateUtils::SafeInvoke;
using GameCore::Features::Screens::Panels::PlayerRegisterPanelOptions;

// The choices of a player who has closed the panel. They aren't saved.
struct RegistrationDraft {
  std::string name;
  std::shared_ptr<GameCore::PredefinedIcon> icon;
  std::string country;
};

// The panel on which a player registers. First he only writes his name. Once it is valid, he can also choose
// a picture and a country.
class PlayerRegisterPanel final
    : public GameCore::Features::Screens::Panels::CorePanelWithOptions<PlayerRegisterPanelOptions> {
 public:
  bool CloseRequest() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  // Covers a panel that is destroyed without a close request. After an earlier success or cancel
  // this does nothing, because isAnswered is already set.
  void OnDestroyed() override { Answer(Options().RegistrationCancelHandler); }
  void Show() override;
  void Showed() override;
  void Hide() override;

 private:
  void OnNameWritten();
  void ShowPicker();
  void Register();
  void OnRegistered();
  void OnRegisterFailed(std::int64_t code, const std::string& message);
  void SetOnRegister(bool isRegistering);
  void SlideNextButton(bool in, float delay = 0);
  void OnKeyboardChanged(float heightRatio);
  void Answer(const Block<>& handler);

  Engine::Ref<Engine::SceneObject> settingsRoot;
  // The keyboard lifts the settings by its height minus one of these: the first while only the name is shown.
  float nickSettingKeyboardOffset = 0;
  float fullSettingsKeyboardOffset = 0;
  Engine::Ref<Engine::SceneObject> logo;
  float fullSettingsOffset = 0;                 // how far the logo rises to make room for all settings
  Engine::Ref<Engine::SceneObject> invitation;  // a text about clans, hidden once all settings are shown
  Engine::Ref<PlayerNameInput> nameInput;
  Engine::Ref<Engine::CanvasGroup> otherSettingsGroup;  // picture and country
  Engine::Ref<IconEditController> iconEdit;
  Engine::Ref<GameCore::CountrySelection::CountrySelector> countrySelector;

  // The button above the keyboard that closes it.
  Engine::Ref<Engine::CanvasGroup> nextContainer;
  float nextContainerFadeStep = 0.1f;
  // Holds saveButton, at the lower edge.
  Engine::Ref<Engine::CanvasGroup> nextButtonContainer;
  Engine::Pace nextButtonEaseType = Engine::Ease::OutQuad;
  Engine::Ref<Engine::Button> saveButton;
  Engine::Ref<GameCore::Views::CircleLoader> loader;

  bool onRegister = false;  // since the request was sent, unless it has failed
  // Set by the first Answer and never reset, so one panel instance gives one answer.
  bool isAnswered = false;
};

const Engine::ComponentType<PlayerRegisterPanel> playerRegisterPanelType;

void PlayerRegisterPanel::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, settingsRoot, nickSettingKeyboardOffset, fullSettingsKeyboardOffset, logo,
                fullSettingsOffset, invitation, nameInput, otherSettingsGroup, iconEdit, countrySelector,
                nextContainer, nextContainerFadeStep, nextButtonContainer, nextButtonEaseType, saveButton,
                loader);
}

void PlayerRegisterPanel::OnCreated() {
  const auto& configuration = ThePlayers().ProfileConfiguration();
  iconEdit->Inject(*configuration.profileIcons);
  countrySelector->Inject(*configuration.countries);
  // OnNameWritten reads this inactive state as the sign that ShowPicker hasn't run yet.
  otherSettingsGroup->Object().SetActive(false);
  saveButton->SetInteractable(false);
  saveButton->Clicked.Add(*this, [this] { Register(); });
  nameInput->EditEnded.Add(*this, [this] { OnNameWritten(); });
  // The event may be null; the layout then doesn't follow a keyboard.
  if (auto* heightRatioChanged = GameCore::KeyboardUtility::OnKeyboardHeightRatioChanged()) {
    heightRatioChanged->Add(*this, &PlayerRegisterPanel::OnKeyboardChanged);
  }
}

void PlayerRegisterPanel::Show() {
  CorePanelWithOptions::Show();
  const auto& draft = Engine::The<RegistrationDraft>();
  // The restored name doesn't unlock the save button by itself; OnNameWritten does that once
  // editing has ended. The country isn't restored here, since ShowPicker takes it from the same
  // draft.
  nameInput->SetName(draft.name);
  iconEdit->SetIcon(draft.icon);
  SlideNextButton(true, Frame().TransitionStep());
}

// Opens the keyboard a moment later: the second of two quick presses would close it again.
void PlayerRegisterPanel::Showed() {
  using GameCore::Features::Screens::GroupFading::kSettleTime;
  Engine::AfterRealTime(*this, kSettleTime, [this] { nameInput->Write(); });
}

void PlayerRegisterPanel::Hide() {
  Engine::The<RegistrationDraft>() = {nameInput->Name(), iconEdit->Icon(), countrySelector->Selected()};
  CorePanelWithOptions::Hide();
}

void PlayerRegisterPanel::OnNameWritten() {
  const bool isValid = nameInput->Validate();
  // Set after each edit, so a name that becomes invalid later locks the button again, although
  // picture and country stay visible.
  saveButton->SetInteractable(isValid);
  // ShowPicker raises the logo from where it is, so it must run only once: with an offset of 80, a
  // logo at 100 goes to 180, and a second call would take it to 260.
  if (isValid && !otherSettingsGroup->Object().ActiveSelf()) ShowPicker();
}

void PlayerRegisterPanel::ShowPicker() {
  invitation->SetActive(false);
  otherSettingsGroup->Object().SetActive(true);
  const std::string& chosen = Engine::The<RegistrationDraft>().country;
  // Without a country in the draft, the selector starts with the current locale.
  countrySelector->Initiate(chosen.empty() ? GameCore::VORN::CurrentLocale() : chosen);
  otherSettingsGroup->SetAlpha(0);
  const Engine::Vector2 raised = logo->Rect().AnchoredPosition() + Engine::Vector2{0, fullSettingsOffset};
  Engine::Animate(*logo)
      .InRealTime()
      .MoveAnchored(*logo, raised, Frame().TransitionStep())
      .With(Engine::Ease::InOutQuad)
      .Together()
      .Fade(*otherSettingsGroup, 1, Frame().TransitionStep());
}

void PlayerRegisterPanel::Register() {
  if (onRegister) return;
  // Locked before the request goes out. If a failure were reported at once and the lock came
  // afterwards, the panel would stay locked.
  SetOnRegister(true);
  ThePlayers().RegisterPlayer(
      nameInput->Name(), iconEdit->Icon().get(), countrySelector->Selected(),
      Engine::Bound(*this, [this] { OnRegistered(); }),
      Engine::Bound(*this, [this](auto code, auto& message) { OnRegisterFailed(code, message); }));
}

void PlayerRegisterPanel::OnRegistered() {
  Close();
  // Hide writes the fields into the draft, so emptying it before Close could let the registered
  // values come back.
  Engine::The<RegistrationDraft>() = {};
  Answer(Options().RegistrationSuccessHandler);
}

void PlayerRegisterPanel::OnRegisterFailed(std::int64_t code, const std::string& message) {
  GameCore::Logger::Warning("PlayerRegisterClanPanel",
                            Engine::Format("RegisterFailed: {0}; {1}", code, message));
  SetOnRegister(false);
  GameCore::Features::Notifications::NotificationsFeatureExtensions::ShowWarning(
      "CLANS_NOTIF_ERROR_CREATE_PLAYER");
}

// Nothing can be changed until the server has answered.
void PlayerRegisterPanel::SetOnRegister(bool isRegistering) {
  onRegister = isRegistering;
  settingsRoot->Get<Engine::CanvasGroup>().SetCatchesInput(!isRegistering);
  Frame().CloseButton()->SetInteractable(!isRegistering);
  // Sending slides the save button out at the lower edge, and a failure brings it back from there.
  SlideNextButton(!isRegistering);
  isRegistering ? loader->Show() : loader->Hide();
}

void PlayerRegisterPanel::SlideNextButton(bool in, float delay) {
  auto& container = nextButtonContainer->Object();
  // The container moves by its own height: one that is 120 high goes to {0, -120} when hidden and
  // to {0, 0} when shown.
  const Engine::Vector2 below{0, -container.Rect().Size().y};
  // A slide in starts below the edge wherever the container was; a slide out starts from its
  // current position.
  if (in) container.Rect().SetAnchoredPosition(below);
  // Input follows the target state at once, not at the end of the motion, so a button on its way
  // out can't be pressed again.
  nextButtonContainer->SetCatchesInput(in);
  Engine::StopMotions(*nextButtonContainer);
  Engine::Animate(*nextButtonContainer)
      .InRealTime()
      .Delay(delay)
      .MoveAnchored(container, in ? Engine::Vector2() : below, Frame().TransitionStep())
      .With(nextButtonEaseType);
}

void PlayerRegisterPanel::OnKeyboardChanged(float heightRatio) {
  const float step = Frame().TransitionStep();
  const float keyboard = settingsRoot->Rect().Size().y * heightRatio;
  const auto moveTo = [&](Engine::SceneObject& object, float height) {
    // The keyboard can change again during a motion. The old motion is stopped so that only the
    // newest target counts.
    Engine::StopMotions(object);
    Engine::Animate(object)
        .InRealTime()
        .MoveAnchored(object, {0, std::max(height, 0.0f)}, step)
        .With(Engine::Ease::InOutQuad);
  };
  const bool isComplete = otherSettingsGroup->Object().ActiveSelf();
  // With settings 2000 high and a ratio of 0.4, the keyboard takes 800, and an offset of 300 lifts
  // the settings by 500. If the offset is larger than the keyboard, the difference is negative and
  // moveTo uses 0, the resting position.
  moveTo(*settingsRoot, keyboard - (isComplete ? fullSettingsKeyboardOffset : nickSettingKeyboardOffset));
  moveTo(nextContainer->Object(), keyboard);

  const bool isWriting = heightRatio > 0;
  if (isWriting) nameInput->HideError();
  nextContainer->SetCatchesInput(isWriting);
  Engine::StopMotions(*nextContainer);
  // The two containers swap visibility. When the keyboard opens, the fade waits one transition
  // step, which is the time the move above takes; when it closes, the fade starts at once.
  Engine::Animate(*nextContainer)
      .InRealTime()
      .Delay(isWriting ? step : 0)
      .Fade(*nextContainer, isWriting ? 1 : 0, nextContainerFadeStep)
      .Together()
      .Fade(*nextButtonContainer, isWriting ? 0 : 1, nextContainerFadeStep);
}

bool PlayerRegisterPanel::CloseRequest() {
  // A running request blocks closing before the base class is even asked. If either refuses, the
  // input stays as it is and no answer is given.
  if (onRegister || !CorePanelWithOptions::CloseRequest()) return false;
  nameInput->StopWriting();
  nameInput->HideError();  // StopWriting may have shown an error
  Answer(Options().RegistrationCancelHandler);
  return true;
}

// The code that opened the panel expects exactly one answer.
void PlayerRegisterPanel::Answer(const Block<>& handler) {
  // The exchange returns the old value: the first call gets false and runs its handler, later ones
  // get true and do nothing. The flag is set before the handler runs, so a handler that destroys
  // the panel can't cause a second answer through OnDestroyed.
  if (!std::exchange(isAnswered, true)) SafeInvoke(handler);
}

}  // namespace
}  // namespace Quenvale::Clans
