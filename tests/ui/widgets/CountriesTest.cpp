#include "ui/countries/CountrySelector.h"
#include "ui/widgets/WidgetsTest.h"

namespace {

using namespace Quenvale::GameCore;
using namespace CountrySelection;
using Engine::SceneObject;

class CountriesTest : public WidgetsTest {
 protected:
  // A flag in the strip of countries.
  struct Flag {
    std::string code;
    float alpha = 0;
    SceneObject* object = nullptr;
  };
  Flag FlagAt(const BaseCountrySelector& selector, int place) {
    const SceneObject& middle = selector.Object().GetPath("Flags/Middle");
    const float width = middle.Rect().Size().x;
    const SceneObject& content = middle.Child(0);
    for (std::size_t i = 0; i < content.ChildCount(); ++i) {
      SceneObject& flag = content.Child(i);
      const float x = content.Rect().AnchoredPosition().x + flag.Rect().AnchoredPosition().x;
      if (!flag.IsActive() || std::abs(x - width * static_cast<float>(place)) > 0.1f) continue;
      const auto& image = flag.GetBelow<Engine::Image>();
      return {std::string(CountriesContainer::CodeOf(image.GetSprite())), image.Alpha(), &flag};
    }
    return {};
  }

  CountrySelector& all = Make("gallery/Countries").Get<CountrySelector>();
  const Engine::Settings<CountriesContainer> countries =
      dynamic_cast<CountriesContainer&>(Engine::GetSettings("countries"));
};

TEST_F(CountriesTest, TheFlagInTheMiddleIsTheChosenOne) {
  std::string heard;
  all.OnCountryChange.Add(all, [&](const std::string& code) { heard += code + " "; });
  all.Inject(*countries);
  Pass(0.05);
  all.Initiate("DE");
  Pass(0.05);
  EXPECT_EQ(all.Selected(), "de");
  EXPECT_EQ(FlagAt(all, 0).code, "de");
  EXPECT_EQ(FlagAt(all, -1).alpha, 0.5f);
  EXPECT_EQ(FlagAt(all, 1).alpha, 1);

  const std::string next = FlagAt(all, 2).code;
  Tap(*FlagAt(all, 2).object);
  Pass(1);
  EXPECT_EQ(all.Selected(), next);
  EXPECT_EQ(FlagAt(all, 0).code, next);
  EXPECT_EQ(heard, "de " + next + " ");
}

// The paginator has to count from the selected country, even if it was on its way elsewhere.
TEST_F(CountriesTest, ScrollsOnFromTheCountryThatWasSelected) {
  all.Inject(*countries);
  Pass(0.05);
  all.Initiate("de");
  Pass(0.05);
  Tap(*FlagAt(all, 1).object);
  all.Select("us");
  Pass(1);
  EXPECT_EQ(all.Selected(), "us");
  EXPECT_EQ(FlagAt(all, 0).code, "us");
  EXPECT_EQ(FlagAt(all, -1).alpha, 0.5f) << "a flag that was used before";
  EXPECT_EQ(FlagAt(all, 1).alpha, 1);

  const std::string next = FlagAt(all, 1).code;
  Tap(*FlagAt(all, 1).object);  // as far away as in the first tap
  Pass(1);
  EXPECT_EQ(all.Selected(), next);
  EXPECT_EQ(FlagAt(all, 0).code, next);
}

TEST_F(CountriesTest, AnUnknownCountryIsTheUnknownOne) {
  auto& important = Make("gallery/SearchCountries").Get<SearchCountrySelector>();
  all.Inject(*countries);
  important.Inject(*countries, {"ru", "kz"});
  Pass(0.05);
  for (BaseCountrySelector* selector : std::initializer_list<BaseCountrySelector*>{&all, &important}) {
    selector->Initiate("atlantis");
    Pass(0.05);
    EXPECT_EQ(selector->Selected(), "unk");
    EXPECT_EQ(FlagAt(*selector, 0).code, "unk");
  }
  EXPECT_EQ(FlagAt(all, -1).code, "any");
  EXPECT_EQ(FlagAt(important, -1).code, "");
  EXPECT_EQ(FlagAt(important, 1).code + FlagAt(important, 2).code + FlagAt(important, 3).code, "rukzad");
}

}  // namespace
