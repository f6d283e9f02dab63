#include <gtest/gtest.h>

#include <vector>

#include "backend/ParameterReader.h"
#include "data/Files.h"

namespace {

using Engine::Json;

std::string ProblemOf(const std::string& name, const std::string& sent, const std::string& builtIn) {
  try {
    Quenvale::GameCore::ParameterReader::Check(name, sent, builtIn);
    return "";
  } catch (const std::exception& error) {
    return error.what();
  }
}

// Hands over the document once without each entry of its upper levels, and once with a value of another kind.
void ForEachSlip(Json& document, Json& part, int levels, const std::function<void(const std::string&)>& use) {
  if (levels == 0) return;
  if (part.IsArray() && part.Count() > 0) return ForEachSlip(document, part.Item(0), levels, use);
  const Json whole = part;
  for (const auto& [name, value] : whole.Members()) {
    part.Remove(name);
    use(name);
    part.Set(name, Json::Array({Json::Object()}));
    use(name);
    part = whole;
    ForEachSlip(document, part.Member(name), levels - 1, use);
  }
}

TEST(ParameterReaderTest, RefusesEachSlipInAFileOfTheGameAndNamesTheEntry) {
  const auto files = Engine::ListFolder(GAME_ASSETS "/parameters");
  EXPECT_GE(files.size(), 14u);
  for (const auto& path : files) {
    const std::string name = path.filename();
    SCOPED_TRACE(name);
    const std::string builtIn = Engine::ReadFile(path);
    EXPECT_EQ(ProblemOf(name, builtIn, builtIn), "");
    EXPECT_NE(ProblemOf(name, builtIn.substr(0, builtIn.rfind('}')), builtIn), "");
    Json document = Json::Parse(builtIn);
    ForEachSlip(document, document, 2, [&](const std::string& entry) {
      const std::string problem = ProblemOf(name, document.Text(), builtIn);
      EXPECT_NE(problem.find(entry), std::string::npos) << entry << ": " << problem;
    });
  }
}

}  // namespace
