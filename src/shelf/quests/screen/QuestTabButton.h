#pragma once

#include <memory>
#include <string>

#include "libs/collections/ComponentPools.h"
#include "shelf/quests/model/IQuestBlock.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Quests {

class QuestsFeature;

// The tab of one block. Without the block, the tab can be seen, but not chosen.
class QuestTabButton final : public Engine::Component, public IPoolActivityItem {
 public:
  Engine::Event<int> OnSelectButtonClicked;  // the tab's index

  void SetData(int newTabIndex, std::string newBlockId, std::shared_ptr<IQuestBlock> newBlock);
  void SetBlock(std::shared_ptr<IQuestBlock> newBlock) { block = std::move(newBlock); }
  void SetLast(bool last) { isLastTab = last; }
  void SetSelected(bool isSelected);
  void UpdateView();

  const std::shared_ptr<IQuestBlock>& Block() const { return block; }
  const std::string& BlockId() const { return blockId; }
  bool TabLocked() const { return !block; }

  // The tab listens to the quests only while it is shown.
  void Activate() override;
  void Deactivate() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Button> selectButton;
  Engine::Ref<Engine::Text> header;
  Engine::Color defaultTextColor;
  Engine::Color selectionTextColor;
  Engine::Ref<Engine::SceneObject> selectionUnderLine;
  Engine::Ref<Engine::SceneObject> notificatorObject;
  Engine::OptionalRef<Engine::Text> notifyCountLabel;
  // These two are only for the wide layout.
  Engine::Ref<Engine::SceneObject> selectionBackground;
  Engine::Ref<Engine::SceneObject> underLineObject;

  std::shared_ptr<IQuestBlock> block;
  std::string blockId;
  int tabIndex = 0;
  bool isLastTab = false;
  bool selected = false;
};

}  // namespace Quenvale::GameCore::Features::Quests
