#include <gtest/gtest.h>

#include "application/Application.h"
#include "core/features/FeatureBuilder.h"
#include "core/features/GCConfig.h"

namespace {

using namespace Quenvale::GameCore;

struct ShopConfig : FeatureConfig {
  int size = 0;
  void Describe(Engine::Fields& field) override {
    FeatureConfig::Describe(field);
    ENGINE_FIELDS(field, size);
  }
};

struct Shop final : Feature {
  explicit Shop(const ShopConfig& config)
      : Feature(FeatureDependencyType::Offers, "Shop"), size(config.size) {}
  int size;
};

TEST(GCConfig, BuildsTheFeaturesThatAreEnabled) {
  Engine::Application application{Engine::Options{.headless = true}};
  GCConfig config;
  Engine::ReadStrictly(Engine::Json::Parse(R"({"records": {
                         "open": {"enabled": true, "size": 3}, "shut": {"size": 3}, "wrong": {"enabeld": true}}})"),
                       config, "settings");
  const auto build = [&](const char* record) { return BuildWhenEnabled<Shop, ShopConfig>(config, record); };
  ASSERT_TRUE(build("open"));
  EXPECT_EQ(dynamic_cast<Shop&>(*build("open")).size, 3);
  EXPECT_FALSE(build("shut"));
  EXPECT_FALSE(build("absent"));
  EXPECT_THROW(build("wrong"), std::runtime_error);
}

}  // namespace
