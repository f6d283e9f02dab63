#include <gtest/gtest.h>
#include <unistd.h>

#include "script/ScriptLines.h"

namespace {

TEST(ScriptLinesTest, GiveEachLineAsSoonAsItIsWritten) {
  int pipeEnds[2];
  ASSERT_EQ(pipe(pipeEnds), 0);
  const auto write = [&](std::string_view text) {
    ASSERT_EQ(::write(pipeEnds[1], text.data(), text.size()), std::ssize(text));
  };
  Engine::ScriptLines lines("/dev/fd/" + std::to_string(pipeEnds[0]));
  EXPECT_FALSE(lines.IsNextThere());
  write("tap Heroes\n\nwa");
  for (const char* line : {"tap Heroes", ""}) {
    EXPECT_TRUE(lines.IsNextThere()) << "though nothing new comes";
    EXPECT_EQ(lines.Next(), line);
  }
  EXPECT_FALSE(lines.IsNextThere());
  write("it 1");
  close(pipeEnds[1]);
  EXPECT_TRUE(lines.IsNextThere());
  EXPECT_EQ(lines.Next(), "wait 1");
  EXPECT_EQ(lines.Next(), std::nullopt);
  close(pipeEnds[0]);
}

}  // namespace
