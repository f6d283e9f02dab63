#pragma once

#include "canvas/CanvasGroup.h"
#include "clans/modules/warehouse/Warehouse.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"

namespace Quenvale::Clans {

// A gift that waits: who has given it, how much, and how long it will wait. It has another look once the game
// has refused it.
class ResourceTakeItem final : public Engine::Component {
 public:
  void SetData(const SharedDonation& newDonation, std::int64_t actualTime);
  const SharedDonation& Donation() const { return donation; }
  void UpdateTimer(std::int64_t actualTime);  // hides the row once the gift has expired
  void Lock(GameCore::Block<> onComplete);

  void Describe(Engine::Fields& field) override;

 private:
  void ShowDonor();

  MessagePlayerViews donor;
  Engine::Ref<Engine::Text> amountText;
  Engine::Ref<Engine::Text> timerText;
  Engine::Ref<Engine::Image> resourceImage;
  Engine::Ref<Engine::CanvasGroup> defaultCanvas;
  Engine::Ref<Engine::CanvasGroup> lockedCanvas;
  SharedDonation donation;
};

}  // namespace Quenvale::Clans
