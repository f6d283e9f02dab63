#pragma once

#include <memory>
#include <vector>

#include "events/Event.h"
#include "scene/SceneObject.h"
#include "shelf/quests/model/IQuestBlock.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Quests {

class QuestsFeature;

// Counts down to the restart of a block. Once all quests are done, the player can restart the block earlier,
// if it allows that.
class QuestBlockTimerController final : public Engine::Component {
 public:
  static constexpr const char* ShortDayKey = "QVGC_DAY_SHORT";

  Engine::Event<> TimeIsUp;

  void Inject(QuestsFeature& questsFeature) { quests = questsFeature; }
  void SetData(std::shared_ptr<IQuestBlock> newBlock);  // an IQuestTimeBlock

  void Describe(Engine::Fields& field) override;

 private:
  void OnFrame() override;

  std::vector<Engine::Ref<Engine::Text>> timeHeaders;
  Engine::Ref<Engine::SceneObject> defaultContainer;
  Engine::Ref<Engine::SceneObject> allCompletedContainer;

  Engine::Ref<QuestsFeature> quests;
  std::shared_ptr<IQuestBlock> block;
};

}  // namespace Quenvale::GameCore::Features::Quests
