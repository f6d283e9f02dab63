#pragma once

#include <memory>

#include "core/adapters/Icon.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// Lets the player choose a picture for himself or for his clan. Without SetIcon, it starts with a random one.
class IconEditController final : public Engine::Component {
 public:
  Engine::Event<> OnIconChange;

  void Inject(const GameCore::PredefinedIconsContainer& newIcons) { icons = &newIcons; }

  const std::shared_ptr<GameCore::PredefinedIcon>& Icon() const { return icon; }  // may be null
  // Ignores icons that aren't predefined. Pass a copy: the player's choices change `newIcon`.
  void SetIcon(const std::shared_ptr<GameCore::Icon>& newIcon);

  void SelectNext();
  void SelectPrevious();
  void SelectRandom();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, previousButton, nextButton, randomButton, iconImage);
  }

 protected:
  void OnStart() override;

 private:
  int Count() const;
  int Chosen() const { return icon ? icon->Id() : 0; }
  void Select(int id);
  void Changed();

  Engine::Ref<Engine::Button> previousButton;
  Engine::Ref<Engine::Button> nextButton;
  Engine::Ref<Engine::Button> randomButton;
  Engine::Ref<Engine::Image> iconImage;
  const GameCore::PredefinedIconsContainer* icons = nullptr;
  std::shared_ptr<GameCore::PredefinedIcon> icon;
};

}  // namespace Quenvale::Clans
