// Gives the backend client broken answers, files and archives, as a server or a disk could. The first letter
// says what the rest of the input is:
//
//   A  the answer to most requests
//   S  the client's state file
//   Z  the archive with parameter files, whose signature is right
//
// The client uses real connections and files. These options make that several times as fast:
//   TMPDIR=/dev/shm fuzz/run answers -detect_leaks=0

#include <cstdint>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "../tests/support/TestServer.h"
#include "application/Application.h"
#include "application/Log.h"
#include "backend/SaveManager.h"
#include "backend/VORN.h"
#include "backend/VORNFilesFeature.h"
#include "core/host/QVGCInstance.h"
#include "core/results/Answer.h"
#include "data/Digest.h"
#include "data/Files.h"
#include "frame/FrameLoop.h"

namespace {

using namespace Quenvale::GameCore;

class Taker final : public ICodesAdapter {
 public:
  bool Knows(const BonusCode& code) override { return !code.Data.Has("unknown"); }
  BonusData ApplyCode(const BonusCode& code) override { return {1, "all", code.Data, true}; }
  bool RequiresRestart(const BonusCode& code) override { return code.Data.Has("restart"); }
};

struct Client {
  Client() {
    Engine::The<Engine::Log>().SetEnabled(false);
    auto& core = Engine::The<QVGCInstance>();
    std::vector<std::unique_ptr<Feature>> features;
    features.push_back(std::make_unique<Features::VORNFiles::VORNFilesFeature>(filesConfig));
    core.features = std::make_unique<FeatureStorage>(std::move(features));
    configuration.apiUrl = server.Url("");
    configuration.keys = keys;
  }

  // Aborts if the request gets no answer, or two at once.
  template <class Ask>
  void AskOnce(Ask ask) {
    int answers = 0;
    ask([&](auto&&...) { ++answers; }, [&](std::int64_t, const std::string&) { ++answers; });
    for (int frames = 0; answers == 0 && frames < 20'000; ++frames) {
      Engine::The<Engine::FrameLoop>().SimulateFrame(0.1);
    }
    if (answers != 1) std::abort();
  }

  void Answer(const std::string& path, std::string body) { server.On(path, {.body = std::move(body)}); }

  void Start() {
    AskOnce([&](auto onSuccess, auto onFail) {
      Report(VORN::Start(&configuration, nullptr), onSuccess, onFail);
    });
    VORN::GetFile("main_defaults.json");
  }

  void UseEverything() {
    VORN::CoreSubscribeForBonusData(taker);
    AskOnce([](auto onSuccess, auto onFail) { VORN::RequestCode("EMBER", onSuccess, onFail); });
    AskOnce([](auto onSuccess, auto onFail) { VORN::SignUpPrivacyPolicy("1", "pt", onSuccess, onFail); });
    VORN::UnsubscribeForBonusData();
    Engine::The<Engine::FrameLoop>().SetPaused(true);
    Engine::The<Engine::FrameLoop>().SetPaused(false);
  }

  TestServer server;
  ServerKeys keys;
  Configuration configuration;
  Features::VORNFiles::VORNFilesFeatureConfig filesConfig;
  Taker taker;
};

void Feed(Client& client, char kind, const std::string& input) {
  const std::string zip = client.server.Url("/zip");
  const std::string hash = "a-" + Engine::Md5("a" + Engine::Md5(input));
  Engine::DeleteFolder(General::StorageDirectory());
  Engine::CreateFolder(General::StorageDirectory());
  if (kind == 'S') Engine::WriteFile(General::SaveManager::StateFile(), input);

  const std::string offer = R"({"response":{"q":{"files":{"version":1,"zip":")" + zip + R"(","hash":")" +
                            hash + R"("}},"action_data":{}}})";
  for (const char* path : {"/firstcheck", "/version/check", "/code/use", "/privacy/agreement"}) {
    client.Answer(path, kind == 'A' && std::string_view(path) != "/firstcheck" ? input : offer);
  }
  client.Answer("/zip", input);
  client.Start();
  client.UseEverything();
}

}  // namespace

extern "C" int LLVMFuzzerInitialize(int*, char***) {
  static Engine::Application application{
      {.headless = true, .dataFolder = std::filesystem::temp_directory_path() / "emberfield-fuzz-answers"}};
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  static Client client;
  if (size > 0) Feed(client, static_cast<char>(data[0]), {reinterpret_cast<const char*>(data) + 1, size - 1});
  return 0;
}
