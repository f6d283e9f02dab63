#include <fmt/format.h>
#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

#include "application/Application.h"
#include "events/Property.h"
#include "frame/FrameLoop.h"
#include "libs/lists/InfiniteControllers.h"
#include "navigation/views/VMScroller.h"
#include "scene/ComponentType.h"
#include "script/Script.h"
#include "support/JoinedAssets.h"
#include "widgets/Text.h"

// An example of each of the two kinds of long lists.

namespace {

using namespace Emberfield::Services::Router;
using Engine::Ref;

constexpr int kRows = 10'000;

// Messages, under a heading for each ten.
class Messages final : public Quenvale::GameCore::InfiniteAdapter {
 public:
  bool IsValidIndex(int index) const override { return index >= 0 && index < kRows; }
  int GetTypeByIndex(int index) const override { return index % 11 == 0 ? kHeading : kMessage; }
  void BindItem(Engine::SceneObject& item, int index, int type) override {
    const int number = index / 11 * 10 + index % 11;
    const std::string name = type == kHeading ? fmt::format("{} to {}", number + 1, number + 10)
                                              : fmt::format("Message {}", number);
    item.GetPath("Name").Get<Engine::Text>().SetText(name);
  }

 private:
  enum { kMessage, kHeading };
};

struct PlayerVM {
  explicit PlayerVM(int number) : name(fmt::format("Player {}", number)), score(1'000'000 / number) {}
  Engine::Lifetime lifetime;
  std::string name;
  Engine::Property<int> score;
};

class ScoreCell final : public VMScrollerCell<PlayerVM> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, name, score); }

 protected:
  void InitStatic() override { name->SetText(ViewModel()->name); }
  void InitRx(Subscriptions& disp) override {
    ViewModel()->score.Subscribe(disp.Owner(), [this](int value) { score->SetText(std::to_string(value)); });
  }

 private:
  Ref<Engine::Text> name;
  Ref<Engine::Text> score;
};
const Engine::ComponentType<ScoreCell> cellType;

class ScoreList final : public VMScroller<PlayerVM> {
  Engine::Template GetCellTemplate(PlayerVM&) override { return Engine::Template("gallery/ScoreRow"); }
};
const Engine::ComponentType<ScoreList> listType;

class GalleryLists final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, messages, scores); }

 protected:
  void OnStart() override {
    messages->SetAdapter(std::make_shared<Messages>());
    messages->Initiate();
    std::vector<int> numbers(kRows);
    for (int i = 0; i < kRows; ++i) numbers[static_cast<std::size_t>(i)] = i + 1;
    players = std::make_unique<VMPool<PlayerVM, int>>(numbers);
    scores->Init(*players);
  }

 private:
  Ref<Quenvale::GameCore::VerticalInfiniteController> messages;
  Ref<ScoreList> scores;
  std::unique_ptr<IVMPool<PlayerVM>> players;
};
const Engine::ComponentType<GalleryLists> type;

TEST(GalleryListsTest, AScriptFlingsTheLists) {
  const JoinedAssets assets(GAME_ASSETS, TEST_ASSETS);
  Engine::Application application{{.headless = true, .assetFolder = assets.Path(), .seed = 1}};
  Engine::Script script;
  Engine::Detach(script.Play(TEST_ASSETS "/lists.script"));
  Engine::The<Engine::FrameLoop>().Run();
  EXPECT_EQ(Engine::The<Engine::FrameLoop>().ExitStatus(), 0);
}

}  // namespace
