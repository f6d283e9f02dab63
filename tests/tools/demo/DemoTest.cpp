#include <gtest/gtest.h>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "script/Script.h"
#include "tools/demo/Start.h"

namespace {

using Engine::The;

TEST(ToolsDemoTest, AScriptPlaysAProgramThatIsBuiltFromTheToolsAlone) {
  Engine::Application application{{.headless = true, .assetFolder = "tools/demo/assets", .seed = 1}};
  Engine::Detach(PostOffice::Start());
  Engine::Script script;
  Engine::Detach(script.Play("tools/demo/assets/demo.script"));
  The<Engine::FrameLoop>().Run();
  EXPECT_EQ(The<Engine::FrameLoop>().ExitStatus(), 0);
}

}  // namespace
