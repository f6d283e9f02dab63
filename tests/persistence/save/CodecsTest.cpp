#include <gtest/gtest.h>

#include <algorithm>

#include "application/Application.h"
#include "persistence/save/GameRun.h"
#include "persistence/save/codecs/BlowFish.h"
#include "persistence/save/codecs/SaveCodecFactory.h"

namespace {

using namespace Quenvale::GameCore::Features::Save;
using Codecs::Blowfish::BlowFish;
using Codecs::Blowfish::Bytes;

Bytes Hex(const char* digits) {
  return BlowFish::HexToByte(digits);
}

TEST(BlowFish, EnciphersAsPublished) {
  const struct {
    const char* key;
    const char* clear;
    const char* cipher;
  } vectors[] = {
      {"0000000000000000", "0000000000000000", "4EF997456198DD78"},
      {"FFFFFFFFFFFFFFFF", "FFFFFFFFFFFFFFFF", "51866FD5B85ECB8A"},
      {"3000000000000000", "1000000000000001", "7D856F9A613063F2"},
      {"0123456789ABCDEF", "1111111111111111", "61F9C3802281B096"},
      {"7CA110454A1A6E57", "01A1D6D039776742", "59C68245EB05282B"},
      {"F0E1D2C3B4A5968778695A4B3C2D1E0F0011223344556677", "FEDCBA9876543210", "05044B62FA52D080"},
  };
  for (const auto& [key, clear, cipher] : vectors) {
    BlowFish blowFish{std::string_view(key)};
    EXPECT_EQ(blowFish.EncryptECB(Hex(clear)), Hex(cipher)) << key;
    EXPECT_EQ(blowFish.DecryptECB(Hex(cipher)), Hex(clear)) << key;

    const auto reversed = [](Bytes bytes) {
      std::ranges::reverse(bytes);
      return bytes;
    };
    blowFish.NonStandard = true;
    EXPECT_EQ(blowFish.EncryptECB(reversed(Hex(clear))), reversed(Hex(cipher))) << key;
  }

  BlowFish chained{std::string_view("0123456789ABCDEFF0E1D2C3B4A59687")};
  EXPECT_THROW(chained.EncryptCBC(Bytes(8)), std::logic_error) << "no vector yet";
  EXPECT_THROW(chained.SetIV(Bytes(7)), std::invalid_argument);
  const std::string text = "7654321 Now is the time for ";
  EXPECT_EQ(chained.DecryptCBC(chained.EncryptCBC(text)), text) << "with a random vector";
  chained.SetIV(Hex("FEDCBA9876543210"));
  EXPECT_EQ(chained.EncryptCBC(text),
            "fedcba98765432106b77b4d63006dee605b156e27403979358deb9e7154616d959f1652bd5ff92cc");

  EXPECT_THROW(BlowFish(Bytes(57)), std::invalid_argument);
  EXPECT_THROW(BlowFish(Bytes(0)), std::invalid_argument);
}

TEST(SaveCodecs, GiveBackTheirOwnSavesAndNoOthers) {
  Engine::Application application{{.headless = true}};
  auto config = GameRun::Settings();
  auto foreign = config;
  foreign.salt += "!";
  for (const auto type : {SaveCodecType::Base64Obsolete, SaveCodecType::Blowfish}) {
    SCOPED_TRACE(Engine::NameOf(type));
    config.type = foreign.type = type;
    const auto codec = SaveCodecFactory(config).Create();
    // The names give the last cipher block every possible length.
    for (std::string name = "Zoë"; name.size() < 13; name += "x") {
      const Save save(Engine::Json::Object({{"gm", name}}), std::nullopt);
      const EncodedSave encoded = codec->EncodeSave(save);
      EXPECT_EQ(codec->DecodeSave(encoded).Data(), save.Data());
      EXPECT_EQ(codec->EncodeSave(save).EncodedData, encoded.EncodedData);
      const Save misread = SaveCodecFactory(foreign).Create()->DecodeSave(encoded);
      EXPECT_FALSE(SaveValidator({"gm"}).Validate(&misread));
    }
  }
  config.type = static_cast<SaveCodecType>(2);
  EXPECT_THROW(SaveCodecFactory(config).Create(), std::invalid_argument);
}

TEST(SaveCodecs, TheOlderFormatIsTaggedAndChecked) {
  Engine::Application application{{.headless = true}};
  auto config = GameRun::Settings();
  config.type = SaveCodecType::Base64Obsolete;
  const auto codec = SaveCodecFactory(config).Create();
  const std::string good = codec->EncodeSave(Save(Engine::Json::Parse("[12]"), std::nullopt)).EncodedData;
  ASSERT_EQ(good.size(), 40u) << "the shortest that is looked at";
  EXPECT_EQ(codec->DecodeSave({good}).Data()[0], Engine::Json(12));

  std::string lowerTag = good;
  std::ranges::transform(lowerTag.begin(), lowerTag.begin() + 32, lowerTag.begin(), ::tolower);
  for (const std::string& bad : {lowerTag, good.substr(0, 39), good + "AAAA", std::string()}) {
    EXPECT_EQ(codec->DecodeSave({bad}).Data().Count(), 0u) << bad;
  }
}

TEST(SaveDocument, ReadsWhatOlderProgramsWrote) {
  const struct {
    const char* text;
    std::int64_t saveTime;  // -1: unknown
  } documents[] = {
      {R"({"gm": {}, "save_meta": {"save_time": 5, "player_id": "me"}, "saveTime": 6})", 5},
      {R"({"gm": {}, "saveTime": 6, "ftrs": {"chrnmtr": {"tt": "7"}}})", 6},
      {R"({"gm": {}, "save_meta": null, "ftrs": {"chrnmtr": {"tt": "7"}}})", 7},
      {R"({"gm": {}, "ftrs": {}})", -1},
  };
  for (const auto& [text, saveTime] : documents) {
    const Save save(text);
    const auto meta = save.SaveMetaInfoOrFallback();
    EXPECT_EQ(meta ? meta->SaveTime : -1, saveTime) << text;
    EXPECT_EQ(Save(save.AsString()).SaveMetaInfo().has_value(), saveTime != -1) << text;
    EXPECT_EQ(save.AsJson()["save_meta"].Has("player_id"), saveTime == 5) << text;
  }
}

}  // namespace
