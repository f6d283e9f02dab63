#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "application/Application.h"
#include "data/FileWorker.h"
#include "data/Files.h"
#include "support/BrokenDisk.h"
#include "support/ScratchFolder.h"

namespace {

TEST(Files, AFailedReplacementLeavesTheOldFileAndNothingElse) {
  const ScratchFolder scratch;
  const auto path = scratch.path / "save.json";
  Engine::ReplaceAtomically(path, "old");
  Engine::ReplaceAtomically(path, std::string("ol\0d", 4));
  EXPECT_EQ(Engine::ReadFile(path), std::string("ol\0d", 4));

  {
    const FullDisk disk(1000);
    EXPECT_THROW(Engine::ReplaceAtomically(path, std::string(5000, 'x')), Engine::FileError);
  }
  EXPECT_EQ(Engine::ReadFile(path).size(), 4u);
  EXPECT_EQ(Engine::ListFolder(scratch.path), std::vector{path}) << "no half file stays behind";

  Engine::CreateFolder(scratch.path / "a/b");
  EXPECT_THROW(Engine::ReplaceAtomically(scratch.path / "a", "x"), Engine::FileError);
  EXPECT_TRUE(Engine::DeleteFolder(scratch.path / "a"));
  EXPECT_TRUE(Engine::DeleteFile(path));
  EXPECT_FALSE(Engine::DeleteFile(path));
}

TEST(Files, ErrorsNameThePathAndTheReason) {
  const ScratchFolder scratch;
  try {
    Engine::ReadFile(scratch.path / "none.txt");
    FAIL() << "read";
  } catch (const Engine::FileError& error) {
    EXPECT_EQ(error.what(),
              "Can't open " + (scratch.path / "none.txt").string() + ": No such file or directory");
  }
  EXPECT_THROW(Engine::ReadFile(scratch.path), Engine::FileError);
  EXPECT_THROW(Engine::ListFolder(scratch.path / "none"), Engine::FileError);
  EXPECT_THROW(Engine::WriteFile(scratch.path / "none/file", "x"), Engine::FileError);
}

TEST(Files, EachProgramHasADataFolderOfItsOwn) {
  const auto folderOf = [](const std::string& identifier) {
    const Engine::Application application{{.app = {.identifier = identifier}, .headless = true}};
    return Engine::DataFolder().filename();
  };
  EXPECT_EQ(folderOf("com.example.game"), "game");
  EXPECT_THROW(folderOf("com.example."), Engine::FileError)
      << "its files would lie among those of all programs";
}

TEST(FileWorker, AnswersInOrderOnTheMainThreadAndFinishesItsWritesAtTheEnd) {
  const ScratchFolder scratch;
  const auto path = scratch.path / "file";
  std::string heard;
  {
    Engine::Application application;
    auto& worker = Engine::The<Engine::FileWorker>();
    const auto deliverAll = [&] {
      while (worker.HasWork()) worker.DeliverAnswers();
    };

    worker.Write(path, "first", [&](Engine::FileAnswer answer) {
      heard += answer.error ? "failed " : "written ";
      worker.Read(path, [&](Engine::FileAnswer again) { heard += again.bytes; });
      throw std::runtime_error("of a callback");
    });
    worker.Read(scratch.path / "none",
                [&](Engine::FileAnswer answer) { heard += answer.error ? "none " : "some "; });
    EXPECT_EQ(heard, "") << "nothing comes before it is delivered";
    deliverAll();
    EXPECT_EQ(heard, "written none first");

    worker.Write(path, "last", [&](Engine::FileAnswer) { heard = "too late"; });
  }
  EXPECT_EQ(Engine::ReadFile(path), "last");
  EXPECT_EQ(heard, "written none first");
}

}  // namespace
