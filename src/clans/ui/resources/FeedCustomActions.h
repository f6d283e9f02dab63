#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/service/core/ClanCore.h"
#include "scene/Component.h"
#include "scene/Template.h"
#include "ui/fragments/FragmentsSystem.h"

// A game's own buttons below the chat of the clan, beside those for resources.
namespace Quenvale::Clans {

using GameCore::Features::Screens::Fragments::FragmentsSystem;

class FeedCustomActionButton : public Engine::Component {
 public:
  virtual std::string Id() const = 0;
  virtual std::int32_t Index() const = 0;  // its place among the others
};

using FeedCustomActionButtons = std::vector<Engine::Ref<FeedCustomActionButton>>;

struct FeedCustomActionButtonsUpdatedEventArgs {
  std::int32_t buttonsCount = 0;
  FeedCustomActionButtons actionButtons;
};

// Provides the game's own buttons. This class has none. The object of a derived class stays inactive, so its
// OnCreated is never called.
class FeedCustomActionController : public Engine::Component {
 public:
  Engine::Event<const FeedCustomActionButtonsUpdatedEventArgs&> ButtonsUpdated;

  virtual std::int32_t ButtonsCount() { return 0; }
  virtual FeedCustomActionButtons Buttons() { return {}; }
  virtual void Inject(ClanCore& core, const FragmentsSystem& fragments) {
    clanCore = &core;
    fragmentsSystem = &fragments;
  }
  virtual void ButtonAdded(FeedCustomActionButton&) {}
  virtual void ButtonRemoved(FeedCustomActionButton&) {}

 protected:
  void OnButtonsUpdated() { ButtonsUpdated.Raise({ButtonsCount(), Buttons()}); }

  ClanCore* clanCore = nullptr;
  const FragmentsSystem* fragmentsSystem = nullptr;
};
using IFeedCustomActionProvider = FeedCustomActionController;

// Always the same buttons, each from a template.
class SimpleFeedCustomActionController : public FeedCustomActionController {
 public:
  std::int32_t ButtonsCount() override { return static_cast<std::int32_t>(Prepared().size()); }
  FeedCustomActionButtons Buttons() override { return Prepared(); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, buttons); }

 private:
  const FeedCustomActionButtons& Prepared();

  std::vector<Engine::Template> buttons;
  FeedCustomActionButtons preparedButtons;
};

class FeedCustomActionButtonController final : public Engine::Component {
 public:
  void Inject(IFeedCustomActionProvider& newProvider) { provider = newProvider; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, root); }

 protected:
  void OnCreated() override;

 private:
  void UpdateButtons(const FeedCustomActionButtons& wanted);
  void AddButton(const Engine::Ref<FeedCustomActionButton>& button);
  void RemoveButton(const Engine::Ref<FeedCustomActionButton>& button);
  void SortButtons();

  Engine::Ref<Engine::SceneObject> root;
  Engine::Ref<IFeedCustomActionProvider> provider;
  FeedCustomActionButtons buttons;
};

}  // namespace Quenvale::Clans
