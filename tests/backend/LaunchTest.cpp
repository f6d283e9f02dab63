#include <gtest/gtest.h>

#include <algorithm>

#include "BackendRun.h"
#include "FakeCodesAdapter.h"
#include "backend/Manager.h"
#include "core/results/Answer.h"
#include "support/BrokenDisk.h"

namespace {

using namespace Quenvale::GameCore;
using Engine::Json;
using Quenvale::HomeServer::Misbehaviour;
using Kind = Misbehaviour::Kind;

class LaunchTest : public testing::Test {
 protected:
  std::string Field(const std::string& command, const std::string& name) const {
    const auto fields = server.Visits("/vorn/" + command).back().fields;
    const auto found = std::ranges::find(fields, name, &std::pair<std::string, std::string>::first);
    return found != fields.end() ? found->second : "none";
  }
  std::size_t Count(const std::string& command) const { return server.Visits("/vorn/" + command).size(); }

  StartedServer server;
  ScratchFolder device;
};

TEST_F(LaunchTest, TellsTheServerOnceOfEachInstallationAndOfEachStart) {
  server.WriteAsset("flags.json", R"({"show_rating": true, "time_rating_reset": 5, "need_appinfo": true})");
  std::string session;
  {
    BackendRun run(device.path, &server);
    EXPECT_FALSE(VORN::IsStarted());
    EXPECT_EQ(run.Start(), "ready");
    EXPECT_TRUE(run.Vorn().RatingEnabled());
    EXPECT_EQ(run.Vorn().DayXTimestamp(), 5);
    EXPECT_FALSE(run.Vorn().IsProduction());
    run.Settle();
    session = Field("version/check", "session_id");
    EXPECT_EQ(session.size(), 32u);
    EXPECT_EQ(Field("version/check", "first"), "1");
    EXPECT_EQ(Field("version/check", "mods"), "fic");
    EXPECT_EQ(Field("version/check", "ver"), "0");
    EXPECT_EQ(Field("appcheck", "app_url"), "emberfield");
    run.Vorn().PrepareFromSave(Json::Object({{"max_purchased_price", 5.5}}));
    EXPECT_EQ(run.Vorn().GenerateSaveData().Text(), R"({"max_purchased_price":5.5,"codes":[]})");
    EXPECT_EQ(run.Vorn().GetPurchaserType(), PurchaserType::MINNOW);
    run.Leave();
  }
  BackendRun run(device.path, &server);
  EXPECT_EQ(run.Start(), "ready");
  EXPECT_EQ(Count("firstcheck"), 1u);
  EXPECT_EQ(Field("version/check", "first"), "none");
  EXPECT_NE(Field("version/check", "session_id"), session);
}

TEST_F(LaunchTest, GoesOnWithoutAConnectionOnlyWhereTheSettingsAllowIt) {
  {
    BackendRun run(device.path, nullptr);
    EXPECT_EQ(run.Start(), "ready");
    EXPECT_TRUE(VORN::NoInternetConnection());
    EXPECT_NE(run.Text("main_defaults.json"), "");
  }
  BackendRun run(device.path, nullptr, [](auto& settings) { settings.workWithoutInternet = false; });
  EXPECT_EQ(run.Start(), "0: There is no server");
  EXPECT_FALSE(VORN::NoInternetConnection());
}

TEST_F(LaunchTest, BeginsAnewWhenAStartHasFailed) {
  BackendRun run(device.path, &server, [](auto& settings) { settings.workWithoutInternet = false; });
  server.Get().misbehaviours.Begin({Kind::ErrorCode, 7}, "/vorn/version/check");
  EXPECT_EQ(run.Start(), "7: On purpose");
  const Engine::Ref<General::Manager> first = General::Manager::Instance();
  server.Get().misbehaviours.End();
  EXPECT_EQ(run.Start(), "ready");
  EXPECT_FALSE(first) << "two would write the same file";

  std::string ended;
  for (const std::string start : {"first ", "second "}) {
    Report(VORN::Start(&run.Settings(), nullptr), [&ended, start] { ended += start; }, {});
  }
  run.Settle();
  EXPECT_EQ(ended, "second ") << "it begins in the middle of the first";
}

TEST_F(LaunchTest, ChecksAgainOnReturnWhenTheSettingsSaySo) {
  BackendRun run(device.path, &server, [](auto& settings) { settings.versionCheckOnResume = true; });
  run.Start();
  run.Leave();
  server.WriteAsset("flags.json", R"({"need_forced_update": true})");
  run.Return();
  EXPECT_EQ(Count("version/check"), 2u);
  EXPECT_TRUE(VORN::NeedForceUpdate());
}

TEST_F(LaunchTest, StartsWhereNothingCanBeWritten) {
  for (const std::string left : {"", "vorn/files/1_0"}) {
    Engine::CreateFolder(device.path / left);
    const ReadOnlyFolder locked(device.path);
    BackendRun run(device.path, nullptr);
    EXPECT_EQ(run.Start(), "ready") << "with what an older version has left: " << left;
    run.Leave();
  }
}

TEST_F(LaunchTest, StartsWithAnyStateFile) {
  for (const std::string text : {"", "{", "[]", R"({"Saves":5})", R"({"Saves":[{"Key":"state","Data":"{"}]})",
                                 R"({"Saves":[{"Key":"state","Data":"{\"version\":2}"},
                                    {"Key":"codes_state","Data":"{\"cached_codes\":[1]}"}]})"}) {
    SCOPED_TRACE(text);
    {
      BackendRun run(device.path, &server);
      Engine::CreateFolder(General::StorageDirectory());
      Engine::WriteFile(General::SaveManager::StateFile(), text);
      EXPECT_EQ(run.Start(), "ready");
      run.Leave();
    }
    const Json written = Json::Parse(Engine::ReadFile(device.path / "vorn/state.dic"));
    EXPECT_EQ(written["Saves"].Count(), 4u);
    EXPECT_EQ(Json::Parse(written["Saves"][3]["Data"].ToString())["cached_codes"].Count(), 0u);
  }
}

TEST_F(LaunchTest, AnswersEachCommandOnceWhateverTheServerDoes) {
  server.WriteAsset("files/rt_defaults.json", "{}");
  server.WriteAsset("flags.json", R"({"need_appinfo": true})");
  BackendRun run(device.path, &server);
  run.BeginGame();
  FakeCodesAdapter adapter;
  const auto start = [&](Block<> onSuccess, FailBlock onFail) {
    Report(VORN::Start(&run.Settings(), nullptr), std::move(onSuccess), std::move(onFail));
  };
  const auto useCode = [&](Block<> onSuccess, FailBlock onFail) {
    VORN::CoreSubscribeForBonusData(adapter);
    VORN::RequestCode("EMBER-NO-SUCH", std::move(onSuccess), std::move(onFail));
  };
  const auto agree = [](Block<> onSuccess, FailBlock onFail) {
    VORN::SignUpPrivacyPolicy(
        "123", "pt", [=](GDPRStatus) { onSuccess(); }, std::move(onFail));
  };
  const auto offer = [](Block<> onSuccess, FailBlock onFail) {
    auto& network = *Engine::The<Engine::Scenes>().FindFirst<General::NetworkBehaviour>();
    Report(
        network.RequestOffersInfo("Odo", {{"gems", "5"}}), [=](const Json&) { onSuccess(); },
        std::move(onFail));
  };
  const struct {
    std::string path;
    std::function<void(Block<>, FailBlock)> ask;
  } commands[] = {{"firstcheck", start},
                  {"version/check", start},
                  {"appcheck", start},
                  {"files/archive", start},
                  {"code/use", useCode},
                  {"privacy/agreement", agree},
                  {"billing/offersignature", offer}};
  const Misbehaviour misbehaviours[] = {{Kind::ErrorCode, 12}, {Kind::HttpStatus, 503}, {Kind::NoJson},
                                        {Kind::WrongKind},     {Kind::CutOff},          {Kind::Late, 0.1},
                                        {Kind::Silent}};
  for (const auto& [path, ask] : commands) {
    for (const Misbehaviour& misbehaviour : misbehaviours) {
      SCOPED_TRACE(path + " " + Engine::NameOf(misbehaviour.kind));
      server.Get().misbehaviours.Begin(misbehaviour, "/vorn/" + path);
      const std::size_t before = Count(path);
      int answers = 0;
      ask([&] { ++answers; }, [&](std::int64_t, const std::string&) { ++answers; });
      run.PassUntil([&] { return Count(path) > before; });
      // Without this, the client would wait until its timeout.
      if (misbehaviour.kind == Kind::Silent) server.Get().misbehaviours.End();
      run.Settle();
      EXPECT_EQ(answers, 1);
      server.Get().misbehaviours.End();
    }
  }
}

}  // namespace
