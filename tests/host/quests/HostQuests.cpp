// The host's quests: those of assets/parameters/quests.json. The buttons here make progress in them.

#include "data/Assets.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "shelf/quests/QuestsFeature.h"
#include "shelf/quests/model/DefaultQuest.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore::Features;
using namespace Quests;

class HostQuests final : public IGameQuestsModule {
 public:
  void Read() {
    const Engine::Json document = Engine::ReadJsonAsset("parameters/quests.json");
    Engine::ReadTolerantly(document, params);
    configs = DefaultQuestsConfigsFactory().CreateBlockConfigs(document["quest_blocks"]);
  }

  const DefaultQuestsFeatureParams& FeatureParams() const override { return params; }
  const std::vector<std::shared_ptr<const IQuestBlockConfig>>& QuestBlockConfigs() const override {
    return configs;
  }
  std::string GetQuestLocalization(const IQuest& quest) const override {
    const auto amount = static_cast<std::int64_t>(quest.ProgressCount());
    return Localization::TheTexts().Get(quest.Type() == QuestKeys::GoldKey ? "QUESTS_GOLD" : "QUESTS_WAVE",
                                        amount);
  }
  void GoToRequest(const IQuest&) override {}  // the host has no other screen to go to

 private:
  DefaultQuestsFeatureParams params;
  std::vector<std::shared_ptr<const IQuestBlockConfig>> configs;
};

const HostSetup setup([] {
  auto& quests = Engine::The<HostQuests>();
  quests.Read();
  GetFeature<QuestsFeature>().InitializeServices(quests);
});

void Progress(const std::string& type, std::int64_t amount) {
  auto& quests = GetFeature<QuestsFeature>();
  for (const auto& block : quests.QuestsBlocks()) {
    for (const auto& quest : block->ActiveQuests()) {
      if (quest->Type() == type) quests.UpdateQuest(quest->Id(), amount);
    }
  }
}

const HostButton open("Quests", "Open", [] {
  GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenFragment(Screens::CoreFragmentKind::Quests);
});
const HostButton gold("Quests", "Earn gold", [] {
  Engine::The<Wallet>().Add("gold", 100);
  Progress(QuestKeys::GoldKey, 100);
});
const HostButton wave("Quests", "Beat a wave", [] { Progress(QuestKeys::WaveKey, 1); });

}  // namespace
}  // namespace Host
