#include "game/battle/BattleTest.h"

namespace Quenvale::Emberfield::ECS {
namespace {

TEST(SystemOrderTest, HasAPlaceForEverySystemAndASystemForEveryPlace) {
  std::vector<std::string_view> missing(SystemBuilder::Order().begin(), SystemBuilder::Order().end());
  for (const SystemBuilder* builder : SystemBuilder::All()) {
    EXPECT_EQ(std::erase(missing, builder->Name()), 1u) << builder->Name() << " has no place in the order";
  }
  EXPECT_EQ(missing, std::vector<std::string_view>());
}

class StraySystem final : public Engine::System {
  void Run(Engine::World&) override {}
};

TEST(SystemOrderTest, ASystemWithoutAPlaceStopsTheStartAndIsNamed) {
  EXPECT_EXIT(SystemBuilder::For<StraySystem>(), testing::ExitedWithCode(EXIT_FAILURE),
              "StraySystem has no place.*SystemOrderTest.cpp");
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
