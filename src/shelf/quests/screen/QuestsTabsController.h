#pragma once

#include <optional>
#include <string>
#include <vector>

#include "shelf/quests/screen/QuestTabButton.h"
#include "shelf/quests/screen/QuestTabListController.h"

namespace Quenvale::GameCore::Features::Quests {

class QuestsFragment;
struct QuestBlockTabData;

// The bar with a tab for each block, and the choice among them.
class QuestsTabsController final : public Engine::Component {
 public:
  void Inject(QuestsFragment& fragment, QuestsFeature& questsFeature);
  // Builds the tabs again, and keeps the selected one if possible.
  void UpdateViews();

  void Describe(Engine::Fields& field) override;

 private:
  void SetTabsCount(std::size_t count);
  void UpdateSelection(int id, bool force = false, bool startAnimation = true);
  void ArrangeTabs(const std::vector<QuestBlockTabData>& tabs) const;
  void FixSelection();
  void SetCurrentSelectedId(const std::string& id);
  void OnBlocksUpdated(const std::vector<std::string>& blockIds);

  Engine::Ref<Engine::SceneObject> tabsRootObject;  // shown if there is a choice
  Engine::Template tabButtonTemplate;
  Engine::Ref<Engine::SceneObject> tabButtonsRoot;
  Engine::Ref<QuestTabListController> tabListController;

  Engine::Ref<QuestsFragment> questsFragment;
  Engine::Ref<QuestsFeature> quests;
  std::optional<ComponentActivityPool<QuestTabButton>> tabButtonPool;
  std::vector<Engine::Ref<QuestTabButton>> activeTabButtons;
  bool firstAnimationStarted = false;
  int currentSelectedIndex = -1;
  std::string currentSelectedId;
};

}  // namespace Quenvale::GameCore::Features::Quests
