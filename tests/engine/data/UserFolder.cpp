#include <gtest/gtest.h>
#include <stdlib.h>

#include <memory>

#include "engine/data/ScratchFolder.h"

namespace {

// Tests that name no data folder must not write into the one of whoever runs them.
class UserFolder final : public testing::Environment {
 public:
  void SetUp() override {
    folder = std::make_unique<ScratchFolder>();
    ::setenv("XDG_DATA_HOME", folder->path.c_str(), 1);
  }
  void TearDown() override { folder.reset(); }

 private:
  std::unique_ptr<ScratchFolder> folder;
};

[[maybe_unused]] const testing::Environment* const userFolder =
    testing::AddGlobalTestEnvironment(new UserFolder());

}  // namespace
