#include <gtest/gtest.h>

#include "application/Application.h"
#include "core/catalogs/CountriesContainer.h"
#include "core/catalogs/LanguagesContainer.h"
#include "pictures/Sprite.h"

namespace {

using namespace Quenvale::GameCore;

std::string NamesOf(const CountriesContainer::Flags& flags) {
  std::string names;
  for (const auto& flag : flags) names += flag->name.substr(flag->name.find('/') + 1) + " ";
  return names;
}

TEST(CountriesContainerTest, OrdersAndFindsFlags) {
  const Engine::Application application{Engine::Options{.headless = true, .assetFolder = TEST_ASSETS}};
  CountriesContainer countries;
  Engine::ReadStrictly(Engine::Json::Parse(R"({"countries":
      ["flags/us", "flags/de", "flags/unk", "flags/ru", "flags/any", "flags/cn"]})"),
                       countries, "test");

  EXPECT_EQ(NamesOf(countries.GetCountriesSorted(true)), "any unk cn de ru us ");
  EXPECT_EQ(NamesOf(countries.GetCountriesSorted(false)), "unk cn de ru us ");
  EXPECT_EQ(NamesOf(countries.GetCountriesSorted(true, {"ru", "us"})), "any unk ru us cn de ");

  EXPECT_EQ(countries.GetCountryIndex("DE"), 3);
  EXPECT_EQ(countries.GetCountryIndex("tw"), countries.GetCountryIndex("cn"));
  EXPECT_EQ(countries.GetCountryIndex("TW"), -1);
  EXPECT_EQ(countries["xx"]->name, "flags/unk");
  EXPECT_EQ(countries.GetCountryCodeName("unk"), "qv");
}

TEST(LanguagesContainerTest, FindsTheLanguageOfALocale) {
  LanguagesContainer languages;
  EXPECT_EQ(languages.GetLanguageCode("PT-BR"), "PT-BR");
  languages.languages = {{"en", {"us", "gb"}}, {"pt", {"pt-br"}}};
  EXPECT_EQ(languages.GetLanguageCode("PT-BR"), "pt");
  EXPECT_EQ(languages.GetLanguageCode("XX"), "xx");
}

}  // namespace
