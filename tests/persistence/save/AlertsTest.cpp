// What the player is asked about saves.

#include "canvas/ScreenPoints.h"
#include "core/host/CoreCanvasController.h"
#include "data/Preferences.h"
#include "input/Input.h"
#include "persistence/save/SavePlaces.h"
#include "persistence/save/SaveSelectionResolver.h"
#include "scene/Template.h"
#include "support/ScratchFolder.h"
#include "ui/backpress/BackPressFeature.h"
#include "widgets/Text.h"

namespace {

using namespace Places;

class SaveAlertsTest : public testing::Test {
 protected:
  // Starts the game with a save in the cloud. An empty `localSave` keeps the device's.
  void StartGame(const std::string& localSave, const std::string& account) {
    run.reset();
    if (!localSave.empty()) Engine::WriteFile(folder.path / "main.state", localSave);
    auto cloud = std::make_unique<Cloud>(story);
    cloud->playerId = account;
    cloud->stored = codec->EncodeSave(Document("cloud")).EncodedData;
    run = std::make_unique<GameRun>(folder.path, GameRun::Plan{.cloud = std::move(cloud), .waits = true});
    canvas = Engine::Template("core/CoreCanvas")
                 .Create(Engine::The<Engine::Scenes>().Active().Root())
                 .Get<CoreCanvasController>();
    run->alerts->SetRoot(canvas->AlertsRoot());
    Pass();
  }
  void Pass() {
    for (int i = 0; i < 20; ++i) Engine::The<Engine::FrameLoop>().Frame(0.05);
  }
  void Tap(const std::string& path) {
    const auto point = Engine::AreaOnScreen(canvas->AlertsRoot()->GetPath(path)).Center();
    Engine::The<Engine::Input>().Press(0, point);
    Engine::The<Engine::FrameLoop>().Frame(0.05);
    Engine::The<Engine::Input>().Release(0, point);
    Pass();
  }

  const ScratchFolder folder;
  Story story;
  const SaveFeatureConfig settings = GameRun::Settings();
  const std::unique_ptr<ISaveCodec> codec = SaveCodecFactory(settings).Create();
  std::unique_ptr<GameRun> run;
  Engine::Ref<CoreCanvasController> canvas;
};

TEST_F(SaveAlertsTest, ADamagedSaveIsReplacedOnlyIfThePlayerWantsIt) {
  StartGame("damaged", "");
  Tap("SaveRestoreAlert/Content/Start/Buttons/Cancel");
  EXPECT_FALSE(run->feature->SaveManager());
  Tap("SaveRestoreAlert/Content/Confirm/Buttons/Cancel");
  Tap("SaveRestoreAlert/Content/Start/Buttons/Ok");
  EXPECT_FALSE(run->alerts->IsHasAnyAlert());
  run->Begin();
  EXPECT_EQ(run->diary->record, Engine::Json("cloud"));

  StartGame("damaged", "");
  Tap("SaveRestoreAlert/Content/Start/Buttons/Cancel");
  Tap("SaveRestoreAlert/Content/Confirm/Buttons/Ok");
  EXPECT_EQ(run->feature->SaveStatus(), SaveStatus::Discarded);
  EXPECT_EQ(run->diary->story, "no save ");
}

TEST_F(SaveAlertsTest, AnotherAccountStartsOver) {
  StartGame(codec->EncodeSave(Document("local")).EncodedData, "");
  Engine::The<Engine::Preferences>().SetText("plrId", "somebody");
  StartGame("", "somebody else");
  EXPECT_EQ(run->feature->ConnectionStatus(), SaveConnectionStatus::InvalidAccount);
  Tap("YesNoAlert/Content/Panel/Buttons/Ok");
  EXPECT_EQ(run->feature->ConnectionStatus(), SaveConnectionStatus::Connected);
  Tap("SaveRestoreAlert/Content/Start/Buttons/Ok");
  run->Begin();
  EXPECT_EQ(run->diary->record, Engine::Json("cloud"));
  run->Save();
  EXPECT_EQ(story, "cloud ");
}

TEST_F(SaveAlertsTest, ThePlayerChoosesBetweenTwoSaves) {
  StartGame(codec->EncodeSave(Document("local")).EncodedData, "");
  Cloud cloud(story);  // its save was made 200 seconds after the first start
  SaveSelectionResolver resolver(cloud);
  std::vector<SaveSelectionType> chosen;
  const auto resolve = [&](std::int64_t localTime) {
    const Save local = Document("local", "me", localTime);
    resolver.Resolve(&local, [&](SaveSelectionType type) { chosen.push_back(type); });
    Pass();
  };
  for (const std::int64_t time : {0, 200}) resolve(time);
  using enum SaveSelectionType;
  EXPECT_EQ(chosen, (std::vector{LocalIsNewer, LocalIsNewer}));

  resolve(60);
  const std::string alert = "SaveSelectAlert/Content/";
  const auto text = [&](const std::string& path) {
    return canvas->AlertsRoot()->GetPath(alert + path).Get<Engine::Text>().GetText();
  };
  EXPECT_EQ(text("Items/Device/Time"), "0 d 0 h 1 min");
  EXPECT_EQ(text("Items/Cloud/Time"), "0 d 0 h 3 min");
  Tap(alert + "Items/Device");
  Tap(alert + "Items/Cloud");  // ignored until the choice is cancelled
  Tap(alert + "Buttons/Cancel");
  Tap(alert + "Items/Cloud");
  EXPECT_EQ(chosen.size(), 2u) << "not before it is confirmed";
  Tap(alert + "Buttons/Ok");
  EXPECT_EQ(chosen.back(), UserSelectedService);
  EXPECT_FALSE(run->alerts->IsHasAnyAlert());
}

}  // namespace
