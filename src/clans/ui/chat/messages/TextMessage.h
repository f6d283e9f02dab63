#pragma once

#include "canvas/LayoutGroup.h"
#include "clans/ui/chat/emoji/EmojiText.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "libs/ui/INestedDragHelper.h"

namespace Quenvale::Clans {

// What a player has written. Dragging it to the left answers it.
class TextMessage : public MessageWithHeader, public GameCore::INestedDragHelper {
 public:
  static constexpr const char* MessageDeletedKey = "CLAN_CHAT_ANSWER_DELETED";

  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::Message; }
  void SetData(SharedItem item, bool isGroupHead, bool isPlayerMessage) override;
  void Clear() override;

  bool IsCanAnswer() const;  // nobody answers himself

  bool CanInteract() override { return IsCanAnswer(); }
  void OnInitializePotentialDrag(const Engine::PointerEvent&) override {}
  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateViews() override;

 private:
  void ShowQuote();
  void TriggerAnswer();
  float PointerPlace(const Engine::PointerEvent& event) const;
  void StopMotions();
  void PushContent(float way);

  MessagePlayerViews author;
  bool usePredefinedMessageText = false;
  Engine::OptionalRef<EmojiText> messageText;
  std::int32_t answerContainerTopOffset = 0;
  std::int32_t defaultTopOffset = 0;
  Engine::OptionalRef<Engine::SceneObject> answerContainer;
  Engine::OptionalRef<Engine::SceneObject> selfAnswerBgContainer;
  Engine::OptionalRef<EmojiText> answerText;

  Engine::Ref<Engine::SceneObject> viewRect;  // in which the finger's way is measured
  float answerTriggerPercent = 0.8f;
  float backAnimationTime = 0.2f;
  float fullDragDistance = 27;
  Engine::Ref<Engine::LayoutGroup> contentLayoutGroup;
  Engine::Ref<Engine::Image> answerIcon;
  float dragStart = 0;
  float dragPercent = 0;
  bool isDragged = false;
};

}  // namespace Quenvale::Clans
