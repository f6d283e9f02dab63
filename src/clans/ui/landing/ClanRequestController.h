#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The button that leads to the requests to join. `clanInfoRect` covers it unless the player can answer any.
class ClanRequestController final : public Engine::Component {
 public:
  bool CanShowRequests() const { return canShowRequests && requestsCount > 0; }
  // Moves `clanInfoRect` a moment later, so that the player sees it happen.
  void SetRequests(int count, bool canShow);
  void UpdateView();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override { ShowCount(); }

 private:
  void ShowCount();

  Engine::Ref<Engine::SceneObject> clanInfoRect;
  Engine::Ref<Engine::Image> backgroundImage;
  Engine::Ref<Engine::Image> animationImage;
  Engine::Ref<Engine::Text> requestCountText;
  int buttonHorizontalShift = 0;
  Engine::Color noRequestsColor;
  Engine::Color hasRequestsColor;
  bool moved = false;  // clanInfoRect has slid aside
  bool canShowRequests = false;
  int requestsCount = 0;
};

}  // namespace Quenvale::Clans
