#include <gtest/gtest.h>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "script/Script.h"
#include "tools/demo/Start.h"

namespace {

using Engine::The;

TEST(ToolsDemoTest, AScriptPlaysAProgramThatIsBuiltFromTheToolsAlone) {
  Engine::Application application{{.headless = true, .assetFolder = TEST_ASSETS, .seed = 1}};
  Engine::Detach(PostOffice::Start());
  Engine::Script script;
  Engine::Detach(script.Play(TEST_ASSETS "/demo.script"));
  The<Engine::FrameLoop>().Run();
  EXPECT_EQ(The<Engine::FrameLoop>().ExitStatus(), 0);
}

}  // namespace
