/*
 * Checks how pictures are found by address, how spoiled picture files are refused, and when the
 * texture of an atlas leaves memory. PicturesTest owns a headless application, through which
 * Pictures, FrameLoop and Screen are reached; the tests of files need none and call the readers
 * directly. Those put a file with a few changed bytes into a ScratchFolder and compare the text of
 * the exception.
 */
#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "data/Files.h"
#include "frame/FrameLoop.h"
#include "pictures/Screen.h"
#include "pictures/Sprite.h"
#include "pictures/Surface.h"
#include "support/ScratchFolder.h"

namespace {

using Engine::Pictures;
using Engine::SpriteHandle;
using Engine::The;

struct Icons {
  SpriteHandle shown;
  SpriteHandle missing;
  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, shown, missing); }
};

class PicturesTest : public testing::Test {
 protected:
  Engine::Application application{Engine::Options{.headless = true, .assetFolder = TEST_ASSETS}};
};

TEST_F(PicturesTest, DocumentsNamePicturesByTheirAddress) {
  Icons icons;
  const Engine::Json json = Engine::Json::Object({{"shown", "test/coin"}, {"missing", "test/none"}});
  try {
    // The missing picture makes this throw, yet "shown" has been filled by then, which the checks
    // after the catch rely on.
    Engine::ReadStrictly(json, icons, "settings/icons.json");
    ADD_FAILURE() << "a missing picture is an error";
  } catch (const std::exception& error) {
    EXPECT_STREQ(error.what(), "settings/icons.json: missing: there is no picture \"test/none\"");
  }
  ASSERT_TRUE(icons.shown);
  EXPECT_EQ(icons.shown->size, (Engine::Vector2{32, 32}));
  EXPECT_EQ(icons.shown->pivot, (Engine::Vector2{0.5f, 0}));
  EXPECT_EQ(icons.shown->source.Size(), (Engine::Vector2{96, 96})) << "three pixels a unit on this screen";
  EXPECT_EQ(Engine::ToJson(icons)["shown"].ToString(), "test/coin");
  EXPECT_FALSE(The<Pictures>().Get("nothing/here"));
}

TEST(PictureFileTest, OneThatWouldFillTheMemoryIsNotRead) {
  const ScratchFolder folder;
  const auto file = folder.path / "large.png";
  Engine::WritePng(*Engine::MakeSurface(8, 8), file);
  std::string bytes = Engine::ReadFile(file);
  // A PNG keeps its width in bytes 16 to 19 and its height in bytes 20 to 23, highest byte first,
  // so 8 becomes 0x7F08. The file itself stays small; its header alone claims the size.
  bytes[18] = bytes[22] = 0x7F;  // 32520 pixels each way
  Engine::WriteFile(file, bytes);
  try {
    Engine::ReadPng(file);
    ADD_FAILURE();
  } catch (const std::exception& error) {
    EXPECT_TRUE(std::string(error.what()).ends_with("large.png: has too many pixels")) << error.what();
  }
}

// Bundles from servers may hold damaged atlases.
TEST(AtlasPageTest, OneThatIsDamagedIsNamed) {
  const std::string page = Engine::ReadFile(TEST_ASSETS "/pictures/test@x3.pixels");
  // Works on a copy, so that each case differs from the whole page by its own change alone.
  const auto with = [&](std::size_t place, char byte) {
    std::string bytes = page;
    bytes[place] = byte;
    return bytes;
  };
  // Zeros in bytes 8 to 11 leave no pixels, while 0x7F in byte 10 alone asks for too many. The
  // last case keeps the header and loses half of the page.
  const struct {
    std::string bytes;
    const char* problem;
  } cases[] = {
      {"", "is no page of an atlas"},
      {with(0, 'p'), "is no page of an atlas"},
      {page.substr(0, 8) + std::string(4, 0) + page.substr(12), "has no pixels"},
      {with(10, 0x7F), "has too many pixels"},  // the width
      {with(18, 0x7F), "has too many colours"},
      {with(13, 0x7F), "is damaged"},  // more rows than there are
      {with(20, 0), "is damaged"},     // where the packed content begins
      {page.substr(0, page.size() / 2), "is damaged"},
  };
  const ScratchFolder folder;
  const auto file = folder.path / "test.pixels";
  for (const auto& [bytes, problem] : cases) {
    Engine::WriteFile(file, bytes);
    try {
      Engine::ReadPicture(file);
      ADD_FAILURE() << problem;
    } catch (const std::exception& error) {
      EXPECT_EQ(error.what(), file.string() + ": " + problem);
    }
  }
}

TEST_F(PicturesTest, AnAtlasGoesSomeTimeAfterItsLastSprite) {
  SpriteHandle panel = The<Pictures>().Get("test/panel");
  // A weak pointer watches the texture without keeping it alive.
  const std::weak_ptr<const Engine::Texture> texture = panel->texture;
  const auto pass = [](int seconds) {
    for (int i = 0; i < seconds; ++i) {
      The<Engine::FrameLoop>().Frame(1);
      The<Engine::Screen>().Draw();
    }
  };
  pass(100);
  EXPECT_FALSE(texture.expired()) << "somebody holds it";
  panel.reset();
  pass(20);
  EXPECT_FALSE(texture.expired()) << "it may be wanted again soon";
  // Forty rounds without a holder are enough and twenty were not, so the waiting time ends
  // somewhere between them.
  pass(20);
  EXPECT_TRUE(texture.expired());

  panel = The<Pictures>().Get("test/panel");
  const std::weak_ptr<const Engine::Texture> again = panel->texture;
  // This skips the waiting time, but still spares a texture that a handle holds.
  The<Pictures>().ReleaseUnusedNow();
  EXPECT_FALSE(again.expired());
  panel.reset();
  The<Pictures>().ReleaseUnusedNow();
  EXPECT_TRUE(again.expired());
}

}  // namespace
