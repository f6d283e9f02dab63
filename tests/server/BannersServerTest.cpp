#include "ServerTest.h"

namespace Quenvale::HomeServer {
namespace {

TEST_F(ServerTest, OffersTheGamesInTheMakersFolderWithTheirIcons) {
  EXPECT_EQ(Get("/banners").body, R"({"error_code":0,"response":{"banners":[]}})");
  server.WriteAsset("codes.json", "{}");
  server.WriteAsset("banners/red kite.json", R"({ "banner_id": 4, "name": "Kite" })");
  server.WriteAsset("banners/red kite.png", "pixels");
  EXPECT_EQ(
      Get("/banners").body,
      R"({"error_code":0,"response":{"banners":[{"banner_id":4,"name":"Kite","img":"/banners/red%20kite.png"}]}})");
  EXPECT_EQ(Get("/banners/red%20kite.png").body, "pixels");
  for (const char* wrong : {"/banners/other.png", "/banners/red%20kite.json", "/banners/..%2Fcodes.json"}) {
    EXPECT_NE(Get(wrong).body.find("no such"), std::string::npos) << wrong;
  }
}

}  // namespace
}  // namespace Quenvale::HomeServer
