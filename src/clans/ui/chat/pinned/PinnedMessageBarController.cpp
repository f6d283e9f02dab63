#include "clans/ui/chat/pinned/PinnedMessageBarController.h"

#include <algorithm>

#include "events/Bound.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "text/Unicode.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PinnedMessageBarController> pinnedMessageBarControllerType;

// How many characters of `text` take no more room than `room` ordinary ones. Chinese, Japanese and Korean
// characters count twice.
std::size_t CountFitting(std::u32string_view text, std::size_t room) {
  constexpr char32_t kFirstWide = 0x2E80;
  constexpr char32_t kLastWide = 0xFAFF;
  std::size_t count = 0;
  for (const char32_t symbol : text) {
    const std::size_t width = symbol >= kFirstWide && symbol <= kLastWide ? 2 : 1;
    if (width > room) break;
    room -= width;
    ++count;
  }
  return count;
}

}  // namespace

void PinnedMessageBarController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, showContextMenuButton, rollUpButton, barShadow, screenShadow, shadowFadeAnimation,
                contentRolldown, edgeMark, maxSymbols, messageLabel, backArrowFade, moreSign);
}

void PinnedMessageBarController::OnCreated() {
  showContextMenuButton->OnClick.Add(*this, &PinnedMessageBarController::OnShowContextMenuButtonPressed);
  rollUpButton->Clicked.Add(*this, [this] { RollDown(false); });
  if (shadowFadeAnimation) edgeMark->OnAnimationUpdate.Add(*this, &PinnedMessageBarController::OnEdgeUpdate);
  edgeMark->OnObjectToggle.Add(*this, &PinnedMessageBarController::OnEdgeToggle);
  contentRolldown->OnRollEnds.Add(*this, [this](bool opened) {
    if (!opened) ShowText(true);
  });
  backArrowFade->SetAlpha(0);
}

void PinnedMessageBarController::Inject(PinnedMessageMenu& newCommandHandler) {
  commandHandler = &newCommandHandler;
  Hide(true);
}

void PinnedMessageBarController::SetData(const std::string& text) {
  if (IsDestroyed() || text == messageText) return;
  messageText = text;
  Reload();
}

void PinnedMessageBarController::Reload() {
  Hide(true);
  ShowText(!contentRolldown->Opened());
  Show();
  RollDown(true);
}

std::size_t PinnedMessageBarController::MaxSymbols() const {
  constexpr float kPhoneWidth = 320;
  const float room = std::max(Object().Rect().Size().x / kPhoneWidth, 1.0f);
  return static_cast<std::size_t>(static_cast<float>(maxSymbols) * room);
}

bool PinnedMessageBarController::CanRolldown() const {
  const std::u32string text = Engine::CodePoints(messageText);
  return CountFitting(text, MaxSymbols()) < text.size();
}

void PinnedMessageBarController::ShowText(bool isRestricted) {
  constexpr std::string_view kCutEnd = "...";
  messageLabel->SetText(messageText);
  const bool isCut = isRestricted && CanRolldown();
  if (moreSign) moreSign->SetActive(isCut);
  if (!isCut) return;
  const Engine::StyledText& written = messageLabel->Text().Layout().Styled();
  std::size_t end = CountFitting(written.characters, MaxSymbols() - kCutEnd.size());
  while (written.IsWithinInline(end)) --end;  // no emoji is cut in two
  messageLabel->SetText(Engine::FromCodePoints(written.characters.substr(0, end)) + std::string(kCutEnd));
}

// Unrolls the text, or rolls it up. With `force`, it only rolls up, and at once.
void PinnedMessageBarController::RollDown(bool force) {
  const bool isOpen = contentRolldown->Opened();
  if (force ? !isOpen : !CanRolldown()) return;
  if (!isOpen) ShowText(false);
  Engine::StopMotions(*backArrowFade);
  if (force) {
    backArrowFade->SetAlpha(0);
  } else {
    Engine::Animate(*backArrowFade).InRealTime().Fade(*backArrowFade, isOpen ? 0 : 1, 0.2f);
  }
  contentRolldown->ToggleRoll(force);
}

void PinnedMessageBarController::OnShowContextMenuButtonPressed(const Engine::PointerEvent& event) {
  const bool canRollOut = CanRolldown() && !contentRolldown->Opened();
  const auto expand = Engine::Bound(*this, [this] { RollDown(false); });
  if (!commandHandler->TryShowPinnedMessageContextMenu(event.position, canRollOut, expand)) RollDown(false);
}

void PinnedMessageBarController::OnEdgeToggle(bool enabled) {
  if (shadowFadeAnimation) return;
  barShadow->Object().SetActive(enabled);
  if (screenShadow) screenShadow->Object().SetActive(!enabled);
  RollDown(true);
}

void PinnedMessageBarController::OnEdgeUpdate(float fraction) {
  const float shown = edgeMark->Showed() ? fraction : 1 - fraction;
  barShadow->SetAlpha(shown);
  if (screenShadow) screenShadow->SetAlpha(1 - shown);
}

}  // namespace Quenvale::Clans
