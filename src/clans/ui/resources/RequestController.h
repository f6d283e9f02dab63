#pragma once

#include "clans/modules/warehouse/Warehouse.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/resources/FeedCustomActions.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The button for resources below the chat of the clan. The player asks for some, waits until he may ask
// again, or takes what others have given him. The button is smaller if the game has its own buttons there.
class RequestController final : public Engine::Component {
 public:
  // Without a warehouse nothing is shown.
  void Inject(Warehouse* newWarehouse, ChatCommandHandler<ClanChatFeedItemType>& newCommandHandler,
              IFeedCustomActionProvider& newProvider);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnFrame() override;

 private:
  struct Layout {
    Engine::Ref<Engine::SceneObject> container;
    Engine::Ref<Engine::Button> requestButton;
    Engine::Ref<Engine::Button> takeButton;
    Engine::Ref<Engine::SceneObject> requestLocked;

    void Describe(Engine::Fields& field) {
      ENGINE_FIELDS(field, container, requestButton, takeButton, requestLocked);
    }
  };

  const Layout& Shown() const { return inCompactMode ? compact : fullSize; }
  void UpdateView();
  void UpdateByTime();

  Layout fullSize;
  Layout compact;
  Engine::Ref<Engine::Text> timerText;  // time until the player may ask again; only in fullSize

  Warehouse* warehouse = nullptr;
  ChatCommandHandler<ClanChatFeedItemType>* commandHandler = nullptr;
  Engine::Ref<IFeedCustomActionProvider> provider;
  bool inCompactMode = false;
  float updateTimer = 0;
};

}  // namespace Quenvale::Clans
