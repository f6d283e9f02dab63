#include <gtest/gtest.h>

#include <stdexcept>

#include "application/Application.h"
#include "data/Files.h"
#include "libs/security/Security.h"
#include "support/ScratchFolder.h"

namespace {

namespace Security = Quenvale::GameCore::Security;
using Security::MD5Format;

TEST(SecurityTest, WritesDigestsInTheLettersAskedFor) {
  EXPECT_EQ(Security::GetMD5Hash(""), "D41D8CD98F00B204E9800998ECF8427E");
  EXPECT_EQ(Security::GetMD5Hash("", MD5Format::Upper), "D41D8CD98F00B204E9800998ECF8427E");
  EXPECT_EQ(Security::GetMD5Hash("abc", MD5Format::Lower), "900150983cd24fb0d6963f7d28e17f72");
  EXPECT_EQ(Security::ToReadable("\x0f\xa0", MD5Format::Lower), "0fa0");
  EXPECT_EQ(Security::ToReadable("\x0f\xa0", MD5Format::Standard), "0FA0");
}

TEST(SecurityTest, SignsAFileWithKeySecretAndContent) {
  const ScratchFolder scratch;
  const std::string file = scratch.path / "archive";
  Engine::WriteFile(file, "abc");
  const std::string content = "900150983cd24fb0d6963f7d28e17f72";
  EXPECT_EQ(Security::GetMD5Hash("a1b2c3", "salt", file),
            "a1b2c3-" + Security::GetMD5Hash("a1b2c3salt" + content, MD5Format::Lower));
  EXPECT_THROW(Security::GetMD5Hash("a1b2c3", "salt", file + "x"), Engine::FileError);
}

TEST(SecurityTest, GoesToBase64AndBack) {
  const std::pair<std::string, std::string> cases[] = {{"", ""},       {"a", "YQ=="},
                                                       {"ab", "YWI="}, {"abc", "YWJj"},
                                                       {"Ж", "0JY="},  {std::string("\0\0", 2), "AAA="}};
  for (const auto& [text, base64] : cases) {
    EXPECT_EQ(Security::ToBase64(text), base64);
    EXPECT_EQ(Security::FromBase64(base64), text);
  }
  for (const char* wrong : {"YQ", "YQ=", "Y===", "=", "YQ==YQ==", "YW J", " YQ==", "YQ-_", "YQ==\n"}) {
    EXPECT_THROW(Security::FromBase64(wrong), std::invalid_argument) << wrong;
  }
}

TEST(SecurityTest, DrawsKeysOfSixHexadecimalDigits) {
  const Engine::Application application;
  std::string all;
  for (int i = 0; i < 100; ++i) {
    const std::string key = Security::GetRandKey();
    EXPECT_EQ(key.size(), 6u);
    all += key;
  }
  EXPECT_EQ(all.find_first_not_of("0123456789abcdef"), all.npos);
  for (const char digit : std::string("0123456789abcdef")) EXPECT_NE(all.find(digit), all.npos) << digit;
}

}  // namespace
