#pragma once

#include <memory>
#include <vector>

#include "events/Event.h"
#include "scene/SceneObject.h"
#include "shelf/quests/model/IQuestBlock.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Quests {

class QuestsFeature;

// Counts down to the moment at which a block begins anew. Once all its quests are done, it offers that for
// now, where the player may.
class QuestBlockTimerController final : public Engine::Component {
 public:
  static constexpr const char* ShortDayKey = "QVGC_DAY_SHORT";

  Engine::Event<> TimeIsUp;

  void Inject(QuestsFeature& questsFeature) { quests = questsFeature; }
  void SetData(std::shared_ptr<IQuestBlock> newBlock);  // one with a time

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
