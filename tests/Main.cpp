#include <gtest/gtest.h>

#include <filesystem>
#include <iostream>

int main(int count, char** arguments) {
  testing::InitGoogleTest(&count, arguments);
  std::filesystem::current_path(std::filesystem::read_symlink("/proc/self/exe").parent_path());

  const int result = RUN_ALL_TESTS();
  if (!GTEST_FLAG_GET(list_tests) && testing::UnitTest::GetInstance()->test_to_run_count() == 0) {
    std::cerr << "No test has that name.\n";
    return 1;
  }
  return result;
}
