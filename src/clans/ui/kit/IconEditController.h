#pragma once

#include <memory>

#include "core/adapters/Icon.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// Lets the player choose a picture for himself or for his clan: the one before, the next, or any. Who has
// none yet gets one by chance.
class IconEditController final : public Engine::Component {
 public:
  Engine::Event<> OnIconChange;

  void Inject(const GameCore::PredefinedIconsContainer& newIcons) { icons = &newIcons; }

  const std::shared_ptr<GameCore::PredefinedIcon>& Icon() const { return icon; }  // or none
  // Ignores icons of other kinds. The icon is changed from now on, so it takes a copy.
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
