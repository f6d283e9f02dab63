#pragma once

#include <cstddef>
#include <string>

#include "canvas/CanvasGroup.h"
#include "clans/ui/chat/emoji/EmojiText.h"
#include "clans/ui/chat/pinned/ButtonWithEventData.h"
#include "clans/ui/chat/pinned/PinnedMessageMenu.h"
#include "clans/ui/kit/EdgeAnchoredMark.h"
#include "clans/ui/widgets/SimpleContentRolldown.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

// Shows the message that the clan's leaders have pinned above the chat. The player can unroll a long text.
class PinnedMessageBarController final : public Engine::Component {
 public:
  void Inject(PinnedMessageMenu& newCommandHandler);
  void SetData(const std::string& text);  // another text makes the bar slide in again
  // `force` skips the slide.
  void Show(bool force = false) { edgeMark->Show(force); }
  void Hide(bool force = false) { edgeMark->Hide(force); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  std::size_t MaxSymbols() const;
  bool CanRolldown() const;
  void Reload();
  void ShowText(bool isRestricted);
  void RollDown(bool force);
  void OnShowContextMenuButtonPressed(const Engine::PointerEvent& event);
  void OnEdgeToggle(bool enabled);
  void OnEdgeUpdate(float fraction);

  Engine::Ref<ButtonWithEventData> showContextMenuButton;
  Engine::Ref<Engine::Button> rollUpButton;
  Engine::Ref<Engine::CanvasGroup> barShadow;
  Engine::OptionalRef<Engine::CanvasGroup> screenShadow;  // over the chat, while there is no bar
  bool shadowFadeAnimation = false;                       // the shadows come and go with the bar's slide
  Engine::Ref<SimpleContentRolldown> contentRolldown;
  Engine::Ref<EdgeAnchoredMark> edgeMark;
  std::size_t maxSymbols = 0;                         // of a rolled-up text, in a window as narrow as a phone
  Engine::OptionalRef<Engine::SceneObject> moreSign;  // there is more to read
  Engine::Ref<EmojiText> messageLabel;
  Engine::Ref<Engine::CanvasGroup> backArrowFade;
  std::string messageText;
  PinnedMessageMenu* commandHandler = nullptr;
};

}  // namespace Quenvale::Clans
