#include <gtest/gtest.h>
#include <stdlib.h>

#include <filesystem>
#include <iostream>

#include "support/ScratchFolder.h"

int main(int count, char** arguments) {
  testing::InitGoogleTest(&count, arguments);
  std::filesystem::current_path(std::filesystem::read_symlink("/proc/self/exe").parent_path());
  // Tests that name no data folder must not write into the one of whoever runs them.
  const ScratchFolder userFolder;
  setenv("XDG_DATA_HOME", userFolder.path.c_str(), 1);

  const int result = RUN_ALL_TESTS();
  if (!GTEST_FLAG_GET(list_tests) && testing::UnitTest::GetInstance()->test_to_run_count() == 0) {
    std::cerr << "No test has that name.\n";
    return 1;
  }
  return result;
}
