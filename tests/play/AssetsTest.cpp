#include <gtest/gtest.h>

#include "application/Application.h"
#include "support/BrokenAssets.h"

namespace {

TEST(ShippedAssets, CanAllBeLoaded) {
  Engine::Application application{{.headless = true, .assetFolder = GAME_ASSETS}};
  EXPECT_EQ(FindBrokenAssets(), "");
}

}  // namespace
