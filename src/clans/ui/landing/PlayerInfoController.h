#pragma once

#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The head of the landing: the player's name and picture, with the mark of his subscription.
class PlayerInfoController final : public Engine::Component {
 public:
  void UpdateView();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, nickname, profileIcon, toUpper, badgeIconContainer, badgeIconImage);
  }

 protected:
  void OnCreated() override { UpdateView(); }

 private:
  Engine::Ref<Engine::Text> nickname;
  Engine::Ref<PredefinedIconView> profileIcon;
  bool toUpper = false;
  Engine::Ref<Engine::SceneObject> badgeIconContainer;
  Engine::Ref<Engine::Image> badgeIconImage;
};

}  // namespace Quenvale::Clans
